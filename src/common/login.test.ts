/*
 * Walks through logins on the real page stack and compares the addresses that are left on it, and
 * the stored user. A reply made with `late` is held back until the test gives it, which leaves
 * room to go back or to log in otherwise while the request is open. Every test has to begin logged
 * out, since `goToLogin` does nothing for somebody who is logged in.
 */
import { expect, test, vi } from 'vitest'
import { back, pageAddress, push, stack, switchTab, topPage } from '@/frame/stack'
import { late, phone } from '@/testing/phone'
import { chkLoginModal, goToLogin, handleLogin, landingOf, logIn } from './login'
import { checkLogin, getLoginUser } from './loginUser'

vi.mock('@/platform/push', () => ({ getClientId: async () => 'client-7' }))
// Pages load as empty modules: only their places on the stack matter here.
vi.mock('@/pages', () => ({ loadPage: () => ({}) }))

const user = { uid: 17, user_group: 3, headimg: '/a.png', nickname: '小王', phone: '13800000001', openid: '', unionid: '' }
const top = () => pageAddress(topPage()!)

test.each([
  ['', false], ['not json', false], ['{"uid":"0"}', false], ['{"uid":" "}', false], ['{"uid":"undefined"}', false], ['{}', false],
  ['{"uid":17}', true], ['{"uid":"17"}', true],
])('the stored record %s means logged in: %s', (stored, loggedIn) => {
  localStorage.setItem('loginUser', stored)
  expect(checkLogin()).toBe(loggedIn)
  expect(getLoginUser().nickname).toBe('')
})

/**
 * Holds an escaped % so that one decoding too many would show in the address.
 */
const NEWS = '/pagesD/index/news_detail?id=3&keys=50%25'

// An address without any "/" is decoded first, one with a "/" is taken as it is. "null" matches no
// route and counts as absent, which leaves the home tab.
test.each([
  ['the page that asked, encoded', encodeURIComponent(NEWS), '', NEWS],
  ['that page as it is', NEWS, '', NEWS],
  ['a page to go on to, before the one that asked', NEWS, 'pagesB/index/house_detail?hid=5', '/pagesB/index/house_detail?hid=5'],
  ['a tab', encodeURIComponent('/pages/index/my'), '', '/pages/index/my'],
  ['the home tab without any', 'null', '', '/pages/index/index'],
])('a login ends on %s', async (_, backurl, gourl, end) => {
  switchTab('/pages/index/find')
  push('/pagesF/my/login')
  handleLogin({ ...user, openid: undefined }, backurl, gourl)
  expect(top()).toBe(end)
  expect(getLoginUser()).toEqual(user)
  // The push client's id comes from a promise, so this request goes out only after `handleLogin`
  // has returned.
  await vi.waitFor(() => expect(phone.requests.map(sent => sent.fields)).toMatchObject([{ act: 'client_update', uid: '17', clientid: 'client-7' }]))
})

// With a phone number to bind, two login pages lie on top. If the page below them is the target,
// both go and a new copy replaces it: two pages remain. For another target one login page goes and
// the other is replaced: three remain.
test.each([
  ['the page that asked', '', NEWS, ['/pages/index/index', NEWS]],
  ['the page that asked, when a phone number had to be bound', '/pagesF/my/bindPhone', NEWS, ['/pages/index/index', NEWS]],
  ['another page, when a phone number had to be bound', '/pagesF/my/bindPhone', '/pagesF/my/setting', ['/pages/index/index', NEWS, '/pagesF/my/setting']],
])('a login leaves nothing of itself below %s', (_, further, landing, left) => {
  switchTab('/pages/index/index')
  push(NEWS)
  goToLogin()
  if (further) push(further)
  handleLogin(user, encodeURIComponent(landing))
  expect(stack.map(pageAddress)).toEqual(left)
})

test('a login that is only one step of a page stays there', () => {
  switchTab('/pages/index/find')
  push('/pagesF/my/login')
  expect(handleLogin({ ...user, ref: 'no' }, NEWS)).toBe(false)
  expect([top(), checkLogin()]).toEqual(['/pagesF/my/login', true])
})

