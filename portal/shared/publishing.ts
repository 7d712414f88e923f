import { putUp } from '../city/desk'
import type { Listing } from '../city/offering'
import { done } from '../script'
import { sentBefore } from './sentBefore'

/** What was published is on offer at once, as long as its publisher may offer more. */
export const published = (listing: Listing) => done(['发布成功', putUp(listing)].filter(Boolean).join('，'), { id: listing.id })

/** The same listing from minutes ago. */
export const publishedBefore = (rows: readonly Listing[], userId: number, { title, estateId, area, price, desc }: Pick<Listing, 'title' | 'estateId' | 'area' | 'price' | 'desc'>) =>
  sentBefore(rows, { userId, status: 1, title, estateId, area, price, desc })
