import type { SocketTask } from '@/platform/socket'
import { socket } from '@/store/socket'
import type { ChatMessage, conversation } from './records'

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
  /** The client says it, and not the user, who doesn't wait for it. */
  unasked?: boolean
}

export interface Outcome {
  /** A line has taken it. */
  sent?: () => void
  failed?: () => void
}

interface Letter extends Outcome {
  said: Said
  /** As the line takes it. */
  text: string
  /** The line that has taken it. */
  line?: SocketTask
  /** What the portal says back comes after this message. */
  after: number
}

interface Parts {
  chat: typeof conversation
  /** The id of the newest message. */
  newest: () => number
  /** Texts that can't go out. */
  giveBack: (texts: string[]) => void
  /** The portal's last word to the user still stands there, and may tell why something hasn't arrived. */
  isTold: () => boolean
}

/** What a line has held up comes in within so many ms; one that takes longer is given up when the network comes back. */
const HELD_UP = 10_000
const FAILED = '消息发送失败,请稍后重试!'
const isText = ({ mtype = 'text' }: Said) => mtype === 'text'

const isOwn = (row: ChatMessage, { mtype = 'text', type }: Said) => row.mtype === mtype && (row.mySelf || (type === 'robot' && row.type === type))
const isEcho = (row: ChatMessage, said: Said) => isOwn(row, said) && (row.contents || row.content).trim() === said.content.trim()

/** What is still to be said, by whom and in which chat: one that was left may be open again. */
export const unsaid = new Map<Letter[], { chatid: number; uid: number }>()

/** What the user has said and the portal hasn't said back yet, in its order. */
export function useOutbox({ chat, newest, giveBack, isTold }: Parts) {
  const letters = shallowReactive<Letter[]>([])
  const uid = loginUid()
  /** When the first heartbeat since the last letter has come back. */
  let beat = 0
  /** What the portal has said back may have been heard by another page only: until it tells what it has, heartbeats prove nothing. */
  let unsure = false
  /** The portal has told what there is. What went out before would be looked for in all that was ever said, and found in the same words. */
  let begun = false

  const isOut = ({ line }: Letter) => line !== undefined && line === socket.socketTask
  /** Taken by a line that is no more, and maybe swallowed. */
  const inDoubt = () => letters.filter(letter => letter.line && !isOut(letter))

  const textsOf = (some: Letter[]) => some.filter(({ said }) => isText(said)).map(({ said }) => said.content)

  const drop = (some: Letter[]) => void letters.splice(0, Infinity, ...letters.filter(letter => !some.includes(letter)))

  function fail(failed: Letter[]) {
    if (!failed.length) return
    drop(failed)
    failed.forEach(letter => letter.failed?.())
    showToastNone(FAILED)
    giveBack(textsOf(failed))
  }

  /** Hands over what waits. Behind something in doubt it waits on, or it would come first. */
  function go() {
    if (!begun || !socket.getConnectStatus() || inDoubt().length) return
    for (const letter of letters.filter(({ line }) => !line)) {
      const { text, sent } = letter
      Object.assign(letter, { line: socket.socketTask, after: newest(), sent: undefined })
      beat = 0
      // A line that refuses one takes none of those behind it.
      socket.send(text, sent, () => letters.includes(letter) && fail(letters.slice(letters.indexOf(letter))))
    }
  }

  /** The first letter that the portal says back by this message has arrived; false when there is none. */
  function arrive(row: ChatMessage, isIt = (letter: Letter) => isEcho(row, letter.said)) {
    const at = letters.findIndex(letter => letter.line && row.id > letter.after && isIt(letter))
    if (at < 0) return false
    letters.splice(at, 1)
    // Of two equal texts each is said back.
    for (const later of letters.slice(at)) later.after = Math.max(later.after, row.id)
    return true
  }

  const giveUp = () => fail(letters.filter(letter => !isOut(letter)))
  onUnmounted(socket.events.on('giveUp', giveUp))

  return {
    add(letter: Omit<Letter, 'after'>) {
      letters.push({ ...letter, after: 0 })
      if (letters.filter(({ line }) => !line).length > socket.config.queueMax) fail(letters.slice(-1))
      else go()
    },
    go,
    giveUp,
    /** The portal says something, maybe one of these back. It may have masked a word, or moved a picture: then it is the first of its kind. */
    hear: (row: ChatMessage) => void (arrive(row) || arrive(row, letter => isOut(letter) && isOwn(row, letter.said))),
    /**
     * A heartbeat has come back. The first may have gone out before the last letter, and others that a slow line has held up with
     * it; by the next the portal has had them all, and doesn't want what it hasn't said back.
     */
    beat() {
      if (unsure || Date.now() - (beat ||= Date.now()) < HELD_UP) return
      const refused = letters.filter(isOut)
      drop(refused)
      giveBack(textsOf(refused))
      // A picture or a card can't come back.
      if (!isTold() && refused.some(({ said }) => !isText(said) && !said.unasked)) showToastNone(FAILED)
    },
    isEmpty: () => !letters.length,
    /** Whoever opens the chat again finds what they had said there, wherever they said it. */
    takeOver() {
      unsaid.delete(letters)
      for (const [others, whose] of unsaid) {
        if (whose.chatid === chat.chatid && whose.uid === uid) letters.push(...others.splice(0))
        if (!others.length) unsaid.delete(others)
      }
      unsaid.set(letters, { chatid: chat.chatid, uid })
    },
    texts: computed(() => textsOf(letters)),
    /** The line has taken everything. */
    isTaken: () => letters.every(isOut),
    /**
     * What broken lines may have swallowed, or only another page has heard: `since` which message it has to be looked for, and
     * what then sends the rest again.
     */
    doubts() {
      unsure = true
      const broken = new Set(inDoubt().map(({ line }) => line))
      return {
        since: Math.min(...letters.filter(({ line }) => line).map(({ after }) => after)),
        settle(rows: ChatMessage[]) {
          begun = true
          unsure = false
          rows.forEach(row => arrive(row))
          for (const letter of letters) if (broken.has(letter.line)) letter.line = undefined
          go()
        },
      }
    },
  }
}

export type Outbox = ReturnType<typeof useOutbox>
