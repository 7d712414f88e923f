/*
 * Opens the whole home page against faked replies and checks what it asks for, when it asks again
 * and what stays on the screen meanwhile. `open` gives the replies of the top, the middle and the
 * first feed tab, and a test may replace one in `phone.replies` before the next request. Requests
 * gather in `phone.requests`, which `asked` empties as it reads, so its calls must stand right
 * before and after the step they measure.
 */
import { expect, test, vi } from 'vitest'
import { launchMiniProgram } from '@/platform/share'
import { push, relaunch } from '@/frame/stack'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'
import { errorPage, phone } from '@/testing/phone'

// Vitest lifts these mocks above the imports, so the page gets the silent socket and the recorded
// launch from the start.
vi.mock('@/platform/socket', () => ({ openSocket: () => ({ send: async () => {}, close() {} }) }))
vi.mock('@/platform/share', () => ({ launchMiniProgram: vi.fn(async () => {}) }))

const tabItems = [{ name: '推荐', val: 'recomList' }, { name: '新房', val: 'houseList' }]
const open = (top: object = {}, middle: object = {}) =>
  openPage('/pages/index/index', {
    '/index2025.php index_top': { tabItems, ...top },
    '/index2025.php index_mid': middle,
    '/index2025.php recomList': { list: [], total_page: 1 },
  })

const home = ['index_top', 'index_mid', 'index_dow', 'recomList']
/** What the home has asked since the last look. */
const asked = () => phone.requests.splice(0).flatMap(({ fields: { ac } }) => (home.includes(String(ac)) ? ac : []))

// One menu in the reply gives 1 button, as the missing `midMenus` count as none, and a reply
// without menus gives 0. Only the failed request leaves the built-in ones, 10 above and 4 in the
// middle.
test('shows its own menus until the portal has sent others, also when there are none', async () => {
  const menus = (page: Awaited<ReturnType<typeof open>>) => page.all('.menus button').length
  expect(menus(await open({ topMenus: [{ name: '新房' }] }))).toBe(1)
  relaunch('/pages/index/index')
  expect(menus(await open({ status: 'success' }))).toBe(0)
  phone.replies['/index2025.php index_top'] = errorPage
  relaunch('/pages/index/index')
  expect(menus(await openPage('/pages/index/index'))).toBe(14)
})

// Whole seconds count: 59,900 ms are 59 and stay below the limit of 60, while 60,000 ms reach it.
// A limit of 0 turns the refresh off, however long the absence. A return doesn't ask for
// `index_top` again.
test.each([
  [60, 59_900, []],
  [60, 60_000, ['index_mid', 'index_dow', 'recomList']],
  [0, 600_000, []],
])('with a refresh time of %i s a return after %i ms asks for %j', async (refreshTime, ms, again) => {
  const page = await open({ refreshTime })
  expect(asked()).toEqual(['index_top', 'index_mid', 'index_dow', 'recomList'])
  push('/pagesA/index/all_urls')
  await page.settle(ms)
  await page.back()
  expect(asked()).toEqual(again)
})

test('a pull-down asks for everything again, and for the feed also when the first answer fails', async () => {
  const page = await open()
  // Empties the log of the requests that the opening made.
  asked()
  await page.pullDown()
  expect(asked()).toEqual(['index_top', 'index_mid', 'index_dow', 'recomList'])

  phone.replies['/index2025.php index_top'] = errorPage
  await page.pullDown()
  expect(asked()).toContain('recomList')
  // The tabs are those of the earlier answer, which a failed one must not remove.
  expect(page.text()).toContain('推荐新房')

  // Whoever reads on by then isn't thrown back.
  phone.replies['/index2025.php houseList'] = { list: [{ ikey: 'a', type: 'house', hid: 5, hname: '楼盘5' }], total_page: 1 }
  // The second tab is now open. Were the tabs to start again with the late answer to `index_top`,
  // the first would be current and its empty list would replace 楼盘5.
  await page.tap('新房')
  phone.replies['/index2025.php index_top'] = { tabItems }
  network.emit('back')
  await page.settle()
  expect(page.text()).toContain('楼盘5')
})

// The three results are the counted hits, the path opened in the mini program and the page's
// address. Only a `plugin-private` room with `towxapp` 1 is counted. Where no address is given,
// the default says that the app stays on the home.
test.each([
  [{ towxapp: 1, url: 'plugin-private://room?id=5' }, ['wxSetHits'], 'plugin-private://room?id=5', undefined],
  [{ towxapp: 1, url: '/pages/live?id=5' }, [], '/pages/live?id=5', undefined],
  [{ towxapp: 0, url: '/pagesA/index/live_detail?id=5' }, [], undefined, '/pagesA/index/live_detail?id=5'],
])('a live room opens where it lives: %j', async (room, counted, inMiniProgram, address = '/pages/index/index') => {
  vi.mocked(launchMiniProgram).mockClear()
  const page = await open({}, { videoliveLatest: [{ ...room, id: 5, title: '样板间直播' }] })
  await page.tap('样板间直播')
  expect(phone.requests.flatMap(({ fields: { ac } }) => (ac === 'wxSetHits' ? ac : []))).toEqual(counted)
  expect(vi.mocked(launchMiniProgram).mock.calls.map(([{ path }]) => path)).toEqual(inMiniProgram ? [inMiniProgram] : [])
  expect(page.address()).toBe(address)
})

test('a collected project is marked by its id, also when the list has come anew meanwhile', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 1 })
  const houses = [3, 4].map(hid => ({ hid, hname: `楼盘${hid}`, user_collect: false }))
  const page = await open({}, { hotHouseOne: houses })
  // While the request to collect is still open, a pull-down brings the list in reverse order.
  // Project 3 was tapped in the first place and is now in the second, so marking by position would
  // hit project 4. Both come with `user_collect: false`, so the mark can't stem from the reply.
  phone.replies['/comActive.php doCollect'] = async () => {
    phone.replies['/index2025.php index_mid'] = { hotHouseOne: [...houses].reverse() }
    await page.pullDown()
    return { status: 'success' }
  }
  await page.tap(page.all('[aria-label=收藏]')[0]!)
  expect(page.all('.picture-row').map(row => [row.textContent?.match(/楼盘\d/)?.[0], row.querySelector('[aria-pressed]')?.getAttribute('aria-pressed')])).toEqual([
    ['楼盘4', 'false'],
    ['楼盘3', 'true'],
  ])
})

test('a project of the feed is called, and the portal hears who called which one', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 1 })
  const page = await open()
  phone.replies['/index2025.php houseList'] = { list: [{ ikey: 'a', type: 'house', hid: 5, hname: '楼盘5', recomend_units: { units_text: '3室', phone: '400' } }], total_page: 1 }
  await page.tap('新房')
  await page.tap('打电话')
  // The empty default lets a call that was never made fail at the comparison below instead of
  // while it is taken apart.
  const [{ act, uid, hid, uuid, idfa } = {}] = page.asked('/house.php call')
  // `uuid` and `idfa` must not be sent at all.
  expect([act, uid, hid, uuid, idfa]).toEqual(['call', '1', '5', undefined, undefined])
})
