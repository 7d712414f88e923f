import { holdsMobile } from './emoji'
import type { ChatMessage } from './records'
import type { Said } from './useLine'

const PHONE = '我的电话：'

interface OnItsWay {
  content: string
  /** The newest message when it was sent. */
  since: number
  /** The line has taken it, and may have swallowed it. */
  out: boolean
}

interface Parts {
  say: (said: Said, outcome?: { sent: () => void; failed: () => void }) => void
  isOpen: () => boolean
  /** The id of the newest message. */
  newest: () => number
  /** A text has been put into the field, which has to be seen. */
  onWrite: () => void
}

/** The text that is being written. What doesn't arrive comes back as long as nothing new has been written. */
export function useComposer({ say, isOpen, newest, onWrite }: Parts) {
  const state = reactive({ text: '', replyType: '' })
  /** The field is asked to take the focus. */
  const wantsFocus = ref(false)
  const onItsWay = new Set<OnItsWay>()

  function giveBack(text: OnItsWay) {
    onItsWay.delete(text)
    state.text ||= text.content
  }

  /** Replaces what has been written. */
  function write(text: string, replyType = '') {
    Object.assign(state, { text, replyType })
    onWrite()
  }

  function send() {
    const { text: content, replyType: reply_type } = state
    if (!content || !isOpen()) return
    if (content.includes(PHONE) && !holdsMobile(content)) return showToastNone('请输入您的手机号码,放弃清除内容即可', 5000)
    const text = { content, since: newest(), out: false }
    onItsWay.add(text)
    Object.assign(state, { text: '', replyType: '' })
    say({ content, reply_type }, { sent: () => (text.out = true), failed: () => giveBack(text) })
  }

  const isSame = (text: OnItsWay) => (row: ChatMessage) => row.mySelf && row.id > text.since && row.contents === text.content

  return reactive({
    ...toRefs(state),
    wantsFocus,
    write,
    send,
    /** The user's number, or the beginning of a text that tells it. */
    sendPhone() {
      const { phone } = getLoginUser()
      if (phone) return say({ content: PHONE + phone })
      write(PHONE)
      wantsFocus.value = true
    },
    /** Texts have arrived. */
    arrived: (rows: ChatMessage[]) => onItsWay.forEach(text => rows.some(isSame(text)) && onItsWay.delete(text)),
    /** After a break: gives what finds those that it has swallowed, among the messages that the portal has by then. */
    afterBreak() {
      const handedOver = [...onItsWay].filter(({ out }) => out)
      return (rows: ChatMessage[]) => handedOver.filter(text => !rows.some(isSame(text))).forEach(giveBack)
    },
  })
}
