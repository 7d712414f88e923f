import { isOffered, type Sale } from './listings'
import { Marks } from './marks'
import { shares } from './shares'
import { Table } from './table'
import { DAY } from './time'

/** The library of exclusive homes, which all certified agents share: who has kept a colleague's home, to offer it as well. */
export const kept = new Table<{ userId: number; saleId: number; time: number }>(180001)
/** Which of the homes an agent has seen there. */
export const seen = new Marks()

/** What an agent follows there: a district, an estate, or what was once filtered by. */
export interface Attention {
  userId: number
  type: 'district' | 'house' | 'filter'
  /** The district or the estate; 0 for a filter. */
  value: number
  name: string
  filter: Record<string, string>
}
export const attentions = new Table<Attention>(181001)

/** Homes that an agent has sent to customers: a single one, several on a sheet, or all exclusive ones of his or her own. */
export interface Sheet {
  userId: number
  kind: 'home' | 'sheet' | 'library'
  saleIds: number[]
  title: string
  img: string
  /** How often, and when last; a sheet that was only prepared is 0 times. */
  sent: number
  time: number
  hits: number
  /** Customers who have called from it. */
  calls: { phone: string; time: number }[]
}
export const sheets = new Table<Sheet>(182001)

/** An exclusive home stands in the library for half a year, and again when its agent renews that. */
const renewed = new Map<number, number>()
export function renew({ id }: Sale, time = Date.now()) {
  renewed.set(id, time)
}
export const isOver = ({ id, created }: Sale) => (renewed.get(id) ?? created) + 180 * DAY < Date.now()

export const isExclusive = (sale: Sale) => sale.exclusive && isOffered(sale)
export const isKept = (userId: number, { id }: Sale) => kept.rows.some(one => one.userId === userId && one.saleId === id)
/** Keeps a colleague's home, so that one may offer it as well. */
export function keep(userId: number, sale: Sale) {
  if (sale.userId !== userId && !isKept(userId, sale)) kept.add({ userId, saleId: sale.id, time: Date.now() })
}
export const keptTimes = ({ id }: Sale) => kept.where(({ saleId }) => saleId === id).length
/** Those from before the portal began are guessed. */
export const sharedTimes = ({ id, hits }: Sale) => Math.floor(hits / 150) + shares.where(({ saleId }) => saleId === id).length

/** What an agent sends again stands once among the sheets, with the homes of today. */
export function send(sheet: Pick<Sheet, 'userId' | 'kind' | 'saleIds' | 'title' | 'img'>) {
  const known = sheets.rows.find(
    ({ userId, kind, saleIds }) => userId === sheet.userId && kind === sheet.kind && (kind === 'library' || saleIds[0] === sheet.saleIds[0]),
  )
  return sendAgain(known ? Object.assign(known, sheet) : sheets.add({ ...sheet, sent: 0, time: 0, hits: 0, calls: [] }))
}

export function sendAgain(sheet: Sheet) {
  const time = Date.now()
  sheet.saleIds.forEach(saleId => shares.add({ userId: sheet.userId, saleId, time }))
  return Object.assign(sheet, { sent: sheet.sent + 1, time })
}
