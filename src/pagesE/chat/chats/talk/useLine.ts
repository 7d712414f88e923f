import { network } from '@/platform/http'
import { parsed } from '@/platform/json'
import { socket } from '@/store/socket'
import type { conversation } from './records'
import type { Outbox, Outcome, Said } from './useOutbox'

/** For so many ms the same message isn't sent again. */
const REPEAT = 3000

interface Parts {
  outbox: Outbox
  onMessage: (message: unknown) => void
  onReturn: () => void
}

/** The chat's way to the server. What it is told must belong to an open conversation. */
export function useLine(chat: typeof conversation, { outbox, onMessage, onReturn }: Parts) {
  const tail = () => ({ source: getPlatform(), version: 2, versioncode: apiVersionCode })
  const ping = () => ({ ac: 'micro_chat_keeps', keeptype: 'chat', uid: loginUid(), chatid: chat.chatid, cid: chat.cid, utype: chat.utype, ...tail() })

  /** The first heartbeat goes out at once: by it the server knows who listens. */
  const announce = () => chat.chatid && socket.getConnectStatus() && socket.send(ping())

  const { bind, isOurs } = usePageSocket({
    during: 'kept',
    ping: () => (chat.chatid || !socket.getConnectStatus() ? ping() : undefined),
    onMessage: text => onMessage(parsed(text)),
    onReturn() {
      announce()
      onReturn()
    },
  })

  /** The client gives up after some attempts; an open chat doesn't. */
  const wake = () => socket.getConnectStatus() || bind()
  onUnmounted(network.on('back', () => isOurs() && wake()))

  /** What was said last. */
  let last = { text: '', time: 0 }

  return {
    /** A conversation has been opened. */
    begin() {
      bind()
      announce()
    },
    isBroken: () => !socket.getConnectStatus(),
    say(said: Said, { sent, failed }: Outcome = {}) {
      const { chatid, cid, utype } = chat
      const { content, mtype = 'text', type = 'user', iwidth = 0, iheight = 0, vlength, hid, reply_type } = said
      const text = JSON.stringify({ ac: 'micro_chats', chatid, cid, uid: loginUid(), type, mtype, iwidth, iheight, vlength, hid, content, utype, reply_type, ...tail() })
      if (!chatid || (text === last.text && Date.now() - last.time < REPEAT)) return
      last = { text, time: Date.now() }
      wake()
      outbox.add({
        said,
        text,
        sent,
        failed() {
          last.text = ''
          failed?.()
        },
      })
    },
    tellRead(ids: number[], sent: () => void) {
      // The same message may follow.
      last.text = ''
      socket.send({ ac: 'micro_chat_reads', uid: loginUid(), chatid: chat.chatid, cid: chat.cid, readids: ids.join(), ...tail() }, sent)
    },
  }
}
