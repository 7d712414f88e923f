import { inFront, servedPage } from '@/frame/errand'
import { back, isTabRoute, pageAddress, pressBack, push, redirect, relaunch, stack, switchTab, topPage } from '@/frame/stack'
import { launchMiniProgram } from '@/platform/share'
import { settings } from '@/settings'
import { address } from './address'
import { wxAppId } from './constants'
import { isEmptys } from './rules'

const HOME = '/pages/index/index'
/** Pages of the start-up, which nobody wants to see again. */
const startRoutes = ['pages/index/startup', 'pages/index/startad']

const withoutSlash = (path: string) => path.replace(/^\//, '')
export const routeOf = (path: string) => withoutSlash(path).split('?', 1)[0] ?? ''

/** Whether a path is one of the four tabs, to the letter. */
export const isTabBar = (path: string) => isTabRoute(withoutSlash(path))

/** The address of the page on top. */
export function getCurPage() {
  const page = topPage()
  return page ? pageAddress(page) : ''
}

/** The address of the page that the present code runs for, on top or not. */
export function servedAddress() {
  const page = servedPage()
  return page ? pageAddress(page) : ''
}

/** The address of the page below the top one. */
export function getLastPage() {
  const page = stack.at(-2)
  return page ? pageAddress(page) : HOME
}

/** Goes back from the page on top: to the tab below it, else one page; to the home tab when there is none. */
export const locationBacks = () => void inFront(goBack)

function goBack() {
  const below = stack.at(-2)?.route
  if (!below || startRoutes.includes(below)) return switchTab(HOME)
  return isTabRoute(below) ? switchTab(`/${below}`) : back()
}

/** The phone's back key. The page may take it; false on a tab, where it leaves the client. */
export function pressBackKey() {
  if (pressBack()) return true
  if (isTabBar(topPage()?.route ?? '')) return false
  locationBacks()
  return true
}

/** Returns to a page that lies somewhere below; when it isn't there, the client starts again at it. */
export function locationBackUrl(url: string) {
  if (isTabBar(url)) return void switchTab(url)
  const target = withoutSlash(url)
  const index = stack.slice(0, -1).findLastIndex(page => page.route === target)
  if (index >= 0) back(stack.length - 1 - index)
  else if (!relaunch(`/${target}`)) switchTab(HOME)
}

/** Opens a page: "redirect" replaces the one on top, "switch" is for tabs, everything else opens it above. */
export function routeGoUrl(kind: string, url: string) {
  if (!url) return
  const open = { redirect, switch: switchTab }[kind] ?? push
  open(`/${withoutSlash(url)}`)
}

export interface ServerLink {
  url: string
  open_type?: string
  /** The page lives in the mini program. */
  app2wx?: boolean
}

/** Opens a link that the server made for a menu or an ad. */
export function adRedirect({ url, open_type = 'navigate', app2wx = false }: ServerLink) {
  if (isTabBar(url)) switchTab(url)
  else if (app2wx && url) goToMpWeixin(url)
  else routeGoUrl(open_type, url)
}

/** Opens a page in place of the one on top. What somebody is filling in there, or has begun to write in a chat, stays below. */
export function openInstead(url: string) {
  const isWriting = topPage()?.scroller?.querySelector('form:not([role="search"], [data-empty="true"])')
  return isWriting ? push(url) : redirect(url)
}

/** Opens an address that came from outside. The page that is already shown is replaced. */
export function redirectUrl(path: string) {
  if (!path.includes('/pages')) return
  if (isTabBar(path)) switchTab(path)
  else if (topPage()?.route === routeOf(path)) openInstead(path)
  else push(path)
}

const movedRoutes = {
  'pages/index/news_detail': 'pagesD/index/news_detail',
  'pages/index/house_detail': 'pagesB/index/house_detail',
  'pages/index/live_detail': 'pagesA/index/live_detail',
  'pages/index/video_detail': 'pagesD/index/video_detail',
  'pages/index/esf_detail': 'pagesC/index/esf_detail',
  'pages/chat/chat': 'pagesE/chat/chats',
}

/** Today's address of a page that an earlier version of the app had elsewhere. */
export function getRealPage(path: string) {
  const clean = path.replaceAll('\\', '')
  const [old, now] = Object.entries(movedRoutes).find(([old]) => clean.includes(old)) ?? ['', '']
  return clean.replace(old, now)
}

/** The page that shows one of the maker's terms or lists, which lie in one folder. */
export const documentPage = (title: string, file: string) => address('/pagesA/index/webview_normal', { title, url: new URL(file, settings.privacyUrl).href })

/** Opens the maker's mini program, at a page of it. */
export function goToMpWeixin(path = '') {
  launchMiniProgram({ id: wxAppId, path }).catch(error => console.warn('mini program:', error))
}

export interface MapPlace {
  lng: number | string
  lat: number | string
  name?: string
  address?: string
}

/** The page that shows a place on a map, empty when nobody knows where it is. */
const mapPage = ({ lng, lat, name, address: text }: MapPlace) =>
  isEmptys(lng, true) || isEmptys(lat, true) ? '' : address('/pagesD/index/lookmap', { lng, lat, name: name || undefined, address: text || undefined })

/** Shows a place on the client's own map. */
export const openMap = (place: MapPlace) => void push(mapPage(place))

/** Shows a place on the mini program's map. */
export function goToMap(lng: number | string, lat: number | string, name = '', text = '') {
  const page = mapPage({ lng, lat, name, address: text })
  if (page) goToMpWeixin(page)
}

export const goMessage = () => void push('/pagesA/message/index')
/** Opens the project picker, which answers with the app event `house_list_choose`. */
export const goHouseChoose = () => void push('/pagesA/index/house_choose')
export const goLiveDetail = (url: string) => void (url && push(url))
