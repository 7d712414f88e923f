/*
 * Plays the owner's list of shops against canned replies: tabs, keyword, filter menus, writes to
 * one shop and batches over several. `open` answers the list request with four shops in different
 * states and adds helpers that turn the screen into short strings to compare. `lists()` empties
 * the shared `phone.requests` as it reads, so a test calls it once before the step that matters to
 * drop what came earlier. Writes whose answer must wait use `late()`, which hands out the pending
 * reply and is called later to deliver it.
 */
import { beforeEach, expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 2 })))

/**
 * Value 0 is the option ticked at first and narrows nothing. `showactive` follows from the value
 * unless given, as for 全部时间, which has a value of 7 but must not count as narrowing.
 */
const option = (name: string, value: number, showactive = value ? 1 : 0) => ({ name, value, checked: !value, showactive })
const menus = {
  search_status: { title: '状态', close: false, list: [option('不限', 0), option('已上架', 1), option('全部时间', 7, 0)] },
  search_create: { title: '发布', close: false, list: [option('不限', 0), option('本月发布', 2)] },
  search_ref: { title: '刷新', close: false, list: [option('不限', 0), option('今天刷新', 3)] },
}
/**
 * One shop on the shelf, one taken off, one deleted and one in review; only the first can be
 * refreshed.
 */
const rows = [{ id: 11, status: 1, title: '甲' }, { id: 12, status: 2, title: '乙' }, { id: 13, status: 4, title: '丙' }, { id: 14, status: 3, title: '丁', remark: '缺照片' }]

async function open(replies: typeof phone.replies = {}) {
  // `replies` comes last, so a test can put a list of its own in place of this one.
  const page = await openPage('/pagesH/index/shop_manage', { '/shop.php my_shop': { list: rows, total_page: 1, ...menus }, ...replies })
  const boxes = () => page.all('.tick-row [role="checkbox"]')
  return {
    ...page,
    boxes,
    // A head that is marked as chosen gets a "!" behind its text.
    heads: () => page.all('.filter-bar .tabs button').map(({ textContent, className }) => textContent?.trim() + (className.includes('chosen') ? '!' : '')),
    /** The lists that were asked for since the last look. */
    lists: () => phone.requests.splice(0).filter(({ operation }) => operation === '/shop.php my_shop').map(({ fields: { type, keys, search_status_value, search_create_value, search_ref_value } }) => [type, keys, search_status_value, search_create_value, search_ref_value].join()),
    // Picks the entry by its whole text among the menu items, once the menu has had a moment to
    // open.
    async begin(kind: string) {
      await page.tap('批量操作')
      await page.settle(1)
      await page.tap(page.all('[role="menuitem"]').find(({ textContent }) => textContent?.trim() === kind)!)
    },
    // One word per box in the order of the rows, and an empty string when there are no boxes.
    ticked: () => boxes().map(box => box.getAttribute('aria-checked')).join(),
  }
}

test('each kind of shop has a list of its own; one that was searched for something else begins anew when it comes up', async () => {
  const page = await open()
  expect(page.lists()).toEqual(['1,,0,0,0'])
  await page.tap('出售商铺')
  await page.tap('出租商铺')
  // The first tab has type 1 and the second type 0. Returning to the first asks for nothing, as
  // its list is still there.
  expect(page.lists()).toEqual(['0,,0,0,0'])
  await page.enter('请输入关键字')
  expect([page.toasts(), page.lists()]).toEqual([['请输入查询关键字'], []])
  await page.type('请输入关键字', '江')
  await page.enter('请输入关键字')
  await page.tap('转让商铺')
  await page.tap('出售商铺')
  await page.tap('出租商铺')
  // The keyword holds for the other tabs too: 转让商铺 is new, 出售商铺 was loaded without it and begins
  // anew. The last tap adds no request, because 出租商铺 already has its list for 江.
  expect(page.lists()).toEqual(['1,江,0,0,0', '2,江,0,0,0', '0,江,0,0,0'])
})

test('a shop that has been edited reads so in its place', async () => {
  const page = await open()
  // Every title changes in the reply, yet only shop 12 may read differently afterwards; this tells
  // replacing one row from loading the list again.
  phone.replies['/shop.php my_shop'] = { list: rows.map(row => ({ ...row, title: `新${row.title}` })), total_page: 1 }
  appEvents.emit('shop_update', { refresh: true, id: 12 })
  await page.settle()
  expect(page.all('.tick-row').map(row => row.textContent?.match(/新?[甲乙丙丁]/)?.[0])).toEqual(['甲', '新乙', '丙', '丁'])
})

test('the menus come with the first list; the time of publishing and that of the refresh exclude each other', async () => {
  const page = await open()
  // Heads are tapped by place, since their text changes with the chosen option.
  const choose = async (head: number, name: string) => {
    await page.tap(page.all('.filter-bar .tabs button')[head]!)
    await page.tap(name)
  }
  expect(page.heads()).toEqual(['状态', '发布', '刷新'])
  page.lists()
  await choose(0, '全部时间')
  await choose(1, '本月发布')
  expect(page.heads()).toEqual(['状态', '本月发布!', '刷新'])
  await choose(2, '今天刷新')
  // 全部时间 sends its 7 but leaves the head as it was. Choosing 3 for the refresh sets the time of
  // publishing from 2 back to 0, in the request as well as in the bar.
  expect([page.heads(), page.lists()]).toEqual([['状态', '发布', '今天刷新!'], ['1,,7,0,0', '1,,7,2,0', '1,,7,0,3']])
})

