import { wordEnded } from '@/platform/keyboard'
import { holdsMobile } from './emoji'
import type { Said } from './useOutbox'

const PHONE = '我的电话：'
/** A number may be pasted with its blanks, or with dashes. What else stands in the text is no part of it. */
const unspaced = (text: string) => text.normalize('NFKC').replace(/[\s\p{Cf}-]/gu, '')

interface Parts {
  say: (said: Said) => void
  mayTalk: () => boolean
  isOpen: () => boolean
  /** A text has been put into the field, which has to be seen. */
  onWrite: () => void
}

/** The text that is being written. */
export function useComposer({ say, mayTalk, isOpen, onWrite }: Parts) {
  const state = reactive({ text: '', replyType: '' })
  /** The field is asked to take the focus. */
  const wantsFocus = ref(false)

  /** Replaces what has been written. */
  function write(text: string, replyType = '') {
    Object.assign(state, { text, replyType })
    onWrite()
  }

  function send() {
    const { text: content, replyType: reply_type } = state
    if (!content || !isOpen()) return
    if (content.includes(PHONE) && !holdsMobile(unspaced(content))) return showToastNone('请输入您的手机号码,放弃清除内容即可', 5000)
    if (!mayTalk()) return
    Object.assign(state, { text: '', replyType: '' })
    say({ content, reply_type })
  }

  return reactive({
    ...toRefs(state),
    wantsFocus,
    write,
    send,
    /** Texts that couldn't go out stand before what has been written since. */
    async takeBack(texts: string[]) {
      await wordEnded()
      state.text = [...texts, state.text].filter(Boolean).join('\n')
    },
    /** The user's number, or the beginning of a text that tells it. */
    sendPhone() {
      const { phone } = getLoginUser()
      if (phone) return say({ content: PHONE + phone })
      write(PHONE)
      wantsFocus.value = true
    },
  })
}
