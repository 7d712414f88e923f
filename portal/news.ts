/*
 * Makes `getInterEnve` from the envelope module available as a write operation here.
 */
import { getInterEnve } from './envelope'
import { script } from './script'

export default script({
  write: { getInterEnve },
})
