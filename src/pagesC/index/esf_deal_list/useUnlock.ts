import { useLook } from '@/components/deals/useLook'
import type { Deal } from './records'

/** Shows the price of a deal, after a question where that costs points. */
export function useUnlock(hid: string, cost: () => string, list: { renew: (deal: Deal) => Promise<Deal | undefined>; refresh: () => Promise<void> }) {
  const once = payOnce()
  // Somebody else has paid for other prices.
  whenChanged(loginUid, list.refresh)
  const prices = useLook<Deal>({
    log: ({ id }) => logDeals('look_price', { hid, price_id: id }),
    isClear: ({ checked }) => checked,
    costs: () => parseInt(cost(), 10) > 0,
    async open(deal) {
      const look = () =>
        ask('/used_deal_price.php', { act: 'look_price', id: deal.id, hid, nickname: getLoginUser().nickname, phone: getUserPhone() }, outcome, { busy: '...' })
      const reply = await once(deal.id, look, async () => (await list.renew(deal))?.checked)
      if (reply === true || tellOutcome(reply, { success: '', ms: { refusal: 3000 } })) deal.checked = true
      if (reply) prices.answered(deal)
    },
  })
  return prices
}
