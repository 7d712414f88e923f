import { putUp } from '../city/desk'
import { homePhotos, panoramas } from '../city/homeForms'
import { isDeleted } from '../city/listings'
import type { Listing } from '../city/offering'
import { done, type Ask } from '../script'
import { sentBefore } from './sentBefore'

/** What was published is on offer at once, as long as its publisher may offer more. */
export const published = (listing: Listing) => done(['发布成功', putUp(listing)].filter(Boolean).join('，'), { id: listing.id })

/**
 * What the same form has published minutes ago. Its pictures have gone up once more, some of them maybe in place of others: it takes those
 * that come now. Where all photos are others, so is the room or the shop, however alike the words are.
 */
export function publishedBefore<Row extends Listing>(ask: Ask, listings: readonly Row[], takePictures: (ask: Ask, listing: Row) => void) {
  const came = homePhotos.some(ask.numbers('imgids'))
  const isSame = (listing: Row) => !isDeleted(listing) && (!came.length || came.some(({ url }) => listing.photos.includes(url)))
  const before = sentBefore(ask, listings.filter(isSame), ['imgids', 'facestr', 'vrid', 'vid', 'vid1', 'vid2'])
  if (!before) return
  for (const picture of [...homePhotos.rows, ...panoramas.rows]) if (picture.homeId === before.id) picture.homeId = 0
  takePictures(ask, before)
  return published(before)
}
