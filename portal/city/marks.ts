/** Which user has marked which object: collects, likes. The object's kind is the number or word that requests use. */
export class Marks {
  private readonly marked = new Map<string, Map<number, number>>()

  /** `last` has the highest id of a kind; what comes after it is new. */
  constructor(private readonly last: Record<string, number> = {}) {}

  private of = (kind: number | string, id: number) => this.marked.get(`${kind}:${id}`)

  has = (uid: number, kind: number | string, id: number) => this.of(kind, id)?.has(uid) ?? false

  set(uid: number, kind: number | string, id: number, time = Date.now()) {
    const marked = this.of(kind, id) ?? new Map<number, number>()
    this.marked.set(`${kind}:${id}`, marked.set(uid, time))
  }

  remove = (uid: number, kind: number | string, id: number) => this.of(kind, id)?.delete(uid) ?? false

  /** Who has marked an object. */
  users = (kind: number | string, id: number) => [...this.of(kind, id)?.keys() ?? []]

  /** Objects start with some marks from the rest of the city, unless they are new. */
  count = (kind: number | string, id: number, start = id > (this.last[kind] ?? Infinity) ? 0 : id * 7919 % 160) => start + (this.of(kind, id)?.size ?? 0)

  /** What a user has marked of some kinds, newest first. */
  among = (uid: number, kinds: readonly (number | string)[]) => [...this.marked]
    .flatMap(([key, marked]) => {
      const time = marked.get(uid)
      const [its, id] = key.split(':')
      const kind = kinds.find(kind => String(kind) === its)
      return time && kind !== undefined ? [{ kind, id: Number(id), time }] : []
    })
    .sort((a, b) => b.time - a.time)

  by = (uid: number, kind: number | string) => this.among(uid, [kind]).map(({ id }) => id)
}
