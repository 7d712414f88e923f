/*
 * Runs the same two checks on every campaign list in the table. The first opens the list with two
 * pages of rows, scrolls to the end and compares the requests, the title and the picture at the
 * top. The replies are built so that title and picture tell which reply they were taken from. The
 * second opens the list again with an empty reply and compares the words shown in place of rows. A
 * new list needs just a row in the table, as long as its base operation is among the names stubbed
 * below.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

/** What a list asks, whose title its header keeps after two pages (the numbers are the pages'), and what it says without a row. */
test.each<[address: string, operation: string, fields: object, title: string, empty: string]>([
  ['fxzy2024/special_list?hid=101', '/fxzy2024.php special_list', { hid: '101' }, '1', ''],
  ['fxzy2024/special_list', '/fxzy2024.php special_list', { hid: '0' }, '1', ''],
  ['fxzy2024/card_list', '/fxzy2024.php card_list', {}, '2', '没有了^_^'],
  ['fxzy2024/vr_list', '/fxzy2024.php vr_list', {}, '2', '暂无数据 ^_^'],
  ['fxzy2023/special_list', '/fxzy2023.php special_list', { hid: '0' }, '特价房', ''],
  ['fxzy2023/card_list', '/fxzy2023.php card_list', {}, '优惠券', '没有了^_^'],
  ['fxzy2025/special_list', '/fxzy2025.php special_list', { hid: '0' }, '1', ''],
  ['fxzy2025/card_list', '/fxzy2025.php card_list', {}, '1', '没有了^_^'],
  ['fxzy2025/units_list?type=3', '/fxzy2025.php units_list', { type: '3' }, '1', ''],
  ['fxzy2025/units_list', '/fxzy2025.php units_list', { type: '0' }, '1', ''],
  ['fxzy2026/special', '/fxzy2026.php special_list', {}, '1', ''],
  ['newyear2022/special_list', '/fxzy2022.php special_list', { hid: '0' }, '特价房', ''],
  ['newyear2022/card_list', '/fxzy2022.php card_list', {}, '优惠券', '没有了^_^'],
  ['919/card', '/2021919.php card_list', {}, '2', '没有了^_^'],
  ['919/special', '/2021919.php special_list', { type: '0' }, '2', '没有相关信息^_^'],
  ['919/special_list', '/2021919.php units_list', { hid: '0' }, '2', '没有相关信息^_^'],
  ['919/wordenve', '/2021919.php wordenve_list', {}, '2', '没有相关信息^_^'],
  ['goodhouse/coupon?ctype=2', '/goodhouse2022.php card_list', { ctype: '2' }, '好房', '没有相关优惠券^_^'],
  ['goodhouse/special_list', '/goodhouse2022.php special_list', { hid: '0' }, '好房', '信息更新中^_^'],
  ['goodhouse/article', '/goodhouse2022.php article_list', {}, '好房', '信息更新中^_^'],
  ['mjhx2024/house_list', '/mjhx2024.php house_list', {}, '1', ''],
  ['mjhx2024/special_list', '/mjhx2024.php special_list', { hid: '0' }, '1', ''],
  ['mjhx2024/ask_list', '/mjhx2024.php ask_list', {}, '1', ''],
  ['hfz2024/house_list?htype=2&ptype=3', '/hfz2024.php house_list', { htype: '2', ptype: '3' }, '好房', '没有相关楼盘...'],
  ['hfz2024/esf_list', '/hfz2024.php esf_list', {}, '1', ''],
  ['fzh2026/house_list', '/fzh2026.php house_list', { ptype: '0' }, '好房', '没有相关信息...'],
  ['fzh2026/news_list', '/fzh2026.php news_list', {}, '1', ''],
  ['haofang/rank_list?stype=hot', '/haofang_2023july.php rank_house_list', { stype: 'hot' }, '好房', '暂无数据 ^_^'],
  ['haofang/vr_list', '/haofang_2023july.php vr_list', {}, '2', '暂无数据 ^_^'],
  ['youju/house_list', '/youju2023.php house_list', {}, '2', ''],
  ['youju/special_list', '/youju2023.php special_list', { hid: '0' }, '好房', '信息更新中^_^'],
  ['youju/video_list', '/youju2023.php video_list', {}, '2', ''],
  ['youju/comment_list', '/youju2023.php comment_list', {}, '2', '信息收集中^_^'],
])('%s', async (address, operation, fields, title, empty) => {
  // The values cover the types and prices that addresses in the table ask for, such as htype 2
  // with ptype 3, and 0 for an address that names none.
  const values = [0, 2, 3].map(value => ({ name: `第${value}类`, value }))
  // One record serves all base operations, so it carries the fields of each of them together. In
  // rankType "hot" stands second, so the row with stype=hot also shows that the address wins over
  // the order.
  const base = { title: '好房', topimg: ['/base.png'], cate: [{ name: '家电', value: 2 }], house_type: values, price_type: values, rankType: [{ name: '刚需', value: 'first' }, { name: '人气', value: 'hot' }] }
  const script = operation.split(' ')[0]
  // The base reply is laid under five names of the campaign's script; a page asks for the one it
  // knows, and the others do no harm.
  const bases = Object.fromEntries(['card_info', 'special_info', 'article_info', 'house_base', 'rank_house_base'].map(name => [`${script} ${name}`, base]))
  // Each reply repeats its page number: page 1 has the title "1", the picture "/1.png" and the row
  // "/row1", page 2 the same with 2. The picture comes as a bare string, though the record for it
  // holds a list.
  const page = await openPage(`/pagesI/${address}`, { ...bases, [operation]: ({ p }: { p?: number }) => ({ title: String(p), topimg: `/${p}.png`, list: [{ url: `/row${p}` }], total_page: 2 }) })
  await page.scrollToBottom()
  // Matching arrays must be equally long, so this also proves that nothing is asked after page 2
  // and that the filters go along with both pages.
  expect(page.asked(operation)).toMatchObject([{ ...fields, p: '1' }, { ...fields, p: '2' }])
  // "1" means that the first reply is kept, "2" that the latest one counts, and "好房" that the base
  // gives the title. Any other title is the page's own, since none of the replies contains it.
  expect(page.all('h1')[0]?.textContent?.trim()).toBe(title)
  // The picture at the top comes from the same reply; a title that stays has the first one.
  expect(page.all('.banner > img').map(picture => picture.getAttribute('src'))).toEqual([title === '好房' ? '/base.png' : `/${title === '2' ? 2 : 1}.png`])

  const bare = await openPage(`/pagesI/${address}`, { [operation]: { list: [], total_page: 1 } })
  // An empty text in the table is met by a page without the element as well as by one whose
  // element is blank.
  expect(bare.find('.no-data')?.textContent?.trim() ?? '').toBe(empty)
})
