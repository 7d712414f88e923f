import { callPhone } from './device'
import { esfService } from './esfService'
import { zygwService } from './zygwService'

type Id = number | string

const [AGENT, CONSULTANT] = [5, 9]

/** Calls somebody; a call to a consultant or an agent is recorded. `id` is the consultant's own, `hid` the project of the page. */
export function callPerson({ phone, uid, user_group, id }: { phone: string; uid: Id; user_group: number; id: Id }, hid: Id = 0) {
  callPhone(phone)
  if (user_group === CONSULTANT) zygwService.setCallPhone({ zygwuid: uid, zygwid: id, hid })
  if (user_group === AGENT) esfService.setAgentCallPhone({ phone, agent_id: uid })
}
