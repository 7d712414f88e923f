import { isRecord } from './fill'
import { isEmptys } from './rules'

interface Encoded {
  encoded: string
}

/** A value that an address carries encoded whole, as return addresses and web addresses do. */
export const encoded = (value: string): Encoded => ({ encoded: encodeURIComponent(value) })

const escaped = (value: string | number | boolean) => String(value).replace(/[%&#]/g, encodeURIComponent)

/**
 * A page's address with its query, in the order of the fields. Only what would break the address is escaped, so it reads
 * like the texts in it. A field that is undefined is left out.
 */
export function address(path: string, query: Record<string, string | number | boolean | Encoded | undefined> = {}) {
  const pieces = Object.entries(query).flatMap(([name, value]) =>
    value === undefined ? [] : `${name}=${typeof value === 'object' ? value.encoded : escaped(value)}`,
  )
  return pieces.length ? `${path}${path.includes('?') ? '&' : '?'}${pieces.join('&')}` : path
}

/** Reads a value of an address. What isn't an escape stays as it is: "100%" came from somebody who didn't escape. */
export function decodeText(value = '') {
  return value.replace(/(%[0-9a-f]{2})+/gi, escapes => {
    try {
      return decodeURIComponent(escapes)
    } catch {
      return escapes
    }
  })
}

/** A web address taken apart; undefined when it isn't one. */
export function webAddress(url: string) {
  try {
    return new URL(url)
  } catch {
    return undefined
  }
}

/** The fields of a record that hold something, as a query with the values as they are; 0 counts. */
export const getQueryParams = (fields: unknown) =>
  isRecord(fields) ? Object.entries(fields).filter(([, value]) => !isEmptys(value)).map(([name, value]) => `${name}=${value}`).join('&') : ''
