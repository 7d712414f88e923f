import { done, script } from '../../script'
import { paymentOf, place } from '../../shared/trades'

/** Orders that the user pays in the messaging app of the same phone. */
export default script({
  write: {
    '': ask => {
      const trade = place(ask)
      return done('下单成功', { trade_no: trade.number, data: paymentOf(trade) })
    },
  },
})
