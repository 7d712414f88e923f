/*
 * Drives page visits, user actions, collecting and liking through the page stack, and reads what
 * was sent from `phone.requests`. Visits go out with a delay, so these tests move the timers or
 * call `settle` before they look. `globalData` carries the last visit from one call to the next
 * and is reset before each test, as is the stack: a project page above the index.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { push, switchTab } from '@/frame/stack'
import { settle } from '@/testing/page'
import { phone } from '@/testing/phone'
import { commonCollect, commonSupport } from './collect'
import { globalData } from './globalData'
import { doUpdateVisits, setUserActions, setUserVisits } from './visits'

vi.mock('@/pages', () => ({ loadPage: () => ({}) }))

const reports = (act: string) => phone.requests.map(sent => sent.fields).filter(fields => fields.act === act)
/**
 * Without this entry the reports carry uid "0".
 */
const logIn = () => localStorage.setItem('loginUser', '{"uid":12,"phone":"13800000001"}')

beforeEach(() => {
  // This state outlives a test; left as it was, an earlier visit could hold back or be named by
  // the next one.
  Object.assign(globalData, { userVisitUvsid: '', userVisitUvsup: false, userVisitLastId: '', userVisitLast: { page: '', time: Date.now() / 1000 } })
  switchTab('/pages/index/index')
  push('/pagesB/index/house_detail?hid=1')
})

test('one page is reported once in 4 seconds, another one at once; each visit names the one before', async () => {
  setUserVisits({ type: 1, hid: 1 })
  vi.advanceTimersByTime(2500)
  setUserVisits()
  push('/pagesB/index/house_detail?hid=2')
  setUserVisits()
  // For hid=2 the call after 3999 ms is dropped, and the one 4000 ms later goes out. That makes
  // three reports from five calls: 1, 2, 2.
  vi.advanceTimersByTime(3999)
  setUserVisits()
  vi.advanceTimersByTime(4000)
  setUserVisits()
  await settle()

  const visits = reports('setVisit')
  expect(visits.map(visit => visit.page_url)).toEqual([1, 2, 2].map(hid => encodeURIComponent(`/pagesB/index/house_detail?hid=${hid}`)))
  // `last_url` is the index page because `beforeEach` opened it beneath this one.
  expect(visits[0]).toMatchObject({ lastid: '', type: '1', hid: '1', uid: '0', in_time: '2026-03-05 08:09:07', last_url: '%2Fpages%2Findex%2Findex' })
  expect(visits[0]).not.toHaveProperty('phone')
  // The second call wasn't sent, yet it is the visit that came before.
  expect(visits[1]!.lastid).not.toBe(visits[0]!.vsid)
})

// The values of `openid` and `unionid` are emptied, while their names and the nickname stay. This
// holds for the page itself, for `last_url` on the next visit and for actions.
test('attack: whoever reads the log of visits learns the accounts that an address names', async () => {
  push('/pagesF/my/bindPhone?ac=bindWx&openid=w1&unionid=u1&nickname=a')
  setUserVisits()
  setUserActions({ act_type: 'share' })
  push('/pagesF/my/help')
  setUserVisits()
  await settle()
  const page = encodeURIComponent('/pagesF/my/bindPhone?ac=bindWx&openid=&unionid=&nickname=a')
  // Visits come first in this list, then the action, whatever the order of sending.
  expect([...reports('setVisit'), ...reports('setAction')]).toMatchObject([{ page_url: page }, { last_url: page }, { page_url: page }])
})

test('a visit is closed once', async () => {
  setUserVisits({ page_url: '/pagesA/index/zt_detail?id=5' })
  doUpdateVisits()
  doUpdateVisits()
  await settle()
  const [visit] = reports('setVisit')
  expect(visit!.page_url).toBe('%2FpagesA%2Findex%2Fzt_detail%3Fid%3D5')
  expect(reports('updateVisit')).toMatchObject([{ vsid: visit!.vsid }])
})

test('slides that turn by themselves delay no report', async () => {
  // Only scroll events here, with no wheel before them, so they don't count as somebody scrolling
  // and the report is out within 300 ms.
  const slides = setInterval(() => window.dispatchEvent(new Event('scroll')), 100)
  await vi.advanceTimersByTimeAsync(1000)
  setUserVisits()
  await vi.advanceTimersByTimeAsync(300)
  clearInterval(slides)
  expect(reports('setVisit')).toHaveLength(1)
})

test('whoever scrolls on and on is reported all the same, once', async () => {
  setUserVisits()
  // The wheel event marks the scrolling as a person's. The report then waits: 1600 ms after the
  // call nothing has been sent, yet it does go out in the end.
  window.dispatchEvent(new Event('wheel'))
  for (let time = 0; time < 4000; time += 100) {
    window.dispatchEvent(new Event('scroll'))
    await vi.advanceTimersByTimeAsync(100)
    if (time === 1500) expect(reports('setVisit')).toEqual([])
  }
  await settle()
  expect(reports('setVisit')).toHaveLength(1)
})

test('actions tell who and what', () => {
  logIn()
  setUserActions({ act_type: 'housecompare', obj_type: 'house', obj_id: 0, obj_content: { hids: '3,8' } })
  // The number kept under this key comes before the one of the login, so the second action carries
  // it.
  localStorage.setItem('univerifyPhone', '13900000002')
  setUserActions({ act_type: 'share' })
  // Actions are there right after the call, with no `settle`; an object in `obj_content` travels
  // as JSON text.
  expect(reports('setAction')).toMatchObject([{ uid: '12', phone: '13800000001', obj_content: '{"hids":"3,8"}' }, { phone: '13900000002' }])
})

// Type 24 has no name among the actions, so its action carries an empty type and hid "0"; the
// collecting itself is sent with the real type and id.
test.each([
  [2, 'house', '7'],
  [24, '', '0'],
] as const)('collecting something of type %i is an action on "%s"', async (obj_type, name, hid) => {
  logIn()
  const success = vi.fn()
  await commonCollect({ obj_type, obj_id: 7, success })
  expect(reports('doCollect')).toMatchObject([{ uid: '12', obj_type: String(obj_type), obj_id: '7' }])
  expect(reports('setAction')).toMatchObject([{ act_type: 'collect', obj_type: name, hid }])
  expect(success).toHaveBeenCalledWith(expect.objectContaining({ status: 'success' }))
})

test('collecting and liking ask for the login and send nothing', async () => {
  // The user declines the login question.
  phone.confirms = false
  await commonCollect({ obj_type: 2, obj_id: 7 })
  await commonSupport('house_comment', 7)
  expect(phone.questions.map(question => question.content)).toEqual(['登录之后才能进行收藏,是否立即登录?', '登录之后才能进行交互,是否立即登录?'])
  expect(phone.requests).toEqual([])
})
