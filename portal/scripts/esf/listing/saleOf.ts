import { city } from '../../../city'
import { isOffered } from '../../../city/listings'
import { Refusal, type Ask } from '../../../script'

/** The home for sale that a request names. One that waits to be offered, or was deleted, nobody sees. */
export function saleOf(ask: Ask) {
  const sale = city.sales.get(ask.number('id'))
  if (!sale || !(isOffered(sale) || sale.status === 2)) throw new Refusal('房源不存在或已下架', { err_msg: '房源不存在或已下架' })
  return sale
}

export type Home = ReturnType<typeof saleOf>
