import { servedPage } from '@/frame/errand'
import { ask, outcome } from './ask'
import { handOn } from './handOn'
import { checkLogin } from './loginUser'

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
  if (!checkLogin()) return
  return handOn(ask('/jifen.php', { act: 'commonSetJifen', type, obj, account, remark }, outcome), onReply)
}

/** Earns the points of a task that is open, and tells so for `time` seconds on the page that this is about. */
export async function earnJifen(task: typeof jifenTask | undefined, time = 5) {
  if (!task?.open) return
  const { set, text, account } = task
  const reply = await setJifen({ type: set.type, obj: set.obj, remark: set.text, account })
  const page = servedPage()
  if (page && reply?.status === 'success') page.points.value = { show: true, text, account, time }
}
