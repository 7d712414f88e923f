/*
 * Runs the sign-up, login and code functions against a pretended operators' sheet. The shared
 * `sheet` object is both its setting and its record: a test sets what the phone can do and what
 * the user answers, and the mock writes back the texts it was opened with and whether it is still
 * open. Toasts, requests, the page stack and the kept number show the rest, and `beforeEach` puts
 * `sheet` back, so no case inherits the state of another.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { pageAddress, switchTab, push, topPage } from '@/frame/stack'
import { noNetwork, phone } from '@/testing/phone'
import { getLoginUser } from './loginUser'
import { askPhone, sendSmsCode, univerifyLogin } from './phoneNumber'
import { getRealPhone, getUserPhone } from './userPhone'

/**
 * Hoisted because `vi.mock` factories run before the ordinary constants of the module exist.
 */
const sheet = vi.hoisted(() => ({ ready: true, agrees: true, number: '13900000002' as string | Error, texts: [] as unknown[], open: false }))

vi.mock('@/pages', () => ({ loadPage: () => ({}) }))
vi.mock('@/platform/oneTap', () => ({
  prepareOneTap: async () => sheet.ready,
  openOneTap(texts: unknown) {
    sheet.texts.push(texts)
    sheet.open = sheet.agrees
    // `closed` never settles, which stands for a user who leaves the sheet alone; were it to
    // settle, `univerifyLogin` would no longer want the login and would tell nothing about a
    // failure.
    return { answer: Promise.resolve(sheet.agrees ? { kind: 'agreed', access_token: 'a', openid: 'o', closed: new Promise(() => {}) } : { kind: 'closed' }), close: () => (sheet.open = false) }
  },
  async getPhoneNumber() {
    if (sheet.number instanceof Error) throw sheet.number
    return sheet.number
  },
}))

/**
 * Failures after the sheet has opened are told 500 ms late, so the clock has to pass that before
 * the toasts are read.
 */
const toasts = () => (vi.advanceTimersByTime(500), phone.toasts.map(({ message, duration }) => `${message} ${duration}`))

beforeEach(() => {
  Object.assign(sheet, { ready: true, agrees: true, number: '13900000002', texts: [], open: false })
})

// Ten digits and a failed look-up end alike: the error becomes an empty text, and `keepRealPhone`
// takes neither. In the last case `loginPhone` has to give an empty text, as `undefined` would
// return before the toast.
test.each([
  ['a number', {}, { outcome: 'number', phone: '13900000002' }, []],
  ['declined', { agrees: false }, { outcome: 'declined', phone: '' }, []],
  ['a number that is too short', { number: '1390000000' }, { outcome: 'noNumber', phone: '' }, ['服务异常,请稍后重试! 3000']],
  ['a failed look-up', { number: new Error() }, { outcome: 'noNumber', phone: '' }, ['服务异常,请稍后重试! 3000']],
  ['a phone that can\'t', { ready: false }, { outcome: 'cannotStart', phone: '' }, ['网络异常,请稍后重试! 1500']],
])('the sheet gives %s', async (_, state, answer, told) => {
  Object.assign(sheet, state)
  expect(await askPhone({ action: '领取' })).toEqual(answer)
  expect(toasts()).toEqual(told)
  expect([sheet.open, getRealPhone()]).toEqual([false, answer.phone])
})

test('the sheet is opened once, and says what the number is for', async () => {
  await askPhone({ action: '领取' })
  // The second call finds the number that the first one kept and opens nothing; clearing the
  // storage makes the third ask again, which leaves two entries in `texts`.
  await askPhone({ action: '领取' })
  localStorage.clear()
  await askPhone({ lead: '订阅降价通知' })
  expect(sheet.texts).toMatchObject([
    { btnName1: '本机号码一键领取', btnName2: '放弃', btnDesc: '并使用本机号码一键领取' },
    { btnName1: '授权使用本机号码', btnName2: '放弃', btnDesc: '并授权使用本机号码订阅降价通知' },
  ])
})

test('a page may send the number before the sheet closes, and open a form where there is no sheet', async () => {
  const stood: boolean[] = []
  // `push` returns the new length, 1, and since only `false` keeps the sheet open, it closes after
  // `send` has seen it open.
  await askPhone({ send: async () => stood.push(sheet.open) })
  expect([stood, sheet.open]).toEqual([[true], false])
  localStorage.clear()
  await askPhone({ send: async () => false })
  expect(sheet.open).toBe(true)

  // Without this the kept number would answer at once, and `cannotStart` would not be reached.
  localStorage.clear()
  sheet.ready = false
  const form = vi.fn()
  await askPhone({ cannotStart: form })
  expect(form).toHaveBeenCalled()
  expect(toasts()).toEqual([])
})

// Whatever the server says, the sheet ends closed. Only the success changes the page, the login
// and the `user-update` count; a refusal and a missing answer differ just in their text.
test.each([
  ['logs in', { status: 'success', action: 'register', data: { uid: 5, nickname: '新人' } }, '/pages/index/my', 5, []],
  ['is refused', { status: 'error', message: 'x' }, '/pagesF/my/login', 0, ['登录失败,请稍后重试或使用其它方式登录! 3000']],
  ['gets no answer', noNetwork, '/pagesF/my/login', 0, ['服务异常,请稍后重试或使用其它方式登录! 3000']],
])('the one-tap login %s', async (_, reply, page, uid, told) => {
  phone.replies['/login.php phoneUniverifyLogin'] = reply
  const updated = vi.fn()
  const off = appEvents.on('user-update', updated)
  switchTab('/pages/index/index')
  push('/pagesF/my/login')
  await univerifyLogin({ gourl: '/pages/index/my' })
  off()
  expect([pageAddress(topPage()!), getLoginUser().uid, sheet.open]).toEqual([page, uid, false])
  expect(updated).toHaveBeenCalledTimes(uid ? 1 : 0)
  expect(toasts()).toEqual(told)
})

test('the sheet doesn\'t open over a page that the user has gone on to', async () => {
  switchTab('/pages/index/index')
  push('/pagesF/my/login')
  // The page is noted when the call starts, and the tab changes while the phone is still getting
  // ready, so the two pages differ and the outcome is "declined" without a sheet.
  const login = univerifyLogin()
  switchTab('/pages/index/index')
  await login
  expect(sheet.texts).toEqual([])
})

test('the number of the phone goes before that of the login', async () => {
  localStorage.setItem('loginUser', '{"uid":1,"phone":"13800000001"}')
  expect([getRealPhone(), getUserPhone()]).toEqual(['', '13800000001'])
  localStorage.setItem('univerifyPhone', '13900000002')
  expect(getUserPhone()).toBe('13900000002')
})

test('a code goes only to a mobile number', async () => {
  // The second digit may not be 0, so this number is turned away before anything is sent.
  await sendSmsCode('10800000001', 'app_login')
  expect([toasts(), phone.requests]).toEqual([['手机号格式有误 1500'], []])
  const told = vi.fn()
  await sendSmsCode('13800000001', 'kp_notice', told, 9)
  expect(phone.requests[0]!.fields).toMatchObject({ act: 'sendSmsCode', send_type: 'kp_notice', hid: '9' })
  expect(told).toHaveBeenCalled()
})
