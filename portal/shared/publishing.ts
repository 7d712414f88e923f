import { putUp } from '../city/desk'
import { isDeleted } from '../city/listings'
import type { Listing } from '../city/offering'
import { done, type Ask } from '../script'
import { sentBefore } from './sentBefore'

/** What was published is on offer at once, as long as its publisher may offer more. */
export const published = (listing: Listing) => done(['发布成功', putUp(listing)].filter(Boolean).join('，'), { id: listing.id })

/** The same listing from minutes ago. Its pictures and films may have gone up once more, and have other numbers then. */
export const publishedBefore = <Row extends Listing>(ask: Ask, listings: readonly Row[]) =>
  sentBefore(ask, listings.filter(listing => !isDeleted(listing)), ['imgids', 'facestr', 'vrid', 'vid', 'vid1', 'vid2'])
