import { done, script } from '../script'
import { detail, orderLook, reportHouse } from './shop/detail'
import { base, list } from './shop/list'

export default script({
  read: {
    cs_base: base(0), cz_base: base(1), zr_base: base(2),
    cs_list: list(0), cz_list: list(1), zr_list: list(2),
    cs_detail: detail(0), cz_detail: detail(1), zr_detail: detail(2),
  },
  write: { orderLook, reportHouse, call: () => done() },
})
