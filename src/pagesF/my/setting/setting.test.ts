/*
 * Drives the settings page through signing out, its two switches and its documents. What the phone
 * itself would do is faked: `notices` stands for its notification setting and counts the visits to
 * it, while `phone.confirms` answers the questions that the page asks. Each test gives its server
 * replies through `open` and then reads the switches, `localStorage`, the toasts and the requests.
 */
import { expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { push, switchTab, tabs } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { errorPage, noNetwork, phone } from '@/testing/phone'

const notices = vi.hoisted(() => ({ on: true, opened: 0 }))
vi.mock('@/platform/notifications', () => ({ notificationsOn: () => notices.on, openNotificationSettings: async () => void notices.opened++ }))

const logIn = () => (localStorage.loginUser = JSON.stringify({ uid: 5, nickname: '小满' }))
const open = (setbase: unknown = {}) => openPage('/pagesF/my/setting', { '/user.php setbase': setbase })
/**
 * Switch 0 is that of the notifications, 1 that of the assistant. A missing switch gives
 * undefined, which equals neither 'true' nor 'false'.
 */
const isOn = (page: Awaited<ReturnType<typeof open>>, index: number) => page.all('[role="switch"]')[index]?.getAttribute('aria-checked')

test('signing out forgets what belongs to the user and nothing else', async () => {
  logIn()
  const own = 'house_history usedhouse_history article_history video_history units_history univerifyPhone wxPhone chkphone housePk unitsPk ai-msglist'.split(' ')
  const kept = ['usedHousePk', 'url_history', 'openid', 'startupFlag']
  // Every key gets a value, so that the check afterwards turns on presence alone. `housePk` goes
  // and `usedHousePk` stays, so clearing by a part of the name would fail here.
  for (const key of [...own, ...kept]) localStorage[key] = 'x'
  const exits: unknown[] = []
  const off = appEvents.on('user-exit', exit => exits.push(exit))
  const page = await open()

  // A refusal comes first and must leave the address, the stored keys and the event untouched;
  // only then does the same touch sign out.
  phone.confirms = false
  await page.tap('退出当前账号')
  expect([page.address(), localStorage.housePk, exits]).toEqual(['/pagesF/my/setting', 'x', []])
  phone.confirms = true
  await page.tap('退出当前账号')
  off()
  expect(phone.questions.at(-1)).toEqual({ title: '提示', content: '确定要退出当前账号吗?' })
  expect([page.address(), exits]).toEqual(['/pages/index/index', [{ exit: true }]])
  expect(['loginUser', ...own].filter(key => key in localStorage)).toEqual([])
  expect(kept.filter(key => key in localStorage)).toEqual(kept)
})

test('attack: after a sign-out the tabs still show the chats of the former user', async () => {
  logIn()
  const page = await openPage('/pages/index/message')
  // `toContain` compares objects by identity, so a tab built anew for the same address counts as a
  // different one.
  const old = tabs[0]
  push('/pagesF/my/setting')
  await page.settle()
  await page.tap('退出当前账号')
  switchTab('/pages/index/message')
  expect(tabs).not.toContain(old)
})

test('who is logged out can\'t sign out, and gets to the login for subscriptions', async () => {
  const page = await open({ subscribe: 1 })
  expect(page.text()).not.toContain('退出当前账号')
  await page.tap('消息订阅')
  expect(page.address()).toBe('/pagesF/my/login')
})

test.each([[true, '系统中的消息通知设置已开启,前往关闭?'], [false, '系统中的消息通知设置已关闭,前往开启?']])('the switch of the notifications shows what the phone has set: %s', async (on, question) => {
  Object.assign(notices, { on, opened: 0 })
  const page = await open()
  phone.confirms = false
  await page.tap('定向消息推送')
  expect([phone.questions.at(-1)?.content, isOn(page, 0), notices.opened]).toEqual([question, String(on), 0])
  phone.confirms = true
  await page.tap('定向消息推送')
  // The mock leaves `on` as it was, so the switch must still show the old state after the settings
  // were opened: it follows the phone, not the touch.
  expect([isOn(page, 0), notices.opened]).toEqual([String(on), 1])
})

test('the assistant is switched on at once and off after a question; what fails changes nothing', async () => {
  logIn()
  // The '0' comes as a string, which JavaScript takes for true, yet the switch has to start as
  // off.
  const page = await open({ ai_agent_cont: 1, ai_agent_reply: '0' })
  const answer = (reply: unknown) => (phone.replies['/user.php aiReplySwitch'] = reply)
  answer(noNetwork)
  await page.tap('微聊自动回复')
  answer({ status: 'error', message: '暂不可用' })
  await page.tap('微聊自动回复')
  expect([page.toasts(), isOn(page, 1)]).toEqual([['系统错误,请稍后重试', '暂不可用'], 'false'])

  answer({ status: 'success', ai_agent_reply: 1 })
  await page.tap('微聊自动回复')
  // The second half of a double touch doesn't ask whether to switch it off again.
  await page.tap('微聊自动回复')
  expect([isOn(page, 1), phone.questions]).toEqual(['true', []])
  // After this pause a touch counts again, and it now finds the switch on, so the question comes
  // before the request.
  await page.settle(500)
  answer({ status: 'success', ai_agent_reply: 0 })
  await page.tap('微聊自动回复')
  expect([isOn(page, 1), phone.questions]).toEqual(['false', [{ title: '提示', content: '确定要关闭吗?' }]])
  // Two requests failed, one switched on and one switched off. The touch that was ignored sent
  // none, or there would be five.
  expect(page.asked('/user.php aiReplySwitch').map(({ reply }) => reply)).toEqual(['open', 'open', 'open', 'close'])
})

test('the documents open as the server names them, and also without its answer', async () => {
  const page = await open(errorPage)
  await page.tap('个人信息收集与使用清单')
  // The address carries `%3F` already, and its percent sign is encoded once more on the way into
  // the query: `%253F` decodes to `%3F`, and that to a question mark.
  expect(page.address()).toMatch(/^\/pagesA\/index\/webview_normal\?title=个人信息收集与使用清单&url=https?:.+\/h5\/priva\.php%253Fauth=ucu$/)
  // A path within the app replaces the built-in document and opens directly, without the web view
  // around it.
  await open({ priva_url: '/pagesG/my/declare' })
  await page.tap('隐私政策')
  expect(page.address()).toBe('/pagesG/my/declare')
})
