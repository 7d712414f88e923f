/*
 * Applies one desk action to several of the user's listings and sums up the outcome in one
 * message. Each export binds an action to its word.
 */
import { city } from '../../city'
import { putUp, refresh, remove, takeDown } from '../../city/desk'
import type { Listing } from '../../city/offering'
import { done, refused, type Ask } from '../../script'
import { ownListing } from '../user/desk'

/** Does the same with several listings. Those that refuse don't keep the others from it. */
const withAll = (act: (listing: Listing) => string, word: string) => (ask: Ask) => {
  // The ids are all resolved before the first action runs.
  const listings = ask.numbers('ids').map(id => ownListing(ask, id))
  // An action answers with its reason for refusing, or with an empty text. Three listings and one
  // reason give a count of 2.
  const against = listings.map(act).filter(Boolean)
  const count = listings.length - against.length
  const what = listings.some(listing => city.shops.get(listing.id)) ? '间商铺' : '套房源'
  // With no ids there is no reason either, so the request to choose listings appears.
  if (!count) return refused(against[0] ?? '请选择房源进行操作!')
  return done(`${word}${count}${what}${against.length ? `，${against.length}${what.slice(0, 1)}未能操作：${against[0]}` : ''}`)
}

export const patchShow = withAll(putUp, '已上架')
export const patchUnder = withAll(takeDown, '已下架')
export const patchRefresh = withAll(refresh, '已刷新')
export const patchDel = withAll(remove, '已删除')
