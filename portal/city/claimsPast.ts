/*
 * Fills the claims table once, on import: first older claims of the trial users, then recent ones
 * of up to twelve residents. Claiming also lowers what is left of the offer, so the order of the
 * two blocks decides who gets which special home.
 */
import { claim, type Claim } from './claims'
import { coupons, specials } from './offers'
import { MINUTE, daysAgo } from './time'
import { RESIDENT, TRIAL_AGENT, TRIAL_CONSULTANT, TRIAL_RESIDENT, inGroup } from './users'

const past: [userId: number, kind: Claim['kind'], days: number[]][] = [
  [TRIAL_RESIDENT, 'card', [58, 44, 33, 27, 21, 16, 12, 9, 6, 4, 2, 1]], [TRIAL_RESIDENT, 'special', [24, 9, 3, 1]],
  [TRIAL_AGENT, 'card', [35, 10, 1]], [TRIAL_AGENT, 'special', [2]],
  [TRIAL_CONSULTANT, 'card', [14, 5]], [TRIAL_CONSULTANT, 'special', [4]],
]
/** A home at a special price has one buyer, so each takes the next one. */
function takeOne(kind: Claim['kind'], place: number) {
  const offer = kind === 'card' ? coupons.rows[place] : specials.rows.find(({ left }) => left > 0)
  if (!offer) throw new Error('the city offers too little')
  offer.left--
  return offer.id
}

past.forEach(([userId, kind, all]) => all.forEach((ago, place) => {
  claim(userId, kind, takeOne(kind, place), daysAgo(ago, 9 + place, ago)).used = place % 4 === 1
}))

/** Others have been quicker. */
inGroup(RESIDENT).slice(1, 13).reverse().forEach(({ id }, place) => {
  const kind = place % 3 ? 'card' : 'special'
  // Place 0 claimed 12 × 25 = 300 minutes ago and place 11 25 minutes ago, so the oldest is added
  // first.
  claim(id, kind, takeOne(kind, place), Date.now() - (12 - place) * 25 * MINUTE)
})
