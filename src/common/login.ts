import { reportRegistration } from '@/platform/attribution'
import { getClientId } from '@/platform/push'
import { packageInfo } from '@/platform/device'
import { showModal } from '@/platform/dialog'
import { anywhere, inFront, onceInFront, servedPage } from '@/frame/errand'
import { appEvents } from '@/frame/events'
import type { Fields } from '@/platform/http'
import { openLike } from '@/frame/outside'
import { back, isInView, openAnew, pageAddress, push, redirect, stack, switchTab, topPage } from '@/frame/stack'
import { findRoute } from '@/routes'
import { address, decodeText, encoded } from './address'
import { isOwnLink, ownLink, showsForeignPage } from './ownAddress'
import { doRequest } from './api'
import { ask, outcome } from './ask'
import { fill } from './fill'
import { checkLogin, loginUid, noUser, type LoginUser } from './loginUser'
import { isTabBar, routeOf, servedAddress } from './navigation'
import { setLoginUser } from './ownTexts'
import { isEmptys } from './rules'
import { takeRealPhone } from './userPhone'

const loginPage = (query: Parameters<typeof address>[1]) => ownLink(address('/pagesF/my/login', query))

/**
 * Opens the login page, which goes on to `target`. One that comes back to the page that asks has been opened as that page was,
 * any other by the client's own button.
 */
export function openLogin(name: 'backurl' | 'gourl', target: string, asking = servedPage()) {
  const comesBack = asking?.route === routeOf(target)
  const open = () => push(loginPage({ [name]: target ? encoded(target) : undefined }))
  if (!comesBack || !checkLogin()) openLike({ fromOutside: comesBack && asking.fromOutside }, open)
  // Whoever has logged in in another window meanwhile, maybe before agreeing to do so here, doesn't find it as it was loaded for nobody.
  if (comesBack) onceInFront(asking, () => void (checkLogin() && !asking.staysFilled && openAnew(asking)))
}

/** Opens the login page, which comes back to `backurl`, by default to the page that wants it. Nothing happens when logged in. */
export function goToLogin(backurl = '') {
  if (!checkLogin()) openLogin('backurl', backurl || servedAddress())
}

/** For the button of a page that was loaded for nobody: the login opens the page anew, and so does this for whoever has logged in elsewhere since. */
export function logInHere() {
  const page = servedPage()
  if (!checkLogin()) goToLogin()
  else if (page) openAnew(page)
}

/** Opens a page that is the user's own; somebody who isn't logged in gets to the login instead. */
export const pushOwn = (url: string) => void push(checkLogin() ? url : loginPage({}))

export interface LoginQuestion {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  /** The button that leads to the login. */
  confirmText?: string
  /** The page to open after the login. */
  gourl?: string
  /** The page to come back to; `gourl` goes first. */
  backurl?: string
  cancel?: () => void
}

/** Asks whether to log in now, and opens the login page. */
export async function chkLoginModal(question: LoginQuestion = {}) {
  const { title = '温馨提示', content = '是否立即登录?', showCancel, cancelText = '取消', confirmText, gourl, backurl, cancel } = question
  const asking = servedPage()
  if (!(await showModal({ title, content, showCancel, cancelText, confirmText }))) return cancel?.()
  openLogin(gourl ? 'gourl' : 'backurl', gourl || backurl || '', asking)
}

/** How forms and gifts ask for the login. */
export const kindQuestion = { title: '温馨提示', confirmText: '登录', cancelText: '放弃' }

/**
 * Whether somebody is logged in. Whoever isn't is asked to be, and comes back to the page that this is about, unless
 * another one is named. `filled`: what stands on that page is still there then.
 */
export function loggedIn(content: string, { title = '提示', backurl = servedAddress(), filled, ...question }: LoginQuestion & { filled?: boolean } = {}) {
  if (checkLogin()) return true
  const page = servedPage()
  if (page && filled !== undefined) page.staysFilled = filled
  chkLoginModal({ title, content, backurl, ...question })
  return false
}

