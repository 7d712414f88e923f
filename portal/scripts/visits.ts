import { city } from '../city'
import { visitedAt } from '../links'
import { done, script } from '../script'

export default script({
  write: {
    setVisit: ({ user, text }) => {
      const seen = visitedAt(decodeURIComponent(text('page_url')))
      if (user && seen) city.visits.set(user.id, seen.kind, seen.id)
      return done()
    },
    updateVisit: () => done(),
    setAction: () => done(),
  },
})
