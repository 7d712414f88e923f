import { oneAtATime } from '@/common/oneAtATime'
import type { Telling } from '@/common/messages'
import type { Listing } from './useDesk'

interface ActionOptions<Row> extends Telling {
  /** It has gone through; `status` is what the listing has become, if that has changed. */
  onDone: (row: Row, reply: { time: string }, status?: number) => void
}

const questions: Record<number, string> = { 4: '确定要删除该房源吗？删除之后不可恢复' }

/** What is done with a single listing of one's own: to put it up (1), take it down (2), delete it (4), or refresh it. One write a listing at a time. */
export function useListingActions<Row extends Listing>({ onDone, ...telling }: ActionOptions<Row>) {
  const alone = oneAtATime()

  const write = (row: Row, fields: { act: string; status?: number }) =>
    alone(row.id, async () => {
      const reply = await ask('/user.php', { ...fields, id: row.id }, { ...outcome, time: '' })
      if (tellOutcome(reply, telling)) onDone(row, reply, fields.status)
    })

  return {
    async setStatus(row: Row, status: 1 | 2 | 4) {
      if (await confirmed(questions[status] ?? '确定要进行操作吗?')) await write(row, { act: 'statusEsf', status })
    },
    refresh: (row: Row) => write(row, { act: 'refreshEsf' }),
  }
}
