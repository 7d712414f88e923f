/*
 * Opens the lists and detail pages of the three kinds of shops on a simulated phone, with replies
 * keyed by script and action. A test taps its way through a page, then reads the text, the toasts,
 * the address or the requests that went out. The poster painter is replaced by a stub that shares
 * `painted` with the tests, which is why that object is reset before each of them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'
import type { ShopKind } from './kinds'

/**
 * `vi.mock` is moved above the imports, so the state that its factory uses has to be hoisted along
 * with it.
 */
const painted = vi.hoisted(() => ({ posters: [] as { texts: { text: string }[] }[], fails: false }))
vi.mock('@/platform/posterPainter', () => ({
  posterPainter: async (poster: { texts: { text: string }[] }) => {
    // The poster is noted before the outcome is decided, so failed drawings count as well.
    painted.posters.push(poster)
    return painted.fails ? undefined : 'blob:poster'
  },
}))

beforeEach(() => {
  setStorage('loginUser', JSON.stringify({ uid: 1, phone: '13800000001' }))
  // The stub holds on to this very object, so its fields are overwritten instead of the object
  // being replaced.
  Object.assign(painted, { posters: [], fails: false })
})

const any = { name: '不限', value: 0, checked: true }
/**
 * Values count from 1, since 0 belongs to `any`: '餐饮' gets 1 and '服装' gets 2.
 */
const options = (...names: string[]) => names.map((name, index) => ({ name, value: index + 1 }))
const base = {
  topMenu: [], districtItem: [any, ...options('临江区')], priceItem: [any], areaItem: [any], htypeItem: [...options('临街门面'), any], operateItem: [any, ...options('餐饮', '服装')],
  hfeatureItem: options('双开间'), orderItem: [any, ...options('价格从低到高')],
}
const row = { url: '/pagesH/index/shop_cz_detail?id=7', title: '铺', area: 80, disttext: '临江区', address: '渡口街2号', price: 3000, mprice: '1.2', transfer_fee: 5, tags: [] }

async function openList(kind: ShopKind, rows: object[] = [row]) {
  // Two pages in total, so that scrolling to the bottom has a second one to ask for.
  const page = await openPage(`/pagesH/index/shop_${kind}_index`, { [`/shop.php ${kind}_base`]: { data: base }, [`/shop.php ${kind}_list`]: { data: { list: rows, total_page: 2 } } })
  const tabs = () => page.all('.filter-bar .tabs button')
  return {
    ...page,
    // The buttons are looked up anew at each call, so a redrawn filter bar doesn't leave stale
    // ones behind.
    tapTab: (place: number) => page.tap(tabs()[place]!),
    marks: () => tabs().map(({ textContent, className }) => (textContent?.trim() ?? '') + (className.includes('chosen') ? '!' : '')),
    last: () => page.asked(`/shop.php ${kind}_list`).at(-1),
  }
}

test.each<[ShopKind, string, string]>([
  ['cz', '3000元/月1.2元/㎡/天', '面议'],
  ['cs', '3000万1.2元/㎡', '面议'],
  ['zr', '转让费：5万3000元/月', '租金面议'],
])('a list of shops (%s) words prices in its own way', async (kind, price, open) => {
  // In the second row all amounts are 0, so it shows the open wording alone, without a transfer
  // fee or a price per square metre.
  const page = await openList(kind, [row, { ...row, url: '/pagesH/index/shop_cz_detail?id=8', price: 0, mprice: 0, transfer_fee: 0 }])
  expect(page.all('.prices').map(({ textContent }) => textContent?.trim())).toEqual([price, open])
})

