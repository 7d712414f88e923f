import { photo } from '../photo'
import { roomOf } from '../shared/saleTold'
import { estateOf } from './estates'
import { isExclusive } from './library'
import { isByAgent, sales } from './listings'
import { random } from './random'
import { Table } from './table'
import { day, daysAgo } from './time'
import { AGENT, TRIAL_AGENT, users } from './users'

/** Homes whose agents let others bring buyers, and what each side gets of the commission, in percent. */
export const coSales = new Table<{
  saleId: number
  userId: number
  details: string
  ownShare: number
  otherShare: number
  photos: string[]
  remark: string
  time: number
}>(190001)
export type CoSale = typeof coSales.rows[number]

/** 1 under way, 2 asked for, 3 refused, 4 over. */
export type PartnerState = 1 | 2 | 3 | 4

/** An agent who brings buyers for such a home. `signs` are the pictures of both signatures. */
export const partners = new Table<{
  coSaleId: number
  userId: number
  state: PartnerState
  time: number
  ended: number
  signs: { owner: string; partner: string }
}>(191001)
export type Partner = typeof partners.rows[number]

const agents = users.rows.filter(({ group }) => group === AGENT)
const remarks = ['业主配合度高，提前一小时约看即可。', '钥匙在店里，随时可以带看。', '只接受全款或商贷客户。', '']

/** The agent to try the client out as has offered some homes, and works on others' in every state. */
const shared = sales.where(isExclusive)
  .filter((sale, index) => isByAgent(sale) && (sale.userId === TRIAL_AGENT ? index % 2 === 0 : index % 3 > 0))

shared.forEach((sale, index) => {
  const { some, int } = random(sale.id * 13)
  const ownShare = int(4, 7) * 10
  const offered = coSales.add({
    saleId: sale.id, userId: sale.userId, details: `${estateOf(sale).name}${roomOf(sale)}`, ownShare, otherShare: 100 - ownShare,
    photos: [photo('contract', sale.id)], remark: remarks[index % remarks.length] ?? '', time: daysAgo(index % 40 + 3, 9 + index % 8),
  })
  const others = agents.filter(({ id }) => id !== sale.userId && id !== TRIAL_AGENT)
  const joined = some(others, index % 3).map(({ id }) => id)
  if (sale.userId !== TRIAL_AGENT && index % 4 === 0) joined.unshift(TRIAL_AGENT)
  joined.forEach((userId, place) => {
    const state = ([2, 1, 4, 3] as const)[(Math.floor(index / 4) + place) % 4] ?? 1
    const time = daysAgo(index % 12 + place, 14, place * 9)
    partners.add({ coSaleId: offered.id, userId, state, time, ended: state === 4 ? daysAgo(index % 3, 11) : 0, signs: { owner: '', partner: '' } })
  })
})

export const partnersOf = ({ id }: CoSale) => partners.where(({ coSaleId }) => coSaleId === id)
export const since = ({ time }: Partner) => day(time)
