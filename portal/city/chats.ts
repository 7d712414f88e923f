import { addMessage, conversations, inShort, messagesOf, talkOfEverything, talkUntil, type Said } from './conversations'
import { consultantOf } from './people'
import { random } from './random'
import { Table } from './table'
import { inGroup, users } from './users'

const { pick, some, int, chance } = random(13)

/** A conversation as one of its two sides sees it; `chatid` is the same for both. */
export interface Chat {
  chatid: number
  userId: number
  withId: number
  projectId: number
  text: string
  time: number
  unread: number
}

export const chats = new Table<Chat>(110001)

/** What can be noted about a customer. */
export const noteOptions = {
  yiyuan: ['高意向', '中意向', '低意向'],
  jindu: ['初次沟通', '已邀约', '已带看', '谈价中', '已成交'],
  units: ['一室', '二室', '三室', '四室', '五室及以上'],
  area: ['60㎡以下', '60-90㎡', '90-120㎡', '120-144㎡', '144㎡以上'],
  price: ['8000元/㎡以下', '8000-12000元/㎡', '12000-16000元/㎡', '16000-20000元/㎡', '20000元/㎡以上'],
}

/** What agents and consultants note about the people who talk to them. A wish is its place in the list from 1, 0 is none. */
export const customers = new Table<{
  userId: number
  customerId: number
  chatid: number
  nickname: string
  phone: string
  yiyuan: number
  jindu: number
  units: number
  area: number
  price: number
}>(120001)

/** The row of a conversation in a user's list; who has deleted it, or has nothing to read yet, has none. */
const chatOf = (userId: number, chatid: number) => chats.rows.find(chat => chat.userId === userId && chat.chatid === chatid)

/** The lists of both show the last word; whoever hasn't said it has one more to read. */
export function say(said: Said) {
  const message = addMessage(said)
  const { askerId, otherId, projectId } = conversations.must(message.chatid)
  for (const [userId, withId] of [[askerId, otherId], [otherId, askerId]] as const) {
    const chat = chatOf(userId, message.chatid) ?? chats.add({ chatid: message.chatid, userId, withId, projectId, text: '', time: 0, unread: 0 })
    Object.assign(chat, { text: inShort(message), time: message.time, unread: chat.unread + (message.userId === userId ? 0 : 1) })
  }
  return message
}

/** The user has read these messages of the other side; gives those that were new. */
export function readMessages(userId: number, chatid: number, isMeant: (id: number) => boolean) {
  const chat = chatOf(userId, chatid)
  const fresh = messagesOf(chatid).filter(({ id, read, userId: from }) => !read && from !== userId && isMeant(id))
  fresh.forEach(message => (message.read = true))
  if (chat) chat.unread = Math.max(0, chat.unread - fresh.length)
  return fresh.map(({ id }) => id)
}

export function readAll(chat: Chat) {
  readMessages(chat.userId, chat.chatid, () => true)
  chat.unread = 0
}

/** Two people talk: one who looks for a home, and an agent or a consultant. `asked`: the last word was the customer's. */
export function startChat(customerId: number, professionalId: number, { asked = true, time = Date.now(), talk = talkUntil } = {}) {
  const projectId = consultantOf(professionalId)?.projectId ?? 0
  const { id: chatid } = conversations.add({ askerId: customerId, otherId: professionalId, projectId, blockedBy: [] })
  talk(chatid, time, asked)
  const said = messagesOf(chatid)
  const latest = { chatid, projectId, time, text: said[0] ? inShort(said[0]) : '' }
  const inARow = said.findIndex(({ userId }) => userId !== said[0]?.userId)
  const unread = Date.now() - time < 20 * HOUR ? int(1, Math.max(1, inARow)) : 0
  said.slice(0, unread).forEach(message => (message.read = false))
  chats.add({ ...latest, userId: customerId, withId: professionalId, unread: asked ? 0 : unread })
  chats.add({ ...latest, userId: professionalId, withId: customerId, unread: asked ? unread : 0 })

  const { nickname, phone } = users.must(customerId)
  const note = { userId: professionalId, customerId, chatid, nickname: '', phone: '', yiyuan: 0, jindu: 0, units: 0, area: 0, price: 0 }
  const known = { nickname: `${nickname}${pick(['（三房）', '（首套）', '（换房）', ''])}`, phone, yiyuan: int(1, 3), jindu: int(1, 4), units: int(0, 4), area: int(0, 4), price: int(0, 4) }
  customers.add(chance(0.6) ? { ...note, ...known } : note)
}

const HOUR = 3600000
const [customer, agent, consultant] = [1, 2, 3] as const
const residents = inGroup(3).filter(({ id }) => id !== customer).map(({ id }) => id)
const professionals = [...inGroup(5), ...inGroup(9)].map(({ id }) => id).filter(id => id > consultant)
/** Some consultants are mostly away and leave their chats to the assistant; whoever sells a home is there for it. */
users.some(professionals.filter((id, place) => place % 4 === 1 && consultantOf(id))).forEach(user => (user.aiReply = true))

const talks = [
  [consultant, agent, ...some(professionals, 12)].map(id => [customer, id] as const),
  some(residents, 13).map(id => [id, agent] as const),
  some(residents, 9).map(id => [id, consultant] as const),
]
talks.forEach(talk => talk.forEach(([one, other], place) => {
  // Whoever looks at the list mostly has an answer to read.
  const asked = (place % 3 === 2) === (one === customer)
  // The two who try the client out together have said everything that there is.
  const talk = one === customer && other === consultant ? talkOfEverything : talkUntil
  startChat(one, other, { asked, time: Date.now() - (0.15 + place ** 2 * int(8, 13) / 10) * HOUR, talk })
}))

/** A user's conversations, the latest first. */
export const chatsOf = (userId: number) => chats.where(chat => chat.userId === userId).sort((a, b) => b.time - a.time)
export const noteOn = ({ userId, withId }: Pick<Chat, 'userId' | 'withId'>) =>
  customers.rows.find(note => note.userId === userId && note.customerId === withId)

/** Somebody whom the user hasn't talked to yet writes. */
export function hearFromSomebody(userId: number) {
  const isCustomer = users.must(userId).group === 3
  const known = new Set(chatsOf(userId).map(({ withId }) => withId))
  const stranger = pick((isCustomer ? professionals : residents).filter(id => !known.has(id)))
  if (isCustomer) startChat(userId, stranger, { asked: false })
  else startChat(stranger, userId)
}
