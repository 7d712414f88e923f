/*
 * Lists the shops of one user and kind, with menus to narrow them down. The menus and the filter
 * both come from wishes, so an option offered in a menu is one that the filter understands.
 * Refreshing and changing the status are handled by '../user/desk' and passed on here under shop
 * names.
 */
import { city } from '../../city'
import { isDeleted } from '../../city/listings'
import type { Shop } from '../../city/shops'
import { ago } from '../../city/time'
import { isTop } from '../../city/tops'
import { link } from '../../links'
import { shopPriceText } from '../../rows'
import type { Ask } from '../../script'
import { deskWishes } from '../../shared/deskWishes'
import { wishesFor } from '../../shared/filter'
import { finds } from '../../shared/finds'
import { pages } from './list'

export { refreshEsf as refreshShop, statusEsf as statusShop } from '../user/desk'

const wishes = wishesFor<Shop>().filterOf(deskWishes)

const menu = (title: string, list: keyof typeof deskWishes) =>
  ({ title, close: false, list: wishes.options(list, '不限').map(option => ({ ...option, showactive: option.value ? 1 : 0 })) })

/**
 * The transfer fee is added for kind 2 alone, and not when it is 0: a fee of 5 appends '，转让费5万'.
 */
const priceOf = (shop: Shop) => `${shopPriceText(shop)}${shop.kind === 2 && shop.transferFee ? `，转让费${shop.transferFee}万` : ''}`

/**
 * A deleted shop has an empty url, so its row has no page to open.
 */
const manageItem = (shop: Shop & { id: number }) => ({
  id: shop.id,
  title: shop.title,
  area: `${shop.area}㎡`,
  price: priceOf(shop),
  refresh_time: ago(shop.refreshed),
  url: isDeleted(shop) ? '' : link.shop(shop.kind, shop.id),
  editurl: `/pagesH/index/shop_${pages[shop.kind]}_pub?ac=edit&id=${shop.id}`,
  status: shop.status,
  is_top: Number(isTop(shop)),
  remark: shop.remark,
})

/** What somebody offers of one kind, in every state. */
export function my_shop(ask: Ask) {
  // Pairs each request field with the list of deskWishes that interprets it.
  const wanted = wishes.wanted(ask, { search_status_value: 'status', search_create_value: 'created', search_ref_value: 'refreshed' })
  // The id is searched as text along with title and address, so a shop can be found by its number.
  const rows = city.shops.where(
    shop =>
      shop.userId === ask.number('uid') && shop.kind === ask.number('type') && wanted(shop) && finds(ask.keys, [shop.title, shop.address, String(shop.id)]),
  )
  // Sorting comes before paging, so the most recently refreshed shops lead across all pages.
  return {
    ...ask.page(rows.sort((a, b) => b.refreshed - a.refreshed), manageItem),
    search_status: menu('商铺状态', 'status'),
    search_create: menu('发布时间', 'created'),
    search_ref: menu('刷新时间', 'refreshed'),
  }
}
