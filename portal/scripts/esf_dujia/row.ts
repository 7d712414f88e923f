import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { floorText } from '../../city/homeFacts'
import { isExclusive, isKept, isOver, keptTimes, seen, sharedTimes } from '../../city/library'
import type { Sale } from '../../city/listings'
import { companyOf } from '../../city/people'
import { districtOf } from '../../city/places'
import { ago, daysAgo } from '../../city/time'
import { isTop } from '../../city/tops'
import { link, share } from '../../links'
import { priceText, saving } from '../../rows'
import { Refusal, type Ask } from '../../script'
import { roomOf, saleTold } from '../../shared/saleTold'
import { cutOf } from '../../city/priceChanges'
import { RESIDENT } from '../../city/users'

/** Whoever works with the library is certified for a profession. */
export function colleague(ask: Ask) {
  if (ask.member.group === RESIDENT) throw new Refusal('只有认证经纪人才可使用')
  return ask.member
}

/** An exclusive home that somebody asks to do something with. */
export function exclusiveOf(ask: Ask) {
  const sale = city.sales.get(ask.number('id'))
  if (!sale || !isExclusive(sale)) throw new Refusal('该房源已下架或不再独家')
  return sale
}

/** An exclusive home on a sheet for customers, who get to know only the agent who has sent it. */
export const sheetHouse = (sale: Sale, agentId = sale.userId) => ({
  url: link.saleBy(sale, agentId),
  thumb: sale.thumb,
  title: sale.title,
  cell: estateOf(sale).name,
  disttext: districtOf(sale),
  hdectext: sale.decoration,
  floortext: floorText(sale),
  price: priceText(sale),
  areatext: `${sale.area}㎡`,
  unitstext: sale.layout,
})

/** What is passed on of a single home. */
export const shareOf = (sale: Sale, agentId: number) => ({
  ...share(link.saleBy(sale, agentId), sale.title, `${sale.layout} ${sale.area}㎡ ${priceText(sale)}`, sale.thumb),
  id: sale.id,
  path: link.saleBy(sale, agentId),
})

/** An exclusive home in the library, for whoever asks; `counted` tells its figures as well. */
export function dujiaItem(sale: Sale, uid: number, counted = false) {
  const { nickname, phone, headimg } = city.users.must(sale.userId)
  const isOwn = sale.userId === uid
  const cut = cutOf(sale)
  const { loudong, danyuan } = saleTold(sale)
  return {
    ...sheetHouse(sale),
    id: sale.id,
    // Only its own agent tells the door.
    room_info: isOwn ? roomOf(sale) : `${loudong}栋${danyuan}单元`,
    imglabel: isTop(sale) ? '/static/img/top_esf_tag.png' : '',
    tags: sale.urgent ? '急售' : '',
    hid: sale.estateId,
    district: sale.districtId,
    aver_price_desc: saving(sale) > 2 ? { text: '比小区均价低', percent: `${saving(sale)}%` } : {},
    price_diff: cut.time > daysAgo(30) ? `降${cut.by}万` : '',
    diff_price: -cut.by,
    statis_show: counted,
    collect_total: keptTimes(sale),
    share_total: sharedTimes(sale),
    hits_total: sale.hits,
    ...isOwn ? {} : { username: nickname, phone, headimg, company: companyOf(sale.userId) },
    uid: sale.userId,
    time_desc: `${ago(sale.refreshed)}更新`,
    viewed: isOwn || seen.has(uid, 'sale', sale.id),
    is_self: isOwn,
    is_proxy: isKept(uid, sale),
    is_expire: isOver(sale),
    can_canceldujia: isOwn,
    continue_btn: isOwn && isOver(sale) ? '续期展示' : '',
    share_data: shareOf(sale, uid),
  }
}
