import type { Ask } from '../script'

export interface Trade {
  number: string
  userId: number
  /** In yuan. */
  fee: number
  subject: string
  /** What the order asked for. */
  order: Ask
  until: number
  paid: boolean
}

export interface Goods {
  /** What it costs; refuses an order that can't be served. */
  price: (order: Ask) => number
  /** Gives the buyer what has been paid, once. */
  deliver: (trade: Trade) => void
  /** What the buyer's page reads of a paid trade. */
  tell: (trade: Trade) => object
}
