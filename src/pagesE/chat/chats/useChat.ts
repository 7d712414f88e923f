/*
 * Wires the parts of one conversation into a single object for the view and its sections. They
 * share the reactive `chat`, which starts from the entry's `ctype` and `hid`. What the line
 * receives goes to `incoming`, which works on the messages, the read marks and the outbox, while
 * what the user says passes a login check before `useOpening` takes it. Some parts need others
 * that are declared further down, so they get arrow functions that look those up when called.
 */
import { openLike } from '@/frame/outside'
import type { Picked } from '@/platform/media'
import { showToast } from '@/platform/toast'
import { conversation } from './talk/records'
import { useChatSound } from './talk/useChatSound'
import { useComposer } from './talk/useComposer'
import { useIncoming } from './talk/useIncoming'
import { useLine } from './talk/useLine'
import { useMessages } from './talk/useMessages'
import { useOpening } from './talk/useOpening'
import { useOutbox } from './talk/useOutbox'
import { usePanels } from './talk/usePanels'
import { useReadMarks } from './talk/useReadMarks'
import { useSharing } from './talk/useSharing'
import { useStrip } from './talk/useStrip'
import { useTip } from './talk/useTip'
import { useVoice } from './talk/useVoice'
import type { Entry } from './useEntry'

const isAdviser = (group: number) => group === AGENT || group === CONSULTANT

/** Opens a conversation. Belongs to its view; the sections take `useChat`. */
export const [openChat, useChat] = forSections((entry: Entry) => {
  const page = usePageOfStack()
  const chat = reactive({ ...fill(conversation, {}), ctype: entry.ctype, hid: entry.hid })
  const tip = useTip()
  const messages = useMessages(chat)
  // `composer` doesn't exist yet here. The arrow puts off reading it, while passing
  // `composer.takeBack` itself would throw a ReferenceError.
  const outbox = useOutbox({ chat, newest: messages.newest, giveBack: texts => composer.takeBack(texts), isTold: () => tip.text !== '' })
  const line = useLine(chat, { outbox, onMessage: raw => incoming.hear(raw), onReturn: () => goOn(), onLate: () => incoming.goOnWithoutPage() })
  const { state, goOn, say: tell, waitingText } = useOpening(entry, { chat, line, catchUp: () => incoming.catchUp(), showTip: tip.show })
  /** The login may have ended elsewhere, such as in another window. */
  const mayTalk = () => loggedIn('立即登录开启微聊?', { cancelText: '放弃', confirmText: '立即登录', filled: true })
  // Without a login nothing is passed on, and `outcome` isn't called from here either.
  const say: typeof tell = (said, outcome) => { if (mayTalk()) tell(said, outcome) }
  const reads = useReadMarks(line)
  const panels = usePanels()
  const composer = useComposer({ say, mayTalk, isOpen: () => chat.chatid > 0, onWrite: () => (panels.voice = false) })
  composer.text = waitingText
  const incoming = useIncoming({ chat, messages, reads, outbox, showTip: tip.show })
  const sharing = useSharing(chat, say)
  // Looks the card up at the moment of the call, so rows that came in later are found. An id
  // without a row, or a row without a card, gives undefined.
  const sound = useChatSound(id => messages.rows.find(row => row.id === id)?.card)

  onPageUnload(() => {
    const { chatid, cid, hisid } = chat
    const whose = { chatid, cid }
    if (cid || hisid) ask('/chat.php', { ac: 'unChat', ...whose, hisid, source: getPlatform(), version: 2, versioncode: apiVersionCode }, {})
    // With nothing left to report the joined text is empty, and the request is skipped.
    const readids = reads.left().join()
    if (readids) ask('/chat.php', { act: 'readChats', ...whose, readids }, {})
  })

  return {
    chat,
    state,
    messages,
    toLast: incoming.toLast,
    /** Texts on their way to the portal. */
    sending: outbox.texts,
    tip,
    reads,
    composer,
    panels,
    sound,
    voice: useVoice({ upload: sharing.uploadVoice, say, mayTalk, hush: sound.pause }),
    strip: useStrip(chat, panels, say),
    sendPictures: (source: Picked['source']) => { if (mayTalk()) sharing.sendPictures(source) },
    say,
    /** Sends a thing by its kind and its id. */
    sendCard: (kind: string, id?: number) => say({ mtype: 'card', content: id ? `${kind}|${id}` : kind }),
    /** Who the two are to each other. */
    isResident: computed(() => chat.user_group === RESIDENT),
    isAdviser: computed(() => isAdviser(chat.user_group)),
    withAdviser: computed(() => isAdviser(chat.contact.user_group)),
    /** Begins anew with a person, or with another consultant, whom the portal chooses. */
    changePerson() {
      const { frms, detail, obj_type, obj_id, text } = entry
      // `ctype` and `hid` come from the live chat and the rest from the entry. `uid` and `chatid`
      // stay out, so the new address names neither a person nor a conversation.
      const wanted = { frms, detail, obj_type, obj_id, ctype: chat.ctype, hid: chat.hid, text }
      const given = Object.entries(wanted).filter(([, value]) => !isEmptys(value, true))
      openLike(page, () => redirect(address('/pagesE/chat/chats', { ftype: 'people_service', ...Object.fromEntries(given) })))
    },
    async block() {
      if (!(await confirmed('拉黑后双方将不能再发送消息!'))) return
      const reply = await ask('/chat.php', { act: 'saveSetBlack', chatid: chat.chatid }, outcome)
      // Only a reply that says success marks the contact as blocked. If there is no reply, `done`
      // is false and the general error is shown.
      const done = reply?.status === 'success'
      if (done) chat.contact.is_black = true
      showToast(reply?.message ?? systemError, { icon: done ? 'success' : 'error' })
    },
  }
})
