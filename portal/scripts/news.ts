import { getInterEnve } from '../shared/envelope'
import { script } from '../script'

export default script({
  write: { getInterEnve },
})
