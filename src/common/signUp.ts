import { ask, outcome } from './ask'
import { optional } from './fill'
import { handOn } from './handOn'
import { getLoginUser } from './loginUser'
import { showReply, showToastNone } from './messages'
import { jifenTask } from './points'

export interface SignUp {
  phone: string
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

/** Sends a sign-up or a subscription; by default the reply's message is shown. */
export async function userDataSave(record: SignUp, onReply: (reply: typeof signUpReply) => void = reply => showReply(reply)) {
  const { uid, nickname } = getLoginUser()
  const { phone, type, objtype, objval, objname = '', objid, objmark = '', objtime = '' } = record
  const object = { objtype: objtype || 'house_tuangou', objval: objval || 0, objname, objid: objid || 0, objmark, objtime }
  const fields = { act: 'userSave', uid, username: nickname, type: type || 'dy', ...object, phone }
  const reply = await handOn(ask('/userCollect.php', fields, signUpReply), onReply)
  if (!reply) showToastNone('网络异常,请稍后重试!', 2500)
  return reply
}
