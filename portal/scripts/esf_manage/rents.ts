/*
 * Serves the list in which an agent manages rentals, and the options of its filters. cz_base sends
 * the options and cz_house applies what was chosen; both use the same wishes, so an option offered
 * is one that the list understands.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { isOffered, type Rent } from '../../city/listings'
import { nextRefresh } from '../../city/refreshes'
import { ago } from '../../city/time'
import { isTop } from '../../city/tops'
import { rentText } from '../../rows'
import type { Ask } from '../../script'
import { deskWishes } from '../../shared/deskWishes'
import { wishesFor } from '../../shared/filter'
import { finds } from '../../shared/finds'

/**
 * The filters are the shared desk ones, typed for rentals; a change to deskWishes also changes
 * what is offered here.
 */
const wishes = wishesFor<Rent>().filterOf(deskWishes)

export const cz_base = () => ({
  status: 'success',
  status_group: wishes.options('status', '不限'),
  create_group: wishes.options('created', '不限'),
  refresh_group: wishes.options('refreshed', '不限'),
})

/**
 * A refresh counts as booked only if its time is finite and the rental is still offered.
 */
const manageItem = (rent: Rent) => ({
  id: rent.id,
  status: rent.status,
  thumb: rent.thumb,
  order_tags: isOffered(rent) && Number.isFinite(nextRefresh(rent.id)) ? '已预约刷新' : '',
  title: rent.title,
  area: `${rent.area}㎡`,
  units: rent.shared ? `${rent.layout}·合租` : rent.layout,
  price: rentText(rent),
  refresh_time: ago(rent.refreshed),
  edit_url: `/pagesC/index/cz_pub?ac=edit&id=${rent.id}`,
  is_top: isTop(rent),
  remark: rent.remark,
})

export function cz_house(ask: Ask) {
  // The left names are fields of the request, the right ones the wishes they set.
  const wanted = wishes.wanted(ask, { fstatus: 'status', fcreate: 'created', frefresh: 'refreshed' })
  // The id is searched as text, so an agent can also type a number to find a rental.
  const rows = city.rents.where(
    rent => rent.userId === ask.number('uid') && wanted(rent) && finds(ask.keys, [rent.title, estateOf(rent).name, String(rent.id)]),
  )
  return ask.page(rows.sort((a, b) => b.refreshed - a.refreshed), manageItem)
}
