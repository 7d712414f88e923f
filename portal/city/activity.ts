import { Table } from './table'

/** What users leave behind: sign-ups, subscriptions, viewing orders and reports. */
export interface Lead {
  /** The operation that it came with. */
  kind: string
  /** What it is about: a project, a listing or an agent. */
  about: string
  objectId: number
  userId: number
  name: string
  phone: string
  text: string
  time: number
}

export const leads = new Table<Lead>(99001)

/** Red envelopes that were claimed; each occasion gives a user one a day. */
export const envelopes = new Table<{ userId: number, occasion: string, money: number, time: number }>(99501)

export const claimedToday = (userId: number, occasion: string) => envelopes.rows.some(envelope =>
  envelope.userId === userId && envelope.occasion === occasion && new Date(envelope.time).toDateString() === new Date().toDateString())
