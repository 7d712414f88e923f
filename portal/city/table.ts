/** All records of one kind, found by id. */
export class Table<R extends object> {
  readonly rows: (R & { id: number })[] = []
  private readonly byId = new Map<number, R & { id: number }>()
  private next: number

  constructor(first: number) {
    this.next = first
  }

  get = (id: number) => this.byId.get(id)

  /** For ids that the city itself gave. */
  must(id: number) {
    const row = this.byId.get(id)
    if (!row) throw new Error(`the city has no record ${id}`)
    return row
  }

  where = (test: (row: R & { id: number }) => boolean) => this.rows.filter(test)
  some = (ids: readonly number[]) => ids.flatMap(id => this.byId.get(id) ?? [])

  /** New records stand first, as lists show them. */
  add(record: R) {
    const row = { ...record, id: this.next++ }
    this.rows.unshift(row)
    this.byId.set(row.id, row)
    return row
  }

  remove(id: number) {
    const at = this.rows.findIndex(row => row.id === id)
    if (at >= 0) this.rows.splice(at, 1)
    return this.byId.delete(id)
  }

  /** A record that has its number already comes last. */
  keep(row: R & { id: number }) {
    this.rows.push(row)
    this.byId.set(row.id, row)
  }

  fill<T>(from: readonly T[], make: (id: number, item: T) => R) {
    for (const item of from) this.keep({ ...make(this.next, item), id: this.next++ })
    return this
  }
}

/** A table with one record for each item, ids counted from `first`: a wrong kind of id then finds nothing. */
export const table = <T, R extends object>(first: number, from: readonly T[], make: (id: number, item: T) => R) =>
  new Table<R>(first).fill(from, make)

/** The cheapest first; what has no price comes last. */
export const byPrice = (a: { price: number }, b: { price: number }) => (a.price || Number.MAX_VALUE) - (b.price || Number.MAX_VALUE)

/** The most seen first. */
export const byHits = (a: { hits: number }, b: { hits: number }) => b.hits - a.hits

export const times = (count: number) => Array.from({ length: count }, (_, index) => index)
