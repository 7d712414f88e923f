/** A number as clocks and calendars write it: "05". */
export const twoDigits = (n: number) => String(n).padStart(2, '0')

export const dateText = (time = new Date()) => [time.getFullYear(), twoDigits(time.getMonth() + 1), twoDigits(time.getDate())].join('-')
export const clockText = (time = new Date()) => [time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits).join(':')
/** How long a sound or a film lasts: "01:05". */
export const lengthText = (seconds: number) => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`

/** The unit of a price; one that ends in words, or in a unit of its own, has none. */
export const unitOf = (price: string | number, unit = '') => (/\d\s*$/.test(String(price)) ? unit : '')

/** A value with its unit, see `unitOf`; nothing as long as nobody knows it, which a 0 says as well. */
export const withUnit = (value: string | number = '', unit: string) => (isEmptys(value, true) ? '' : `${value}${unitOf(value, unit)}`)

/** A home in a few words: its rooms and its size, as far as they are known. */
export const homeFacts = (rooms: string, area: string | number) => [rooms, withUnit(area, '㎡')].filter(Boolean).join(' / ')

/** What a square metre costs in a place, in words; nothing as long as nobody knows. */
export const averagePrice = (price: string) => (isEmptys(price, true) ? '' : `均价${withUnit(price, '元/㎡')}`)

/** The local time, "2024-03-05 08:09:07:45"; without milliseconds for the server. */
export function getNowStr(withMilliseconds = true) {
  const now = new Date()
  return `${dateText(now)} ${clockText(now)}${withMilliseconds ? `:${now.getMilliseconds()}` : ''}`
}

/** A value as a text without blanks around it, and without its line breaks too. */
export const strTrim = (value: unknown, dropLineBreaks = false) =>
  String(value ?? '').trim().replace(dropLineBreaks ? /[\r\n]/g : '', '')

/** What a text in Markdown says, without the marks of bold words, links, headings and quotes: for a line that shows how it begins. */
export const plainWords = (text: string) =>
  text
    .replace(/(^|[^*])\*\*([^*]+)\*\*(?!\*)/g, '$1$2')
    .replace(/!?\[([^\]\n]+)\]\((?:https?:|\/)[^)\s]*\)/g, '$1')
    .replace(/^ *(?:#{1,6}|>) +/gm, '')

/** The length of a form's text, by default without its blanks. */
export function getFormTextLen(value: unknown, dropSpaces = true) {
  const text = String(value ?? '')
  if (['null', 'NULL', 'undefined'].includes(text)) return 0
  return (dropSpaces ? text.replace(/\s+/g, '') : text).length
}

/** The width of a text: a Latin letter counts 1, a Chinese character 2. */
export const getStrLen = (text = '') => [...Array(text.length).keys()].reduce((length, at) => length + (text.charCodeAt(at) > 128 ? 2 : 1), 0)

/** A byte count as a short text. A tenth of the next unit already counts in that unit: 200 bytes read 0.20KB. */
export function formatSizeBytes(size: unknown) {
  if (typeof size !== 'number' || !(size >= 0)) return '0B'
  const power = [102.4, 104857.6, 107374182.4].filter(limit => size >= limit).length
  return `${(size / 1024 ** power).toFixed(2).replace('.00', '')}${['B', 'KB', 'MB', 'GB'][power]}`
}

/** The place of a value in a list that may hold numbers as texts; -1 when it isn't there. */
export const arrIndexOf = (list: readonly (number | string)[], value: number | string) => list.findIndex(one => String(one) === String(value))
