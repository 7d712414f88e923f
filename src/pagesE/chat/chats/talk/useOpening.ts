import type { Entry } from '../useEntry'
import { conversation, PATIENCE, PAUSE } from './records'
import type { useLine } from './useLine'

const begun = { ...outcome, data: conversation }
/** The cards that a link may have the user send. */
const shareable = ['newhouse', 'usedhouse', 'unitsdetail', 'live']
const resumed = { ...conversation, message: '', alert_tips: '' }

interface Parts {
  chat: typeof conversation
  line: ReturnType<typeof useLine>
  catchUp: () => Promise<boolean>
  showTip: (text: string) => void
}

/** Opens the conversation of an address, new or begun before, and says what the user has come to say. */
export function useOpening(entry: Entry, { chat, line, catchUp, showTip }: Parts) {
  const page = usePageTools()
  const { fromOutside } = usePageOfStack()
  const { frms, detail, obj_type, obj_id, text, uid, hid, ftype } = entry
  const card = isEmptys(obj_type) || isEmptys(obj_id, true) ? '' : `${obj_type}|${obj_id}`
  /** Anybody may have written an address that came from outside: what it has the user say waits for their first text. */
  let waiting = fromOutside
  let greeted = false
  /** Ends the pause before the next attempt. */
  let stop = () => {}

  async function openNew() {
    const fields = { act: 'getChat', uid: undefined, startuid: loginUid(), receiveuid: uid, frms, detail, ctype: entry.ctype, ftype, hid }
    const reply = await ask('/chat.php', fields, begun, { timeout: PATIENCE })
    if (reply?.status === 'success' && reply.data.chatid) return reply.data
    if (reply?.status !== 'forbid') return showToastNone(reply ? '发起聊天失败,请稍后重试' : '网络异常,请稍后重试')
    state.refusal = reply.message
    showToastNone(reply.message)
    page.leave(1500)
  }

  async function resume() {
    const { chatid, ctype } = entry
    const reply = await ask('/chat.php', { ac: 'getChat', frms, chatid, cid: 0, ctype, ftype, hid: obj_id }, resumed, { timeout: PATIENCE })
    if (!reply?.contact.uid) {
      state.refusal = reply?.message ?? ''
      return showToastNone(reply ? reply.message || '发起聊天失败,请稍后重试' : '网络异常,请稍后重试')
    }
    if (reply.alert_tips) showTip(reply.alert_tips)
    return { ...reply, chatid }
  }

  /** Opens the conversation and brings what is missing. After a failure it goes on from there; an open chat does so by itself. */
  async function begin() {
    stop()
    if (!chat.chatid) {
      const record = await (entry.chatid ? resume() : openNew())
      if (!record || page.isClosed()) return
      Object.assign(chat, record)
      line.begin()
    }
    if (!(await catchUp())) {
      stop()
      stop = page.after(PAUSE, goOn)
      return
    }
    if (!greeted) page.after(500, sendOpening)
    greeted = true
    return true
  }

  /** The line has been away, or the portal hasn't answered. Until it does, everything stands as it is. */
  async function goOn() {
    if (chat.chatid && (await begin())) state.loaded = true
  }

  /** From now on the address names the conversation, or a reload would say everything again. */
  function settle() {
    const given = (value: string | number) => value || undefined
    page.rename({ uid: given(uid), frms: given(frms), detail: given(detail), ctype: chat.ctype, hid: given(chat.hid), chatid: chat.chatid })
  }

  /** The card that the chat is about, and once it is out, the text to it. */
  function sendOpening() {
    if (fromOutside) return
    if (!card) return settle()
    const sent = () => (text ? line.say({ content: text, hid: chat.hid }, { sent: settle }) : settle())
    line.say({ mtype: 'card', content: card, unasked: true }, { sent })
  }

  /** Says what the user says, and just before their first text what has been waiting for it. */
  const say: typeof line.say = (said, outcome) => {
    if (waiting && (said.mtype ?? 'text') === 'text') {
      waiting = false
      if (card && shareable.includes(obj_type)) line.say({ mtype: 'card', content: card, unasked: true }, { failed: () => (waiting = true) })
      settle()
    }
    line.say(said, outcome)
  }

  const { state, follow } = useReplyState(() => void follow(begin()))
  state.again()
  return { state, goOn, say, waitingText: fromOutside ? text : '' }
}
