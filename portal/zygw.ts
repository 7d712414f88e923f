/*
 * Acknowledges reported calls and views without recording them.
 */
import { done, script } from './script'

export default script({
  write: {
    call: () => done(),
    setViewHits: () => done(),
  },
})
