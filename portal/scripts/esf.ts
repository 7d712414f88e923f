import * as comparison from './esf/comparison'
import * as lists from './esf/lists'
import * as orders from './esf/orders'
import * as publish from './esf/publish'
import * as record from './esf/record'
import * as talk from './esf/talk'
import { script } from '../script'

export default script({
  read: {
    ...comparison,
    ...lists,
    ...record,
    ...talk,
  },
  write: {
    ...orders,
    ...publish,
  },
})
