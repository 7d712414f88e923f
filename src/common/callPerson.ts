import { AGENT, CONSULTANT } from './constants'
import { callPhone } from './device'
import { esfService } from './esfService'
import { zygwService } from './zygwService'

type Id = number | string

/** Calls an agent, and records the call. */
export function callAgent({ phone, uid }: { phone: string; uid: Id }) {
  callPhone(phone)
  esfService.setAgentCallPhone({ phone, agent_id: uid })
}

/** Calls whoever sells or lets a home, and records the call. */
export function callSeller(call: Parameters<typeof esfService.setCallPhone>[0]) {
  callPhone(call.phone)
  esfService.setCallPhone(call)
}

/** Calls somebody; a call to a consultant or an agent is recorded. `id` is the consultant's own, `hid` the project of the page. */
export function callPerson({ phone, uid, user_group, id }: { phone: string; uid: Id; user_group: number; id: Id }, hid: Id = 0) {
  if (user_group === AGENT) return callAgent({ phone, uid })
  callPhone(phone)
  if (user_group === CONSULTANT) zygwService.setCallPhone({ zygwuid: uid, zygwid: id, hid })
}
