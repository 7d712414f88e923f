/*
 * Holds the options by which people narrow down their own listings, built with the helpers for
 * words and ranges.
 */
import { listingStates } from '../city/listings'
import type { Listing } from '../city/offering'
import { DAY, isToday } from '../city/time'
import { wishesFor } from './filter'

/**
 * Only these three fields are needed, so homes for sale and for rent can share the filters.
 */
const { range, word } = wishesFor<Pick<Listing, 'status' | 'created' | 'refreshed'>>()
/**
 * Counts in fractions of a day, and ranges leave out their upper end: a listing made exactly 7
 * days ago is no longer in "7天内" but still in "30天内".
 */
const daysSince = (time: number) => (Date.now() - time) / DAY

/** What people look through their own listings by. */
export const deskWishes = {
  status: word(['已上架', '待上架', '已下架', '待审核', '已删除'], ({ status }) => [listingStates[status]]),
  created: range({ '7天内': [0, 7], '30天内': [0, 30], '30天以前': [30, Infinity] }, ({ created }) => [daysSince(created)]),
  refreshed: [
    { name: '今天', fits: ({ refreshed }: Pick<Listing, 'refreshed'>) => isToday(refreshed) },
    ...range({ '3天内': [0, 3], '7天以前': [7, Infinity] }, ({ refreshed }) => [daysSince(refreshed)]),
  ],
}
