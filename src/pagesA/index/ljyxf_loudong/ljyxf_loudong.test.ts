/*
 * Checks the zoom at which a plan's picture begins, for three pairs of window and plan size. The
 * getters are replaced before the page opens, so that it already meets the window's size of the
 * case.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'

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
