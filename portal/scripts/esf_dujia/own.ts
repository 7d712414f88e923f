/*
 * Lets agents keep a colleague's exclusive home or let it go, and take down, sell, release or
 * renew their own. The actions on own homes share `withOwn`, which checks exclusivity and
 * ownership before it runs the change.
 */
import { takeDown } from '../../city/desk'
import { keep, kept, renew } from '../../city/library'
import type { Sale } from '../../city/listings'
import { agentOf } from '../../city/people'
import { done, refused, Refusal, type Ask } from '../../script'
import { colleague, exclusiveOf } from './row'

export function save_join(ask: Ask) {
  const sale = exclusiveOf(ask)
  if (sale.userId === colleague(ask).id) return refused('这是您自己的独家房源')
  keep(ask.member.id, sale)
  return done('收藏成功，可以转发给客户了')
}

export function cancel_join(ask: Ask) {
  // Looks for the record and not the home, so a home that has left the library can still be let
  // go. Finding no record also counts as done.
  const [own] = kept.where(({ userId, saleId }) => userId === colleague(ask).id && saleId === ask.number('id'))
  if (own) kept.remove(own.id)
  return done('已取消收藏')
}

/** What an agent does with a home of his or her own. */
const withOwn = (message: string, change: (sale: Sale) => string | void) => (ask: Ask) => {
  const sale = exclusiveOf(ask)
  if (sale.userId !== ask.member.id) throw new Refusal('只能操作自己的独家房源')
  // A returned text is the reason for a refusal; returning nothing means success.
  const why = change(sale)
  return why ? refused(why) : done(message)
}

export const quick_under = withOwn('房源已下架', takeDown)
export const have_deal = withOwn('恭喜成交，房源已下架', sale => {
  // Taking down comes first: if it is refused, the home isn't marked as sold and the agent's deals
  // don't go up.
  const why = takeDown(sale)
  if (why) return why
  sale.sold = Date.now()
  const agent = agentOf(sale.userId)
  if (agent) agent.deals++
})
export const cancel_dujia = withOwn('已取消独家', sale => {
  sale.exclusive = false
})
export const continue_show = withOwn('续期成功，继续展示180天', renew)
