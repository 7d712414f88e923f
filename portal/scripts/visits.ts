import { city } from '../city'
import { visitedAt } from '../links'
import { done, script } from '../script'

function decoded(address: string) {
  try {
    return decodeURIComponent(address)
  }
  catch {
    return address
  }
}

export default script({
  write: {
    setVisit: ({ user, text }) => {
      const seen = visitedAt(decoded(text('page_url')))
      if (user && seen) city.visits.set(user.id, seen.kind, seen.id)
      return done()
    },
    updateVisit: () => done(),
    setAction: () => done(),
  },
})
