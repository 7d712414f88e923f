import { ask, outcome } from './ask'
import { handOn } from './handOn'
import { getLoginUser } from './loginUser'

/** The shape of a points task in a reply. */
export const jifenTask = {
  open: false,
  /** What the tip says after the award. */
  text: '',
  account: 0,
  /** Seconds that the user has to stay before the award. */
  time: 0,
  set: { type: '', obj: '', text: '' },
  exist: false,
}

export interface JifenAward {
  type: string
  obj: string
  account: number
  remark: string
}

/** Awards points to the user who is logged in. */
export async function setJifen({ type, obj, account, remark }: JifenAward, onReply?: (reply: typeof outcome) => void) {
  const { uid } = getLoginUser()
  if (!uid) return
  return handOn(ask('/jifen.php', { act: 'commonSetJifen', uid, type, obj, account, remark }, outcome), onReply)
}

/** Earns the points of a task that is open, and shows the points tip of the page. */
export async function earnJifen(task: typeof jifenTask | undefined, tips: { show: boolean; text: string; account: number }) {
  if (!task?.open) return
  const { set, text, account } = task
  const reply = await setJifen({ type: set.type, obj: set.obj, remark: set.text, account })
  if (reply?.status === 'success') Object.assign(tips, { show: true, text, account })
}