test('what is ticked under "更多" marks the tab, but counts from the next search; "重置" takes the order back, too', async () => {
  const page = await openList('cz')
  await page.tapTab(4)
  await page.tap('价格从低到高')
  await page.tapTab(0)
  await page.tap('临江区')
  // The order sits behind the fifth tab, which has no text and stays unmarked although order 1 is
  // in the request.
  expect([page.last(), page.marks()]).toMatchObject([{ dist: '1', order: '1', htype: '0', dtype: '1', lng: '', lat: '' }, ['区域!', '租金', '面积', '更多', '']])
  await page.tapTab(3)
  await page.tap('临街门面')
  // '餐饮' is ticked, '服装' joins it, and the second tap takes '餐饮' off again, which leaves 2. '双开间',
  // tapped twice, ends up as an empty `hfeature`.
  await page.tap('餐饮')
  await page.tap('服装')
  await page.tap('餐饮')
  await page.tap('双开间')
  await page.tap('双开间')
  // Closing by the shade keeps the ticks without searching: page 2 below is still asked for with
  // `htype` 0, though the tab is marked.
  await page.tap('.shade')
  await page.scrollToBottom()
  expect([page.last(), page.marks()[3]]).toMatchObject([{ p: '2', htype: '0', operatetype: '0' }, '更多!'])
  await page.tapTab(3)
  await page.tap('确定')
  // Confirming starts over at page 1 and now sends the ticks; the order chosen earlier stays.
  expect(page.last()).toMatchObject({ p: '1', htype: '1', operatetype: '2', hfeature: '', order: '1' })
  await page.tapTab(3)
  await page.tap('重置')
  expect([page.last(), page.marks()]).toMatchObject([{ htype: '0', operatetype: '0', hfeature: '', order: '0', dist: '1' }, ['区域!', '租金', '面积', '更多', '']])
})

test('the other kinds take the page\'s place', async () => {
  const page = await openList('cz')
  await page.tap('商铺出租')
  await page.tap('商铺转让')
  expect(page.address()).toBe('/pagesH/index/shop_zr_index')
  await page.back()
  // One step back is already outside the shops, so the list for rent doesn't lie below this one.
  expect(page.address()).not.toContain('shop_')
})

/**
 * Complete enough for all three kinds. The shop in `loveHouse` costs 0, so that its row shows the
 * wording used beside another shop.
 */
const shop = {
  title: '老码头临街门面', tags: ['人流大'], status: 1, price: 3000, mprice: 9, transfer_fee: 5, floor_desc: '1/6层', area: 80, htype: '临街门面', hnature: '二手商铺', rent_time: 0, free_rent_time: 0, remain_time: 8,
  operate_state: '空置中', property_fee: 2, power_fee: 1, district_name: '临江区', address: '渡口街2号', refresh: '刚刚', contact_phone: '13800000002', chaturl: '', haveCollect: 0, hid: 301,
  loveHouse: [{ ...row, price: 0 }], sameHouse: [], photoAlbum: [], focusBtn: [], support_facilities: [], statustext: '该商铺已下架', statusbotbtn: '看看其他商铺', fyld_text: '<p>人多</p>',
}
const openShop = (kind: ShopKind, record: object = shop) => openPage(`/pagesH/index/shop_${kind}_detail?id=7`, { [`/shop.php ${kind}_detail`]: record })

test.each<[ShopKind, string[], string, string]>([
  ['cz', ['商铺类型', '商铺性质', '起租期', '剩余租期', '经营状态', '物业费', '电费', '位置', '更新时间'], '3000元/月租金', '租金：面议'],
  ['cs', ['单价', '商铺类型', '商铺性质', '经营状态', '物业费', '位置', '更新时间'], '3000万总价', '价格：面议'],
  ['zr', ['商铺类型', '转让费', '起租期', '状态', '位置', '更新时间'], '3000元/月租金', '租金：面议'],
])('a shop (%s) has the facts of its kind', async (kind, facts, price, loved) => {
  // Here the record comes under `data`, while other tests pass it bare; the page has to read both.
  const page = await openShop(kind, { data: shop })
  expect(page.all('dl:not(.figure-row) dt').map(({ textContent }) => textContent?.replace('：', ''))).toEqual(facts)
  const figure = page.all('.figure-row > div')[0]!
  // The value (`dd`) is put before its name (`dt`), which gives '3000元/月租金', for example.
  expect([`${figure.querySelector('dd')?.textContent}${figure.querySelector('dt')?.textContent}`, page.all('.prices')[0]?.textContent?.trim()]).toEqual([price, loved])
  await page.tap('查看全部')
  expect(page.address()).toBe(`/pagesH/index/shop_${kind}_index`)
})

test('a shop that is no longer on offer says so, and offers nothing', async () => {
  const page = await openShop('cz', { ...shop, status: 2 })
  await page.tap('看看其他商铺')
  expect([page.text(), page.address()]).toEqual([expect.stringContaining('该商铺已下架'), '/pagesH/index/shop_cz_detail?id=7'])
  expect(['预约看房', '分享海报', '电话'].map(word => page.find(word))).toEqual([null, null, null])
})

