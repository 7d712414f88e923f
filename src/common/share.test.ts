/*
 * Checks which message reaches the phone for each share target, how gaps in a record are filled,
 * and which answers lead to a toast and a callback. The real `doShare`, `commonShare` and
 * `getMiniProgramObject` run; `shareTo` is replaced by a mock, so its arguments and its queued
 * answers stand for the phone.
 */
import { expect, test, vi } from 'vitest'
import { phone } from '@/testing/phone'
import { appLogo, wxAppId } from './constants'
import { commonShare, doShare, getMiniProgramObject } from './share'

/**
 * `vi.mock` is moved above the imports, so the mock its factory uses has to be hoisted with it. It
 * answers true unless a test queues another answer for one call.
 */
const shareTo = vi.hoisted(() => vi.fn(async (): Promise<boolean | undefined> => true))
vi.mock('@/platform/share', () => ({ shareTo }))

const ABOUT = '在Norvale,找房先看VerantoAPP,全面满足你找房需求!'
const record = { title: '滨江府', desc: '江景', url: 'https://s.example/1', img: 'https://s.example/1.png' }
const link = { title: '滨江府', desc: '江景', url: 'https://s.example/1', img: 'https://s.example/1.png' }
const card = getMiniProgramObject(record, '/pagesB/index/house_detail?hid=1')

// The card is passed for every target, but only "wx" sends it, and then without `desc` and `url`.
// "poster" is an unknown type: it goes to the chat service as a plain link.
test.each([
  ['sys', 'sys', { title: link.title, url: link.url, img: link.img }],
  ['wx', 'wx', { title: link.title, img: link.img, miniProgram: { id: wxAppId, path: '/pagesB/index/house_detail?hid=1', type: 0, webUrl: link.url } }],
  ['wxq', 'wxq', link],
  ['qq', 'qq', link],
  ['weibo', 'weibo', link],
  ['poster', 'wx', link],
])('a share to %s', async (target, service, content) => {
  await doShare(target, record, undefined, undefined, card)
  expect(shareTo).toHaveBeenLastCalledWith(service, content)
})

test('what a record lacks is told of the app itself', async () => {
  await doShare('wx')
  expect(shareTo).toHaveBeenLastCalledWith('wx', { title: ABOUT, desc: ABOUT, url: expect.stringContaining('/share'), img: appLogo })
  // For "qq" the text "undefined" counts as no description, so the title takes its place.
  await commonShare({ type: 'qq', title: '标题', desc: 'undefined' })
  expect(shareTo).toHaveBeenLastCalledWith('qq', expect.objectContaining({ desc: '标题' }))
})

test('only a record that forbids it has no card', () => {
  // The check is `=== false`, so 0 still gets a card.
  expect(getMiniProgramObject({ wxapp: 0 })).toMatchObject({ path: '/pages/index/index' })
  expect(getMiniProgramObject({})).toBeDefined()
  expect(getMiniProgramObject({ wxapp: false })).toBeUndefined()
})

test('the user is told how it went, except by the system\'s own sheet and after thinking better of it', async () => {
  const [shared, failed] = [vi.fn(), vi.fn()]
  await doShare('wx', record, shared, failed)
  shareTo.mockResolvedValueOnce(false)
  await doShare('wxq', record, shared, failed)
  // Undefined is neither success nor failure: no toast, no callback.
  shareTo.mockResolvedValueOnce(undefined)
  await doShare('qq', record, shared, failed)
  // The mock answers true here as well, but "sys" returns before any answer is looked at.
  await doShare('sys', record, shared, failed)
  expect(phone.toasts).toMatchObject([{ message: '分享成功', icon: 'success', duration: 1500 }, { message: '分享失败', icon: 'none' }])
  expect([shared, failed].map(told => told.mock.calls.length)).toEqual([1, 1])
})
