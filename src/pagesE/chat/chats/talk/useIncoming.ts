import { fill } from '@/common/fill'
import { vibrate } from '@/platform/phone'
import { chatMessage, type ChatMessage, type conversation } from './records'
import { useAssistant } from './useAssistant'
import type { useComposer } from './useComposer'
import type { Messages } from './useMessages'
import type { useReadMarks } from './useReadMarks'

const heard = { ac: '', chatid: 0, mySelf: false, readid: [0], to_uid: 0, content: '' }
/** Of what else comes in nothing is drawn. */
const drawn = ['text', 'voice', 'img', 'card', 'home_report', 'people_service']

interface Parts {
  chat: typeof conversation
  messages: Messages
  reads: ReturnType<typeof useReadMarks>
  composer: ReturnType<typeof useComposer>
  showTip: (text: string) => void
}

/** What the server says on the line, and what it has said while the line was away. */
export function useIncoming({ chat, messages, reads, composer, showTip }: Parts) {
  const { after } = usePageTimers()
  /** Counts how often the list has been sent to its last message. */
  const toLast = ref(0)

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
    // The one who advises isn't asked to pass the customer on.
    const isForOther = message.mtype === 'people_service' && chat.utype === 2
    if (!isForOther && !messages.has(message.id)) {
      if (!message.mySelf) vibrate(400)
      if (drawn.includes(message.mtype)) messages.add(message)
      composer.arrived([message])
      goTo(message, 150)
    }
    answerForOther(message)
  }

  return {
    toLast,
    hear(raw: unknown) {
      const { ac, chatid, readid, mySelf, to_uid, content } = fill(heard, raw)
      if (!chatid || chatid !== chat.chatid) return
      if (ac === 'micro_chats') take(fill(chatMessage, raw))
      if (ac === 'micro_chat_reads') messages.markRead(readid, mySelf)
      if (ac === 'sysTips' && to_uid === loginUid()) showTip(content)
    },
    /** The line is there again: what has come meanwhile is missing, and so may be what was sent last. */
    async catchUp() {
      if (!messages.loaded) return
      const giveBack = composer.afterBreak()
      reads.tell()
      if (await messages.renew()) giveBack(messages.rows)
    },
  }
}
