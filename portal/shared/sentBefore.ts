import type { Table } from '../city/table'
import { MINUTE } from '../city/time'
import type { Ask } from '../script'

/** By which request a record was made, and when. */
const requests = new WeakMap<object, { ask: Ask; time: number }>()

/**
 * All that makes a request what it is; each has a time, a signature and maybe an `eventkey` of its own. Pictures go up at once,
 * so their addresses come in any order.
 */
const wordsOf = ({ fields, file }: Ask, besides: readonly string[]) => JSON.stringify([file?.url, Object.entries(fields)
  .filter(([name]) => !['timestamp', 'sign', 'eventkey', ...besides].includes(name))
  .map(([name, value]) => [name, value.includes('/uploads/') ? value.split(/[|,]/).sort() : value])])

/**
 * What the same request has made minutes ago: whoever got no answer sends it again. Every write that makes something new asks for it,
 * or adds by `addOnce`. The fields `besides` may differ.
 */
export function sentBefore<Row extends object>(ask: Ask, rows: readonly Row[], besides: readonly string[] = []) {
  const words = wordsOf(ask, besides)
  return rows.find(row => {
    const before = requests.get(row)
    return before && before.time > Date.now() - 15 * MINUTE && wordsOf(before.ask, besides) === words
  })
}

/** Notes by which request a record was made, or written anew: what it said before can then be added again. */
export function madeBy<Row extends object>(ask: Ask, row: Row) {
  requests.set(row, { ask, time: Date.now() })
  return row
}

/** Adds what a request makes, once; `then` is what follows from that. */
export function addOnce<Row extends object>(ask: Ask, table: Table<Row>, record: Row, then: (row: Row & { id: number }) => unknown = () => {}) {
  const before = sentBefore(ask, table.rows)
  if (before) return before
  const row = madeBy(ask, table.add(record))
  then(row)
  return row
}
