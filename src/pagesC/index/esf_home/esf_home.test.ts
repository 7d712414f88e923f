/*
 * Tests the hub for homes on sale: its menus, the endless feed in two columns, the offer made to
 * whoever leaves, and the ring of cards. The page tests open the hub with a common set of replies,
 * of which a test overrides the ones it is about. They then read the drawn text and the requests
 * sent. The ring is mounted alone, since its touches and timing need finer control.
 */
import { expect, test } from 'vitest'
import { getStorageList } from '@/common/storage'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'
import { openWidget } from '@/testing/widget'
import GoodsCards from './GoodsCards.vue'

/**
 * The value of an option is its place in the list, and the first one, 0, starts out checked.
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
const base = {
  topMenus: [{ name: '找小区', url: '/pagesC/index/esf_house' }],
  midMenus: [{ name: '我要卖房', url: '/pagesC/index/esf_pub_house', login: true, alert: '登录之后发布房源?' }],
  priceList: options('不限', '50万以下'),
  featureList: [{ name: '急售', value: 2, checked: false }],
  loveTipsDelay: 60,
}
/**
 * `more` is spread last, so a test can give an `id` or replace a default. The price of 0 is on
 * purpose: it has to be drawn as 面议.
 */
const sale = (title: string, more = {}) => ({ type: 'normal', data: { title, price: 0, unitstext: '两室', area: 80, url: '/pagesC/index/esf_detail?id=1', ...more } })
const love = { list: [{ title: '猜中的家', price: 80 }], accept: '查看更多', accepturl: '/pagesC/index/esf_love_more', cancel: '下次再说' }
const replies = {
  '/esf2025.php home_base': base,
  '/esf2025.php home_middles': {},
  '/esf2025.php home_lists': { list: ['a', 'b', 'c'].map(title => sale(title)), total_page: 1 },
  '/esf_love.php listpop': love,
}
/**
 * Replies in `more` replace the common ones by key, as whole replies and not field by field.
 */
const open = (more = {}, query = '') => openPage(`/pagesC/index/esf_home${query}`, { ...replies, ...more })
const menus = (page: Awaited<ReturnType<typeof open>>) => page.all('.menus button').map(entry => entry.textContent)

test('its own menus stand until the portal has sent others, be it none; the address holds what was asked for', async () => {
  const page = await open({ '/esf2025.php home_base': noNetwork })
  expect(menus(page)).toEqual(['排行榜降价', '找小区', '找中介', '航拍实景', '购房流程', '成交价', '备案机构', '从业人员', '我要估价', '我要卖房'])
  expect([page.address(), getStorageList('url_history')]).toEqual(['/pagesC/index/esf_home?agent_id=0&hid=0&units_num=0&units_id=0&ldid=0', [page.address()]])
  expect(page.text()).toContain('面议两室 / 80㎡')

  // The retry succeeds with an empty reply. That counts as an answer, so the built-in menus have
  // to go rather than stay as a fallback.
  page.phone.replies['/esf2025.php home_base'] = {}
  await page.tap('加载失败，点击重试')
  expect(menus(page)).toEqual([])
})

test('selling a home needs a login, which leads on to the form', async () => {
  const page = await open()
  await page.tap('我要卖房')
  expect(page.phone.questions).toMatchObject([{ title: '提示', content: '登录之后发布房源?' }])
  expect(page.address()).toBe(`/pagesF/my/login?gourl=${encodeURIComponent('/pagesC/index/esf_pub_house')}`)
})

// Three cards a page tell the two ways of dealing apart. Dealt on without a break, the fourth
// card, 左2, would land on the right; since a page starts anew, it lands on the left below the
// chips.
test('each page of the feed begins on the left; a chip of its own narrows it', async () => {
  const chips = { type: 'tags', data: { title: '大家都在找', list: [{ name: '急售房', value: '2' }, { name: '没有这个', value: '9' }] } }
  const page = await open({ '/esf2025.php home_lists': ({ p }: { p: string }) => ({ list: [sale(`左${p}`), sale(`右${p}`), chips], total_page: 2 }) })
  await page.scrollToBottom()
  const columns = page.all('.two-columns > div').map(column => column.textContent)
  expect(columns).toEqual([expect.stringMatching(/左1.*大家都在找.*左2/), expect.stringMatching(/右1.*右2/)])

  await page.tap('急售房')
  await page.tap('没有这个')
  // The chip with value 2 matches an entry of `featureList`, so the feed starts again at page 1
  // with that feature. Value 9 matches none: the feed is asked for again, but the feature stays 2.
  expect(page.asked('/esf2025.php home_lists').map(({ p, feature }) => [p, feature])).toEqual([['1', ''], ['2', ''], ['1', '2'], ['1', '2']])
  // The tab takes the name from the filter, 急售, not the chip's own 急售房.
  expect(page.all('.filter-bar .tabs button').map(tab => tab.textContent)).toContain('急售')
})

