/*
 * Checks the list rows together with the shapes of their records: a raw record goes through
 * `fill`, the row is mounted with the result, and its whole text is compared as one string. So a
 * case fails when a spelling is no longer understood as well as when a row words something
 * differently. The later tests touch the rows, and change a collected or followed state from
 * elsewhere to see that the row shown follows.
 */
import { expect, test } from 'vitest'
import { fill } from '@/common/fill'
import { openWidget } from '@/testing/widget'
import ArticleRow from './ArticleRow.vue'
import CzRow from './CzRow.vue'
import EsfRow from './EsfRow.vue'
import HouseRow from './HouseRow.vue'
import LiveCard from './LiveCard.vue'
import PersonRow from './PersonRow.vue'
import ShopRow from './ShopRow.vue'
import { articleItem, czItem, esfItem, liveItem, newHouseItem, personItem, shopItem } from './records'

/**
 * Cases spread this first and then add their own fields, which therefore win. It has no `url`, so
 * a touch on the row has to fall back on `hid`.
 */
const house = { hid: 7, hname: '江畔', saleState: 1, tags: [] }
/**
 * Without `chaturl` and `chatbtn` the button of the plan offers a call, 打电话.
 */
const plan = { units_text: '3室2厅', area_text: '98㎡', url: '/pagesB/index/house_units_detail?id=3' }

// Each case gives a name, the row, its shape, the raw record and the expected text, in which
// neighbouring elements run together without a gap. The records mix spellings and types on
// purpose: `disttext` and `distText`, a price as number or text, `ptype` as '0' or 0, and one
// `label` where the shape has a list. Units depend on the value: an area of '89-130' becomes
// 建面约89-130㎡, while '89㎡' is shown as it is; a price of 12800 takes the shape's 元/㎡ unless the
// record brings its own `danwei`.
test.each<[string, object, object, object, string]>([
  ['a project of the search', HouseRow, newHouseItem, { ...house, saleText: '在售', price: 12800, disttext: '云溪区', areatext: '89-130' }, '江畔在售12800元/㎡云溪区 | 建面约89-130㎡'],
  ['a project in the spelling of the cards', HouseRow, newHouseItem, { ...house, saletext: '在售', price: '1.2', danwei: '万/㎡', disttext: '云溪区', areatext: '89㎡' }, '江畔在售1.2万/㎡云溪区 | 89㎡'],
  ['a project without a price', HouseRow, newHouseItem, { ...house, price: '', aroundPrice: 9000, distText: '云溪区' }, '江畔售价待定 周边 9000元/㎡云溪区'],
  ['a project with a price, and that of homes around', HouseRow, newHouseItem, { ...house, price: 12000, aroundPrice: 9000, dongtai: '加推两栋' }, '江畔12000元/㎡ 售价待定 周边 9000元/㎡新加推两栋'],
  ['a project of whose price nothing is known', HouseRow, newHouseItem, { ...house, price: 0, aroundPrice: '' }, '江畔'],
  ['a project whose views come in words', HouseRow, newHouseItem, { ...house, totalHits: '1.2万' }, '1.2万江畔'],
  ['a live room whose views come in words', LiveCard, liveItem, { title: '看房', status: 'living', statustext: '直播中', plays: '3.4万' }, '直播中3.4万看房'],
  ['a recommended plan without a chat', HouseRow, newHouseItem, { ...house, price: 1, recomend_units: plan }, '江畔1元/㎡户型推荐3室2厅 98㎡打电话'],
  ['a home for sale', EsfRow, esfItem, { title: '带院子', unitstext: '3室', area: 98, address: '老码头', price: 120, labels: ['满二'] }, '带院子3室 / 98㎡老码头满二120万'],
  ['a home without a total', EsfRow, esfItem, { title: '带院子', area: 98, price: 0 }, '带院子98㎡0'],
  ['a home in the spelling of the rankings', EsfRow, esfItem, { title: '带院子', units: '3室', user_types: '个人', label: '满二', price: '9' }, '带院子3室个人满二9万'],
  ['a home for rent', CzRow, czItem, { title: '拎包入住', photocount: 6, unitstext: '1室', area: 40, rprice: '1500', user_type: '个人', labels: [] }, '6拎包入住1室 / 40㎡个人1500元/月'],
  ['a shop for sale', ShopRow, shopItem, { title: '铺', ptype: '0', price: '', disttext: '东湖', address: '1号' }, '铺东湖 - 1号总价：面议'],
  ['a shop for rent', ShopRow, shopItem, { title: '铺', ptype: 1, price: 3000, area: 20, disttext: '东湖', address: '1号' }, '铺20㎡ | 东湖 - 1号租金：3000元/月'],
  ['a shop to be taken over', ShopRow, shopItem, { title: '铺', ptype: 2, price: 3000, transfer_fee: 5, disttext: '东湖', address: '1号' }, '铺东湖 - 1号转让费：5万3000元/月'],
  ['a shop to be taken over for nothing', ShopRow, shopItem, { title: '铺', ptype: 2, price: 3000, transfer_fee: '', disttext: '东湖', address: '1号' }, '铺东湖 - 1号3000元/月'],
  ['an article with three pictures', ArticleRow, articleItem, { title: '新规', photocount: 3, thumb: ['a', 'b', 'c'], nickname: '小诺', hits: 5, time_diff: '1天前' }, '新规小诺5阅读1天前'],
  ['an article that nobody has read', ArticleRow, articleItem, { title: '新规', photocount: 1, thumb: 'a', nickname: '小诺', hits: 0, time_diff: '1天前' }, '新规小诺'],
  ['an article without pictures', ArticleRow, articleItem, { title: '新规', photocount: 0, thumb: '' }, ''],
])('shows %s', async (_, view, shape, record, text) => {
  const { page } = await openWidget(view, { row: fill(shape, record) })
  expect(page.text().trim()).toBe(text)
})

