import { balanceOf, credit } from './assets'
import { isOffered, rents, sales } from './listings'
import type { Listing } from './offering'
import { random } from './random'
import { shops } from './shops'
import { Table } from './table'
import { DAY, daysAgo } from './time'

/** What a day on top costs in yuan, without a discount. */
const DAILY = 15

/** For how many days a listing can be on top, and what that costs; `percent` is the discount as it is told: 8.6 is 86 %. */
export const topPrices = [{ day: 1, money: 15 }, { day: 3, money: 45 }, { day: 7, money: 90 }, { day: 15, money: 180 }, { day: 30, money: 315 }]
  .map(({ day, money }) => ({ day, money, percent: money === day * DAILY ? 1 : Math.round(money / day / DAILY * 100) / 10 }))

/** Somebody has paid for a listing to be on top. */
export interface Top {
  userId: number
  listingId: number
  days: number
  fee: number
  /** The payment's number, by which a repeated order is known. */
  trade: string
  start: number
  /** When it was ended before its time; 0 otherwise. */
  cancelled: number
}

export const tops = new Table<Top>(170001)

export const runs = ({ start, days, cancelled }: Top) => !cancelled && Date.now() < start + days * DAY
export const isTop = ({ id }: { id: number }) => tops.rows.some(top => top.listingId === id && runs(top))

/** The price of so many days; 0 when there is no such offer. */
export const feeOf = (days: number) => topPrices.find(({ day }) => day === days)?.money ?? 0

/** Why a listing can't be on top for so many days; nothing when it can. */
export function againstTop(listing: Listing, days: number) {
  if (!feeOf(days)) return '请选择置顶时长'
  if (!isOffered(listing)) return '该房源未上架，不能置顶'
  return isTop(listing) ? '该房源正在置顶中' : ''
}

/** Puts a listing on top that has been paid for; the same payment counts once. */
export function startTop({ id, userId }: Listing, days: number, fee: number, trade: string, start = Date.now()) {
  return tops.rows.find(top => top.userId === userId && top.trade === trade) ?? tops.add({ userId, listingId: id, days, fee, trade, start, cancelled: 0 })
}

/** Pays for it from the promotion coins; tells what speaks against it. */
export function payTop(listing: Listing, days: number, trade: string, time = Date.now()) {
  const { userId } = listing
  if (tops.rows.some(top => top.userId === userId && top.trade === trade)) return ''
  const fee = feeOf(days)
  const why = againstTop(listing, days) || (balanceOf(userId, 2) < fee && '当前余额不够支付置顶费用')
  if (why) return why
  credit(userId, -fee, `置顶房源${days}天`, { kind: 2, time })
  startTop(listing, days, fee, trade, time)
  return ''
}

/** Ends a top before its time. A day that has begun is charged in full and without a discount; the rest comes back, and is told. */
export function cancelTop(top: Top) {
  const used = Math.ceil((Date.now() - top.start) / DAY) * DAILY
  const rest = Math.max(0, top.fee - used)
  top.cancelled = Date.now()
  if (rest) credit(top.userId, rest, '取消置顶退回', { kind: 2 })
  return rest
}

/** What is on offer, as lists show it: the latest refresh first, and what is on top somewhere on the first page. */
export function inOrder<L extends { id: number; refreshed: number }>(listings: readonly L[], page = 10) {
  const onTop = listings.filter(isTop)
  const order = listings.filter(listing => !onTop.includes(listing)).sort((a, b) => b.refreshed - a.refreshed)
  for (const listing of onTop) order.splice(random(listing.id).int(0, Math.max(0, page - onTop.length)), 0, listing)
  return order
}

export const offeredSales = () => inOrder(sales.where(isOffered))
export const offeredRents = () => inOrder(rents.where(isOffered))
export const offeredShops = () => inOrder(shops.where(isOffered))

/** The agent to try the client out as has had three on top; one of them still is. */
for (const [listing, days, ago] of [[sales.must(10152), 7, 30], [rents.must(20083), 3, 14], [sales.must(10023), 3, 1]] as const) {
  payTop(listing, days, `tandu${ago}`, daysAgo(ago, 9 + ago % 12, ago * 7 % 60))
}
