import { sales, salesBy } from './listings'
import { Table, times } from './table'
import { daysAgo } from './time'

/** Somebody has passed on a home for sale. */
export interface Share { userId: number; saleId: number; time: number }

export const shares = new Table<Share>(175001)

/** The agent to try the client out as has shared homes of his own, and some of his colleagues' that do well. */
const own = salesBy(2)
const others = sales.where(({ userId, hits }) => userId !== 2 && hits > 3800)
times(26).reverse().forEach(index => {
  const home = (index % 3 ? own : others)[index % 8]
  if (home) shares.add({ userId: 2, saleId: home.id, time: daysAgo(Math.floor(index * 1.6), 9 + index * 5 % 12, index * 13 % 60) })
})
