/*
 * Runs three plain lists, of popular estates, of news and of recommended homes, through one test
 * that opens a page with a single row and compares its whole text.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const estate = { hname: '江滨花园', num: 1, aver_price: 9000, distText: '临江区', ecount: 3 }

// Counts at their limits are the point here: no rented homes leave out "在租", 1000 readers stay
// unmentioned while 1001 are shown, and news without photos gives no row.
test.each<[route: string, script: string, row: object, shown: string]>([
  ['esf_hot_house', '/esf.php hot_house', { ...estate, proper_type: '高层', build_time: '2005年', zcount: 2, desc: '近地铁' }, 'TOP1江滨花园9000元/㎡高层临江区 | 2005年在售3套　在租2套近地铁'],
  ['esf_hot_house', '/esf.php hot_house', { ...estate, zcount: 0 }, 'TOP1江滨花园9000元/㎡临江区在售3套'],
  ['esf_news', '/esf.php news', { title: '新规', tags: '政策', photoCount: 1, thumb: 'a.jpg', nickname: '小诺', hits: 1000 }, '政策新规小诺'],
  ['esf_news', '/esf.php news', { title: '新规', photoCount: 2, thumb: ['a.jpg', 'b.jpg'], nickname: '小诺', hits: 1001, time_diff: '1天前' }, '新规小诺1001阅读1天前'],
  ['esf_news', '/esf.php news', { title: '新规', photoCount: 0 }, ''],
  ['esf_love_more', '/esf_love.php list', { title: '带院子', address: '老码头', price: 0, units: '', area: 98 }, '带院子老码头098㎡'],
])('%s shows a row of %s', async (route, operation, row, shown) => {
  const page = await openPage(`/pagesC/index/${route}`, { [operation]: { list: [row], total_page: 1 } })
  expect(page.all('.picture-row, .article-row').map(one => one.textContent?.trim()).join()).toBe(shown)
  // The note about an empty list must appear exactly when no row is drawn.
  expect(page.text().includes('暂无内容')).toBe(!shown)
})