test('a shop changes in its place; one has one write on its way at a time', async () => {
  const answer = late()
  const page = await open({ '/shop.php statusShop': answer.due, '/shop.php refreshShop': noNetwork })
  const buttons = (place: number) => page.all('.tick-row')[place]!.textContent
  // The buttons follow the status: taking off and refreshing for 1, putting up for 2, none for the
  // deleted one, and the remark with editing alone for the one in review.
  expect([0, 1, 2, 3].map(buttons)).toMatchObject([expect.stringMatching(/编辑下架刷新$/), expect.stringMatching(/编辑上架$/), expect.stringContaining('已删除'), expect.stringMatching(/待审核：缺照片编辑$/)])
  await page.tap('上架')
  await page.tap('上架')
  // This write belongs to another shop, so the one still on its way doesn't hold it up. It fails
  // at once, which is why its toast comes first.
  await page.tap('刷新')
  expect(page.asked('/shop.php statusShop')).toMatchObject([{ id: '12', status: '1' }])
  answer({ status: 'success', message: '上架成功', time: '刚刚' })
  await page.settle()
  expect([buttons(1), page.toasts()]).toEqual([expect.stringMatching(/更新：刚刚编辑下架刷新$/), ['系统错误,请稍后重试', '上架成功']])
})

// `ptype` is the place of the tab, 0 to 2, and not the `type` that the list request uses. The
// first tab shows boxes only for shops that can be refreshed; the others show four, yet just 11 is
// sent.
test.each([
  ['出租商铺', 0, ['甲'], 'true'],
  ['出售商铺', 1, ['甲', '乙', '丙', '丁'], 'true,true,true,true'],
  ['转让商铺', 2, ['甲', '乙', '丙', '丁'], 'true,true,true,true'],
])('a refresh of several %s goes by their place and takes only what is on the shelf', async (tab, ptype, boxes, ticked) => {
  const page = await open({ '/shop.php patchRefresh': { status: 'success', message: '已刷新1间' } })
  if (ptype) await page.tap(tab)
  await page.begin('批量刷新')
  expect(page.boxes().map(box => box.ariaLabel ?? box.getAttribute('aria-label'))).toEqual(boxes)
  // With nothing ticked the button doesn't even ask for confirmation.
  await page.tap('.bottom-bar .first')
  expect(phone.questions).toEqual([])
  await page.tap('全选')
  expect(page.ticked()).toBe(ticked)
  page.lists()
  await page.tap('.bottom-bar .first')
  const sent = page.asked('/shop.php patchRefresh').map(({ ids, ptype }) => [ids, ptype])
  expect([sent, page.boxes(), page.lists().length, page.text().includes('已刷新1间')]).toEqual([[['11', String(ptype)]], [], 1, true])
})

test('"全选" keeps its own mark; the batch ends with a refusal and with another tab, and goes on without an answer', async () => {
  const page = await open({ '/shop.php patchDel': noNetwork })
  const all = () => page.find('.bottom-bar [role="checkbox"]')?.getAttribute('aria-checked')
  await page.begin('批量删除')
  for (const box of page.boxes()) await page.tap(box)
  // Ticking the boxes one by one doesn't tick "全选", even when none is left over.
  expect([page.ticked(), all()]).toEqual(['true,true,true,true', 'false'])
  await page.tap('.bottom-bar .first')
  // Without an answer the ticks stay, so the batch can be sent again as it is; a refusal is an
  // answer and ends it.
  expect(page.ticked()).toBe('true,true,true,true')
  phone.replies['/shop.php patchDel'] = { status: 'error', message: '不能删除' }
  await page.tap('.bottom-bar .first')
  expect([page.boxes(), page.text().includes('不能删除')]).toEqual([[], true])
  await page.begin('批量下架')
  await page.tap('全选')
  await page.tap('出售商铺')
  expect([page.boxes(), all()]).toEqual([[], undefined])
})

test('nothing else can begin until a batch has its answer', async () => {
  const answer = late()
  const page = await open({ '/shop.php patchUnder': answer.due })
  await page.begin('批量下架')
  await page.tap('全选')
  await page.tap('.bottom-bar .first')
  page.lists()
  // The mask lies over the page for as long as the answer is due. Once it comes, the boxes go and
  // the list is asked for once.
  expect(page.find('.busy.masked')).not.toBeNull()
  answer({ status: 'success', message: '已下架4间' })
  await page.settle()
  expect([page.find('.busy'), page.lists(), page.boxes().length]).toEqual([null, ['1,,0,0,0'], 0])
})

test('the menu for several opens also where there is nothing', async () => {
  // `close` keeps a menu out of the bar, so two heads remain of three.
  const page = await open({ '/shop.php my_shop': { list: [], total_page: 1, ...menus, search_ref: { ...menus.search_ref, close: true } } })
  expect([page.text(), page.heads()]).toEqual([expect.stringContaining('暂无信息'), ['状态', '发布']])
  await page.begin('批量上架')
  expect(page.find('放弃操作')).not.toBeNull()
})

test('a shop of which nobody knows is asked for again where it stands', async () => {
  const fail = late()
  const page = await open({ '/shop.php statusShop': fail.due, '/shop.php my_shop': ({ type }: { type?: string }) => ({ list: type === '1' ? rows : [{ id: 21, title: '戊' }], total_page: 1, ...menus }) })
  await page.tap('上架')
  // The tab changes while the write is under way, so its failure reaches a list that isn't
  // showing.
  await page.tap('出售商铺')
  page.lists()
  fail(noNetwork)
  await page.settle()
  // After a failure it is unknown whether the shop changed, so the request goes to type 1, where
  // the shop stands, and not to the tab that is open.
  expect(page.lists()).toEqual(['1,,0,0,0'])
})
