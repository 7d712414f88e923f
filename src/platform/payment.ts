import { callCloud } from './cloud'
import { tryOut } from './trial'

/** An order as the server makes it for the payment service; `body` and `fee` tell the user what it is about. */
export const paymentOrder = { timeStamp: '', nonceStr: '', package: '', paySign: '', body: '', fee: '' }

/** The service has taken the payment, may have taken it, has ended without one, or the user has left it. */
export type PaymentOutcome = 'paid' | 'unsure' | 'unpaid' | 'left'

/** Opens the messaging app's payment for an order. There is no merchant here, so the person chooses how it turns out. */
export async function payByWeixin(order: typeof paymentOrder & { signType: 'MD5' }): Promise<PaymentOutcome> {
  const outcome = await tryOut<PaymentOutcome>({
    title: '微信支付',
    note: '试用版不会真正扣款，请选择支付的结果',
    card: { title: order.body, desc: order.fee },
    outcomes: [
      { text: '支付成功', outcome: 'paid' },
      { text: '支付失败', outcome: 'unpaid' },
      { text: '放弃支付', outcome: 'left' },
    ],
  })
  if (outcome !== 'paid') return outcome ?? 'left'
  const taken = await callCloud('pay', order)
  return taken === undefined ? 'unsure' : taken === true ? 'paid' : 'unpaid'
}
