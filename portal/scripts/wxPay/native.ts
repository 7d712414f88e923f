/*
 * Places an order and answers with its number, a QR picture whose text carries that number, and
 * its end, converted by second().
 */
import { second } from '../../city/time'
import { photo } from '../../photo'
import { done, script } from '../../script'
import { place } from '../../shared/trades'

/** Orders that somebody pays by scanning a code. */
export default script({
  write: {
    '': ask => {
      const { number, until } = place(ask)
      return done('下单成功', { trade_no: number, code: photo('qr', number, { text: `weixin://wxpay/bizpayurl?pr=${number}` }), expire: second(until) })
    },
  },
})
