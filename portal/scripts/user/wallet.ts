/*
 * Shows a member's two balances and their movements, and sells recharges. The request's `ass_type`
 * picks the balance, and the same choice is read from the order when a recharge is delivered.
 * `recharge` first sets the price, then credits the amount with its gift, then tells the new
 * balance.
 */
import { city } from '../../city'
import { balanceOf, credit, type AssetKind, type Movement } from '../../city/assets'
import { day, minute } from '../../city/time'
import { Refusal, type Ask } from '../../script'
import type { Goods } from '../../shared/goods'

/**
 * Anything but 2, even no value, means the ordinary balance.
 */
const kindOf = (ask: Ask): AssetKind => ask.number('ass_type') === 2 ? 2 : 1

const balance = (userId: number, kind: AssetKind) => balanceOf(userId, kind).toFixed(2)

/** The least that is paid out, in yuan. */
export const LEAST_PAYOUT = 10

export const wallet = (ask: Ask) => ({
  userAssets_ext: balance(ask.member.id, 1),
  userAssets_pro: balance(ask.member.id, 2),
  userAssets_tips: kindOf(ask) === 1 ? '余额可用于付费服务和发红包。' : '推广币可用于置顶房源，不能提现。',
  cashAssets: balance(ask.member.id, 1),
  minCashAssets: LEAST_PAYOUT,
  ...kindOf(ask) === 1 ? { chaturl: '/pagesF/my/help', chatbtn: '如何提现' } : { chaturl: '/pagesA/index/ai_agent', chatbtn: '立即咨询' },
})

const payouts = {
  waiting: { status_cash: 1, cash_class: '', status: 3, cash_text: '审核中' },
  paid: { status_cash: 1, cash_class: 'cash_yes', status: 1, cash_text: '已到账' },
  returned: { status_cash: 1, cash_class: 'cash_no', status: 2, cash_text: '未通过' },
}

/**
 * The sign is sent apart from the amount, which is therefore absolute. A movement that is no
 * payout gets no status fields.
 */
const assetRecord = ({ time, money, text, label, payout }: Movement) => ({
  getdate: day(time),
  gettime: minute(time).slice(-5),
  ...payout && payouts[payout],
  have_ext: label ? 1 : 0,
  have_text: label,
  remark: text,
  type: money > 0 ? 1 : 2,
  typefix: money > 0 ? '+' : '-',
  money: Math.abs(money).toFixed(2),
})

export const assetsHistory = (ask: Ask) => ({
  ...ask.page(city.movements.where(({ userId, kind }) => userId === ask.member.id && kind === kindOf(ask)), assetRecord),
  title: kindOf(ask) === 1 ? '余额明细' : '推广币明细',
})

const [LEAST, MOST] = [1, 5000]
/** What comes on top of a recharge, by its amount. */
const gifts = new Map([[200, 5], [500, 20], [1000, 60]])

export const cashIn = (ask: Ask) => ({
  cashassets: balance(ask.member.id, kindOf(ask)),
  price: [30, 50, 100, 200, 500, 1000].map((money, index) => {
    const gift = gifts.get(money) ?? 0
    // For 200 the gift is 5, so `percent` is 1 + 5 / 200 = 1.025; for 30 it is 1 and the badge is
    // empty.
    return { money, checked: index ? 0 : 1, percent: 1 + gift / money, badge: gift ? `送${gift}元` : '' }
  }),
  use_tips: '充值实时到账，不支持退款。需要发票请联系客服。',
  input_text: `输入充值金额,最低${LEAST}`,
  min_money: LEAST,
  max_money: MOST,
})

export const recharge: Goods = {
  price({ member, number }) {
    const fee = number('total_fee')
    // Amounts can be typed in freely, so the limits shown on the page are enforced here: whole
    // numbers from 1 to 5000.
    if (!member || !Number.isInteger(fee) || fee < LEAST || fee > MOST) throw new Refusal('充值金额有误')
    return fee
  },
  deliver({ userId, fee, order }) {
    const kind = kindOf(order)
    credit(userId, fee, kind === 1 ? '账户余额充值' : '推广币余额充值', { kind })
    const gift = gifts.get(fee)
    // The gift is a movement of its own and needs the exact amount: 500 brings 20 more, 600
    // nothing.
    if (gift) credit(userId, gift, '充值赠送', { kind, label: '活动' })
  },
  tell: ({ userId, order }) => ({ cashassets: balance(userId, kindOf(order)) }),
}
