import { isOffered } from './listings'
import { listingOf, listingsBy, type Listing } from './offering'
import { Table } from './table'
import { DAY, MINUTE, daysAgo } from './time'
import { TRIAL_AGENT, TRIAL_RESIDENT } from './users'

/** A refresh moves a listing up: one at once, or one of those that were ordered for later. */
export interface Refresh {
  userId: number
  listingId: number
  /** Refreshes that were ordered together have the same number; one at once has 0. */
  order: number
  /** When somebody asked for it, and when it happens. */
  ordered: number
  time: number
  state: 'waiting' | 'done' | 'cancelled'
}

export const refreshes = new Table<Refresh>(160001)

/** The limits of one order. The client tells them in its rules, too. */
export const orderLimits = { days: 15, firstHour: 8, lastHour: 22, fixed: 5, interval: 180, ahead: 30 }
const MOST = 3000

/** A period of days, its weekdays from Monday, 1, to Sunday, 7, and the minutes of each day. */
export interface Schedule { from: number; to: number; weekdays: readonly number[]; minutes: readonly number[] }

/** The minutes of a day from one to another, at an interval. */
export const everyMinutes = (from: number, to: number, interval: number) =>
  interval > 0 ? Array.from({ length: Math.max(0, Math.floor((to - from) / interval) + 1) }, (_, index) => from + index * interval) : []

/** When the refreshes of a schedule happen that is ordered now; what would be before is left out. */
export function timesOf({ from, to, weekdays, minutes }: Schedule, now = Date.now()) {
  const days = Math.min(orderLimits.days, Math.round((to - from) / DAY) + 1) || 0
  return Array.from({ length: Math.max(0, days) }, (_, index) => new Date(from).setHours(0, 0, 0, 0) + index * DAY)
    .filter(day => weekdays.includes(new Date(day).getDay() || 7))
    .flatMap(day => minutes.map(minute => day + minute * MINUTE))
    .filter(time => time > now)
}

/** Why refreshes can't be ordered like this; nothing when they can. */
export function againstOrder(listings: readonly Listing[], { from, to, weekdays, minutes }: Schedule) {
  const { days, firstHour, lastHour, ahead } = orderLimits
  const times = timesOf({ from, to, weekdays, minutes })
  if (!listings.length) return '请选择要刷新的房源'
  if (!listings.every(isOffered)) return '未上架的房源不能预约刷新'
  if (!(to >= from)) return '结束时间不能早于开始时间'
  if (to - from >= days * DAY) return `预约周期最多${days - 1}天`
  if (minutes.some(minute => minute < firstHour * 60 || minute > lastHour * 60)) return `只能预约每天${firstHour}点到${lastHour}点之间`
  if (!timesOf({ from, to, weekdays, minutes }, 0).length) return '预约周期内没有您选择的星期'
  if (!times.some(time => time >= Date.now() + ahead * MINUTE)) return `预约时间需大于当前${ahead}分钟以上`
  if (times.length * listings.length > MOST) return '预约的刷新次数太多，请加大间隔或缩短周期'
  return ''
}

let orders = 0

export function orderRefreshes(listings: readonly Listing[], schedule: Schedule, ordered = Date.now()) {
  orders++
  return timesOf(schedule, ordered).flatMap(time =>
    listings.map(({ id, userId }) => refreshes.add({ userId, listingId: id, order: orders, ordered, time, state: 'waiting' })),
  )
}

const waiting = () => refreshes.where(({ state }) => state === 'waiting')

/** The next refresh that is ordered for a listing, if any. */
export const nextRefresh = (listingId: number) => Math.min(...waiting().filter(refresh => refresh.listingId === listingId).map(({ time }) => time))

/** What isn't on offer any more isn't refreshed. */
export function stopRefreshes(listingId: number) {
  for (const refresh of waiting()) if (refresh.listingId === listingId) refresh.state = 'cancelled'
}

/** Does what is due by now. */
export const refreshDue = () => waiting().filter(({ time }) => time <= Date.now()).forEach(refresh => {
  refresh.state = 'done'
  const listing = listingOf(refresh.listingId)
  if (listing) listing.refreshed = Math.max(listing.refreshed, refresh.time)
})

/** Those who try the client out have refreshed what they offer, and ordered more of it yesterday. */
for (const userId of [TRIAL_RESIDENT, TRIAL_AGENT]) {
  const offered = listingsBy(userId).filter(isOffered).sort((a, b) => a.refreshed - b.refreshed)
  for (const { id, refreshed } of offered) refreshes.add({ userId, listingId: id, order: 0, ordered: refreshed, time: refreshed, state: 'done' })
  const yesterday = daysAgo(1, 7, 40)
  orderRefreshes(offered.slice(0, 3), {
    from: yesterday, to: yesterday + 3 * DAY, weekdays: [1, 2, 3, 4, 5, 6, 7], minutes: [9 * 60, 12 * 60 + 30, 19 * 60],
  }, yesterday)
}
// One of them was called off.
const [last] = waiting()
if (last) last.state = 'cancelled'
refreshDue()
