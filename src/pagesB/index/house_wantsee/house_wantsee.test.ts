/*
 * Checks the search for things to see of a project: how its results are laid out and paged, and
 * what the card of the project says. The search is answered by a function of the page number, so
 * scrolling to the bottom fetches different rows.
 */
import { expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { openPage } from '@/testing/page'

const rows = (...names: string[]) => names.map(title => ({ contype: 'albums', title, thumb_img: '/a.jpg', url: '/pagesD/index/news_index' }))

test('the matches are dealt to two columns page by page, and only the first page renews the wishes of the project', async () => {
  const renewed = vi.fn()
  const off = appEvents.on('house_wantsee_list', renewed)
  const page = await openPage('/pagesB/index/house_wantsee?hid=101&seeid=5&keys=江景', {
    '/house_wantsee.php search': ({ p }: { p?: unknown }) => ({ title: '看江景', total_num: 9, total_page: 2, list: String(p) === '1' ? rows('a', 'b', 'c', 'd', 'e') : rows('f', 'g', 'h', 'i') }),
  })
  await page.scrollToBottom()
  await page.scrollToBottom()
  off()
  // The second scroll asks for nothing, since total_page is 2.
  expect(page.asked('/house_wantsee.php search')).toEqual([expect.objectContaining({ hid: '101', seeid: '5', keys: '江景', p: '1' }), expect.objectContaining({ p: '2' })])
  // Each page is dealt from the left column anew: a, c, e and b, d, then f, h and g, i. Simple
  // alternation over both pages would have put f on the right.
  expect(page.all('.two-columns > div').map(({ textContent }) => textContent?.replace(/图片/g, ''))).toEqual(['acefh', 'bdgi'])
  expect(renewed.mock.calls).toEqual([[{ refresh: true }]])
})

// An empty price reads as still to be settled. The link to the details ends the card only where
// there is no chat_url.
test.each([
  [{ price: '', chat_url: '' }, /听澜府售价待定 *查看详情/],
  [{ price: 9000, chat_url: '/chat', totalHits: 30 }, /30听澜府9000元\/㎡ *$/],
])('the project with %o', async (house, text) => {
  const page = await openPage('/pagesB/index/house_wantsee?hid=101', { '/house_wantsee.php search': { house: { hname: '听澜府', ...house }, list: [] } })
  expect(page.find('.house')?.textContent).toMatch(text)
})
