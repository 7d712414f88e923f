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
 * that writes, after a question if there is one, and answers with the reply when it has gone through.
 */
export function useRowWrites(script: string, telling: Telling) {
  const alone = oneAtATime()

  return async function write<More extends object>({ id }: Row, fields: Fields, question: string | ModalOptions = '', more?: More) {
    if (question && !(await confirmed(question))) return
    return alone(id, async () => {
      const reply = await ask(script, { ...fields, id }, { ...outcome, ...more } as typeof outcome & More)
      return tellOutcome(reply, telling) ? reply : undefined
    })
  }
}
