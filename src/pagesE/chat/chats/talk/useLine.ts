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
  /** Another page has the line, or the chat has been left: there may still be something to say, such as a picture that took its time. */
  onLate: () => void
}

/** The chat's way to the server. What it is told must belong to an open conversation. */
export function useLine(chat: typeof conversation, { outbox, onMessage, onReturn, onLate }: Parts) {
  const speaker = loginUid()
  const tail = () => ({ source: getPlatform(), version: 2, versioncode: apiVersionCode })
  const ping = () => ({ ac: 'micro_chat_keeps', keeptype: 'chat', uid: loginUid(), chatid: chat.chatid, cid: chat.cid, utype: chat.utype, ...tail() })

  // Before the line's return, which looks for what has been swallowed.
  onPageShow(outbox.takeOver)
  const { bind, isOurs } = usePageSocket({
    during: 'kept',
    ping: () => (chat.chatid || !socket.getConnectStatus() ? ping() : undefined),
    onMessage: text => onMessage(parsed(text)),
    onReturn,
  })
  const { isClosed } = usePageTimers()
  onUnmounted(socket.events.on('open', () => isOurs() || onLate()))

  /** What was said last. */
  let last = { text: '', time: 0 }

  return {
    /** A conversation has been opened. By now another page may have the line; the chat gets it back with its return. */
    begin() {
      if (!isOurs()) return
      outbox.takeOver()
      bind()
    },
    isBroken: () => !socket.getConnectStatus(),
    say(said: Said, { sent, failed }: Outcome = {}) {
      // A picture may take until somebody else has logged in.
      if (speaker !== loginUid()) return
      const { chatid, cid, utype } = chat
      const { content, mtype = 'text', type = 'user', iwidth = 0, iheight = 0, vlength, hid, reply_type } = said
      const text = JSON.stringify({
        ac: 'micro_chats',
        chatid,
        cid,
        uid: loginUid(),
        type,
        mtype,
        iwidth,
        iheight,
        vlength,
        hid,
        content,
        utype,
        reply_type,
        ...tail(),
      })
      if (!chatid || (text === last.text && Date.now() - last.time < REPEAT)) return
      last = { text, time: Date.now() }
      // It doesn't wait for the next attempt.
      if (isOurs() && !socket.getConnectStatus()) bind()
      outbox.add({
        said,
        text,
        sent,
        failed() {
          last.text = ''
          failed?.()
        },
      })
      if (isClosed()) onLate()
    },
    tellRead(ids: number[], sent: () => void) {
      // The same message may follow.
      last.text = ''
      socket.send({ ac: 'micro_chat_reads', uid: loginUid(), chatid: chat.chatid, cid: chat.cid, readids: ids.join(), ...tail() }, sent)
    },
  }
}
