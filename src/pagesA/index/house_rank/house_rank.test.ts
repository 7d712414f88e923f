/*
 * Checks the ranking page: which type it opens with, how its pages of rows are joined, and where
 * the screen stays when a tab is touched. `base` supplies the tabs, with type 2 preselected, and
 * `pages` two overlapping pages of projects.
 */
import { expect, test } from 'vitest'
import { topPage } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { silence } from '@/testing/phone'

const type = (value: number, checked = false) => ({ name: `榜${value}`, value, checked })
const base = { title: '点赞榜', topImg: ['a.png'], stypeItem: [type(1), type(2, true), type(3)], zygwRank: { text: '', url: '' }, share: {} }
const house = (hid: number) => ({ hid, hname: `楼盘${hid}`, price: hid === 1 ? '' : 9000, url: `/pagesB/index/house_detail?hid=${hid}`, support_show: 1, support_total: 8, phone: '400', chaturl: '' })
const pages: Record<string, object> = { 1: { list: [house(1), house(2)], total_page: 2 }, 2: { list: [house(2), house(3)], total_page: 2 } }

// Without a query the checked type 2 wins, a known `stype` goes before it, and the unknown 9 falls
// back to the first type.
test.each([['', '2'], ['?stype=3', '3'], ['?stype=9', '1']])('opened with "%s" it ranks the type %s', async (query, stype) => {
  const page = await openPage(`/pagesA/index/house_rank${query}`, { '/house_rank.php base': base })
  expect(page.asked('/house_rank.php list')).toMatchObject([{ p: '1', stype }])
  expect(page.all('[aria-selected="true"]').map(tab => tab.textContent)).toEqual([`榜${stype}`])
})

test('a project that comes again is dropped, and the places go on without a gap', async () => {
  const page = await openPage('/pagesA/index/house_rank', { '/house_rank.php base': base, '/house_rank.php list': ({ p = '' }: { p?: string }) => pages[p] })
  await page.scrollToBottom()
  // Project 2 is on both pages but has one row, so project 3 is TOP3, not TOP4. The 8 after the
  // place is the count of likes, and an empty price reads 售价待定.
  expect(page.all('.row-link').map(row => row.textContent?.trim())).toEqual(['TOP18楼盘1售价待定', 'TOP28楼盘29000元/㎡', 'TOP38楼盘39000元/㎡'])
  await page.tap('打电话')
  expect(page.asked('/house.php call')).toMatchObject([{ hid: '3' }])
  page.phone.replies['/house_rank.php list'] = { list: [], total_page: 1 }
  await page.tap('榜1')
  expect(page.text()).toContain('暂无数据 ^_^')
})

test('a touched tab stays below the finger, also in a browser that goes to the top for want of rows', async () => {
  const page = await openPage('/pagesA/index/house_rank', { '/house_rank.php base': base, '/house_rank.php list': pages[1] })
  let [place, isKept] = [185, false]
  // Acts like a browser that falls back to 0 once the rows are gone, unless the page has set
  // `scrollTop` itself.
  Object.defineProperty(topPage()?.scroller, 'scrollTop', {
    get: () => (isKept || page.find('.row-link') ? place : 0),
    set: (top: number) => ([place, isKept] = [top, true]),
  })
  page.phone.replies['/house_rank.php list'] = silence
  await page.tap('榜1')
  expect([page.all('.row-link').length, topPage()?.scroller?.scrollTop]).toEqual([0, 185])
})
