import type { Deal } from './records'

/** Shows the price of a deal to a user who is logged in, after a question where that costs points. */
export function useUnlock(hid: string, cost: () => string) {
  /** The deal about which the user is asked. */
  const asked = ref<Deal>()
  const alone = oneAtATime()

  const unlock = (deal: Deal) => alone(deal.id, async () => {
    const reply = await ask('/used_deal_price.php', { act: 'look_price', id: deal.id, hid, nickname: getLoginUser().nickname, phone: getUserPhone() }, outcome)
    if (tellOutcome(reply, { success: '', ms: { refusal: 3000 } })) deal.checked = true
    if (reply && asked.value?.id === deal.id) asked.value = undefined
  })

  return {
    asked,
    unlock,
    look(deal: Deal) {
      logDeals('look_price', { hid, price_id: deal.id })
      if (!loggedIn('登录之后才能查看信息,是否立即登录?')) return
      if (deal.checked) return
      if (parseInt(cost(), 10) > 0) asked.value = deal
      else unlock(deal)
    },
  }
}
