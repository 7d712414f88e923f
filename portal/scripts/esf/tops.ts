/*
 * Lets members put their own listing on top for some days, paid from a balance, and see or end
 * what they bought. topBase shows the prices and the balance, setHouseTop pays, topList tells what
 * became of each order and cancelTop ends one early. The rules of paying and refunding lie in the
 * city's tops; the functions here check ownership and turn reasons into refusals.
 */
import { balanceOf } from '../../city/assets'
import { rents, sales } from '../../city/listings'
import { listingOf } from '../../city/offering'
import { againstTop, cancelTop as endTop, feeOf, payTop, runs, topPrices, tops } from '../../city/tops'
import { minute } from '../../city/time'
import { priceText, rentText } from '../../rows'
import { done, refused, Refusal, type Ask } from '../../script'
import { lapsed } from '../../shared/trades'
import { ownListing } from '../user/desk'

/** What it costs to have a home on top, for its agent. */
export function topBase(ask: Ask) {
  const { id } = ownListing(ask)
  // The id may belong to a sale or a rental. Whether a sale was found also decides below how the
  // price is written.
  const sale = sales.get(id)
  const home = sale ?? rents.get(id)
  if (!home) throw new Refusal('这个房源不能置顶')
  // The check needs a number of days, and none is chosen yet, so the first offer in the price list
  // stands in.
  const why = againstTop(home, topPrices[0]!.day)
  if (why) throw new Refusal(why)
  const { thumb, title, area, layout } = home
  return {
    status: 'success',
    house: { id, thumb, title, area, units: layout, price: sale ? priceText(sale) : rentText(home) },
    user_assets: balanceOf(ask.member.id, 2),
    priceList: topPrices,
    alipay: false,
    wxpay: true,
  }
}

/** Pays for it from the promotion coins. */
export function setHouseTop(ask: Ask) {
  const days = ask.number('top_day')
  // The fee that the page showed must equal today's fee for these days, so nobody pays a sum other
  // than the one they saw.
  if (ask.number('total_fee') !== feeOf(days)) return refused('价格已变动，请重新操作')
  const why = payTop(ownListing(ask, ask.number('obj_id')), days, ask.text('trade_no'))
  return why ? refused(why) : done('置顶成功，房源已排到列表第一页')
}

/** What somebody has paid for, and what was ordered and never paid. */
export function topList(ask: Ask) {
  const userId = ask.user?.id
  const paid = tops.where(top => top.userId === userId && !top.cancelled)
    .map(top => ({ id: top.id, listingId: top.listingId, days: top.days, time: top.start, price: top.fee, is_top: Number(runs(top)), trade_status: 'success' }))
  // Orders that ran out unpaid take the same shape as the paid ones. Their time is when they ran
  // out, not a start, which lets both kinds be sorted together, latest first.
  const unpaid = lapsed('setHouseTop')
    .filter(trade => trade.userId === userId)
    .map(({ id, order, fee, until }) => ({
      id,
      listingId: order.number('objval'),
      days: order.number('top_day'),
      time: until,
      price: fee,
      is_top: 0,
      trade_status: 'error',
    }))
  return ask.page([...paid, ...unpaid].sort((a, b) => b.time - a.time), ({ listingId, days, time, ...row }) =>
    ({ ...row, title: listingOf(listingId)?.title, top_time: `${days}天`, start_time: minute(time) }))
}

export function cancelTop(ask: Ask) {
  const top = tops.get(ask.number('id'))
  // A missing record yields undefined here, which differs from the member's id, so it is refused
  // like somebody else's.
  if (top?.userId !== ask.member.id) return refused('没有找到这条置顶记录')
  if (!runs(top)) return refused('置顶已结束')
  // What is left of the fee decides the answer; 0 gets the words without a refund.
  const rest = endTop(top)
  return done(rest ? `已取消置顶，${rest}元已返还到推广币余额` : '已取消置顶，没有剩余金额')
}