// Without an id, or with 0, the page leaves without a request or a toast. With 7 it asks once,
// shows the refusal and then leaves, too.
test.each([['', undefined], ['?id=0', undefined], ['?id=7', '商铺不存在或已删除']])('there is nothing to see at "%s"', async (query, told) => {
  const page = await openPage(`/pagesH/index/shop_cs_detail${query}`, { '/shop.php cs_detail': { status: 'error', message: '商铺不存在或已删除' } })
  await page.settle(1500)
  expect([page.toasts()[0], page.address().includes('shop_'), page.asked('/shop.php cs_detail').length]).toEqual([told, false, told ? 1 : 0])
})

test('a viewing is ordered by whoever is logged in; a call is noted also without a number', async () => {
  const page = await openShop('zr', { ...shop, contact_phone: '' })
  phone.replies['/shop.php orderLook'] = { status: 'error', message: '您已预约' }
  await page.tap('预约看房')
  // The reply is swapped between the taps: the first order is refused by the portal, the second
  // fails on the network, and each has its own toast.
  phone.replies['/shop.php orderLook'] = noNetwork
  await page.tap('立即预约')
  await page.tap('电话')
  expect([page.toasts(), page.asked('/shop.php orderLook')[0], page.asked('/shop.php call')]).toMatchObject([['您已预约', '网络异常,请稍后重试!'], { id: '7', hid: '301' }, [{ id: '7' }]])
  setStorage('loginUser', '')
  await page.tap('预约看房')
  // The count is still 2: the tap after the logout sends no order, but leads to the login, which
  // is given the way back to this shop.
  expect([page.asked('/shop.php orderLook').length, page.address()]).toEqual([2, `/pagesF/my/login?gourl=${encodeURIComponent('/pagesH/index/shop_zr_detail?id=7')}`])
})

test('a report has to be whole; a refused one stays', async () => {
  const page = await openShop('cs')
  phone.replies['/shop.php reportHouse'] = { status: 'error', message: '请勿重复举报' }
  const send = async () => {
    await page.tap('.report-form [type="submit"]')
    return page.toasts().at(-1)
  }
  await page.tap('举报虚假')
  expect(await send()).toBe('请选择举报类型')
  await page.tap('其它')
  await page.type('请填写详细的举报理由', '不是真的')
  // A type is chosen by now, but these four characters are too short a reason; the six of the next
  // text are enough.
  expect(await send()).toBe('请填写详细的理由')
  await page.type('请填写详细的举报理由', '照片是别家的')
  expect(await send()).toBe('请勿重复举报')
  // A single request after three attempts, as the two incomplete reports were never sent. `mobile`
  // is the number of the stored login, `uhid` the id from the address.
  expect(page.asked('/shop.php reportHouse')).toMatchObject([{ types: '8', content: '照片是别家的', mobile: '13800000001', ptype: '0', uhid: '7' }])
  phone.replies['/shop.php reportHouse'] = { status: 'success', message: '已举报' }
  await send()
  await page.settle(300)
  expect(page.find('.report-form')).toBeNull()
})

// A price of 0 reads '面议' on the poster, whereas an area of 0 drops its line altogether.
test.each<[ShopKind, object, string[]]>([
  ['cz', {}, ['老码头临街门面', '租金:3000元/月', '面积:80平米', '长按或扫码,查看详细信息']],
  ['cs', { price: 0, area: 0 }, ['老码头临街门面', '总价:面议', '长按或扫码,查看详细信息']],
])('the poster of a shop (%s, %o) is drawn once, and again after a failure', async (kind, change, texts) => {
  const page = await openShop(kind, { ...shop, ...change })
  painted.fails = true
  await page.tap('分享海报')
  expect([page.toasts(), page.find('取消分享')]).toEqual([['海报生成失败,请稍后重试!'], null])
  painted.fails = false
  await page.tap('分享海报')
  await page.tap('取消分享')
  await page.settle(300)
  await page.tap('分享海报')
  // Three taps on '分享海报' but two drawings: the failed one isn't kept, and the third tap shows the
  // poster of the second again.
  expect(painted.posters.map(poster => poster.texts.map(({ text }) => text))).toEqual([texts, texts])
})
