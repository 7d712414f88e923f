/*
 * Runs the page of new homes against made-up replies, from its address through filter, list and
 * login to a failed start. open supplies the base lists and two pages of results; bar reads the
 * texts of the first four tabs, and filters reads what was recorded about the requests. The tests
 * compare what the tabs say with what was really sent.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const ROUTE = '/pagesA/index/house_index'
/**
 * Values count from 0 and the first option is checked, as in a list that begins with "any".
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
/**
 * Values count from 5 and nothing is checked, so a value can't be mistaken for an index: 学区 has
 * index 1 and value 6.
 */
const tags = (...names: string[]) => names.map((name, index) => ({ name, value: index + 5, checked: false }))

const base = {
  districtItem: options('不限', '临江区', '北渡区'),
  distanceItem: options('不限', '1公里内'),
  priceItem: options('不限', '一万以下'),
  totalPriceItem: options('不限', '百万以下'),
  unitsItem: options('不限', '两室', '三室'),
  orderItem: options('默认排序', '最新开盘'),
  topPicItem: tags('江景', '学区'),
  openTimeItem: tags('近期', '去年'),
  areaItem: tags('小户型', '大户型'),
  hotLabel: tags('地铁口'),
}
const house = (hid: number) => ({ type: 'newhouse', data: { hid, hname: `楼盘${hid}` } })
const sale = (id: number) => ({ type: 'usedhouse', data: { id, title: `二手${id}`, price: 90, url: `/pagesC/index/esf_detail?id=${id}` } })
/**
 * Project 2 is on both pages, to show that the list keeps one row for it.
 */
const pages = [[house(1), sale(1), house(2)], [house(2), house(3)]]

const open = (query = '', more: object = {}) =>
  openPage(`${ROUTE}${query}`, {
    '/house_search.php list_base': { ...base, ...more },
    '/house_search.php all': ({ p }: Record<string, unknown>) => ({ list: pages[Number(p) - 1] ?? [], total_page: pages.length }),
    '/house_search.php recommendConsultant': [],
  })

type Page = Awaited<ReturnType<typeof open>>
const bar = (page: Page) => page.all('.filter-bar .tabs button').slice(0, 4).map(tab => tab.textContent)
/**
 * obj_content is sent as JSON text and has to be parsed before it can be compared.
 */
const filters = (page: Page) => page.asked('/visits.php setAction').map(({ obj_content }) => JSON.parse(String(obj_content)))

// Each row holds the address, the texts of the tabs and the recorded fields. With
// ?units=2&topic=6&label=5, for example, the tabs read 三室 and 学区, and uni 2, topic 6 and labels 5
// are sent. Values that aren't on offer fall back: opt=9 sends 5, the first one, while topic=9 and
// label=9 send nothing.
test.each<[query: string, bar: string[], sent: object]>([
  ['', ['区域', '单价', '户型', '更多'], { dtype: 1, dist: '0', pricetype: 1, price: '0', uni: '0', order: '0' }],
  ['?price=1&dist=1', ['区域', '单价', '户型', '更多'], { dtype: 1, dist: '0', pricetype: 1, price: '0', uni: '0', order: '0' }],
  ['?pricetype=2&price=1&dtype=1&dist=2', ['北渡区', '百万以下', '户型', '更多'], { dtype: 1, dist: '2', pricetype: 2, price: '1', uni: '0', order: '0' }],
  ['?pricetype=1&price=9&dtype=2&dist=1', ['区域', '价格', '户型', '更多'], { dtype: 2, dist: '0', pricetype: 1, price: '0', uni: '0', order: '0' }],
  ['?units=2&topic=6&label=5', ['区域', '单价', '三室', '学区'], { dtype: 1, dist: '0', pricetype: 1, price: '0', uni: '2', topic: '6', order: '0', labels: '5' }],
  ['?area=1,2&opt=9&topic=9&label=9', ['区域', '单价', '户型', '更多'], { dtype: 1, dist: '0', pricetype: 1, price: '0', uni: '0', opt: '5', area: '5', order: '0' }],
])('begins with what the address %s asks for', async (query, texts, sent) => {
  const page = await open(query)
  expect(bar(page)).toEqual(texts)
  expect(filters(page)).toEqual([sent])
  // toEqual ignores the order of keys, so the order is compared on its own.
  expect(Object.keys(filters(page)[0])).toEqual(Object.keys(sent))
})

