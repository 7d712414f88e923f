/*
 * Answers reports of visits and actions with a plain `done()` and keeps nothing of them.
 */
import { done, script } from './script'

export default script({
  write: {
    setVisit: () => done(),
    updateVisit: () => done(),
    setAction: () => done(),
  },
})
