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
export const wishes = {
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

const fromCustomers = ['这套还有高楼层吗？', '好的，周六上午十点见', '首付大概要准备多少？', '[图片]', '学区今年有变化吗？', '我再和家里人商量一下', '可以发一下户型图吗？', '谢谢，辛苦了！']
const fromProfessionals = ['您好，这个户型目前还有三套，周末可以带您实地看看。', '[语音]', '好的，周六上午十点售楼处见，我在门口等您', '新的优惠出来了，总价能再低两万', '这套业主刚降了5万，您还考虑吗？', '[位置]', '贷款方案我整理好了，您看一下', '不客气，有问题随时找我～']

let lastChat = 0

/** Two people talk: one who looks for a home, and an agent or a consultant. `asked`: the last word was the customer's. */
export function startChat(customerId: number, professionalId: number, { asked = true, time = Date.now() } = {}) {
  const chatid = ++lastChat
  const said = { chatid, projectId: consultantOf(professionalId)?.projectId ?? 0, time, text: pick(asked ? fromCustomers : fromProfessionals) }
  const unread = Date.now() - time < 20 * HOUR ? int(1, 4) : 0
  chats.add({ ...said, userId: customerId, withId: professionalId, unread: asked ? 0 : unread })
  chats.add({ ...said, userId: professionalId, withId: customerId, unread: asked ? unread : 0 })

  const { nickname, phone } = users.must(customerId)
  const note = { userId: professionalId, customerId, chatid, nickname: '', phone: '', yiyuan: 0, jindu: 0, units: 0, area: 0, price: 0 }
  const known = { nickname: `${nickname}${pick(['（三房）', '（首套）', '（换房）', ''])}`, phone, yiyuan: int(1, 3), jindu: int(1, 4), units: int(0, 4), area: int(0, 4), price: int(0, 4) }
  customers.add(chance(0.6) ? { ...note, ...known } : note)
}

const HOUR = 3600000
const [customer, agent, consultant] = [1, 2, 3] as const
const residents = inGroup(3).filter(({ id }) => id !== customer).map(({ id }) => id)
const professionals = [...inGroup(5), ...inGroup(9)].map(({ id }) => id).filter(id => id > consultant)

const talks = [
  [consultant, agent, ...some(professionals, 12)].map(id => [customer, id] as const),
  some(residents, 13).map(id => [id, agent] as const),
  some(residents, 9).map(id => [id, consultant] as const),
]
talks.forEach(talk => talk.forEach(([one, other], place) => {
  // Whoever looks at the list mostly has an answer to read.
  const asked = (place % 3 === 2) === (one === customer)
  startChat(one, other, { asked, time: Date.now() - (0.15 + place ** 2 * int(8, 13) / 10) * HOUR })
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
