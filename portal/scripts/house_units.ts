import { script } from '../script'
import { pkList, pkResult } from './house_units/comparison'

export default script({
  read: {
    pkList,
    pkResult,
  },
})
