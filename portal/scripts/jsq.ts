import { fdjsq_home, fdjsq_result } from './jsq/mortgage'
import { script } from '../script'

export default script({ read: { fdjsq_home, fdjsq_result } })
