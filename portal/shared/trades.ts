import { randomInt, randomUUID } from 'node:crypto'
import { sign } from '../../src/common/sign'
import { Table } from '../city/table'
import { MINUTE, daysAgo, second } from '../city/time'
import { TRIAL_AGENT } from '../city/users'
import { Ask, done, Refusal, refused } from '../script'
import { designCase } from '../scripts/house_units/designCases'
import { recharge } from '../scripts/user/wallet'
import { contractPrice } from './contractPrice'
import type { Goods, Trade } from './goods'
import { homeService } from './homeServices'
import { listingTop } from './listingTop'
import { liveActivity } from './liveActivity'

const FIVE_MINUTES = 5 * MINUTE

/** What the portal sells, by an order's `actype`. */
const goods = new Map<string, Goods>([
  ['rechargeAssets', recharge],
  ['down_design_case', designCase],
  ['liveActivityPay', liveActivity],
  ['setHouseTop', listingTop],
  ['housePrice', contractPrice],
  ['zxservicePay', homeService],
])

function goodsOf(order: Ask) {
  const found = goods.get(order.text('actype'))
  if (!found) throw new Refusal('没有这项服务')
  return found
}

const trades = new Table<Trade>(1)
const withNumber = (number: string) => trades.rows.find(trade => trade.number === number)
const isOpen = ({ paid, until }: Trade) => !paid && Date.now() < until
/** The agent to try the client out as has once given up a payment. */
trades.add({
  number: 'unpaid',
  userId: TRIAL_AGENT,
  fee: 45,
  subject: '置顶房源',
  order: new Ask({ actype: 'setHouseTop', objval: '20083', top_day: '3' }),
  until: daysAgo(14, 9),
  paid: false,
})

/** Makes an order at the portal's own price. */
export function place(order: Ask): Trade {
  const fee = goodsOf(order).price(order)
  if (fee !== order.number('total_fee')) throw new Refusal('价格已变动，请重新操作')
  const now = Date.now()
  const number = second(now).replace(/\D/g, '') + randomInt(100000, 1000000)
  return trades.add({ number, userId: order.number('uid'), fee, subject: order.text('subject'), order, until: now + FIVE_MINUTES, paid: false })
}

/** Orders whose code somebody may scan now. */
export const scannable = () => trades.where(trade => isOpen(trade) && !trade.order.text('openid'))

export const hasOpenOrder = (userId: number) => trades.rows.some(trade => trade.userId === userId && isOpen(trade))

/** Orders of a kind that nobody has paid in time. */
export const lapsed = (actype: string) => trades.where(trade => trade.order.text('actype') === actype && !trade.paid && !isOpen(trade))

/** A payment has come in. */
export function settle(number: string) {
  const trade = withNumber(number)
  if (!trade || !isOpen(trade)) return false
  goodsOf(trade.order).deliver(trade)
  trade.paid = true
  return true
}

export function check(ask: Ask) {
  const trade = withNumber(ask.text('trade_no'))
  if (trade?.userId !== ask.number('uid')) return refused('没有查询到付款信息')
  if (trade.paid) return done('支付成功', { result: 'complete', ...goodsOf(trade.order).tell(trade) })
  return isOpen(trade) ? done('等待支付') : refused('没有查询到付款信息')
}

const secret = randomUUID()
const signature = (payment: Record<'timeStamp' | 'nonceStr' | 'package', string>) => sign(payment, 'pay', secret)

/** What the messaging app needs to take the payment of a trade. */
export function paymentOf({ number, subject, fee }: Trade) {
  const payment = { timeStamp: String(Math.floor(Date.now() / 1000)), nonceStr: randomUUID(), package: `prepay_id=${number}` }
  return { ...payment, paySign: signature(payment), body: subject, fee: `￥${fee.toFixed(2)}` }
}

/** The messaging app has taken a payment; it counts only if the portal has asked for it. */
export function settlePayment(fields: FormData) {
  const text = (name: string) => String(fields.get(name) ?? '')
  const payment = { timeStamp: text('timeStamp'), nonceStr: text('nonceStr'), package: text('package') }
  return text('paySign') === signature(payment) && settle(payment.package.replace('prepay_id=', ''))
}
