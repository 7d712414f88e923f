import { showToastNone } from '@/common/messages'
import { network } from '@/platform/http'
import { parsed } from '@/platform/json'
import { socket } from '@/store/socket'
import type { conversation } from './records'

/** What a user says; without more it is a text. */
export interface Said {
  content: string
  mtype?: 'text' | 'img' | 'voice' | 'card'
  type?: 'user' | 'robot'
  iwidth?: number
  iheight?: number
  vlength?: string
  hid?: number
  reply_type?: string
}

interface Outcome {
  sent?: () => void
  failed?: () => void
}

/** For so many ms the same message isn't sent again. */
const REPEAT = 3000

/** The chat's way to the server. What it is told must belong to an open conversation. */
export function useLine(chat: typeof conversation, { onMessage, onReturn }: { onMessage: (message: unknown) => void; onReturn: () => void }) {
  const tail = () => ({ source: getPlatform(), version: 2, versioncode: apiVersionCode })
  const ping = () => ({ ac: 'micro_chat_keeps', keeptype: 'chat', uid: loginUid(), chatid: chat.chatid, cid: chat.cid, utype: chat.utype, ...tail() })

  /** The first heartbeat goes out at once: by it the server knows who listens. */
  const announce = () => chat.cid && socket.getConnectStatus() && socket.send(ping())

  const { bind, isOurs } = usePageSocket({
    during: 'kept',
    ping: () => (chat.cid || !socket.getConnectStatus() ? ping() : undefined),
    onMessage: text => onMessage(parsed(text)),
    onReturn() {
      announce()
      onReturn()
    },
  })

  /** The client gives up after some attempts; an open chat doesn't. */
  const wake = () => socket.getConnectStatus() || bind()
  onUnmounted(network.on('back', () => isOurs() && wake()))

  let last = { text: '', time: 0 }

  function send(message: { ac: string }, { sent, failed }: Outcome = {}) {
    const text = JSON.stringify(message)
    const isChat = message.ac === 'micro_chats'
    if (isChat && text === last.text && Date.now() - last.time < REPEAT) return
    last = { text, time: Date.now() }
    wake()
    socket.send(text, sent, () => {
      if (!isChat) return
      last.text = ''
      showToastNone('消息发送失败,请稍后重试!')
      failed?.()
    })
  }

  return {
    /** A conversation has been opened. */
    begin() {
      bind()
      announce()
    },
    isBroken: () => !socket.getConnectStatus(),
    say({ content, mtype = 'text', type = 'user', iwidth = 0, iheight = 0, vlength, hid, reply_type }: Said, outcome?: Outcome) {
      const { chatid, cid, utype } = chat
      if (chatid) send({ ac: 'micro_chats', chatid, cid, uid: loginUid(), type, mtype, iwidth, iheight, vlength, hid, content, utype, reply_type, ...tail() } as { ac: string }, outcome)
    },
    tellRead: (ids: number[], sent: () => void) => send({ ac: 'micro_chat_reads', uid: loginUid(), chatid: chat.chatid, cid: chat.cid, readids: ids.join(), ...tail() } as { ac: string }, { sent }),
  }
}
