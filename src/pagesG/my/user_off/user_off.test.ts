/*
 * Plays through the closing of an account: the code sent by SMS, the refusals, the clearing of
 * local data and the way out, then the cases without a phone, without a login and with a login
 * that changes midway. The login lives in `localStorage.loginUser`, which the tests rewrite
 * between steps to stand for what happens elsewhere. Requests, toasts and the address are read
 * back from the simulated phone and page.
 */
import { expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { push, switchTab, tabs } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { late, phone } from '@/testing/phone'

/**
 * Without a user the storage is left as it is. A request with `act` gets `phone.replies.closing`
 * as it stands at that moment, so a test can change the outcome between taps; one without `act`
 * gets the page's opening data.
 */
const open = (user?: object) => {
  if (user) localStorage.loginUser = JSON.stringify({ uid: 7, ...user })
  return openPage('/pagesG/my/user_off', { '/user.php useroff': ({ act }: Record<string, unknown>) => act ? phone.replies.closing : { data1: ['余额已结清'] } })
}

test('a code proves the account\'s own phone, and six keys go with the account', async () => {
  const page = await open({ phone: '13800000001' })
  const gone = ['loginUser', 'house_history', 'usedhouse_history', 'article_history', 'video_history', 'units_history']
  const kept = ['univerifyPhone', 'wxPhone', 'chkphone', 'housePk', 'unitsPk', 'ai-msglist']
  // `loginUser` is left out of the loop because `open` has written it already and 'x' would
  // destroy the login.
  for (const key of [...gone.slice(1), ...kept]) localStorage[key] = 'x'
  const exits: unknown[] = []
  const off = appEvents.on('user-exit', exit => exits.push(exit))

  await page.tap('阅读并同意,开始注销账号')
  await page.tap('获取验证码')
  expect(page.asked('/indexs.php sendSmsCode')).toMatchObject([{ phone: '13800000001', send_type: 'app_useroff', hid: '0' }])
  // Five digits are refused before anything is sent, while the seven typed later reach the server
  // and come back in its refusal.
  await page.type('请输入验证码', '12345')
  await page.tap('确认注销')
  phone.replies.closing = { status: 'error', message: '验证码错误' }
  await page.type('请输入验证码', '1234567')
  await page.tap('确认注销')
  phone.replies.closing = { status: 'success', message: '注销申请已提交' }
  // This tap after the success must change nothing: one exit event and one success toast are
  // expected below.
  await page.tap('确认注销')
  await page.tap('确认注销')
  off()

  expect(page.toasts()).toEqual(['短信已发送,请注意查收', '请填写收到的验证码', '验证码错误', '注销申请已提交'])
  expect(phone.toasts.at(-1)).toMatchObject({ icon: 'success', duration: 3000 })
  expect(phone.requests.filter(({ method, operation }) => method === 'POST' && operation === '/user.php useroff').at(-1)?.fields).toMatchObject({ uid: '7', phone: '13800000001', code: '1234567' })
  expect([exits, gone.filter(key => key in localStorage), kept.filter(key => key in localStorage)]).toEqual([[{ exit: true }], [], kept])
  // 1999 ms and then 1 more pin the departure to exactly 2000 ms after the success.
  await page.settle(1999)
  expect(page.address()).toBe('/pagesG/my/user_off')
  await page.settle(1)
  expect(page.address()).toBe('/pages/index/index')
})

test('attack: after an account is closed the tabs still show its chats', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 7, phone: '13800000001' })
  phone.replies['/user.php useroff'] = { status: 'success' }
  const page = await openPage('/pages/index/message')
  // The tab's entry is kept to compare by identity: after the closing, the same address must be
  // served by a new entry.
  const old = tabs[0]
  push('/pagesG/my/user_off')
  await page.settle()
  await page.tap('阅读并同意,开始注销账号')
  await page.type('请输入验证码', '123456')
  await page.tap('确认注销')
  await page.back()
  switchTab('/pages/index/message')
  expect(tabs).not.toContain(old)
})

test('an account without a phone can neither ask for a code nor be closed', async () => {
  const page = await open({ phone: '' })
  await page.tap('阅读并同意,开始注销账号')
  await page.tap('获取验证码')
  await page.tap('确认注销')
  expect(page.toasts()).toEqual(['出现异常,请稍后重试', '出现异常,请稍后重试'])
  expect(phone.requests.filter(({ method, operation }) => method === 'POST' && /useroff|sendSmsCode/.test(operation))).toEqual([])
})

test('who is logged out gets to the login and back', async () => {
  const page = await open()
  expect(page.text()).not.toContain('开始注销账号')
  await page.tap('请登录账号开始注销')
  expect(page.address()).toBe('/pagesF/my/login?backurl=%2FpagesG%2Fmy%2Fuser_off')
})

test('whoever has gone back from a slow login goes on by the same button once it is granted', async () => {
  const page = await open()
  // The login is stored only after the page has opened logged out, so the tap itself has to notice
  // it.
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  await page.tap('请登录账号开始注销')
  expect([page.address(), page.text().includes('阅读并同意,开始注销账号')]).toEqual(['/pagesG/my/user_off', true])
})

test('whoever has logged in while an account was being closed stays logged in', async () => {
  const answer = late()
  const page = await open({ phone: '13800000001' })
  phone.replies['/user.php useroff'] = answer.due
  await page.tap('阅读并同意,开始注销账号')
  await page.type('请输入验证码', '123456')
  await page.tap('确认注销')
  // Another user logs in between the request and its answer; the success for uid 7 must not wipe
  // uid 8.
  localStorage.loginUser = JSON.stringify({ uid: 8 })
  answer({ status: 'success' })
  await page.settle(2000)
  expect(localStorage.loginUser).toBe('{"uid":8}')
})
