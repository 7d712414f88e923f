import { city } from '../city'
import { estateOf, type Estate } from '../city/estates'
import { isByAgent, rentsIn, salesIn, type Rent, type Sale } from '../city/listings'
import { companyOf } from '../city/people'
import { districtOf } from '../city/places'
import { daysAgo } from '../city/time'
import type { Shop } from '../city/shops'
import { isTop } from '../city/tops'
import { link } from '../links'
import type { Ask } from '../script'
import { distText } from './projects'

const userType = (row: { userId: number }) => isByAgent(row) ? '经纪人' : '个人'

export const usedhouseIcons = ({ has }: Sale | Rent) => ({ haveVr: has.vr, haveHp: has.aerial, haveVideo: has.video, haveUnits: has.units })

/** What a home for sale costs in words, or what else is offered by another unit. */
export const priceText = ({ price }: { price: number }, unit = '万') => price ? `${price}${unit}` : '面议'
export const rentText = (rent: { price: number }) => priceText(rent, '元/月')
export const shopPriceText = (shop: Pick<Shop, 'kind' | 'price'>) => shop.kind === 0 ? priceText(shop) : rentText(shop)

const sale = (sale: Sale) => ({
  url: link.sale(sale.id),
  title: sale.title,
  address: `${distText(sale)} ${estateOf(sale).name}`,
  price: sale.price || '面议',
  unitstext: sale.layout,
  area: sale.area,
})

/** A sale listing in search results. */
export const esfItem = (row: Sale) => ({ ...sale(row), thumb: row.thumb })

/** A sale listing in the home feed. */
export const feedSale = (row: Sale) => ({
  ...sale(row),
  ...usedhouseIcons(row),
  photo: row.thumb,
  user_type: userType(row),
  labels: row.tags,
})

/** A sale listing on a small card beside something else. */
export const saleCard = ({ id, thumb, title, layout, area, price }: Sale) => ({ url: link.sale(id), photo: thumb, title, units: layout, area, price })

/** Whoever sells a home, on its row. */
export const seller = (row: Sale) => {
  const { headimg, nickname } = city.users.must(row.userId)
  return { headimg, username: nickname, company_name: companyOf(row.userId) }
}

/** A sale listing among the new homes, with whoever sells it. */
export const hubSale = (row: Sale) => ({
  id: row.id,
  url: link.sale(row.id),
  ...usedhouseIcons(row),
  photo: row.thumb,
  type_badge: row.exclusive ? '独家' : row.urgent ? '急售' : '',
  title: row.title,
  address: `${distText(row)} ${estateOf(row).name}`,
  price: row.price || '面议',
  unitsText: row.layout,
  area: row.area,
  ...seller(row),
})

/** How much less a home costs than its estate on average, in percent. */
export const saving = (row: Sale) => row.price && estateOf(row).price ? Math.round((1 - row.unitPrice / estateOf(row).price) * 100) : 0

/** What is said of a home for sale before its title, in lists and on its page. */
export const saleMarks = (row: Sale) => [
  ...row.exclusive ? [{ css: 3, text: '独家' }] : [],
  ...row.urgent ? [{ css: 1, text: '急售' }] : [],
]

/** A sale listing in the search for them. */
export const listedSale = (row: Sale) => ({
  id: row.id,
  ...sale(row),
  ...usedhouseIcons(row),
  photo: row.thumb,
  recomicon: isTop(row) ? '/static/img/top_esf_tag.png' : '',
  recommend_labels: [...saleMarks(row), ...row.created > daysAgo(30) ? [{ css: 2, text: '新上' }] : []],
  aver_price_desc: { show: saving(row) > 2, ico: '/static/img/w_pili.png', text: '比小区均价低', percent: `${saving(row)}%` },
  ...seller(row),
})

/** A sale listing in rankings, collections and recommendations, which can be collected. */
export function collectableSale(row: Sale, ask: Ask) {
  const { unitstext, ...rest } = sale(row)
  return { id: row.id, ...rest, ...usedhouseIcons(row), units: unitstext, photo: row.thumb, collect: city.collects.has(ask.number('uid'), 3, row.id) }
}

/** A sale or rent listing as a card of the recommendations. */
export const listingCard = (row: Sale | Rent) => ({
  ...usedhouseIcons(row),
  thumb: row.thumb,
  imgtags: '',
  title: row.title,
  cell: estateOf(row).name,
  tags: row.tags[0] ?? '',
  unitstext: row.layout,
  area: `${row.area}㎡`,
  price: row.price,
  desc: `${row.facing}向 · ${row.decoration}`,
})

/** An estate in lists. */
export function estateItem(estate: Estate) {
  const sales = salesIn(estate)
  const has = (media: keyof Sale['has']) => sales.some(sale => sale.has[media])
  return {
    hid: estate.id,
    hname: estate.name,
    url: link.estate(estate.id),
    thumb: estate.thumb,
    aver_price: estate.price || '',
    proper_type: estate.kind,
    distText: distText(estate),
    build_time: estate.built ? `${estate.built}年` : '',
    ecount: sales.length,
    zcount: rentsIn(estate).length,
    haveVr: has('vr'),
    haveHp: has('aerial'),
    haveVideo: has('video'),
    haveUnits: has('units'),
  }
}

export const czItem = (rent: Rent) => ({
  url: link.rent(rent.id),
  photo: rent.thumb,
  photocount: rent.photos.length,
  title: rent.title,
  unitstext: rent.layout,
  area: rent.area,
  rprice: rent.price || '面议',
  address: `${distText(rent)} ${estateOf(rent).name}`,
  user_type: userType(rent),
  labels: rent.tags,
})

export const shopItem = (shop: Shop) => ({
  url: link.shop(shop.kind, shop.id),
  photo: shop.thumb,
  title: shop.title,
  area: shop.area,
  ptype: shop.kind,
  price: shop.price || '',
  transfer_fee: shop.transferFee || '',
  disttext: districtOf(shop),
  address: shop.address,
  typename: shop.type,
  tags: shop.tags,
})
