/** Days from the first to the last that may be chosen, as "2026-09-01". */
export interface Bounds {
  from: string
  to: string
}

const numbersOf = (day: string) => {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number)
  return { year, month, date }
}
const written = (year: number, month: number, date: number) => [String(year).padStart(4, '0'), twoDigits(month), twoDigits(date)].join('-')
const lastOf = (year: number, month: number) => new Date(year, month, 0).getDate()
const upTo = (first: number, last: number) => Array.from({ length: Math.max(1, last - first + 1) }, (_, index) => first + index)

/** The nearest day that exists and lies within the bounds; a month alone stands for its first day. */
export function dayWithin(day: string, { from, to }: Bounds) {
  const { year, month, date } = numbersOf(day)
  const near = written(year, month, Math.min(date, lastOf(year, month)))
  return near < from ? from : near > to ? to : near
}

/** What the three wheels offer at a day, and where they stand. */
export function wheelsOf(day: string, { from, to }: Bounds) {
  const { year, month, date } = numbersOf(day)
  const [first, last] = [numbersOf(from), numbersOf(to)]
  const months = upTo(year === first.year ? first.month : 1, year === last.year ? last.month : 12)
  const dates = upTo(day.startsWith(from.slice(0, 7)) ? first.date : 1, day.startsWith(to.slice(0, 7)) ? last.date : lastOf(year, month))
  const wheel = (unit: string, numbers: number[], stands: number) => ({ unit, numbers, place: Math.max(0, numbers.indexOf(stands)) })
  return [wheel('年', upTo(first.year, last.year), year), wheel('月', months, month), wheel('日', dates, date)]
}

/** The same day some years later, or earlier; 29 February falls on the 28th where there is none. */
export function yearsFrom(day: string, years: number) {
  const { year, month, date } = numbersOf(day)
  return written(year + years, month, Math.min(date, lastOf(year + years, month)))
}

/** A day some days later. */
export function daysFrom(day: string, days: number) {
  const { year, month, date } = numbersOf(day)
  return dateText(new Date(year, month - 1, date + days))
}
