import { isByAgent, isOffered } from '../../city/listings'
import { listingOf } from '../../city/offering'
import { keepLead } from '../../shared/lead'
import { tellSeller } from '../../shared/tidings'
import { done, refused, type Ask } from '../../script'

export function orderLook(ask: Ask) {
  const home = listingOf(ask.number('id'))
  if (home && !isOffered(home)) return refused('该房源已下架')
  const lead = keepLead(ask, { about: ask.number('ptype') ? 'cz' : 'esf', objectId: ask.number('id'), phone: ask.text('phone') })
  // Whoever has sent the home to a customer is the one to show it.
  const userId = ask.number('proxy_uid') || home?.userId
  if (home && userId) tellSeller(userId, lead, home)
  return done(`预约成功，${userId && !isByAgent({ userId }) ? '业主' : '经纪人'}会尽快与您联系`)
}

export function orderLookByagent(ask: Ask) {
  const lead = keepLead(ask, { about: 'agent', objectId: ask.number('agent_id'), phone: ask.text('phone') })
  tellSeller(lead.objectId, lead)
  return done('预约成功，经纪人会尽快与您联系')
}

export function reportHouse(ask: Ask) {
  if (!ask.number('types')) return refused('请选择举报类型')
  keepLead(ask, { about: ask.number('ptype') ? 'cz' : 'esf', objectId: ask.number('uhid'), phone: ask.text('mobile'), text: ask.text('content') })
  return done('举报成功，我们会尽快核实')
}

export const call = () => done()
export const callAgent = () => done()
