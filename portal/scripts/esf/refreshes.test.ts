/*
 * Sends the form for scheduled refreshes through the request handler, once as a trial and once as
 * an order, and compares the refreshes that appear in the table with the expected times.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { city } from '../../city'
import { refreshes } from '../../city/refreshes'
import { minute } from '../../city/time'
import { ask } from '../../testing'

// Only Date is faked, so real timers still run while a request is awaited. Months count from 0,
// which makes this 7 May, a Wednesday; days 3 and 5 therefore fall on the 7th and 9th.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2031, 4, 7, 9), toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

const fixed = { ref_type: 1, fixed_hour: '9,10', fixed_minute: '30,0', num_fixed: 2 }
/**
 * Every 30 minutes from 20:00 gives 20:00, 20:30 and 21:00; 21:30 would lie past the end at 21:10.
 */
const interval = { ref_type: 2, start_hour: 20, start_minute: 0, end_hour: 21, end_minute: 10, interval_minute: 30 }

test.each([
  ['fixed times', fixed, ['05-07 09:30', '05-07 10:00', '05-09 09:30', '05-09 10:00']],
  ['an interval', interval, ['05-07 20:00', '05-07 20:30', '05-07 21:00', '05-09 20:00', '05-09 20:30', '05-09 21:00']],
])('the form orders refreshes at %s, once it is sent', async (_, mode, times) => {
  const home = city.sales.rows.find(({ userId, status }) => userId === 2 && status === 1)
  const send = async (ref_msg_type: number) => {
    const before = refreshes.rows.length
    const { body } = await ask('/esf.php', { act: 'patchOrderRefresh_new', uid: 2, ids: home?.id ?? 0, ptype: 0, start_time: '2031-05-07', end_time: '2031-05-10', day: '3,5,', ...mode, ref_msg_type })
    // New rows are expected at the front of the table, so the growth in length tells how many to
    // take, and reverse puts them in order of time.
    return [body.status, ...refreshes.rows.slice(0, refreshes.rows.length - before).map(({ time }) => minute(time).slice(5)).reverse()]
  }
  // The trial goes first and must add no rows.
  expect([await send(2), await send(1)]).toEqual([['success'], ['success', ...times]])
})
