import { useLook } from '@/components/deals/useLook'
import type { Deal } from './records'

/** Shows the price of a deal, after a question where that costs points. */
export function useUnlock(hid: string, cost: () => string) {
  const prices = useLook<Deal>({
    log: ({ id }) => logDeals('look_price', { hid, price_id: id }),
    isClear: ({ checked }) => checked,
    costs: () => parseInt(cost(), 10) > 0,
    async open(deal) {
      const reply = await ask('/used_deal_price.php', { act: 'look_price', id: deal.id, hid, nickname: getLoginUser().nickname, phone: getUserPhone() }, outcome, { busy: '...' })
      if (tellOutcome(reply, { success: '', ms: { refusal: 3000 } })) deal.checked = true
      if (reply) prices.answered(deal)
    },
  })
  return prices
}
