import type { Telling } from '@/common/messages'
import type { Listing } from './useDesk'

interface ActionOptions<Row> extends Telling {
  /** Where that is done, and by which operations. */
  script?: string
  acts?: { status: string; refresh: string }
  /** The rows as they stand by then: a renewal may have brought them anew while a write was on its way. */
  rows: () => Row[]
  /** It has gone through. `time` is that of its latest refresh, if there was one. */
  onDone: (row: Row, time: string) => void
  /** It was refused, or nobody knows: the row may not be what it seems. */
  renew: (row: Row) => unknown
}

/** What is done with a single listing of one's own: to put it up (1), take it down (2), delete it (4), or refresh it. */
export function useListingActions<Row extends Listing>({
  script = '/user.php',
  acts = { status: 'statusEsf', refresh: 'refreshEsf' },
  rows,
  onDone,
  renew,
  ...telling
}: ActionOptions<Row>) {
  const now = (row: Row) => rows().find(({ id }) => id === row.id) ?? row
  const write = useRowWrites<Row>(script, telling, row => renew(now(row)))
  const alone = oneAtATime()

  return {
    async setStatus(row: Row, status: 1 | 2 | 4) {
      const question = status === 4 ? '确定要删除该房源吗？删除之后不可恢复' : '确定要进行操作吗?'
      const reply = await write(row, { act: acts.status, status }, question, { time: '' })
      if (!reply) return
      const there = now(row)
      there.status = status
      onDone(there, status === 1 ? reply.time : '')
    },
    refresh: (row: Row) =>
      alone(row.id, async hold => {
        const reply = await write(row, { act: acts.refresh }, '', { time: '' })
        if (!reply) return
        // The second half of a double touch would spend another one of the day's few refreshes.
        hold(500)
        onDone(now(row), reply.time)
      }),
  }
}
