/*
 * Serves the list in which an agent manages homes for sale, with tabs by state and filters on top.
 * base sends the tabs and filters for the first visit, tab sends the tabs again with fresh counts,
 * and house sends the rows. They all start from ownSales and inTab, so the number on a tab and the
 * homes under it follow the same rule. Filters and search words narrow only the rows, not the
 * counts.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { isDeleted, isOffered, listingStates, type ListingState, type Sale } from '../../city/listings'
import { nextRefresh } from '../../city/refreshes'
import { day } from '../../city/time'
import { isTop } from '../../city/tops'
import { priceText } from '../../rows'
import type { Ask } from '../../script'
import { deskWishes } from '../../shared/deskWishes'
import { wishesFor } from '../../shared/filter'
import { finds } from '../../shared/finds'
import { roomOf, saleTold } from '../../shared/saleTold'

/** The tabs of an agent's homes for sale, by the state that they show; 0 is all of them. */
const tabs: (ListingState | 0)[] = [0, 1, 6, 2, 3]

/**
 * range and filterOf come from one call so that both are typed for Sale.
 */
const { range, filterOf } = wishesFor<Sale>()

/**
 * Where one range ends the next begins, in rooms or in units of 10,000 yuan. A home without a
 * price gives an empty list instead of 0, since 0 would lie in the range from 0 to 100.
 */
const wishes = filterOf({
  units: range({ '1室': [1, 2], '2室': [2, 3], '3室': [3, 4], '4室及以上': [4, 99] }, ({ rooms }) => [rooms]),
  refreshed: deskWishes.refreshed,
  price: range({ '100万以下': [0, 100], '100-200万': [100, 200], '200-300万': [200, 300], '300万以上': [300, 99999] }, ({ price }) => price ? [price] : []),
})

/** The words of a filter, the field of the request that it sets, and its options; without options it is a switch. */
const filters = [
  { name: '置顶中', value: 'fistop', data: [] },
  { name: '户型', value: 'funits', data: wishes.options('units') },
  { name: '总价', value: 'fprice', data: wishes.options('price') },
  { name: '刷新时间', value: 'frefresh', data: wishes.options('refreshed') },
  { name: '独家房源', value: 'fdujia', data: [] },
  { name: '有视频', value: 'fvideo', data: [] },
]

/**
 * Deleted homes are dropped here, before any tab is applied, so even the tab for all leaves them
 * out.
 */
const ownSales = (ask: Ask) => city.sales.where(sale => sale.userId === ask.number('uid') && !isDeleted(sale))
/**
 * Tab 0 stands for all states, which is why it passes before the status is compared.
 */
const inTab = (tab: number) => (sale: Sale) => !tab || sale.status === tab

function tabsOf(ask: Ask, current: number) {
  const sales = ownSales(ask)
  // With 5 homes of which 2 are in state 1, the first tab reads 全部(5) and the next one ends in
  // (2). Exactly the tab whose state equals current is checked.
  return tabs.map(state => ({ name: `${state ? listingStates[state] : '全部'}(${sales.filter(inTab(state)).length})`, value: state, checked: state === current }))
}

export const base = (ask: Ask) => ({
  status: 'success',
  tab: tabsOf(ask, 0),
  filter: filters.map(filter => ({ ...filter, checked: false })),
})

export const tab = (ask: Ask) => tabsOf(ask, ask.number('stab'))

/**
 * An exclusive home that is also urgent shows only 独家. Once a home is sold, the day of the sale
 * takes the place of its remark.
 */
const manageItem = (sale: Sale) => ({
  id: sale.id,
  thumb: sale.thumb,
  room_info: roomOf(sale),
  edit_url: `/pagesC/index/esf_pub?ac=edit&id=${sale.id}`,
  tags: sale.exclusive ? '独家' : sale.urgent ? '急售' : '',
  title: sale.title,
  cell: estateOf(sale).name,
  hdectext: sale.decoration,
  price: priceText(sale),
  units: sale.layout,
  area: `${sale.area}㎡`,
  room_remark: String(saleTold(sale).room_remark ?? ''),
  show_hits: sale.hits,
  is_top: isTop(sale),
  order_tags: isOffered(sale) && Number.isFinite(nextRefresh(sale.id)) ? '已预约刷新' : '',
  status: sale.status,
  remark: sale.sold ? `${day(sale.sold)}已成交` : sale.remark,
})

export function house(ask: Ask) {
  const wanted = wishes.wanted(ask, { funits: 'units', fprice: 'price', frefresh: 'refreshed' })
  // A switch that is off or absent lets every home pass; switched on, it needs the home to hold
  // the property. With fvideo 1 only homes with a video stay, with 0 all do.
  const on = (field: string, holds: boolean) => !ask.number(field) || holds
  const rows = ownSales(ask)
    .filter(inTab(ask.number('tabtype')))
    .filter(sale => wanted(sale) && on('fistop', isTop(sale)) && on('fdujia', sale.exclusive) && on('fvideo', sale.has.video))
    .filter(sale => finds(ask.keys, [sale.title, estateOf(sale).name, roomOf(sale), String(sale.id)]))
  // A home that is taken down stays where it was.
  return ask.page(rows.sort((a, b) => b.refreshed - a.refreshed), manageItem)
}
