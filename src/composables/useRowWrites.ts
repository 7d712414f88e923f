import { ask, outcome } from '@/common/ask'
import { confirmed, tellOutcome, type Telling } from '@/common/messages'
import { oneAtATime } from '@/common/oneAtATime'
import type { ModalOptions } from '@/platform/dialog'
import type { Fields } from '@/platform/http'

interface Row {
  id: string | number
}

/**
 * What the buttons on a list's rows do. A row has one write on its way at a time, and the others stay free. Gives the function
 * that writes, after a question if there is one, and answers with the reply when it has gone through. When it hasn't, or nobody knows,
 * `renew` asks for the row again.
 */
export function useRowWrites<Written extends Row>(script: string, telling: Telling, renew?: (row: Written) => unknown) {
  const alone = oneAtATime()

  return async function write<More extends object>(row: Written, fields: Fields, question: string | ModalOptions = '', more?: More) {
    // The question, too, waits: by its answer the row could be gone, which would read as a failure.
    return alone(row.id, async () => {
      if (question && !(await confirmed(question))) return
      const reply = await ask(script, { ...fields, id: row.id }, { ...outcome, ...more } as typeof outcome & More)
      if (tellOutcome(reply, telling)) return reply
      renew?.(row)
    }, Infinity)
  }
}
