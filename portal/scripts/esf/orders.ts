/*
 * Takes viewing requests for a home or an agent, and reports about a listing, and hands each to
 * keepLead. The two viewing requests add a callback through which the seller or agent is told of
 * the lead.
 */
import { city } from '../../city'
import { isByAgent, isOffered } from '../../city/listings'
import { listingOf } from '../../city/offering'
import { keepLead } from '../../shared/lead'
import { tellSeller } from '../../shared/tidings'
import { done, refused, type Ask } from '../../script'

export function orderLook(ask: Ask) {
  const home = listingOf(ask.number('id'))
  // Only a home that exists and is not offered is refused. With an unknown id the lead is still
  // handed on, but the callback tells nobody.
  if (home && !isOffered(home)) return refused('该房源已下架')
  // Whoever has sent the home to a customer is the one to show it.
  const userId = city.users.get(ask.number('proxy_uid'))?.id ?? home?.userId
  keepLead(
    ask,
    { about: ask.number('ptype') ? 'cz' : 'esf', objectId: ask.number('id'), phone: ask.text('phone') },
    lead => home && userId && tellSeller(userId, lead, home),
  )
  return done(`预约成功，${userId && !isByAgent({ userId }) ? '业主' : '经纪人'}会尽快与您联系`)
}

export function orderLookByagent(ask: Ask) {
  const agentId = ask.number('agent_id')
  keepLead(ask, { about: 'agent', objectId: agentId, phone: ask.text('phone') }, lead => tellSeller(agentId, lead))
  return done('预约成功，经纪人会尽快与您联系')
}

export function reportHouse(ask: Ask) {
  // Here the home's id comes as uhid and the phone as mobile, unlike in orderLook.
  if (!ask.number('types')) return refused('请选择举报类型')
  keepLead(ask, { about: ask.number('ptype') ? 'cz' : 'esf', objectId: ask.number('uhid'), phone: ask.text('mobile'), text: ask.text('content') })
  return done('举报成功，我们会尽快核实')
}

export const call = () => done()
export const callAgent = () => done()
