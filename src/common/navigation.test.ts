/*
 * Checks where each kind of navigation leads by comparing the addresses on the page stack before
 * and after. The stack is the real one and outlives a test, so `stand` first builds the starting
 * position. Page loading and the launch of the mini program are replaced, and the latter's calls
 * show which path would have been opened.
 */
import { expect, test, vi } from 'vitest'
import { pageAddress, push, relaunch, stack, switchTab } from '@/frame/stack'
import { adRedirect, getRealPage, goToMap, locationBacks, locationBackUrl, openMap, redirectUrl } from './navigation'

/**
 * `vi.mock` is moved above the imports, so what its factory uses has to be hoisted as well. The
 * function is async because `goToMpWeixin` calls `catch` on its result.
 */
const miniProgram = vi.hoisted(() => vi.fn(async () => {}))
vi.mock('@/platform/share', () => ({ launchMiniProgram: miniProgram }))
vi.mock('@/pages', () => ({ loadPage: () => ({}) }))

const HOME = '/pages/index/index'
const DETAIL = '/pagesB/index/house_detail?hid=1'

/** Opens pages one above the other. */
function stand(...pages: string[]) {
  // The first page replaces whatever an earlier test left: `switchTab` takes a tab, and for any
  // other page its falsy result leads on to `relaunch`.
  pages.forEach((page, at) => (at ? push(page) : switchTab(page) || relaunch(page)))
}
const pages = () => stack.map(pageAddress)

test.each([
  ['a tab', [HOME, DETAIL], [HOME]],
  ['a page', ['/pages/index/search', DETAIL], ['/pages/index/search']],
  ['the launch ad', ['/pages/index/startad', DETAIL], [HOME]],
  ['the guide', ['/pages/index/startup', DETAIL], [HOME]],
  ['nothing', [DETAIL], [HOME]],
])('back to %s', (_, before, after) => {
  stand(...before)
  locationBacks()
  expect(pages()).toEqual(after)
})

// In the first case the top page is left out of the search, and the target is found at index 1 of
// 4, so `back` goes 4 - 1 - 1 = 2 pages. The last case falls back to the home tab because
// `relaunch` refuses the route.
test.each([
  ['to the page below', ['/pages/index/my', '/pagesG/my/esf_manage', '/pagesC/index/esf_pub', '/pagesC/index/esf_pub'], '/pagesG/my/esf_manage', ['/pages/index/my', '/pagesG/my/esf_manage']],
  ['by a new start, when it is not there', [HOME, DETAIL], '/pagesG/my/esf_manage', ['/pagesG/my/esf_manage']],
  ['to a tab', [HOME, DETAIL], '/pages/index/my', ['/pages/index/my']],
  ['home, when there is no such page', [HOME, DETAIL], '/pagesG/my/nowhere', [HOME]],
])('returns after a save %s', (_, before, url, after) => {
  stand(...before)
  locationBackUrl(url)
  expect(pages()).toEqual(after)
})

// Routes are compared whole, so `find_detail` doesn't count as `find`. A tab with a query is no
// tab to `isTabBar` and goes to `push`, which leaves the stack as it was.
test.each([
  ['replaces the page that is shown', [HOME, DETAIL], '/pagesB/index/house_detail?hid=2', [HOME, '/pagesB/index/house_detail?hid=2']],
  ['opens any other above it', [HOME, DETAIL], '/pagesB/index/house_ask?hid=1', [HOME, DETAIL, '/pagesB/index/house_ask?hid=1']],
  ['is not confused by a route that begins like the tab shown', ['/pages/index/find'], '/pages/index/find_detail?id=3', ['/pages/index/find', '/pages/index/find_detail?id=3']],
  ['selects a tab', [HOME, DETAIL], '/pages/index/my', ['/pages/index/my']],
  ['opens no tab with a query', [HOME, DETAIL], '/pages/index/my?tab=1', [HOME, DETAIL]],
  ['opens nothing without a slash', [HOME], 'pagesB/index/house_detail?hid=1', [HOME]],
])('a link from outside %s', (_, before, link, after) => {
  stand(...before)
  redirectUrl(link)
  expect(pages()).toEqual(after)
})

test('a link of a menu goes to a tab, the mini program or a page', () => {
  stand(HOME, DETAIL)
  adRedirect({ url: '/pagesA/index/house_index', app2wx: true })
  expect(miniProgram).toHaveBeenLastCalledWith(expect.objectContaining({ path: '/pagesA/index/house_index' }))
  adRedirect({ url: 'pagesA/index/house_index', open_type: 'redirect' })
  expect(pages()).toEqual([HOME, '/pagesA/index/house_index'])
  // An empty address ends in `routeGoUrl` before anything opens. The foreign one gets a slash in
  // front and is pushed, but no page has such a route.
  adRedirect({ url: '', app2wx: true })
  adRedirect({ url: 'https://elsewhere.example/pages' })
  expect(pages()).toEqual([HOME, '/pagesA/index/house_index'])
  // The tab check comes before `app2wx`, so the mini program's count stays at 1.
  adRedirect({ url: '/pages/index/find', app2wx: true })
  expect(pages()).toEqual(['/pages/index/find'])
  expect(miniProgram).toHaveBeenCalledTimes(1)
})

test('a place is shown on the mini program\'s map or on the client\'s own; one without coordinates on none', () => {
  miniProgram.mockClear()
  stand(HOME)
  goToMap(0, 32.3, '滨江府')
  openMap({ lng: '108.1', lat: '', name: '滨江府' })
  expect([miniProgram.mock.calls, pages()]).toEqual([[], [HOME]])

  // The "#" and "&" of the address have to be escaped, or they would cut the query short or start
  // another parameter.
  const map = '/pagesD/index/lookmap?lng=108.1&lat=32.3&name=滨江府&address=1%23楼 %26 会所'
  goToMap('108.1', '32.3', '滨江府', '1#楼 & 会所')
  expect(miniProgram).toHaveBeenCalledWith(expect.objectContaining({ path: map }))
  openMap({ lng: '108.1', lat: '32.3', name: '滨江府', address: '1#楼 & 会所' })
  expect(pages()).toEqual([HOME, map])
})

// Backslashes go first, since the old routes are looked up as plain text; the query stays.
// `DETAIL` is left alone because "pagesB/" doesn't contain "pages/".
test('old addresses lead to today\'s pages', () => {
  expect(getRealPage('\\/pages\\/index\\/esf_detail?id=9')).toBe('/pagesC/index/esf_detail?id=9')
  expect(getRealPage('/pages/chat/chat?uid=3')).toBe('/pagesE/chat/chats?uid=3')
  expect(getRealPage(DETAIL)).toBe(DETAIL)
})