/** Tells the server which push client belongs to a user. */
export function clientBindUser(uid: number | string, clientid: string | null | undefined) {
  if (isEmptys(uid, true) || isEmptys(clientid)) return
  doRequest({ url: '/user.php', method: 'POST', data: { act: 'client_update', uid, clientid, appid: packageInfo.appid } })
}

/** The only reader of return addresses: one without any "/" is still encoded. What isn't a page of the client counts as absent. */
function returnAddress(url: string) {
  const target = (url.includes('/') ? url : decodeText(url)).replace(/^\//, '')
  return findRoute(routeOf(target)) ? `/${target}` : ''
}

/** Where the login page goes on to. One that a link has opened doesn't lead to a stranger's web page, which could pass for a part of the login. */
export function landingOf(page: { address: string; query: Record<string, string> }) {
  const { backurl = '', gourl = '' } = page.query
  const allowed = (url: string) => (isOwnLink(page.address) || !showsForeignPage(returnAddress(url)) ? url : '')
  return { backurl: allowed(backurl), gourl: allowed(gourl) }
}

/**
 * Ends every successful login: keeps the user and goes on to `gourl`, else `backurl`, else the home tab. With `ref` "no" it stays:
 * the login is only a step of that page.
 */
export function handleLogin(userData: Partial<LoginUser> & { ref?: unknown }, backurl = '', gourl = '') {
  const { uid, user_group, headimg, nickname, phone, openid, unionid } = fill(noUser, userData)
  getClientId().then(id => clientBindUser(uid, id), error => console.warn('push client:', error))
  setLoginUser({ uid, user_group, headimg, nickname, phone, openid, unionid })
  takeRealPhone(phone)
  if (userData.ref === 'no') return false

  const seen = topPage()
  leaveLogin(backurl, gourl)
  // Whoever went back before it was granted may be about to log in once more, or stays on a page that was loaded for nobody.
  const again = loginsOnTop()
  if (again) anywhere(() => back(again))
  else if (seen && isInView(seen)) seen.events.emit('show')
}

/** Goes on from a login page to `gourl`, else `backurl`, else the home tab. */
export const leaveLogin = (backurl = '', gourl = '') => void inFront(() => goOnTo(returnAddress(gourl) || returnAddress(backurl)))

/** The pages of a login, of which none stays. */
const loginRoutes = ['pagesF/my/login', 'pagesF/my/bindPhone']
const loginsOnTop = () => stack.length - 1 - stack.findLastIndex(page => !loginRoutes.includes(page.route))

function goOnTo(target: string) {
  const { fromOutside = true } = topPage() ?? {}
  const [route = ''] = target.split('?')
  if (!target) return switchTab('/pages/index/index')
  if (isTabBar(route)) return switchTab(target)
  const own = Math.max(1, loginsOnTop())
  // The page that asked lies below, loaded for nobody. Its new copy takes its place.
  const below = stack.at(-1 - own)
  const asked = below && pageAddress(below) === target ? below : undefined
  back(asked ? own : own - 1)
  return asked?.staysFilled || openLike({ fromOutside }, () => redirect(target))
}

const loginReply = { ...outcome, action: '', data: { ...noUser, ref: '' } }
/** Ways to log in whose new users the installation's source isn't told of. */
const unreported = ['loginByPs', 'wxLogin', 'appleLogin']

interface LoginEnd {
  backurl?: string
  gourl?: string
  /** False once the user has given it up. */
  isWanted?: () => boolean
}

/**
 * Asks for a login. Once it is granted the user is logged in and on the way to `gourl`, `backurl` or the home tab, unless
 * the page that asked has been left meanwhile. One that was given up, such as for another login, changes nothing any more. What to say to a
 * refusal is up to the page.
 */
export async function logIn(fields: Fields & { act: string }, { backurl, gourl, isWanted = () => true }: LoginEnd = {}) {
  const before = loginUid()
  const reply = await ask('/login.php', { uid: undefined, ...fields }, loginReply)
  if (reply?.status !== 'success' || before !== loginUid() || !isWanted()) return reply
  appEvents.emit('user-update', { update: true })
  handleLogin(reply.data, backurl, gourl)
  if (reply.action === 'register' && !unreported.includes(fields.act)) reportRegistration()
  return reply
}
