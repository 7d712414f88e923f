import { getToKnow } from './acquaintance'
import './chats'
import { conversationOf } from './conversations'
import { calledBy, customers, meet, notedWish, noteOn, wishOf } from './customers'
import { consultantOf, consultantsOf } from './people'
import { random } from './random'
import { times } from './table'
import { HOUR } from './time'
import { RESIDENT, TRIAL_CONSULTANT, inGroup, isTrialUser, register, userByPhone } from './users'

/** How often somebody asks to be called about a new home, and how long a consultant has to answer. */
const EVERY = HOUR / 2
const LASTS = 48 * HOUR

const reasons = ['年底前想定下来', '首付已经备好', '想先看样板间', '第一次买房', '希望离公司近一点']
/** Of those who look for more than one room. */
const familyReasons = ['孩子明年上学', '老人同住，要有电梯', '想把老房子卖了换大一点的']

/** Somebody in the pool. Who it is, when and what for follow from the number, so that there is always somebody new. */
function needOf(id: number) {
  const { pick, chance, next } = random(id)
  const time = id * EVERY
  const wish = notedWish(wishOf(id))
  return {
    id,
    time,
    until: time + LASTS,
    name: calledBy({ id }),
    phone: `1${pick(['38', '39', '50', '58', '86', '77'])}0000${1000 + id % 9000}`,
    wish,
    reason: pick(wish.units > 1 ? [...reasons, ...familyReasons] : reasons),
    /** When another consultant takes the customer, or the customer no longer looks. */
    taken: chance(0.2) ? time + next() * 8 * HOUR : Infinity,
    calledOff: chance(0.05) ? time + next() * 8 * HOUR : Infinity,
  }
}

export type Need = ReturnType<typeof needOf>

/** How a need stands for a consultant; the numbers are those that clients know. */
export const poolStates = { grabbed: 1, open: 2, taken: 3, expired: 4, calledOff: 5 } as const

export const grabbed = (id: number) => customers.rows.find(({ given }) => given?.need === id)

export function stateOf({ id, taken, calledOff, until }: Need, userId: number) {
  const holder = grabbed(id)?.userId
  if (holder) return holder === userId ? poolStates.grabbed : poolStates.taken
  const now = Date.now()
  return now > taken ? poolStates.taken : now > calledOff ? poolStates.calledOff : now > until ? poolStates.expired : poolStates.open
}

const dropped = new Set<string>()

/** A consultant doesn't want to see it any more. */
export const drop = (userId: number, id: number) => void dropped.add(`${userId} ${id}`)

const grabbedBy = (userId: number) => customers.rows.flatMap(note => note.userId === userId && note.given?.need || [])

/** What a consultant finds in the pool, the latest first. Nobody asks at night. */
export function poolOf(userId: number) {
  if (!consultantOf(userId)) return []
  const latest = Math.floor(Date.now() / EVERY)
  const recent = times(60 * HOUR / EVERY).map(ago => latest - ago).filter(id => new Date(id * EVERY).getHours() >= 7)
  // Each has been quick before.
  if (!grabbedBy(userId).length) {
    const open = recent.slice(2).map(needOf).find(need => stateOf(need, userId) === poolStates.open)
    if (open) grab(userId, open)
  }
  return [...new Set([...recent, ...grabbedBy(userId)])].filter(id => !dropped.has(`${userId} ${id}`)).sort((a, b) => b - a).map(needOf)
}

/** How many of them can still be grabbed. */
export const openFor = (userId: number) => poolOf(userId).filter(need => stateOf(need, userId) === poolStates.open).length

/** The customer is this consultant's from now on, and can be called and written to. */
export function grab(userId: number, { id, name, phone, wish }: Need) {
  const { id: customerId } = userByPhone(phone) ?? Object.assign(register(phone), { nickname: name, invented: true })
  const note = meet(userId, customerId)
  note.chatid ||= conversationOf(customerId, userId).id
  return Object.assign(note, { ...wish, nickname: name, phone, given: { time: Date.now(), source: '客源池', received: true, need: id } })
}

/** Somebody has signed up for something of a project; its first consultant is to call. */
export function entrust(projectId: number, phone: string, source: string) {
  const consultant = consultantsOf(projectId)[0]
  const customer = userByPhone(phone) ?? register(phone)
  if (!consultant || consultant.userId === customer.id) return
  const note = meet(consultant.userId, customer.id)
  note.nickname ||= calledBy(customer)
  note.phone ||= phone
  note.given ??= { time: Date.now(), source, received: false }
}

const dice = random(37)
const sources = ['小程序预约', '热线来电', '广告留言', '看房活动报名']

// Those who were entrusted to the trial consultant, the latest ones not looked at yet.
inGroup(RESIDENT).filter(({ id }) => !isTrialUser(id) && !noteOn(TRIAL_CONSULTANT, id)).slice(0, 27).reverse().forEach((user, place, { length }) => {
  const age = length - 1 - place
  const time = Date.now() - (0.4 + age * dice.int(7, 11)) * HOUR
  const note = meet(TRIAL_CONSULTANT, user.id, time)
  if (age > 4) getToKnow(note, dice)
  Object.assign(note, { nickname: calledBy(user), phone: user.phone, given: { time, source: dice.pick(sources), received: age > 2 } })
})
