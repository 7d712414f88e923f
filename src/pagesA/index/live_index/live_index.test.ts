/*
 * Checks the list of live rooms: which cards it shows, and how kind, keyword and project reach the
 * request. The four `rooms` are one on air, one over with its time, one that opens in the mini
 * program and one that gets blocked.
 */
import { expect, test } from 'vitest'
import { block } from '@/common/blocked'
import { openPage } from '@/testing/page'

const tabs = [{ name: '全部', value: 0, checked: 1 }, { name: '回放', value: 3, checked: 0 }]
const rooms = [
  { id: 1, title: '正在播', liveStatus: 'liveing', url: '/pagesA/index/live_detail?id=1' },
  { id: 2, title: '以前的', liveStatus: 'over', liveTime: '01-02 20:00' },
  { id: 3, title: '小程序里的', liveStatus: 'over', towxapp: 1, url: 'plugin-private://room?id=3' },
  { id: 4, title: '不想看的', liveStatus: 'over' },
]

test('rooms are searched and sorted by kind, whose tabs stay as they first came', async () => {
  // Blocked before the page opens, so room 4 has no card and three remain.
  block('live', 4)
  // A search answers with no rooms and another `topCate`, which must not replace the first tabs.
  const page = await openPage('/pagesA/index/live_index?hid=5', { '/live.php list': ({ keys }: { keys?: string }) => ({ list: keys ? [] : rooms, total_page: 1, topCate: keys ? [{ name: '别的' }] : tabs }), '/live.php hothouse': [{ hname: '望江', price: 0 }] })
  expect(page.all('.photo-card').map(card => card.textContent)).toEqual([expect.stringContaining('直播中'), expect.stringMatching(/回放.*01-02 20:00/), expect.stringContaining('回放')])

  expect(page.text()).toContain('望江售价待定')

  await page.tap('小程序里的')
  expect(page.asked('/live.php wxSetHits')).toHaveLength(1)
  await page.tap(page.all('[role=tab]')[1]!)
  await page.enter('请输入关键字')
  expect(page.toasts()).toEqual(['请输入关键字'])
  await page.type('请输入关键字', '江')
  await page.enter('请输入关键字')
  // The empty search adds no request, and the chosen kind 3 is kept for the keyword.
  expect(page.asked('/live.php list').map(({ cate, keys, hid }) => [cate, keys, hid])).toEqual([['0', '', '5'], ['3', '', '5'], ['3', '江', '5']])
  expect(page.text()).toContain('没有相关信息，敬请期待...')
  expect(page.text()).not.toContain('别的')
  expect(localStorage.getItem('url_history')).toContain('/pagesA/index/live_index?hid=5')
})
