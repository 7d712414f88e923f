/*
 * Checks, with prepared replies, the zoom at which a plan's picture begins and what the `homeback`
 * of a reply may do to the home button on three pages.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'

// The first two zooms are window width over plan width: 360 / 1080 gives 0.33, and 414 / 1080
// gives 0.38, below the 0.47 of the heights. A plan height of 0 has to end in 0.5.
test.each([
  ['as high as the window', [360, 640], [1080, 1920], '0.33'],
  ['wider than the window', [414, 896], [1080, 1920], '0.38'],
  ['without a height', [360, 640], [1080, 0], '0.5'],
])('a plan %s begins at a zoom that suits it', async (_, [clientWidth, clientHeight], [loudong_width, loudong_height], zoom) => {
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(clientWidth!)
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(clientHeight!)
  const page = await openPage('/pagesA/index/ljyxf_loudong?hid=7', { '/xuanfang_ljy.php loudong': { loudong_img: '/plan.png', loudong_width, loudong_height } })
  expect(page.find('.picture')?.style.scale).toBe(zoom)
})

test.each([
  ['/pagesA/index/ljyxf_loudong', '/xuanfang_ljy.php loudong', ''],
  ['/pagesA/index/ljyxf_room', '/xuanfang_ljy.php room_base', ''],
  ['/pagesA/index/xuanfang_house', '/xuanfang_home.php detail', 'info'],
])('attack: a reply to %s puts a script on the page by a field of its own', async (route, operation, within) => {
  // Beside the address stand names that the DOM knows as well. They must leave no trace on the
  // button, while a tap still follows `url`.
  const homeback = { url: '/pagesA/index/ljyxf_home', type: 'redirect', innerHTML: '<img id="harm" src="x:">', onclick: 'harm()', style: 'width: 100vw' }
  const page = await openPage(`${route}?hid=7&xf_lpid=1`, { [operation]: within ? { [within]: { homeback } } : { homeback } })
  const button = page.find('.home-button')
  expect([page.find('#harm'), button?.getAttribute('onclick'), button?.getAttribute('style')]).toEqual([null, null, null])
  await page.tap('首页')
  expect(page.address()).toBe('/pagesA/index/ljyxf_home')
})
