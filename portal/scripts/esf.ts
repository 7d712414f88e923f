import * as orders from './esf/orders'
import { script } from '../script'

export default script({
  write: {
    ...orders,
  },
})
