/*
 * Checks the month-by-month schedules for sums that must come out exactly, over ordinary and
 * extreme loans, and then against known instalments.
 */
import { expect, test } from 'vitest'
import { fen, interestOf, paid, schedule, total, type Method } from './loan'

/**
 * Besides ordinary loans there are a tiny one of 10000 fen over 480 months, one without interest,
 * and two with huge rates, where rounding is most likely to go wrong.
 */
const loans: [loan: number, rate: number, years: number][] = [[100, 3.5, 30], [37.77, 2.6, 5], [0.01, 4.9, 40], [250.5, 0, 17], [100, 900, 30], [1, 100000, 40]]

test.each(loans.flatMap(loan => (['debx', 'debj'] as Method[]).map(method => [...loan, method] as const)))('of %s 万 at %s %% over %s years (%s) nothing is left, and nothing is lost', (loan, rate, years, method) => {
  const months = schedule(fen(loan), rate, years * 12, method)
  expect(months).toHaveLength(years * 12)
  // Exact equality, since the last month has to settle every rounded fen.
  expect(total(months, ({ principal }) => principal)).toBe(fen(loan))
  expect(months.every(({ principal, interest }) => principal >= 0 && interest >= 0 && Number.isInteger(principal + interest))).toBe(true)
  if (!rate) expect(interestOf(months)).toBe(0)
})

test('equal instalments are equal but for the last, equal shares cost less each month', () => {
  const instalments = schedule(fen(100), 3.5, 360, 'debx').map(paid)
  expect(new Set(instalments.slice(0, -1))).toEqual(new Set([449045]))
  // The last instalment absorbs the rounding of all the others; a fen for each month is allowed.
  expect(Math.abs(instalments.at(-1)! - 449045)).toBeLessThan(360)
  const falling = schedule(fen(100), 3.5, 360, 'debj').map(paid)
  // First month: 277778 of principal plus 291667 of interest is 569445. In the last, only 810 of
  // interest is left.
  expect([falling[0], falling.at(-1)]).toEqual([569445, 278588])
})
