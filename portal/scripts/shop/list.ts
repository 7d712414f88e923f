/*
 * Builds the filter choices and the paged lists of shops for three kinds: 0 for sale, 1 to let, 2
 * to take over. `base` and `list` each take a kind and return the handler for it. Both read the
 * same entry of `filters`, so the choices that are offered and the conditions that are applied
 * come from one definition. A request to `list` narrows the offered shops by kind, wishes and
 * search words, sorts them if asked to, and pages them through `listedShop`.
 */
import { city } from '../../city'
import { shopFeatures, shopWords, type Shop, type ShopKind } from '../../city/shops'
import { byPrice } from '../../city/table'
import { offeredShops } from '../../city/tops'
import { share } from '../../links'
import { shopItem } from '../../rows'
import type { Ask } from '../../script'
import { wishesFor } from '../../shared/filter'
import { finds } from '../../shared/finds'
import { districtOf } from '../../city/places'

const { range, word, filterOf } = wishesFor<Shop>()
/**
 * The position is the value sent in `orderItem` and also the key looked up in `sorts`, so the two
 * must stay in step.
 */
const orders = ['默认排序', '价格从低到高', '价格从高到低', '面积从大到小']

/**
 * Made once at loading, with the kind as the position in the array. Prices are in units of 10,000
 * yuan for kind 0 and in yuan a month for the others, hence two scales. The lowest band starts at
 * 1, so a shop with price 0 lies outside it.
 */
const filters = ([0, 1, 2] as const).map(kind => filterOf({
  district: city.districts.rows.map(({ id, name }) => ({ name, fits: ({ districtId }: Shop) => districtId === id })),
  price: kind === 0
    ? range({ '100万以下': [1, 100], '100-200万': [100, 200], '200-300万': [200, 300], '300万以上': [300, Infinity] }, ({ price }) => [price])
    : range({ '2000元以下': [1, 2000], '2000-5000元': [2000, 5000], '5000-10000元': [5000, 10000], '10000元以上': [10000, Infinity] }, ({ price }) => [price]),
  area: range({ '50㎡以下': [0, 50], '50-100㎡': [50, 100], '100-200㎡': [100, 200], '200㎡以上': [200, Infinity] }, ({ area }) => [area]),
  type: word(shopWords.type, ({ type }) => [type]),
  trade: word(shopWords.trade, ({ trades }) => trades),
  feature: word(shopFeatures, ({ tags }) => tags),
}))

/** How the client's pages call the kinds. */
export const pages = ['cs', 'cz', 'zr'] as const
/**
 * Runs parallel to `pages`; both are read by kind.
 */
const titles = ['商铺出售', '商铺出租', '商铺转让']

/** What a square metre costs: in yuan to buy, or a day to rent. */
export const unitPrice = ({ kind, price, area }: Shop) =>
  !price || kind === 2 ? '' : kind === 0 ? Math.round((price * 10000) / area) : (price / area / 30).toFixed(1)

/** A shop in the lists of its kind, which don't say what kind that is. */
export function listedShop(shop: Shop) {
  const { url, photo, title, area, price, transfer_fee, disttext, address, tags } = shopItem(shop)
  // A shop for sale at 300 with 120 square metres gets 300 * 10000 / 120 = 25000. One to let at
  // 6000 with 100 square metres gets 6000 / 100 / 30 = '2.0'. Kind 2 and a price of 0 give ''.
  return { url, photo, title, area, price, mprice: unitPrice(shop), transfer_fee, disttext, address, tags, haveVr: shop.has.vr, haveHp: shop.has.aerial }
}

const entry = (name: string, url: string, icon: string) => ({ name, url, icon: `/static/my/${icon}.png` })

export const base = (kind: ShopKind) => () => {
  const { options } = filters[kind]!
  return {
    topMenu: [
      entry('发布商铺', `/pagesH/index/shop_${pages[kind]}_pub`, 'cz'), entry('我的商铺', '/pagesH/index/shop_manage', 'shop_icon'),
      entry('我要求租', '/pagesH/index/shop_qiuzu', 'chuzu'), entry('我要求购', '/pagesH/index/shop_qiugou', 'chushou'),
    ],
    districtItem: options('district', '不限'),
    priceItem: options('price', '不限'),
    areaItem: options('area', '不限'),
    htypeItem: options('type', '不限'),
    operateItem: options('trade', '不限'),
    hfeatureItem: options('feature', '不限'),
    orderItem: orders.map((name, value) => ({ name, value, checked: !value })),
    share: share(`/pagesH/index/shop_${pages[kind]}_index`, `Norvale${titles[kind]}`, '旺铺实拍，直接联系业主'),
  }
}

/** Those whose price is to be agreed come last. */
const sorts: Record<number, (a: Shop, b: Shop) => number> = { 1: byPrice, 2: (a, b) => b.price - a.price, 3: (a, b) => b.area - a.area }

export const list = (kind: ShopKind) => (ask: Ask) => {
  // The keys are the names in the request, the values the names in `filters`.
  const wanted = filters[kind]!.wanted(ask, { dist: 'district', price: 'price', area: 'area', htype: 'type', operatetype: 'trade', hfeature: 'feature' })
  const words = (shop: Shop) => [shop.title, districtOf(shop), city.plates.get(shop.plateId)?.name ?? '', shop.address, shop.type, ...shop.trades]
  // `filter` makes a new array, so sorting it in place below leaves the array from `offeredShops`
  // as it was.
  const rows = offeredShops().filter(shop => shop.kind === kind && wanted(shop) && finds(ask.keys, words(shop)))
  // Order 0 and unknown numbers find no sort, and the shops stay as `offeredShops` gave them.
  const sort = sorts[ask.number('order')]
  return ask.page(sort ? rows.sort(sort) : rows, listedShop)
}
