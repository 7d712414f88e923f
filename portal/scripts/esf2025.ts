import { list_base, list_data } from './esf2025/list'
import { script } from '../script'

export default script({
  read: {
    list_base,
    list_data,
  },
})
