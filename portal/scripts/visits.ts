/*
 * Notes which page a signed-in user has opened and counts a look at a used home, except by its own
 * seller.
 */
import { city } from '../city'
import { look } from '../city/looks'
import { listingOf } from '../city/offering'
import { visitedAt } from '../links'
import { done, script } from '../script'

function decoded(address: string) {
  try {
    return decodeURIComponent(address)
  } catch {
    // A malformed percent sequence makes decodeURIComponent throw; the address is then matched as
    // it came.
    return address
  }
}

export default script({
  write: {
    setVisit: ({ user, text }) => {
      const seen = visitedAt(decoded(text('page_url')))
      if (user && seen) city.visits.set(user.id, seen.kind, seen.id)
      const listing = seen?.kind === 'usedhouse' && listingOf(seen.id)
      if (listing && listing.userId !== user?.id) look(listing)
      return done()
    },
    updateVisit: () => done(),
    setAction: () => done(),
  },
})
