/*
 * Sets the process to New York time and checks that moments are still read as GMT+0800.
 */
import { afterEach, expect, test } from 'vitest'
import { momentOf } from './useCountdown'

const { TZ } = process.env
afterEach(() => void (process.env.TZ = TZ))

test.each(['2026-05-01 08:00:00', '2026/5/1 8:00', '2026-05-01T08:00:00', Date.UTC(2026, 4, 1) / 1000])('%s is the same moment on a phone abroad', text => {
  process.env.TZ = 'America/New_York'
  expect(momentOf(text)).toBe(Date.UTC(2026, 4, 1))
  // Midnight at GMT+0800 is 16:00 UTC of the day before.
  expect(momentOf('2026-05-01')).toBe(Date.UTC(2026, 3, 30, 16))
})
