/*
 * Checks `doRequest` and `doRequestSync` down to the wire, with `fetch` as the one thing replaced.
 * The stub puts each request into `sent` and replies with whatever `answer` gives at that moment;
 * `received` takes the latest request out again and verifies its signature. A test therefore waits
 * for its request to complete before it calls `received`, and an `answer` set in one test stays
 * for those after it.
 */
import { expect, test, vi } from 'vitest'
import { settings } from '@/settings'
import { doRequest, doRequestSync } from './api'
import { sign } from './sign'

const sent: { url: string; init: RequestInit }[] = []
/**
 * A function, because the body of a `Response` can be read just once and each request needs a
 * fresh one.
 */
let answer = () => Promise.resolve(new Response('{"status":"success"}'))
vi.unmock('@/platform/http')
vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
  sent.push({ url, init })
  return answer()
})

/** What the server reads: the fields on the wire, with their signature checked as it does. */
function received() {
  const { url, init } = sent.pop()!
  const fields = Object.fromEntries(new URLSearchParams(init.method === 'POST' ? String(init.body) : url.split('?')[1]))
  // `prepare` signs before it adds `sign`, while here `sign` is among the fields, so the check
  // relies on the signature passing over that field.
  expect(fields.sign).toBe(sign(fields, settings.signKeyword, settings.signSecret))
  return { fields, path: url.replace(settings.serverUrl, '').split('?')[0], init }
}

test('a read carries the common fields, which nobody can replace', async () => {
  // `doRequest` returns nothing to await, so `complete` serves as the promise's resolve.
  await new Promise(complete => doRequest({ url: '/index2025.php', data: { ac: 'index_top', deviceids: 'mine' }, complete }))
  const { fields, path, init } = received()
  expect([init.method, path]).toEqual(['GET', '/index2025.php'])
  expect(Object.keys(fields).sort()).toEqual(
    ['ac', 'apiChannel', 'apiMode', 'apiSource', 'apiVer', 'apiVersion', 'apiVersionCode', 'deviceids', 'sign', 'timestamp'],
  )
  expect(fields).toMatchObject({ ac: 'index_top', apiMode: 'pro', apiVersion: '5.50.20', apiVersionCode: '187', timestamp: '1772669347' })
  // The caller's 'mine' has four characters; `prepare` spreads `data` first, so the device's own
  // id of 32 replaces it.
  expect(fields.deviceids).toHaveLength(32)
})

test('a write is a form; what it holds reaches the server as it was signed', async () => {
  const data = { act: 'save', memo: '一&二&三\r\n四', list: [1, 2], none: undefined, nothing: null, on: true }
  await new Promise(complete => doRequest({ url: '/user.php', method: 'post', header: { own: '1' }, data, complete }))
  const { fields, init } = received()
  // The caller's `own` header is gone: a form's content type replaces the given headers instead of
  // joining them.
  expect(init.headers).toEqual({ 'content-type': 'application/x-www-form-urlencoded' })
  expect(fields).toMatchObject({ memo: data.memo, list: '[1,2]', nothing: '', on: 'true' })
  expect(fields).not.toHaveProperty('none')
})

test('the callbacks get every response, the promise only bodies with status 200', async () => {
  const told: unknown[] = []
  const callbacks = { success: (reply: unknown) => told.push(reply), fail: () => told.push('fail') }
  answer = async () => new Response('<html>', { status: 500 })
  await new Promise(complete => doRequest({ url: '/a.php', ...callbacks, complete }))
  await expect(doRequestSync({ url: '/a.php' })).rejects.toBe('error')
  answer = async () => Promise.reject(new TypeError('no network'))
  await new Promise(complete => doRequest({ url: '/a.php', ...callbacks, complete }))
  await expect(doRequestSync({ url: '/a.php' })).rejects.toBe('error')
  // Two entries for four requests, as `doRequestSync` takes no notice of callbacks. The 500 counts
  // as a success here because a response came.
  expect(told).toEqual([{ statusCode: 500, data: '<html>' }, 'fail'])

  answer = async () => new Response('{"total_page":2}')
  sent.splice(0)
  expect(await doRequestSync({ url: '/a.php' })).toEqual({ total_page: 2 })
  expect(received().fields).not.toHaveProperty('apiMode')
})

test('the log of a request names its fields and shows no values', async () => {
  const log = vi.spyOn(console, 'info').mockImplementation(() => {})
  await new Promise(complete => doRequest({ url: '/login.php', method: 'POST', data: { act: 'login', phone: '13800000001', pass: 'secret99' }, debug: true, complete }))
  // One line comes from `prepare` with the field names, the other from the default `success`; the
  // test's own `complete` replaces the third.
  expect(log).toHaveBeenCalledTimes(2)
  expect(log.mock.calls.join()).toContain('phone')
  expect(log.mock.calls.join()).not.toMatch(/13800000001|secret99/)
  log.mockRestore()
})
