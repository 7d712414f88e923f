import { isDeleted, isOffered } from './listings'
import { listingsBy, type Listing } from './offering'
import { refreshes, stopRefreshes } from './refreshes'
import { DAY, isToday } from './time'

/** What everybody may do: listings published in a year and offered at once, refreshes and orders for scheduled ones in a day. */
export const limits = { published: 300, offered: 100, refreshes: 30, orders: 10 }

export function usedBy(userId: number): typeof limits {
  const own = listingsBy(userId)
  const today = refreshes.where(refresh => refresh.userId === userId && isToday(refresh.ordered))
  return {
    published: own.filter(({ created }) => created > Date.now() - 365 * DAY).length,
    offered: own.filter(isOffered).length,
    refreshes: today.filter(({ order }) => !order).length,
    orders: new Set(today.flatMap(({ order }) => order || [])).size,
  }
}

export const isUsedUp = (userId: number, what: keyof typeof limits) => usedBy(userId)[what] >= limits[what]

/**
 * What can be done with a listing of one's own. Each function tells what speaks against it, and nothing once it is done,
 * also where there was nothing to do.
 */
export function putUp(listing: Listing) {
  if (isOffered(listing)) return ''
  if (isDeleted(listing)) return '该房源已删除'
  if (listing.status === 3) return '该房源还在审核，通过后才能上架'
  if (listing.sold) return '该房源已成交，如需再次出售请重新发布'
  if (isUsedUp(listing.userId, 'offered')) return `最多同时上架${limits.offered}条，请先下架其他房源`
  Object.assign(listing, { status: 1, refreshed: Date.now() })
  return ''
}

export function takeDown(listing: Listing) {
  if (isDeleted(listing)) return '该房源已删除'
  if (listing.status === 3) return '该房源还在审核'
  listing.status = 2
  stopRefreshes(listing.id)
  return ''
}

export function remove(listing: Listing) {
  if (!isDeleted(listing)) listing.status = 4
  stopRefreshes(listing.id)
  return ''
}

export function refresh(listing: Listing) {
  if (!isOffered(listing)) return '该房源未上架，不能刷新'
  if (isUsedUp(listing.userId, 'refreshes')) return `今天的${limits.refreshes}次立即刷新已用完`
  const time = Date.now()
  refreshes.add({ userId: listing.userId, listingId: listing.id, order: 0, ordered: time, time, state: 'done' })
  listing.refreshed = time
  return ''
}
