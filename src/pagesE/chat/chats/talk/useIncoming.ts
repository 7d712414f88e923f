import { vibrate } from '@/platform/phone'
import { socket } from '@/store/socket'
import { chatMessage, PAUSE, type ChatMessage, type conversation } from './records'
import { useAssistant } from './useAssistant'
import type { Messages } from './useMessages'
import type { Outbox } from './useOutbox'
import type { useReadMarks } from './useReadMarks'

const heard = { ac: '', chatid: 0, mySelf: false, readid: [0], to_uid: 0, content: '' }
/** Of what else comes in nothing is drawn. */
const drawn = ['text', 'voice', 'img', 'card', 'home_report', 'people_service']

/** For so many ms the portal may fail to tell what it has before what waits for that comes back to the user. A dead line is found out sooner. */
const LIMIT = 120_000

interface Parts {
  chat: typeof conversation
  messages: Messages
  reads: ReturnType<typeof useReadMarks>
  outbox: Outbox
  showTip: (text: string) => void
}

/** What the server says on the line, and what it has said while the line was away. */
export function useIncoming({ chat, messages, reads, outbox, showTip }: Parts) {
  const { after } = usePageTimers()
  /** Counts how often the list has been sent to its last message. */
  const toLast = ref(0)
  /** Since when it fails, over a line that stands. */
  let failing = 0

  function goTo(message: ChatMessage, ms: number) {
    after(ms, () => {
      toLast.value++
      if (!message.mySelf) reads.add([message.id])
    })
  }

  const answerForOther = useAssistant(() => chat.chatid, answer => {
    if (messages.has(answer.id)) return
    messages.add(answer)
    goTo(answer, 500)
  })

  function take(message: ChatMessage) {
    outbox.hear(message)
    // The one who advises isn't asked to pass the customer on.
    const isForOther = message.mtype === 'people_service' && chat.utype === 2
    if (!isForOther && !messages.has(message.id)) {
      if (!message.mySelf) vibrate(400)
      if (drawn.includes(message.mtype)) messages.add(message)
      goTo(message, 150)
    }
    answerForOther(message)
  }

  /** Brings what has come while the line was away, and sends again what it has swallowed; false when the portal doesn't answer. */
  async function catchUp() {
    const { since, settle } = outbox.doubts()
    const last = messages.newest()
    // Before anything new goes out, or its echo would pass for an old message.
    const renewed = messages.renew()
    outbox.go()
    reads.tell()
    const isWhole = (await renewed) && (await messages.reach(since))
    // As long as the line is broken it is the line that gives up.
    if (isWhole || !socket.getConnectStatus()) failing = 0
    else if (Date.now() - (failing ||= Date.now()) > LIMIT) outbox.giveUp()
    if (isWhole) settle(messages.rows)
    if (messages.newest() > last) toLast.value++
    return isWhole
  }

  const uid = loginUid()
  let off: (() => void) | undefined
  let again: ReturnType<typeof setTimeout>

  function end() {
    off?.()
    off = undefined
  }

  async function deliver() {
    clearTimeout(again)
    if (uid !== loginUid()) return end()
    await catchUp()
    if (!outbox.isTaken()) again = setTimeout(() => socket.getConnectStatus() && deliver(), PAUSE)
    // The line may die with what it has taken. By then that has been found out.
    else again = setTimeout(() => outbox.isTaken() && end(), socket.config.heartbeat.timeout + PAUSE)
  }

  /** What hasn't arrived when the chat is left, or is said later still, goes out over the next line, unless somebody else logs in. */
  function goOnWithoutPage() {
    if (outbox.isEmpty()) return
    clearTimeout(again)
    off ??= socket.events.on('open', deliver)
    // That line may be there already, and only the portal's answer missing.
    if (socket.getConnectStatus() && !outbox.isTaken()) deliver()
  }
  onPageUnload(goOnWithoutPage)

  return {
    toLast,
    catchUp,
    goOnWithoutPage,
    hear(raw: unknown) {
      const { ac, chatid, readid, mySelf, to_uid, content } = fill(heard, raw)
      if (!chatid || chatid !== chat.chatid) return
      if (ac === 'micro_chat_keeps') outbox.beat()
      if (ac === 'micro_chats') take(fill(chatMessage, raw))
      if (ac === 'micro_chat_reads') {
        messages.markRead(readid, mySelf)
        reads.confirm(readid)
      }
      if (ac === 'sysTips' && to_uid === loginUid()) showTip(content)
    },
  }
}
