import { coupons } from './offers'
import { Table } from './table'
import { DAY } from './time'

/** A coupon or a special home that a user has taken. The seller writes it off against its code. */
export interface Claim {
  userId: number
  /** Somebody logged out is known by the number alone. */
  phone: string
  kind: 'card' | 'special'
  offerId: number
  /** What the code says; empty until the user has shown it. */
  code: string
  used: boolean
  time: number
  until: number
}

export const claims = new Table<Claim>(98501)

const days = { card: 30, special: 7 }

export function claim(userId: number, kind: Claim['kind'], offerId: number, time = Date.now()) {
  const last = time + days[kind] * DAY
  // A coupon of this season lasts as long as it says everywhere.
  const coupon = kind === 'card' && last > Date.now() ? coupons.get(offerId) : undefined
  return claims.add({ userId, phone: '', kind, offerId, code: '', used: false, time, until: coupon?.until ?? last })
}

export const isOpen = ({ used, until }: Claim) => !used && Date.now() < until

/** What somebody has taken before the login, with the same number, is theirs as well. */
export const isOf = ({ id, phone }: { id: number; phone: string }) => (claim: Claim) => claim.userId ? claim.userId === id : claim.phone === phone
