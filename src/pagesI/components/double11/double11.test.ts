/*
 * Plays through the pages of one festival: claims, a box of projects, lists of homes and a group
 * buy. The replies are keyed by operation of a single script, and the tests count requests as
 * closely as they read the page. Several of them exchange a reply while the page is open, to tell
 * a page that asks again from one that shows what it had.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

// The claims below send this number, so it is set anew before each test.
beforeEach(() => (phone.number = '13800000001'))

/**
 * The lists stand in the order of the tabs: the first tab has the home 5, the second the home 6.
 */
const sales = { data: { tab: [{ name: '急售' }, { name: '小户型' }], list: [[{ id: 5, title: '南山花苑' }], [{ id: 6, title: '东湖里', distText: '云溪区-江湾' }]] } }

test.each([
  ['home', { home_base: { data: {} }, home_esf: sales }, '预约看房', 'saveOrderLook', { id: '5' }],
  ['xiang', { xiang_base: { data: { goodhouse: [{ name: '刚需', list: [{ hid: 101, hname: '望江云璟', button: '立即报名' }] }] } } }, '立即报名', 'saveOrderHouse', { hid: '101' }],
  ['group_detail?id=3', { tuan_info: { status: 'success', data: { title: '团购', button: '我要参团' } } }, '我要参团', 'saveTuanGou', { id: '3' }],
])('%s claims with the number that the phone has given, one at a time', async (route, replies, button, act, fields) => {
  // The table names bare operations; the script is put before them here, and the claim itself is
  // made to fail.
  const page = await openPage(`/pagesI/1111/${route}`, { ...Object.fromEntries(Object.entries(replies).map(([name, reply]) => [`/202111.php ${name}`, reply])), [`/202111.php ${act}`]: noNetwork })
  await page.settle(500)
  // This tap isn't awaited, so the next one arrives while the first claim is still under way. One
  // request and one toast must come of both.
  void page.tap(button)
  await page.tap(button)
  expect(page.asked(`/202111.php ${act}`)).toMatchObject([{ ...fields, phone: '13800000001' }])
  expect(page.toasts()).toEqual(['网络异常,请稍后重试!'])
})

test('a group buy that is over takes nobody', async () => {
  const page = await openPage('/pagesI/1111/group_detail?id=3', { '/202111.php tuan_info': { status: 'success', data: { title: '团购', button: '已结束', isover: true } } })
  await page.tap('已结束')
  // The button can still be tapped and answers with a toast, but no claim may go out.
  expect([page.toasts(), page.asked('/202111.php saveTuanGou')]).toEqual([['活动已结束!'], []])
})

test('each opening of the box asks for other projects, and what was in it before is gone', async () => {
  const page = await openPage('/pagesI/1111/xiang', { '/202111.php xiang_base': { data: {} }, '/202111.php xiang_box': { data: [{ hid: 1, hname: '望江云璟' }] } })
  await page.settle(500)
  await page.tap('开盲盒')
  expect(page.text()).toContain('望江云璟')
  await page.back()
  await page.settle(300)
  // The second opening fails on purpose: with a good reply the old project would be replaced
  // anyway, and nothing would show that the box had been emptied.
  page.phone.replies['/202111.php xiang_box'] = noNetwork
  await page.tap('开盲盒')
  expect(page.text()).not.toContain('望江云璟')
  page.phone.replies['/202111.php xiang_box'] = { data: [{ hid: 2, hname: '听澜府' }] }
  await page.tap('重新加载')
  expect(page.text()).toContain('听澜府')
})

test('the tabs of homes ask for nothing; their own page begins a list anew with each touch', async () => {
  const page = await openPage('/pagesI/1111/home', { '/202111.php home_base': { data: {} }, '/202111.php home_esf': sales })
  await page.settle(500)
  await page.tap('小户型')
  expect(page.text()).toMatch(/东湖里.*云溪区-江湾/)
  // One reply holds the homes of both tabs, so the change of tab needs no second request.
  expect(page.asked('/202111.php home_esf')).toHaveLength(1)

  const list = await openPage('/pagesI/1111/esf_list', { '/202111.php esf_base': { data: { tab: [{ name: '急售', val: 'a' }, { name: '小户型', val: 'b' }] } }, '/202111.php esf_list': { data: { list: [{ id: 1, title: '南山花苑' }], total_page: 1 } } })
  await list.tap('小户型')
  await list.tap('小户型')
  // The "a" comes from opening the page, where the first tab counts. Touching "b" a second time
  // asks again, even though it is already chosen.
  expect(list.asked('/202111.php esf_list').map(({ type }) => type)).toEqual(['a', 'b', 'b'])
})

test('who has joined a group stands in its count', async () => {
  const group = (scount: number) => ({ status: 'success', data: { title: '团购', button: '我要参团', scount } })
  const page = await openPage('/pagesI/1111/group_detail?id=3', { '/202111.php tuan_info': group(21), '/202111.php saveTuanGou': { status: 'success', message: '参团成功' } })
  // The count goes up after the page has read 21 and before the tap, so a page that asks anew
  // after joining finds 22.
  page.phone.replies['/202111.php tuan_info'] = group(22)
  await page.tap('我要参团')
  expect(page.text()).toContain('已有22人参与')
})
