import { putUp } from '../city/desk'
import type { Listing } from '../city/offering'
import { done } from '../script'

/** What was published is on offer at once, as long as its publisher may offer more. */
export const published = (listing: Listing) => done(['发布成功', putUp(listing)].filter(Boolean).join('，'), { id: listing.id })
