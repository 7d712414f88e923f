import type { Fields } from '@/platform/http'
import { ask, outcome } from './ask'
import { optional } from './fill'
import { handOn } from './handOn'
import { getLoginUser } from './loginUser'
import { tellOutcome } from './messages'
import { jifenTask } from './points'

export interface SignUp {
  phone: string
  username?: string
  /** The kind of lead; "dy" is a subscription. */
  type?: string
  /** What it is for: "house_tuangou", "kp_notice", "jj_notice", "dt_notice" … */
  objtype?: string
  /** The project. */
  objval?: number | string
  objname?: string
  objid?: number | string
  objmark?: string
  objtime?: string
}

/** The shape of a sign-up's reply. */
export const signUpReply = { ...outcome, jifenTask: optional(jifenTask) }

/** The fields of a sign-up, by default in the name of the user who is logged in. */
export function signUpFields({ objtype, objval, ...more }: SignUp & Fields) {
  const { nickname: username } = getLoginUser()
  return { act: 'userSave', username, objtype: objtype || 'house_tuangou', objval: objval || 0, objname: '', objtime: '', objmark: '', ...more }
}

/** Sends a sign-up or a subscription, and tells how it went; `onReply` tells what an answer says in its own way. */
export async function userDataSave(
  { type, objid, ...record }: SignUp,
  onReply: (reply: typeof signUpReply) => void = reply => void tellOutcome(reply, { ms: 2500 }),
) {
  const reply = await handOn(ask('/userCollect.php', signUpFields({ type: type || 'dy', objid: objid || 0, ...record }), signUpReply), onReply)
  if (!reply) tellOutcome(reply, { ms: 2500 })
  return reply
}
