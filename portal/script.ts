import { city } from './city'
import type { User } from './city/users'
import type { Upload } from './server/uploads'

/**
 * One server script: a table of operations. A GET names its operation in `ac`, a POST in `act`;
 * the name '' stands for a request that names none. Uploads carry a file and no signature.
 */
export interface Script {
  read?: Record<string, Operation>
  write?: Record<string, Operation>
  upload?: Record<string, Operation>
}

/** What it returns is the reply's body: a record, a list or a bare text. */
export type Operation = (ask: Ask) => unknown

export const script = (table: Script) => table

/** Ends an operation with status "error" and this message, and what else the client reads of it. */
export class Refusal extends Error {
  constructor(message: string, readonly more: object = {}) {
    super(message)
  }
}

export const done = (message = '操作成功', more: object = {}) => ({ status: 'success', message, ...more })
export const refused = (message: string, more: object = {}) => ({ status: 'error', message, ...more })

/** A name that comes from outside finds only what the table itself holds. */
export const own = <T>(table: Record<string, T> | undefined, name: string): T | undefined =>
  table && Object.hasOwn(table, name) ? table[name] : undefined

/** What an operation is asked: the request's fields, and who asks. */
export class Ask {
  constructor(readonly fields: Record<string, string>, readonly origin = '', readonly file?: Upload) {}

  text = (name: string, fallback = '') => this.fields[name] || fallback
  /** A number too large to be exact is none. */
  number = (name: string, fallback = 0) => {
    const value = Number(this.fields[name])
    return value && Math.abs(value) <= Number.MAX_SAFE_INTEGER ? value : fallback
  }

  /** The words that somebody searches for; phones put a blank behind them. */
  get keys() {
    return this.text('keys').trim()
  }

  /** Values joined by ",", as filters and id lists send them. */
  list = (name: string) => this.text(name).split(',').filter(Boolean)
  numbers = (name: string) => this.list(name).map(Number).filter(Boolean)
  /** Addresses of pictures that have gone up before. One that was chosen twice has one address. */
  photos = (name = 'photos') => [...new Set(this.text(name).split('|').filter(Boolean))]

  /** The user who asks; undefined when logged out. */
  get user(): User | undefined {
    return city.users.get(this.number('uid'))
  }

  /** Refuses whoever is logged out, for operations that don't need the user. */
  mustBeLoggedIn() {
    if (!this.user) throw new Refusal('请先登录')
  }

  /** The user who asks; a logged-out one is refused. */
  get member(): User {
    if (!this.user) throw new Refusal('请先登录')
    return this.user
  }

  /** The page `p` of a paged list, each of its rows made by `row`. */
  page<T, R>(all: readonly T[], row: (item: T, index: number) => R, size = 10) {
    const start = (Math.max(1, this.number('p', 1)) - 1) * size
    return {
      list: all.slice(start, start + size).map((item, index) => row(item, start + index)),
      total_page: Math.max(1, Math.ceil(all.length / size)),
      total_num: all.length,
    }
  }
}
