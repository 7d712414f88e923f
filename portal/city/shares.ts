import { sales, salesBy } from './listings'
import { Table, times } from './table'
import { daysAgo } from './time'
import { TRIAL_AGENT } from './users'

/** Somebody has passed on a home for sale. */
export interface Share { userId: number; saleId: number; time: number }

export const shares = new Table<Share>(175001)

/** The agent to try the client out as has shared homes of his own, and some of his colleagues' that do well. */
const own = salesBy(TRIAL_AGENT)
const others = sales.where(({ userId, hits }) => userId !== TRIAL_AGENT && hits > 3800)
times(26).reverse().forEach(index => {
  const home = (index % 3 ? own : others)[index % 8]
  if (home) shares.add({ userId: TRIAL_AGENT, saleId: home.id, time: daysAgo(Math.floor(index * 1.6), 9 + index * 5 % 12, index * 13 % 60) })
})
