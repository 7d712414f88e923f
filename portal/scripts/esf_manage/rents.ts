import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { isOffered, listingStates, type Rent } from '../../city/listings'
import { nextRefresh } from '../../city/refreshes'
import { DAY, ago } from '../../city/time'
import { isTop } from '../../city/tops'
import type { Ask } from '../../script'
import { wishesFor } from '../../shared/filter'

const { range, word, filterOf } = wishesFor<Rent>()
const daysSince = (time: number) => (Date.now() - time) / DAY

const wishes = filterOf({
  status_group: word(['已上架', '待上架', '已下架', '待审核', '已删除'], ({ status }) => [listingStates[status]]),
  create_group: range({ '7天内': [0, 7], '30天内': [0, 30], '30天以前': [30, 9999] }, ({ created }) => [daysSince(created)]),
  refresh_group: range({ 今天: [0, 1], '3天内': [0, 3], '7天以前': [7, 9999] }, ({ refreshed }) => [daysSince(refreshed)]),
})

export const cz_base = () => ({
  status: 'success',
  status_group: wishes.options('status_group', '不限'),
  create_group: wishes.options('create_group', '不限'),
  refresh_group: wishes.options('refresh_group', '不限'),
})

const manageItem = (rent: Rent) => ({
  id: rent.id,
  status: rent.status,
  thumb: rent.thumb,
  order_tags: isOffered(rent) && Number.isFinite(nextRefresh(rent.id)) ? '已预约刷新' : '',
  title: rent.title,
  area: `${rent.area}㎡`,
  units: rent.shared ? `${rent.layout}·合租` : rent.layout,
  price: `${rent.price}元/月`,
  refresh_time: ago(rent.refreshed),
  edit_url: `/pagesC/index/cz_pub?ac=edit&id=${rent.id}`,
  is_top: isTop(rent),
  remark: rent.remark,
})

export function cz_house(ask: Ask) {
  const wanted = wishes.wanted(ask, { fstatus: 'status_group', fcreate: 'create_group', frefresh: 'refresh_group' })
  const rows = city.rents.where(rent => rent.userId === ask.number('uid') && wanted(rent) && [rent.title, estateOf(rent).name, rent.id].join(' ').includes(ask.text('keys')))
  return ask.page(rows.sort((a, b) => b.refreshed - a.refreshed), manageItem)
}
