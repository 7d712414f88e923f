import { rents, sales, type Rent, type Sale } from './listings'
import { shops, type Shop } from './shops'

/** What somebody offers. Ids of homes for sale, for rent and of shops lie apart. */
export type Listing = Sale | Rent | Shop

export const listingOf = (id: number): Listing | undefined => sales.get(id) ?? rents.get(id) ?? shops.get(id)

export const listingsBy = (userId: number) => [sales, rents, shops].flatMap<Listing>(({ rows }) => rows).filter(listing => listing.userId === userId)
