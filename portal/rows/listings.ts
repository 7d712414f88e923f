import { city } from '../city'
import type { Rent, Sale } from '../city/listings'
import { agentOf } from '../city/people'
import { districtOf } from '../city/places'
import type { Shop } from '../city/shops'
import { link } from '../links'
import { distText } from './projects'

const estateOf = (row: { estateId: number }) => city.estates.must(row.estateId)
const userType = (row: { userId: number }) => city.users.must(row.userId).group === 5 ? '经纪人' : '个人'

export const usedhouseIcons = ({ has }: Sale | Rent) => ({ haveVr: has.vr, haveHp: has.aerial, haveVideo: has.video, haveUnits: has.units })

const sale = (sale: Sale) => ({
  url: link.sale(sale.id),
  title: sale.title,
  address: `${distText(sale)} ${estateOf(sale).name}`,
  price: sale.price,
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

/** A sale listing among the new homes, with whoever sells it. */
export function hubSale(row: Sale) {
  const user = city.users.must(row.userId)
  const agent = agentOf(user.id)
  return {
    id: row.id,
    url: link.sale(row.id),
    ...usedhouseIcons(row),
    photo: row.thumb,
    type_badge: row.exclusive ? '独家' : row.urgent ? '急售' : '',
    title: row.title,
    address: `${distText(row)} ${estateOf(row).name}`,
    price: row.price,
    unitsText: row.layout,
    area: row.area,
    headimg: user.headimg,
    username: user.nickname,
    company_name: agent ? city.companies.must(agent.companyId).name : '',
  }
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

export const czItem = (rent: Rent) => ({
  url: link.rent(rent.id),
  photo: rent.thumb,
  photocount: rent.photos.length,
  title: rent.title,
  unitstext: rent.layout,
  area: rent.area,
  rprice: rent.price,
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