test('the way to the login names the page to come back to, whole', async () => {
  switchTab('/pages/index/index')
  push(NEWS)
  goToLogin()
  expect(top()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent(NEWS)}`)

  await chkLoginModal({ backurl: '/a', gourl: '/b?c=1' })
  expect(top()).toBe('/pagesF/my/login?gourl=%2Fb%3Fc%3D1')
  expect(phone.questions).toMatchObject([{ title: '温馨提示', content: '是否立即登录?', cancelText: '取消' }])

  // After a refusal the login page opened above is still on top, hence the `gourl` in its address.
  phone.confirms = false
  const cancel = vi.fn()
  await chkLoginModal({ cancel })
  expect(cancel).toHaveBeenCalled()
  expect(top()).toContain('gourl')
})

// Allowed because the client itself has opened this login page; `landingOf` gives an empty text
// for a foreign page when a link has.
test('a menu may lead through the login to any web page', async () => {
  const gourl = '/pagesA/index/webview_normal?url=https%3A%2F%2Fpartner.example'
  switchTab('/pages/index/index')
  await chkLoginModal({ gourl })
  expect(landingOf({ address: top(), query: { gourl: encodeURIComponent(gourl) } }).gourl).toBe(encodeURIComponent(gourl))
})

test('a login that was given up for another one changes nothing when it is granted late', async () => {
  switchTab('/pages/index/find')
  const answer = late()
  phone.replies['/login.php loginByPs'] = answer.due
  const first = logIn({ act: 'loginByPs' })
  // Changes the user from nobody to 17 while the first request is open. `logIn` compares the user
  // before and after its request, so uid 5 is dropped.
  handleLogin({ ...user, ref: 'no' })
  await vi.waitFor(() => answer({ status: 'success', data: { uid: 5 } }))
  await first
  expect([getLoginUser().uid, top()]).toEqual([17, '/pages/index/find'])
})

/** Gives the function that grants it then. */
function goBackFromSlowLogin() {
  switchTab('/pages/index/index')
  push(NEWS)
  goToLogin()
  const answer = late()
  phone.replies['/login.php login'] = answer.due
  // Not awaited, as `back` has to run while the request is still open.
  const slow = logIn({ act: 'login' }, { backurl: NEWS })
  back()
  return () => {
    answer({ status: 'success', data: user })
    return slow
  }
}

test('whoever goes back from a slow login and begins another one is let in by the first', async () => {
  const grant = goBackFromSlowLogin()
  const asking = topPage()
  goToLogin()
  await grant()
  // Nobody has logged in between, so the first grant counts. The last value is false because a new
  // copy has replaced the page that asked.
  expect([checkLogin(), stack.map(pageAddress), topPage() === asking]).toEqual([true, ['/pages/index/index', NEWS], false])
})

test('the page to which somebody went back from a slow login looks who its user is as soon as they are let in', async () => {
  const grant = goBackFromSlowLogin()
  const looks: unknown[] = []
  // Exactly one true means that "show" came once, and after the user had been stored.
  topPage()?.events.on('show', () => looks.push(checkLogin()))
  await grant()
  expect([looks, stack.map(pageAddress)]).toEqual([[true], ['/pages/index/index', NEWS]])
})

test('whoever has logged in in another window finds the page that asked for the login anew, unless it holds what they have filled in', () => {
  switchTab('/pages/index/index')
  const seen = [undefined, true].map(filled => {
    push(NEWS)
    const asking = topPage()!
    asking.staysFilled = filled
    goToLogin()
    // Written straight to the storage, as another window would do it, so no event tells this one.
    localStorage.loginUser = JSON.stringify(user)
    back()
    const stays = topPage() === asking
    // Without this the second round would count as logged in and `goToLogin` would open nothing.
    localStorage.removeItem('loginUser')
    return [top(), stack.length, stays]
  })
  expect(seen).toEqual([[NEWS, 2, false], [NEWS, 3, true]])
})

test('whoever has logged in in another window before agreeing to log in here is not asked to do it again', async () => {
  switchTab('/pages/index/index')
  push(NEWS)
  const asking = topPage()
  // Runs while the question is open. `openLogin` then finds a user, skips the login page and opens
  // the asking page anew.
  phone.confirms = () => {
    localStorage.loginUser = JSON.stringify(user)
    return true
  }
  await chkLoginModal({ backurl: NEWS })
  expect([stack.map(pageAddress), topPage() === asking]).toEqual([['/pages/index/index', NEWS], false])
})
