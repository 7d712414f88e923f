/** Marks a field that stays as it came, for the places that tell 0, false and absent apart. */
export const asCame: unknown = Symbol('as it came')

interface Mark {
  kind: 'optional' | 'keyed' | 'standing' | 'tally'
  shape: unknown
  /** What stands as long as nothing has come. */
  standing?: unknown
}

const markers = new WeakMap<object, Mark>()

function marker(kind: Mark['kind'], shape: unknown, standing?: unknown) {
  const mark = {}
  markers.set(mark, { kind, shape, standing })
  return mark
}

/** A record, or a list, that may be missing as a whole. */
export const optional = <T>(shape: T) => marker('optional', shape) as T | undefined
/** A record whose names are data: every value is of one shape. */
export const keyed = <T>(shape: T) => marker('keyed', shape) as Record<string, T>
/** How often something was seen or liked: a number, or a text such as "1.2万" that stays as it came. */
export type Tally = number | string
export const tally = marker('tally', 0) as unknown as Tally
/** One like more, where that can be reckoned. */
export const oneMore = (count: Tally) => (/^\d+$/.test(String(count)) ? Number(count) + 1 : count)
/** A list of such rows that stands until a reply brings its own, be it an empty one. */
export const standingList = <T>(row: T, rows: T[]) => marker('standing', [row], rows) as T[]

/**
 * A record whose fields also arrive under other names: `alsoNamed({ saleText: '' }, { saleText: ['saletext'] })`. It can be
 * spread into a longer one.
 */
export const alsoNamed = <T extends object>(shape: T, names: { [Name in keyof T]?: string[] }): T => ({ ...shape, [Symbol('other names')]: names })

const known = new WeakMap<object, Record<string, string[]> | undefined>()

/** All other names of a shape's fields: those that `alsoNamed` gave it, and those of the records that were spread into it. */
function otherNames(shape: object) {
  if (!known.has(shape)) {
    const names = Object.getOwnPropertySymbols(shape).map(mark => Reflect.get(shape, mark))
    known.set(shape, names.length ? Object.assign({}, ...names) : undefined)
  }
  return known.get(shape)
}

export const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value)

const filled: Record<string, (value: unknown, base: unknown) => unknown> = {
  string: (value, base) => (typeof value === 'string' ? value : typeof value === 'number' || typeof value === 'boolean' ? String(value) : base),
  number: (value, base) => {
    if (typeof value === 'boolean') return Number(value)
    const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value
    return typeof number === 'number' && Number.isFinite(number) ? number : base
  },
  boolean: (value, base) => (value === undefined || value === null ? base : !['', '0', 'false', 0, false].includes(value as string)),
}

function fillValue(shape: unknown, value: unknown): unknown {
  if (shape === asCame) return value
  if (Array.isArray(shape)) {
    // An empty keyed set and a list are the same to the server, and so are one text and a list of it.
    const single = typeof shape[0] === 'string' && typeof value === 'string' && value !== ''
    const rows = Array.isArray(value) ? value : isRecord(value) ? Object.values(value) : single ? [value] : []
    return shape.length ? rows.map(row => fillValue(shape[0], row)) : rows
  }
  if (!isRecord(shape)) return filled[typeof shape]?.(value, shape) ?? value ?? shape
  const mark = markers.get(shape)
  if (mark?.kind === 'optional') return isRecord(value) || (Array.isArray(mark.shape) && value) ? fillValue(mark.shape, value) : undefined
  if (mark?.kind === 'tally') return typeof value === 'string' && Number.isNaN(Number(value)) ? value : fillValue(0, value)
  if (mark?.kind === 'standing') return fillValue(mark.shape, value ?? mark.standing)
  const source = isRecord(value) ? value : {}
  // Names that count from 0 arrive as a list.
  if (mark) return Object.fromEntries(Object.entries(Array.isArray(value) ? value : source).map(([name, one]) => [name, fillValue(mark.shape, one)]))
  const others = otherNames(shape)
  const nameOf = (name: string) => [name, ...(others?.[name] ?? [])].find(known => source[known] !== undefined) ?? name
  // Long lists come here, so this has to be quick.
  const record = { ...source }
  for (const name in shape) record[name] = fillValue(shape[name], source[others ? nameOf(name) : name])
  return record
}

/**
 * Gives `value` the shape of a record of defaults: what is missing or can't be converted reads as the default, numbers
 * that came as texts and flags that came as 0 or "1" get their declared type, and fields that aren't declared stay.
 * `[row]` declares a list of such rows, which is empty by default.
 */
export const fill = <T>(shape: T, value: unknown) => fillValue(shape, value) as T

/** The shape of a reply whose record arrives as `data` from some scripts and bare from others; `dataOf` gives the record. */
export const dataOrBare = <T extends object>(shape: T) => ({ ...shape, data: optional(shape) })
export const dataOf = <T extends object>(reply: T & { data?: T }): T => reply.data ?? reply