// A number gets its unit, 0 is left blank, and a price that is already words stays as it is.
test('a pick without a price isn\'t free', async () => {
  const houses = [120, 0, '面议'].map(price => ({ title: '家', price }))
  const page = await open({ '/esf2025.php home_lists': { list: [{ type: 'rank', data: { houses } }], total_page: 1 } })
  expect(page.all('.picks-card .price').map(({ textContent }) => textContent)).toEqual(['120万', '', '面议'])
})

// Page 1 holds the ids 1 and 2, page 2 the ids 1 and 3. The second 先来 is dropped by its id, so
// three titles remain of four.
test('a home that has moved to the next page meanwhile stands in the feed once', async () => {
  const page = await open({ '/esf2025.php home_lists': ({ p }: { p: string }) => ({ list: [sale('先来', { id: 1 }), sale(`第${p}页`, { id: 1 + Number(p) })], total_page: 2 }) })
  await page.scrollToBottom()
  expect(page.text().match(/先来|第.页/g)).toEqual(['先来', '第1页', '第2页'])
})

// The order matters: an open panel takes the back key first, and the offer must not show up with
// it. Once the offer has been made, the next press leaves the page.
test('the back key closes a panel, then offers homes once, then leaves; they don\'t come again for a while', async () => {
  const page = await open()
  await page.tap('总价')
  await page.back()
  expect([page.find('50万以下'), page.find('猜中的家')]).toEqual([null, null])
  await page.back()
  expect(page.find('猜中的家')).not.toBeNull()
  await page.tap('下次再说')
  // 60 seconds are stored as a moment in ms. The exact match holds only while the clock stands
  // still between the tap and this line.
  expect(Number(localStorage.esfLoveTips) - Date.now()).toBe(60_000)
  await page.back()
  expect(page.address()).toBe('/pages/index/index')
})

// `since` is how many ms ago the offer was closed. At 59,999 the stored moment still lies 1 ms
// ahead, at 60,001 it is 1 ms past. In the last row it lies a full minute ahead, but a delay of 0
// makes it void.
test.each([
  ['is quiet while the portal asks for it', 60, 59_999, false],
  ['comes back afterwards', 60, 60_001, true],
  ['doesn\'t care once the portal asks for nothing', 0, 0, true],
])('the offer %s', async (_, loveTipsDelay, since, comes) => {
  localStorage.esfLoveTips = String(Date.now() + 60_000 - since)
  const page = await open({ '/esf2025.php home_base': { ...base, loveTipsDelay } })
  await page.back()
  expect(page.find('猜中的家') !== null).toBe(comes)
  // An open offer doesn't keep anybody.
  await page.back()
  expect(page.address()).toBe('/pages/index/index')
})

const card = (name: string) => ({ img: '', name, badge: '', desc: `${name}的说明`, button: '', url: '' })
/**
 * A plain event with `changedTouches` put on it stands in for a touch. It has to bubble to reach a
 * listener on an element around the card.
 */
const finger = (element: Element, type: string, clientX: number, clientY = 0) =>
  element.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { changedTouches: [{ clientX, clientY }] }))

// The large card is missing from the strip, so together they show the three cards once. After 3000
// ms the next one moves up and the former joins the strip at its end.
test('the card that leaves the strip stands in large beside it; where the finger lifts there turns the ring', async () => {
  const { page, emitted } = await openWidget(GoodsCards, { dataList: ['甲', '乙', '丙'].map(card) })
  const large = () => page.find('.large')!
  const seen = () => [large().textContent, page.all('.small:not([inert])').map(one => one.textContent).join('')]
  expect(seen()).toEqual(['甲甲的说明', '乙丙'])
  await page.settle(3000)
  expect(seen()).toEqual(['乙乙的说明', '丙甲'])

  // These swipes start with 乙 in large and must end at 甲, which in a ring of three is one step
  // back or two ahead. The distances of 20 and 21 px are to count as swipes, not as taps.
  for (const [from, to] of [[120, 100], [180, 200], [180, 201]] as const) {
    finger(large(), 'touchstart', from)
    finger(large(), 'touchend', to)
    await page.settle(0)
  }
  expect(seen()[0]).toBe('甲甲的说明')
  // One that scrolls the page neither turns nor opens anything.
  finger(large(), 'touchstart', 100, 400)
  // One px across against a hundred up: the movement is mainly vertical.
  finger(large(), 'touchend', 101, 300)
  await page.settle(0)
  // A short touch opens by its click, so that the second half of a double touch is known as such.
  finger(large(), 'touchstart', 100)
  finger(large(), 'touchend', 101)
  expect([seen()[0], emitted]).toEqual(['甲甲的说明', []])
  finger(large(), 'touchstart', 100)
  // After 900 ms the touch is no longer short, so lifting the finger emits the card by itself; no
  // click is sent here. The ring hasn't turned meanwhile, so it is still 甲.
  await page.settle(900)
  finger(large(), 'touchend', 101)
  expect(emitted).toEqual([['clickItem', card('甲')]])
})
