import type { Listing } from './offering'
import { random } from './random'
import { times } from './table'
import { DAY } from './time'

const began = Date.now()

/** When somebody has looked at a listing since the portal began. */
const looks = new Map<number, number[]>()

/** Somebody opens a listing's page. */
export function look(listing: Listing) {
  listing.hits++
  looks.set(listing.id, [...looks.get(listing.id) ?? [], Date.now()])
}

/** How many had looked at a listing by a time. What was before the portal began is spread over the listing's days, some of them busier. */
export function hitsUntil({ id, created, hits }: Listing, time: number) {
  const since = looks.get(id) ?? []
  const { next } = random(id)
  const days = times(Math.ceil((began - created) / DAY)).map(() => 0.3 + next())
  const until = (end: number) => days.reduce((sum, busy, day) => sum + busy * Math.min(1, Math.max(0, (end - created) / DAY - day)), 0)
  const share = days.length ? until(Math.min(time, began)) / until(began) : 1
  return Math.round((hits - since.length) * share) + since.filter(at => at <= time).length
}

/** How many looked at a listing from one time to another. */
export const hitsBetween = (listing: Listing, from: number, to = Date.now()) => hitsUntil(listing, to) - hitsUntil(listing, from)
