import type { Deal } from './records'

/** Shows the price of a deal to a user who is logged in, after a question where that costs points. */
export function useUnlock(hid: string, cost: () => string) {
  /** The deal about which the user is asked. */
  const asked = ref<Deal>()
  const onTheWay = new Set<number>()

  async function unlock(deal: Deal) {
    if (onTheWay.has(deal.id)) return
    onTheWay.add(deal.id)
    const reply = await ask('/used_deal_price.php', { act: 'look_price', id: deal.id, hid, nickname: getLoginUser().nickname, phone: getUserPhone() }, outcome)
    onTheWay.delete(deal.id)
    if (!reply) return showToastNone('网络异常,请稍后重试!')
    if (succeeded(reply, 3000)) deal.checked = true
    if (asked.value?.id === deal.id) asked.value = undefined
  }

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
