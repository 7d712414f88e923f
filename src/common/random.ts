const LETTERS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz'

const randomTo = (end: number) => Math.floor(Math.random() * end)
const pick = (from: string, count: number) => Array.from({ length: count }, () => from.charAt(randomTo(from.length))).join('')

/** Random small letters, 6 by default. */
export const getRandStr = (length = 0) => pick('abcdefghijklmnopqrstuvwxyz', length || 6)

/** A random name; with the prefix it begins with a letter, as the name of an element must. Length 0 gives a UUID. */
export function getGuid(length = 32, prefix = true, radix = 62) {
  const hex = (count: number) => pick('0123456789ABCDEF', count)
  const name = length > 0 ? pick(LETTERS.slice(0, radix), length) : [hex(8), hex(4), `4${hex(3)}`, `${pick('89AB', 1)}${hex(3)}`, hex(12)].join('-')
  return prefix ? `u${name.slice(1)}` : name
}

/** The time followed by two random numbers, for names that must not repeat. */
export function getTimeRandStr(min: number, max: number) {
  const random = () => min + randomTo(max - min + 1)
  return `${Date.now()}${random()}${random()}`
}
