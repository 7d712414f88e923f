import { forPage } from '@/frame/errand'
import { drawInSteps } from '@/frame/steps'

/** The rows of a `usePagedList`, which may also stand in two columns. */
export function pagedRows<Row>(known?: (row: Row) => unknown, columns?: 'place' | 'appended') {
  const rows = ref<Row[]>([]) as Ref<Row[]>
  const left = ref<Row[]>([]) as Ref<Row[]>
  const right = ref<Row[]>([]) as Ref<Row[]>
  const parts = [rows, left, right]

  /** What a row is known by, which may be only that it is this one. */
  const idOf = (row: Row) => known?.(row) || row
  const isSame = (row: Row) => (one: Row) => idOf(one) === idOf(row)

  const keys = new WeakMap<object, number>()
  let lastKey = 0

  return {
    rows,
    left,
    right,
    isSame,
    clear: () => parts.forEach(part => (part.value = [])),
    takeOut: (row: Row) => parts.forEach(part => (part.value = part.value.filter(one => !isSame(row)(one)))),

    /** Adds the rows of a reply, at once or so many at a time, as long as they are wanted. Gives what to wait for when some come later. */
    deal(came: Row[], count = came.length, isWanted = () => true) {
      const seen = new Set(rows.value.map(idOf))
      // Without `known` a record that comes again just as it was has been pushed here by a new one. Without an id it may only read the same.
      const record = (row: Row) => (!known && Object(row).id ? JSON.stringify(row) : row)
      const pushed = new Set(toRaw(rows.value).slice(-came.length).map(record))
      let dealt = 0
      let place = 0
      const next = () => {
        came.slice(dealt, dealt + count).forEach((row, index) => {
          if (seen.has(idOf(row)) || pushed.has(record(row))) return
          seen.add(idOf(row))
          rows.value.push(row)
          if (columns) ((columns === 'place' ? dealt + index : place++) % 2 ? right : left).value.push(row)
        })
        dealt += count
        return dealt < came.length
      }
      if (!next()) return
      return forPage(new Promise<void>(end => drawInSteps(() => {
        const goesOn = isWanted() && next()
        if (!goesOn) end()
        return goesOn
      })))
    },

    /** A render key for a row: rows may repeat, so their ids don't serve. */
    key(row: Row) {
      if (typeof row !== 'object' || !row) return String(row)
      const raw = toRaw(row)
      if (!keys.has(raw)) keys.set(raw, ++lastKey)
      return keys.get(raw)!
    },
  }
}