// After the record come the texts for `open` and for `unit`. The number 0 is 面议 in the first but
// 0万 in the second, the text '0' is 0万 in both, and null counts like a missing price. This works
// only while the shape keeps the price as it came: turned into a number or a text, 0 and '0' would
// be the same.
test.each([
  [{ price: 120 }, '120万', '120万'],
  [{ price: 0 }, '面议', '0万'],
  [{ price: '0' }, '0万', '0万'],
  [{ price: null }, '面议', ''],
  [{}, '面议', ''],
])('lists tell the price of %o in their own ways', async (record, open, unit) => {
  const row = fill(esfItem, { title: '', area: 98, ...record })
  // With `factsLast` the area comes behind the price, so 120 reads 120万98㎡.
  const shown = async (price: string) => (await openWidget(EsfRow, { row, price, factsLast: true })).page.text().trim()
  expect([await shown('open'), await shown('unit')]).toEqual([`${open}98㎡`, `${unit}98㎡`])
})

// With `priceAlways` an empty price still gets its line, 售价待定, where a plain row without any price
// shows the name alone.
test.each([[{ price: '' }, '江畔售价待定'], [{ price: 12000, aroundPrice: 9000 }, '江畔12000元/㎡ 周边 9000元/㎡']])('cards have a line for the price of %o', async (prices, text) => {
  const { page } = await openWidget(HouseRow, { row: fill(newHouseItem, { ...house, ...prices }), priceAlways: true })
  expect(page.text().trim()).toBe(text)
})

test('a project opens by its link, else by its id; its mark, its plan and its call are touched by themselves', async () => {
  // `user_collect: 1` arrives as `collected`, so the mark starts pressed and offers 取消收藏. The row
  // is reactive because the touch changes the record and the mark has to show it.
  const row = reactive(fill(newHouseItem, { ...house, user_collect: 1, recomend_units: plan }))
  const { page, emitted } = await openWidget(HouseRow, { row, collectable: true })
  await page.tap('取消收藏')
  expect(page.find('.collect-mark')?.getAttribute('aria-pressed')).toBe('false')
  await page.tap('打电话')
  // The list holds the call alone, so the touch on the mark before it has emitted nothing.
  expect(emitted).toEqual([['call']])
  await page.tap('江畔')
  expect(page.address()).toBe('/pagesB/index/house_detail?hid=7')
})

test('a mark follows what is done on another page about the same project', async () => {
  const { page } = await openWidget(HouseRow, { row: reactive(fill(newHouseItem, { ...house, user_collect: 1 })), collectable: true })
  const marks = []
  // Project 8 comes first to show that a change to another one leaves the mark pressed; only 7
  // releases it. The id is handed over as a text although the row has it as a number, and both
  // have to match.
  for (const hid of [8, 7]) {
    await commonDelCollect(2, String(hid))
    await page.settle()
    marks.push(page.find('button[aria-pressed]')?.getAttribute('aria-pressed'))
  }
  expect(marks).toEqual(['true', 'false'])
})

test('whoever is followed on one row is on every other one', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 1 })
  const { page } = await openWidget(PersonRow, { person: reactive(fill(personItem, { uid: 3 })) })
  await page.tap('关注')
  // The text is read before the second change, as the same row is read again afterwards.
  const seen = [page.text()]
  await commonDelCollect(14, 3)
  await page.settle()
  expect([...seen, page.text()]).toEqual([expect.stringContaining('已关注'), expect.not.stringContaining('已关注')])
})
