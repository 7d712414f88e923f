import { getToKnow, keepInTouch } from './acquaintance'
import { addMessage, conversationOf, conversations, inShort, messagesOf, talkOfEverything, talkUntil, type Said } from './conversations'
import { customers, INVALID, meet } from './customers'
import { sales } from './listings'
import { consultantOf } from './people'
import { random } from './random'
import { Table } from './table'
import { HOUR, awake } from './time'
import { AGENT, CONSULTANT, RESIDENT, TRIAL_AGENT, TRIAL_CONSULTANT, TRIAL_RESIDENT, inGroup, users, type UserGroup } from './users'

const dice = random(13)
const { pick, some, int } = dice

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

const sellers: UserGroup[] = [AGENT, CONSULTANT]
const sells = (userId: number) => sellers.includes(users.must(userId).group)

/** Whoever talks to an agent or a consultant is a customer, unless it is one of them. */
function becomeCustomer(userId: number, withId: number, chatid: number, since?: number) {
  if (sells(userId) && !sells(withId)) return Object.assign(meet(userId, withId, since), { chatid })
}

/** Somebody leaves their number with a user, who can write to them from now on; gives their conversation. */
export function leaveNumber(userId: number, guestId: number, phone: string) {
  const { id } = conversationOf(guestId, userId)
  const customer = becomeCustomer(userId, guestId, id)
  if (customer) customer.phone = phone
  return id
}

/** The home for sale that two people have talked about. */
export const homeIn = (chatid: number) =>
  messagesOf(chatid).flatMap(({ content }) => sales.get(Number(/^usedhouse\|(\d+)$/.exec(content)?.[1])) ?? [])[0]

/** The row of a conversation in a user's list; who has deleted it, or has nothing to read yet, has none. */
const chatOf = (userId: number, chatid: number) => chats.rows.find(chat => chat.userId === userId && chat.chatid === chatid)

/** The lists of both show the last word; whoever hasn't said it has one more to read. */
export function say(said: Said) {
  const message = addMessage(said)
  const { askerId, otherId, projectId } = conversations.must(message.chatid)
  for (const [userId, withId] of [[askerId, otherId], [otherId, askerId]] as const) {
    const chat = chatOf(userId, message.chatid) ?? chats.add({ chatid: message.chatid, userId, withId, projectId, text: '', time: 0, unread: 0 })
    if (message.userId === withId) {
      becomeCustomer(userId, withId, message.chatid)
      const phone = message.mtype === 'text' && /(?<!\d)1\d{10}(?!\d)/.exec(message.content)
      if (phone) leaveNumber(userId, withId, phone[0])
    }
    Object.assign(chat, { text: inShort(message), time: message.time, unread: chat.unread + (message.userId === userId ? 0 : 1) })
  }
  return message
}

/** The user has read these messages of the other side; gives those that were new. */
export function readMessages(userId: number, chatid: number, isMeant: (id: number) => boolean) {
  const chat = chatOf(userId, chatid)
  const fresh = messagesOf(chatid).filter(({ id, readBy, userId: from }) => !readBy.includes(userId) && from !== userId && isMeant(id))
  fresh.forEach(({ readBy }) => readBy.push(userId))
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
  for (const message of said.slice(0, unread)) message.readBy = []
  chats.add({ ...latest, userId: customerId, withId: professionalId, unread: asked ? 0 : unread })
  chats.add({ ...latest, userId: professionalId, withId: customerId, unread: asked ? unread : 0 })

  return becomeCustomer(professionalId, customerId, chatid, said.at(-1)?.time)
}

const [customer, agent, consultant] = [TRIAL_RESIDENT, TRIAL_AGENT, TRIAL_CONSULTANT]
const residents = inGroup(RESIDENT).filter(({ id }) => id !== customer).map(({ id }) => id)
const professionals = [...inGroup(AGENT), ...inGroup(CONSULTANT)].map(({ id }) => id).filter(id => id > consultant)
/** Some consultants are mostly away and leave their chats to the assistant; whoever sells a home is there for it. */
for (const user of users.some(professionals.filter((id, place) => place % 4 === 1 && consultantOf(id)))) user.aiReply = true

const talks = [
  [consultant, agent, ...some(professionals, 12)].map(id => [customer, id] as const),
  some(residents, 34).map(id => [id, agent] as const),
  some(residents, 17).map(id => [id, consultant] as const),
]
talks.forEach(talk => talk.forEach(([one, other], place) => {
  // Whoever looks at the list mostly has an answer to read.
  const asked = (place % 3 === 2) === (one === customer)
  // The two who try the client out together have said everything that there is.
  const talk = one === customer && other === consultant ? talkOfEverything : talkUntil
  const note = startChat(one, other, { asked, time: awake(Date.now() - (0.15 + place ** 2 * int(8, 13) / 10) * HOUR), talk })
  if (!note || place % 5 === 3) return
  note.since -= one === customer ? 2000 * HOUR : (place + 1) * int(8, 20) * HOUR
  getToKnow(note, dice, other === agent ? homeIn(note.chatid) : undefined)
  if (one === customer && other === agent) keepInTouch(note)
}))
Object.assign(customers.rows.find(({ userId, level }) => userId === agent && level === 3) ?? {}, { level: INVALID, invalid: 2, yiyuan: 0 })

/** A user's conversations, the latest first. */
export const chatsOf = (userId: number) => chats.where(chat => chat.userId === userId).sort((a, b) => b.time - a.time)

/** Somebody whom the user hasn't talked to yet writes. */
export function hearFromSomebody(userId: number) {
  const isCustomer = users.must(userId).group === RESIDENT
  const known = new Set(chatsOf(userId).map(({ withId }) => withId))
  const stranger = pick((isCustomer ? professionals : residents).filter(id => !known.has(id)))
  if (isCustomer) startChat(userId, stranger, { asked: false })
  else startChat(stranger, userId)
}
