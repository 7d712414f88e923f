import { keepLead } from '../../shared/lead'
import { done, refused, type Ask } from '../../script'

export function orderLook(ask: Ask) {
  keepLead(ask, { about: ask.number('ptype') ? 'cz' : 'esf', objectId: ask.number('id'), phone: ask.text('phone') })
  return done('预约成功，经纪人会尽快与您联系')
}

export function orderLookByagent(ask: Ask) {
  keepLead(ask, { about: 'agent', objectId: ask.number('agent_id'), phone: ask.text('phone') })
  return done('预约成功，经纪人会尽快与您联系')
}

export function reportHouse(ask: Ask) {
  if (!ask.number('types')) return refused('请选择举报类型')
  keepLead(ask, { about: ask.number('ptype') ? 'cz' : 'esf', objectId: ask.number('uhid'), phone: ask.text('mobile'), text: ask.text('content') })
  return done('举报成功，我们会尽快核实')
}

export const call = () => done()
export const callAgent = () => done()