test('asks with every field, pages on, and records each request', async () => {
  const page = await open('?stype=onsale&keys=江景')
  await page.scrollToBottom()
  const empty = { lng: '', lat: '', minPrice: '', maxPrice: '', topic: '', features: '', bud: '', pro: '', opt: '', spl: '', area: '', hot: '', sale: '', build: '', dec: '', labels: '', phone: '' }
  const asked = page.asked('/house_search.php all')
  expect(asked).toMatchObject([{ ...empty, uid: '0', keys: '江景', p: '1', stype: 'onsale' }, { p: '2' }])
  // Two pages were asked for, so there are two records.
  expect(page.asked('/visits.php setAction')).toMatchObject(Array(2).fill({ act_type: 'housefilter', type: '1', hid: '0', obj_type: '', obj_id: '0' }))
  expect(page.all('.row-title').map(title => title.textContent)).toEqual(['楼盘1', '二手1', '楼盘2', '楼盘3'])
})

test('the theme that an address asks for is named until another one takes its place', async () => {
  const page = await open('?topic=6')
  // 学区 is the tab's own text at first, so the first tap opens the panel in which 江景 is then chosen
  // and confirmed.
  for (const touch of ['学区', '江景', '确定']) await page.tap(page.all('.filter-bar button').find(button => button.textContent === touch)!)
  expect(bar(page)[3]).toBe('更多')
  expect(page.asked('/house_search.php all').at(-1)).toMatchObject({ topic: '5' })
})

test('the bar takes the top from the first open panel on', async () => {
  const page = await open()
  const isFree = () => page.find('.cards')?.style.display !== 'none'
  // The first y starts the touch and the others move it; no end is sent.
  const pull = async (...ys: number[]) => {
    ys.forEach((clientY, index) => {
      const event = Object.assign(new Event(index ? 'touchmove' : 'touchstart', { bubbles: true }), { touches: [{ clientY }] })
      page.find('.hub')?.dispatchEvent(event)
    })
    await page.settle()
  }

  await page.tap('户型')
  await page.tap('两室')
  await page.scrollToBottom()
  await pull(100, 200)
  // While the panel is open, neither scrolling to the bottom loads page 2 nor does pulling bring
  // the cards back.
  expect([isFree(), page.asked('/house_search.php all').length]).toEqual([false, 1])
  // Going back closes the panel first and stays on the page.
  await page.back()
  expect([isFree(), page.find('.panel'), page.address()]).toEqual([false, null, ROUTE])
  // Two steps of 10 down and one of 30 up leave the cards hidden, whereas the single step of 11
  // below brings them back.
  await pull(100, 110, 120, 90)
  expect(isFree()).toBe(false)
  await pull(100, 111)
  expect(isFree()).toBe(true)

  // A label makes everything count that has been touched in a panel; the bar tells so.
  for (const touch of ['更多', '江景', '更多', '地铁口']) await page.tap(touch)
  // 两室 was touched but never confirmed, and it is sent as uni 1 all the same, together with the
  // theme and the label. The list starts again at page 1.
  expect(page.asked('/house_search.php all').at(-1)).toMatchObject({ uni: '1', topic: '5', labels: '5', p: '1' })
  expect(page.all('.tabs .chosen').map(tab => tab.textContent)).toEqual(['更多'])

  await page.tap('区域')
  await page.tap('返回')
  expect([isFree(), page.address()]).toEqual([true, ROUTE])
  // With no panel open, going back leaves the page.
  await page.back()
  expect(page.address()).toBe('/pages/index/index')
})

test.each([
  ['a menu returns to the hub', 'AI', `backurl=${encodeURIComponent(`${ROUTE}?stype=all`)}`],
  ['an entry goes on to its own page', '活动', `gourl=${encodeURIComponent('/pagesA/index/house_activity')}`],
])('after the login %s', async (_, name, query) => {
  // Both are set, because passLogin goes straight on when either is missing.
  const gated = { havelogin: 1, loginalert: '先登录' }
  const page = await open('?stype=all', {
    topMenus: [{ name: 'AI', url: '/pagesA/index/ai_agent', app2wx: true, ...gated }],
    houseEntry: [{ title: '活动', url: '/pagesA/index/house_activity', ...gated }],
  })
  await page.tap(name)
  expect(phone.questions).toMatchObject([{ title: '提示', content: '先登录' }])
  // The menu gives the address of this page, with its query, to come back to; the entry gives its
  // own address to go on to.
  expect(page.address()).toBe(`/pagesF/my/login?${query}`)
})

test('without the base reply the built-in menus stay, and the list waits until that has been asked for again', async () => {
  const page = await openPage(ROUTE, { '/house_search.php list_base': noNetwork })
  expect(page.all('.menu-entry').map(menu => menu.textContent)).toEqual(['全部楼盘', '在售楼盘', '近期开盘', '即将交房', 'AI找房NEW', 'VR看房', '地图找房', '房贷计算'])
  await page.scrollToBottom()
  // Even at the bottom no list is asked for, as its filter has no base reply yet.
  expect(page.asked('/house_search.php all')).toEqual([])
  // An empty reply is enough to let the list start.
  page.phone.replies['/house_search.php list_base'] = {}
  await page.tap('重新加载')
  expect(page.asked('/house_search.php all')).toHaveLength(1)
})
