import { appEvents } from '@/frame/events'

/** What it costs to have a listing on top. Prices are told as the portal sends them. */
export const topOffer = {
  house: { id: 0, title: '', thumb: '', area: '', units: '', price: '' },
  user_assets: '0',
  priceList: [{ day: 0, money: '', percent: 1 }],
  alipay: false,
  wxpay: false,
}
type Price = (typeof topOffer.priceList)[number]
export type PayKind = 'assetspay' | 'alipay' | 'wxpay'

/** The time and a random number. */
const tradeNumber = () => `tandu${getNowStr(false).replace(/\D/g, '')}${1 + Math.floor(Math.random() * 99999)}`

/** Pays for a listing to be on top, from the agent's promotion coins or in the messaging app. */
export function useTop(id: string, ptype: number) {
  const page = usePageTools()
  const chosen = ref<Price>()
  const kind = ref<PayKind>('assetspay')
  const { reply: offer, state } = useReply('/esf.php', { ac: 'topBase', ptype, id }, topOffer, {
    auto: Boolean(id),
    busy: '...',
    mask: true,
    found: ({ house }) => house.id,
    onReply: ({ priceList }) => (chosen.value = priceList[0]),
  })

  /** Payments without an answer, by their days: the same one again isn't charged twice. */
  const unanswered = new Map<number, string>()
  const told = { refresh: true, type: ptype }
  let paid = false

  const order = () => {
    const { house } = offer.value
    return { ptype, top_day: chosen.value?.day, subject: `置顶房源:${house.title}`, body: `置顶房源，编号：${house.id}` }
  }

  const wxpay = usePay({
    order: () => ({ ...order(), actype: 'setHouseTop', objtype: 'used_hid', objval: id, total_fee: Number(chosen.value?.money) }),
    codeOn: [],
    checkAc: '',
    texts: { paying: '', unpaid: '支付失败,请稍后重试!', left: '已放弃支付!' },
    onPaid() {
      paid = true
      showToastSuccess('支付成功!', 3000)
      page.leave(3000)
    },
  })

  async function payFromBalance({ day, money }: Price) {
    if (Number(offer.value.user_assets) < Number(money)) return showPopMessage('error', '当前余额不够支付置顶费用', 8000)
    if (!(await confirmed(`确定要置顶该房源吗?将直接从余额扣除${money}元!`))) return
    const trade_no = unanswered.get(day) ?? tradeNumber()
    unanswered.set(day, trade_no)
    const reply = await ask('/esf.php', { act: 'setHouseTop', ...order(), obj_id: id, trade_no, total_fee: money }, outcome, { busy: '...', mask: true })
    if (reply) unanswered.delete(day)
    else appEvents.emit('listing_top', told)
    paid = tellOutcome(reply, { over: true, failed: systemError, ms: { success: 6000, refusal: 8000, failed: 6000 } })
    if (!paid) return
    appEvents.emit('esf_update', told)
    page.leave(6000)
  }

  const form = useSubmit(
    async () => {
      if (!chosen.value) return
      if (kind.value === 'assetspay') await payFromBalance(chosen.value)
      else if (kind.value === 'wxpay') {
        await wxpay.pay()
        // Also a payment of which nobody knows yet may have put it on top.
        appEvents.emit('listing_top', told)
      } else showToastNone('暂不支持支付宝支付')
      return paid
    },
    { once: true },
  )

  return { offer, state, chosen, kind, form }
}
