import type { InjectionKey } from 'vue'
import { fill } from '@/common/fill'
import { vibrate } from '@/platform/phone'
import { showToast } from '@/platform/toast'
import { AGENT, chatMessage, CONSULTANT, conversation, RESIDENT, type ChatMessage } from './talk/records'
import { useAssistant } from './talk/useAssistant'
import { useChatSound } from './talk/useChatSound'
import { useComposer } from './talk/useComposer'
import { useLine } from './talk/useLine'
import { useMessages } from './talk/useMessages'
import { usePanels } from './talk/usePanels'
import { useReadMarks } from './talk/useReadMarks'
import { useSharing } from './talk/useSharing'
import { useStrip } from './talk/useStrip'
import { useVoice } from './talk/useVoice'
import type { Entry } from './useEntry'

type Chat = ReturnType<typeof openChat>
const key: InjectionKey<Chat> = Symbol('chat')

const begun = { ...outcome, data: conversation }
const resumed = { ...conversation, alert_tips: '' }
const heard = { ac: '', chatid: 0, mySelf: false, readid: [0], to_uid: 0, content: '' }

/** Opens a conversation. Belongs to its view; the sections take `useChat`. */
export function openChat(entry: Entry) {
  const page = usePage({ visit: false })
  const chat = reactive({ ...fill(conversation, {}), ctype: entry.ctype, hid: entry.hid })
  const tip = reactive({ text: '', hide: () => {} })
  /** Counts how often the list has been sent to its last message. */
  const toLast = ref(0)

  const messages = useMessages(chat)
  const line = useLine(chat, { onMessage: take, onReturn: catchUp })
  const { say } = line
  const reads = useReadMarks(line)
  const panels = usePanels()
  const sharing = useSharing(chat, say)
  const composer = useComposer({ say, isOpen: () => chat.chatid > 0, newest: () => messages.rows.at(-1)?.id ?? 0 })
  const answerForOther = useAssistant(() => chat.chatid, answer => messages.has(answer.id) || show(answer, 500))

  function showTip(text: string) {
    tip.hide()
    const stop = page.after(45_000, () => tip.hide())
    Object.assign(tip, { text, hide: () => (stop(), (tip.text = '')) })
  }

  /** Adds a message and goes to it. */
  function show(message: ChatMessage, ms: number, isDrawn = true) {
    if (isDrawn) messages.add(message)
    page.after(ms, () => {
      toLast.value++
      if (!message.mySelf) reads.add([message.id])
    })
  }

  function take(raw: unknown) {
    const { ac, chatid, readid, mySelf, to_uid, content } = fill(heard, raw)
    if (!chatid || chatid !== chat.chatid) return
    if (ac === 'micro_chats') takeMessage(fill(chatMessage, raw))
    if (ac === 'micro_chat_reads') messages.markRead(readid, mySelf)
    if (ac === 'sysTips' && to_uid === loginUid()) showTip(content)
  }

  function takeMessage(message: ChatMessage) {
    const isForOthers = message.mtype === 'people_service' && chat.utype === 2
    if (!isForOthers && !messages.has(message.id)) {
      if (!message.mySelf) vibrate(400)
      show(message, 150, ['text', 'voice', 'img', 'card', 'home_report', 'people_service'].includes(message.mtype))
      composer.arrived([message])
    }
    answerForOther(message)
  }

  /** The line is there again: what has come meanwhile is missing, and so may be what was sent last. */
  async function catchUp() {
    if (!chat.chatid || !messages.loaded) return
    const giveBack = composer.afterBreak()
    reads.tell()
    if (await messages.renew()) giveBack(messages.rows)
  }

  const openNew = async () => {
    const { uid: receiveuid, frms, detail, ctype, ftype, hid } = entry
    const reply = await ask('/chat.php', { act: 'getChat', startuid: loginUid(), receiveuid, frms, detail, ctype, ftype, hid }, begun, { busy: '...' })
    if (reply?.status === 'success' && reply.data.chatid) return reply.data
    if (reply?.status === 'forbid') {
      state.refusal = reply.message
      showToastNone(reply.message)
      return page.leave(1500)
    }
    showToastNone(reply ? '发起聊天失败,请稍后重试' : '网络异常,请稍后重试')
  }

  const resume = async () => {
    const { frms, chatid, ctype, ftype, obj_id: hid } = entry
    const reply = await ask('/chat.php', { ac: 'getChat', uid: loginUid(), frms, chatid, cid: 0, ctype, ftype, hid }, resumed, { busy: '...' })
    if (!reply?.contact.uid) return showToastNone('网络异常,请稍后重试')
    if (reply.alert_tips) showTip(reply.alert_tips)
    return { ...reply, chatid, cid: reply.cid || chat.cid, hisid: reply.hisid || chat.hisid }
  }

  /** Opens what isn't open yet; after a failure it goes on from there. */
  async function begin() {
    if (!chat.chatid) {
      const record = await (entry.chatid ? resume() : openNew())
      if (!record) return
      Object.assign(chat, record)
      line.begin()
    }
    if (!(await messages.renew())) return
    page.after(500, sendOpening)
    return true
  }

  const { state, follow } = useReplyState(() => void follow(begin()))
  state.marked = true
  state.again()

  /** The card that the chat is about, and what the user has to say to it, go out once: a reload comes back to the conversation. */
  function sendOpening() {
    const { obj_type, obj_id, text, uid, frms, detail } = entry
    const done = () => page.rename({ uid: uid || undefined, frms: frms || undefined, detail: detail || undefined, ctype: chat.ctype, hid: chat.hid || undefined, chatid: chat.chatid })
    if (!obj_type || isEmptys(obj_id, true)) return done()
    say({ mtype: 'card', content: `${obj_type}|${obj_id}` }, {
      sent() {
        if (text) say({ content: text, hid: chat.hid }, { sent: done })
        else done()
      },
    })
  }

  onPageUnload(() => {
    const { chatid, cid, hisid } = chat
    const source = { source: getPlatform(), version: 2, versioncode: apiVersionCode }
    if (cid || hisid) ask('/chat.php', { ac: 'unChat', uid: loginUid(), chatid, cid, hisid, ...source }, {})
    const readids = reads.left()
    if (readids.length) ask('/chat.php', { act: 'readChats', uid: loginUid(), chatid, cid, readids: readids.join() }, {})
  })

  const isAdviser = (group: number) => group === AGENT || group === CONSULTANT

  const opened = {
    chat,
    state,
    messages,
    tip,
    toLast,
    reads,
    composer,
    panels,
    sound: useChatSound(id => messages.rows.find(row => row.id === id)?.card),
    voice: useVoice({ upload: sharing.uploadVoice, say }),
    strip: useStrip(chat, panels, say),
    sendPictures: sharing.sendPictures,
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
      const given = (value: string | number) => (isEmptys(value, true) ? undefined : value)
      redirect(address('/pagesE/chat/chats', {
        ftype: 'people_service', frms: given(frms), detail: given(detail), obj_type: given(obj_type), obj_id: given(obj_id), ctype: given(chat.ctype), hid: given(chat.hid), text: given(text),
      }))
    },
    async block() {
      if (!(await confirmed('拉黑后双方将不能再发送消息!'))) return
      const reply = await ask('/chat.php', { act: 'saveSetBlack', uid: loginUid(), chatid: chat.chatid }, outcome)
      if (reply?.status === 'success') chat.contact.is_black = true
      showToast(reply?.message ?? '系统错误,请稍后重试', { icon: reply?.status === 'success' ? 'success' : 'error' })
    },
  }
  provide(key, opened)
  return opened
}

/** The conversation of the page, for its sections. */
export function useChat() {
  const chat = inject(key)
  if (!chat) throw new Error('There is no conversation around this section')
  return chat
}
