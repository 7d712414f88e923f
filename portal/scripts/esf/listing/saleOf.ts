import { city } from '../../../city'
import { Refusal, type Ask } from '../../../script'

/** The home for sale that a request names. */
export function saleOf(ask: Ask) {
  const sale = city.sales.get(ask.number('id'))
  if (!sale) throw new Refusal('房源不存在或已下架', { err_msg: '房源不存在或已下架' })
  return sale
}

export type Home = ReturnType<typeof saleOf>
