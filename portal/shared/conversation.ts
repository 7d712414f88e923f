import { city } from '../city'
import { readMessages, say } from '../city/chats'
import type { Message, Said } from '../city/conversations'
import { consultantOf } from '../city/people'
import { AGENT } from '../city/users'
import { cardOf, chatMessage } from '../rows/chatMessages'
import { own } from '../script'
import { isOnline, tell } from '../server/socket'
import { answerSoon } from './answers'
import { unreadOf } from './unread'

/** The two sides of a conversation; undefined for somebody who isn't part of it. */
export function sidesOf(chatid: number, userId: number) {
  const conversation = city.conversations.get(chatid)
  if (!conversation) return
  const { askerId, otherId } = conversation
  if (userId !== askerId && userId !== otherId) return
  return { conversation, user: city.users.must(userId), other: city.users.must(userId === askerId ? otherId : askerId) }
}

/** People of the city answer by themselves; who tries the client out is there while a line is open. The others may leave it to the assistant. */
const isThere = ({ id, aiReply }: { id: number; aiReply: boolean }) => isOnline(id) || !aiReply

/** Says something in a conversation: both sides hear it on their lines, along with how much they have to read. */
export function speak(said: Said) {
  const { askerId, otherId } = city.conversations.must(said.chatid)
  const message = say(said)
  for (const [viewerId, withId] of [[askerId, otherId], [otherId, askerId]] as const) {
    const listenerId = message.userId === viewerId ? withId : viewerId
    const listener = city.users.must(listenerId)
    tell(viewerId, {
      ac: 'micro_chats',
      ...chatMessage(message, viewerId),
      toUid: listenerId,
      unRead: unreadOf(viewerId).totalUnRead,
      chatListNew: message.userId !== viewerId,
      toUserAgentReply: Number(listener.aiReply && message.type === 'user'),
      toUserOnline: Number(isThere(listener)),
      toUserGroup: listener.group,
      toUserHid: consultantOf(listenerId)?.projectId ?? 0,
      toCid: said.chatid,
      toUtype: listenerId === askerId ? 1 : 2,
    })
  }
  return message
}

/** Marks messages as read and lets both sides know; what the portal has said the other one still has to read. */
export function read(chatid: number, userId: number, isMeant: (id: number) => boolean = () => true) {
  const sides = sidesOf(chatid, userId)
  if (!sides) return
  const said = city.messages.some(readMessages(userId, chatid, isMeant))
  for (const [id, messages] of [[userId, said], [sides.other.id, said.filter(message => message.userId > 0)]] as const) {
    if (messages.length) tell(id, { ac: 'micro_chat_reads', chatid, readid: messages.map(message => message.id), mySelf: id === userId })
  }
}

/** A line of text over the conversation, for one of the two. */
export const giveTip = (chatid: number, userId: number, content: string) => tell(userId, { ac: 'sysTips', chatid, to_uid: userId, content })

const kinds = ['text', 'img', 'voice', 'card']
const text = (value: unknown) => typeof value === 'string' || typeof value === 'number' ? String(value) : ''
const size = (value: unknown) => Math.min(10000, Math.max(0, Number(value) || 0))

/** What is wrong with a message; the sender is told, or it would vanish without a word. */
function refusal({ mtype, content }: Said & Pick<Message, 'mtype'>, blockedBy: number[], userId: number) {
  if (blockedBy.includes(userId)) return '您已拉黑对方，消息未发送'
  if (blockedBy.length) return '对方已将您拉黑，消息未发送'
  if (!kinds.includes(mtype) || !content) return '消息内容为空，未发送'
  if (content.length > 5000) return '消息太长，请分开发送'
  if (mtype === 'card' && !cardOf(content)) return '该内容已下架，未发送'
}

/** What clients say on their lines, by `ac`. */
const heard: Record<string, (message: Record<string, unknown>) => void> = {
  micro_chats(message) {
    const [chatid, userId] = [Number(message.chatid), Number(message.uid)]
    const sides = sidesOf(chatid, userId)
    if (!sides) return
    const { conversation, user, other } = sides
    // A floor plan that explains itself comes from the consultant who offers it.
    const isGuide = message.type === 'robot' && user.group !== AGENT
    const said = {
      chatid,
      userId: isGuide ? other.id : userId,
      type: isGuide ? 'robot' as const : 'user' as const,
      mtype: text(message.mtype),
      content: text(message.content),
      width: size(message.iwidth),
      height: size(message.iheight),
      length: text(message.vlength),
    }
    const wrong = refusal(said, conversation.blockedBy, userId)
    if (wrong) {
      giveTip(chatid, userId, wrong)
      return
    }
    speak(said)
    if (!isGuide && other.invented && !isOnline(other.id) && !other.aiReply) answerSoon(chatid, other.id, { speak, read })
  },
  micro_chat_reads(message) {
    const ids = new Set(text(message.readids).split(',').map(Number))
    read(Number(message.chatid), Number(message.uid), id => ids.has(id))
  },
}

export const hear = (message: Record<string, unknown>) => own(heard, String(message.ac))?.(message)
