import { putUp } from '../city/desk'
import type { Listing } from '../city/offering'
import { done } from '../script'

/** What was published is on offer at once, as long as its publisher may offer more. */
export const published = (listing: Listing) => done(['发布成功', putUp(listing)].filter(Boolean).join('，'), { id: listing.id })

/** The same listing from minutes ago: whoever got no answer publishes it again. */
export const publishedBefore = <Row extends Listing>(rows: readonly Row[], userId: number, told: Pick<Row, 'title' | 'estateId' | 'area' | 'price' | 'desc'>) =>
  rows.find(row => row.userId === userId && row.status === 1 && row.created > Date.now() - 15 * 60000
    && (['title', 'estateId', 'area', 'price', 'desc'] as const).every(name => row[name] === told[name]))
