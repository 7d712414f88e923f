import { city } from '../city'
import { earn } from '../city/activity'
import { balanceOf, credit } from '../city/assets'
import { contractDeals, type ContractDeal } from '../city/contractDeals'
import { done, Refusal, refused, type Ask, type Operation } from '../script'
import type { Goods } from './goods'

/** What a look at the price of a contract costs: in yuan, or in points. */
const MONEY = 1
const POINTS = 10

const isSeen = (userId: number, { id }: ContractDeal) => city.subscriptions.has(userId, 'contract_deal', id)
const show = (userId: number, id: number) => void city.subscriptions.set(userId, 'contract_deal', id)

/** What a row says of its price: as long as that is locked, its digits are others. */
export const priceTold = (userId: number, deal: ContractDeal) => ({
  chengjiao_aver_price: isSeen(userId, deal) ? deal.price : deal.price.replace(/\d/g, '8'),
  visit_pay: deal.looks + city.subscriptions.count('contract_deal', deal.id, 0),
  btn: isSeen(userId, deal) ? '已查看' : '查看单价',
  check: isSeen(userId, deal),
})

const pointsText = (userId: number) => `${POINTS}积分查看（现有${city.users.get(userId)?.points ?? 0}积分）`
const balanceText = (userId: number) => `余额支付${MONEY}元（现有${balanceOf(userId, 1).toFixed(2)}元）`

export const waysToPay = (userId: number) => ({
  money: MONEY,
  pay_money_msg: `微信支付${MONEY}元`,
  pay_jifen_msg: pointsText(userId),
  pay_assets_msg: balanceText(userId),
})

function dealOf(id: number) {
  const deal = contractDeals.get(id)
  if (!deal) throw new Refusal('该成交记录不存在')
  return deal
}

/** Shows a price to a user who can pay for it; whoever has seen it pays nothing. */
const payment = (pay: (userId: number) => string, texts: (userId: number) => object): Operation => ({ member: { id }, number }: Ask) => {
  const deal = dealOf(number('id'))
  const why = isSeen(id, deal) ? '' : pay(id)
  if (why) return refused(why, texts(id))
  show(id, deal.id)
  return done('支付成功!', { info: priceTold(id, deal), ...texts(id) })
}

export const pay_jifen = payment(userId => {
  if (city.users.must(userId).points < POINTS) return '积分不足，先去赚积分吧'
  earn(userId, -POINTS, '查看新房成交价')
  return ''
}, userId => ({ pay_jifen_msg: pointsText(userId) }))

export const pay_assets = payment(userId => {
  if (balanceOf(userId, 1) < MONEY) return '余额不足，请换一种方式'
  credit(userId, -MONEY, '查看新房成交价')
  return ''
}, userId => ({ pay_assets_msg: balanceText(userId) }))

/** The same, paid in the messaging app. */
export const contractPrice: Goods = {
  price({ member, number }) {
    const deal = dealOf(number('price_id'))
    if (isSeen(member.id, deal)) throw new Refusal('您已查看过该成交价', { info: priceTold(member.id, deal) })
    return MONEY
  },
  deliver: ({ userId, order }) => show(userId, order.number('price_id')),
  tell: () => ({}),
}
