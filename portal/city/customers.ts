import { districts } from './places'
import { random } from './random'
import { Table } from './table'
import { day } from './time'
import { AGENT, users } from './users'

export const isAgent = (userId: number) => users.must(userId).group === AGENT

/** What can be noted about a customer. A choice is kept as its place in the list from 1; 0 is none. */
export const noteWords = {
  level: ['A级', 'B级', 'C级'],
  yiyuan: ['高意向', '中意向', '低意向'],
  units: ['一室', '二室', '三室', '四室', '五室及以上'],
  area: ['60㎡以下', '60-90㎡', '90-120㎡', '120-144㎡', '144㎡以上'],
  price: ['8000元/㎡以下', '8000-12000元/㎡', '12000-16000元/㎡', '16000-20000元/㎡', '20000元/㎡以上'],
  floor: ['低楼层', '中楼层', '高楼层'],
  dist: districts.rows.map(({ name }) => name),
  /** Why a customer of the last level, which only agents have, is none. */
  invalid: ['号码有误', '已经买房', '同行咨询', '广告推销'],
  dealchannel: ['自然到访', '渠道带看', '老客户介绍', '线上咨询'],
}

/** The level after the last belongs to those who are no customers; only agents give it. */
export const INVALID = noteWords.level.length + 1
export const agentLevels = [...noteWords.level, '无效']
export const levelOf = ({ level }: { level: number }) => agentLevels[level - 1] ?? ''

/** How far a customer has come with an agent, and with a consultant, whose third step is the deal. */
export const agentSteps = ['初次沟通', '已带看', '谈价中', '已成交']
export const consultantSteps = ['已联系', '已到访', '已成交', '暂不考虑']
export const DEAL = 3
export const stepsFor = (userId: number) => isAgent(userId) ? agentSteps : consultantSteps

/** Somebody who has talked to an agent or a consultant, or was entrusted to them, and what they have noted. */
const blank = {
  /** Their conversation; 0 before it has begun. */
  chatid: 0,
  /** The note on the message tab, of any kind; the name is what the person is called. */
  nickname: '',
  name: '',
  phone: '',
  /** What somebody buys for, as far as that is known. */
  type: '',
  level: 0,
  invalid: 0,
  yiyuan: 0,
  jindu: 0,
  units: 0,
  area: 0,
  price: 0,
  floor: 0,
  dist: 0,
  dealchannel: 0,
  /** The whole budget in 万 yuan, and the size in square metres; '' where nothing is known. */
  pricemin: '',
  pricemax: '',
  areamin: '',
  areamax: '',
  remark: '',
}

export interface Customer extends Readonly<{ userId: number; customerId: number }> {
  since: number
  /** How a consultant got somebody who hasn't written by themselves; until they are `received` their number is hidden. `need` is their place in the pool. */
  given?: { time: number; source: string; received: boolean; need?: number }
}

export const customers = new Table<Customer & typeof blank>(120001)

export type Note = typeof customers.rows[number]

export const noteOn = (userId: number, customerId: number) => customers.rows.find(note => note.userId === userId && note.customerId === customerId)

/** What a user calls somebody: customers go by the names that were noted. */
export function nameFor(userId: number, { id, nickname }: { id: number; nickname: string }) {
  const note = noteOn(userId, id)
  return note?.nickname || note?.name || nickname
}

/** Two people have to do with each other from now on. */
export const meet = (userId: number, customerId: number, since = Date.now()) =>
  noteOn(userId, customerId) ?? customers.add({ ...blank, userId, customerId, since })

/** Nobody has looked at this customer, or noted anything yet. */
export const isNew = ({ id, given, level, yiyuan, jindu, remark }: Note) =>
  given ? !given.received : !(level || yiyuan || jindu || remark || followUps.rows.some(({ noteId }) => noteId === id))

const surnames = '王李张刘陈杨黄赵周吴徐孙马朱何郭林罗郑梁谢宋唐许韩冯叶程苏吕沈蒋蔡杜魏丁任董袁潘胡曹彭曾肖'

/** What somebody is called by those who serve them. Users with an odd id are women. */
export function calledBy({ id, nickname = '' }: { id: number; nickname?: string }) {
  const surname = [...nickname].find(letter => surnames.includes(letter)) ?? surnames[id * 7 % surnames.length]
  return `${surname}${id % 2 ? '女士' : '先生'}`
}

export const masked = (phone: string) => `${phone.slice(0, 3)}****${phone.slice(-4)}`

/** Where a size in square metres and a price for one of them stand among the words. */
export const sizeOption = (size: number) => [60, 90, 120, 144].filter(from => size >= from).length + 1
export const priceOption = (price: number) => [8000, 12000, 16000, 20000].filter(from => price >= from).length + 1

/** What kind of home somebody looks for; the same whoever asks. */
export function wishOf(id: number) {
  const { int, pick } = random(id + 500)
  const { id: dist, price } = pick(districts.rows)
  const units = int(1, 4)
  const size = [0, 48, 80, 105, 132][units]! + int(0, 20)
  return { units, dist, size, price }
}

/** The same as it is noted. */
export const notedWish = ({ units, dist, size, price }: ReturnType<typeof wishOf>) => ({ units, dist, area: sizeOption(size), price: priceOption(price) })

/** What is noted of a home that somebody looks for, in words. */
export const wishWords = ({ units, area, price }: Pick<Note, 'units' | 'area' | 'price'>) =>
  [noteWords.units[units - 1], noteWords.area[area - 1], noteWords.price[price - 1]].filter(word => word !== undefined)

/** What was done for a customer on a day. */
export interface FollowUp {
  noteId: number
  time: number
  /** An agent notes the way, a consultant how far the customer has come. */
  kind: string
  text: string
  pictures: string[]
}

export const followWays = ['电话', '微聊', '带看', '面谈']
export const followUps = new Table<FollowUp>(140001)
/** The latest day first, and within a day what was noted last. */
export const followUpsOf = (noteId: number) =>
  followUps.where(followUp => followUp.noteId === noteId).sort((a, b) => day(b.time).localeCompare(day(a.time)) || b.id - a.id)
