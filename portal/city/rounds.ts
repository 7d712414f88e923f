import { lives } from './media'
import { random } from './random'
import { Table, times } from './table'
import { MINUTE } from './time'
import { RESIDENT, inGroup, isTrialUser } from './users'

/** Red envelopes that somebody on air has sent at once: what they hold, and who has got one. */
export interface Round {
  liveId: number
  /** In yuan. */
  total: number
  /** What each envelope holds, in cents, in the order in which they go. */
  shares: number[]
  claims: { userId: number; time: number }[]
}

export const rounds = new Table<Round>(96501)

const { int, some } = random(14)

/** Parts an amount into envelopes that hold at least a cent each. */
export function shared(cents: number, count: number) {
  let left = cents
  return times(count).map(index => {
    const others = count - index - 1
    const share = others ? Math.max(1, Math.min(left - others, Math.round(left / (others + 1) * (0.4 + int(0, 12) / 10)))) : left
    left -= share
    return share
  })
}

const others = inGroup(RESIDENT).filter(({ id }) => !isTrialUser(id))

// The first rooms on air have some going; the last of them still has envelopes left.
lives.rows.slice(0, 2).forEach(({ id, start }) => [[12, 12], [30, 11]].forEach(([count = 0, taken = 0], turn) => rounds.add({
  liveId: id,
  total: count,
  shares: shared(count * 100, count),
  claims: some(others, taken).map(({ id: userId }, index) => ({ userId, time: start + turn * 6 * MINUTE + index * 2100 })),
})))

export const roundsOf = (liveId: number) => rounds.where(round => round.liveId === liveId)
