/*
 * Runs what an agent can do with their listings against the city's records and, in part, through
 * the pages that show them. The tests work on the homes of user 2 in one shared city and nothing
 * here sets a record back, so homes are mostly looked up by their present state instead of by a
 * fixed id. The clock stands at one morning and is moved on by hand, so that daily limits, ordered
 * refreshes and paid tops come due without waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ask } from '../testing'
import { city } from '.'
import { balanceOf } from './assets'
import { limits, putUp, refresh, remove, takeDown, usedBy } from './desk'
import { hitsBetween, hitsUntil } from './looks'
import { listingsBy } from './offering'
import { againstOrder, everyMinutes, orderRefreshes, refreshDue, timesOf } from './refreshes'
import { HOUR } from './time'
import { cancelTop, isTop, payTop } from './tops'

/** A Wednesday morning, long after everything that the city began with. */
const NINE = new Date(2031, 4, 7, 9).getTime()

// Only the date is faked; timers go on running, so awaited requests can still finish.
beforeEach(() => void vi.useFakeTimers({ now: NINE, toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

const own = () => city.sales.where(sale => sale.userId === 2)
/**
 * Sold homes are passed over because `putUp` refuses them for another reason than their status.
 */
const inState = (status: number) => own().find(sale => sale.status === status && !sale.sold) ?? city.sales.must(0)
/**
 * Looks at a single page, so `false` can also mean that the home stands further back.
 */
const listed = async (id: number, p = 1): Promise<boolean> => (await ask('/esf2025.php', { ac: 'list_data', p })).body.list.some((row: { id: number }) => row.id === id)

test('the agent to try the client out as has several pages of homes and of shops, in every state', () => {
  for (const table of [city.sales, city.rents]) {
    const rows = table.where(({ userId }) => userId === 2)
    // Later tests change the states of these homes, so the counts hold for the city as it began.
    expect(rows.length).toBeGreaterThan(25)
    expect(new Set(rows.map(({ status }) => status)).size).toBe(6)
  }
  for (const [userId, kind] of [[1, 0], [1, 1], [1, 2], [2, 0], [2, 1], [2, 2]]) {
    const shops = city.shops.where(shop => shop.userId === userId && shop.kind === kind)
    expect([shops.length > 10, new Set(shops.map(({ status }) => status)).size]).toEqual([true, 6])
  }
})

test.each([
  ['put up', putUp, { 2: 1, 3: '审核', 6: 1, 4: '删除' }],
  ['taken down', takeDown, { 1: 2, 2: 2, 3: '审核', 6: 2, 5: '删除' }],
  ['refreshed', refresh, { 1: 1, 2: '未上架', 3: '未上架' }],
  ['deleted', remove, { 1: 4, 2: 4, 3: 4, 5: 5 }],
])('a home is %s, or it is told why not', (_, act, outcomes) => {
  // Numeric keys come in ascending order, so the first case goes through 2, 3, 4 and 6. A number
  // is the status after success, a text is part of the refusal.
  for (const [status, outcome] of Object.entries(outcomes)) {
    const sale = inState(Number(status))
    const why = act(sale)
    // A refusal must also leave the status as it was.
    if (typeof outcome === 'string') expect([why, sale.status]).toEqual([expect.stringContaining(outcome), Number(status)])
    else expect([why, sale.status]).toEqual(['', outcome])
  }
})

test('a home that was taken down is gone from the list and says so on its page, and comes back on top of it', async () => {
  const sale = inState(1)
  takeDown(sale)
  expect(await listed(sale.id)).toBe(false)
  expect((await ask('/esf.php', { ac: 'details', id: sale.id })).body.data).toMatchObject({ status: 2, statustext: '该房源已下架' })
  // `putUp` sets `refreshed` to now, which is what brings the home back to the first page.
  putUp(sale)
  expect(await listed(sale.id)).toBe(true)
  expect((await ask('/esf.php', { ac: 'details', id: 10149 })).body.data).toMatchObject({ statustext: '该房源已成交' })
})

test('immediate refreshes are counted by the day', () => {
  const sale = inState(1)
  // Refreshes that an earlier test made on the same day count too. With one spent, 29 are left, 30
  // calls are made, and the last alone is refused.
  const left = limits.refreshes - usedBy(2).refreshes
  expect(Array.from({ length: left + 1 }, () => refresh(sale)).filter(Boolean)).toEqual([expect.stringContaining('已用完')])
  vi.setSystemTime(NINE + 24 * HOUR)
  expect(refresh(sale)).toBe('')
})

/**
 * Weekdays count from Monday as 1, and times are minutes after midnight, so 8 * 60 is 8:00.
 */
const schedule = { from: NINE, to: NINE + 48 * HOUR, weekdays: [3, 5], minutes: [8 * 60, 10 * 60, 21 * 60] }
const hours = (times: number[]) => times.map(time => (time - NINE) / HOUR)

test('refreshes are ordered for the chosen days and times that are still to come', () => {
  // In hours from 9:00 on Wednesday: 8:00 has passed, 10:00 and 21:00 give 1 and 12, and Friday
  // gives 47, 49 and 60. The last day counts as a whole, though `to` is at 9:00.
  expect(hours(timesOf(schedule))).toEqual([1, 12, 47, 49, 60])
  expect(everyMinutes(540, 600, 25)).toEqual([540, 565, 590])
  const [sale] = own().filter(({ status }) => status === 1)
  const against = (change: object) => againstOrder(sale ? [sale] : [], { ...schedule, ...change })
  expect(against({})).toBe('')
  expect(against({ to: NINE - 24 * HOUR })).toContain('不能早于')
  expect(against({ to: NINE + 15 * 24 * HOUR })).toContain('14天')
  // 9:20 is only 20 minutes ahead.
  expect(against({ to: NINE, minutes: [9 * 60 + 20] })).toContain('30分钟')
  // `getDay` gives 0 for Sunday, which is 7 here. A range of one day can't contain the weekday of
  // the day before.
  expect(against({ to: NINE, weekdays: [new Date(NINE - 24 * HOUR).getDay() || 7] })).toContain('没有您选择的星期')
  expect(against({ minutes: [7 * 60] })).toContain('8点到22点')
  expect(againstOrder([inState(2)], schedule)).toContain('未上架')
})

test('a scheduled refresh happens at its time, and not for a home that was taken down meanwhile', async () => {
  // Homes that earlier tests put up or refreshed bear the time `NINE` or a later one and are left
  // out.
  const [one, other] = own().filter(({ status, refreshed }) => status === 1 && refreshed < NINE)
  if (!one || !other) throw new Error('the agent offers too little')
  orderRefreshes([one, other], schedule)
  takeDown(other)
  const before = other.refreshed
  vi.setSystemTime(NINE + 12.5 * HOUR)
  expect(await listed(one.id)).toBe(true)
  // Hours 1 and 12 are due by 12.5. The request for the list has to carry them out, as
  // `refreshDue` isn't called before it, and `refreshed` takes the planned hour instead of the
  // present one.
  expect(hours([one.refreshed])).toEqual([12])
  expect(other.refreshed).toBe(before)
  vi.setSystemTime(NINE + 100 * HOUR)
  refreshDue()
  expect(hours([one.refreshed])).toEqual([60])
})

test('a home on top stands on the first page, is paid for once, and a cancelled top brings back what is left of it', async () => {
  // The home refreshed longest ago, so that it is not on the first page before it is paid for.
  const sale = own().filter(({ status }) => status === 1).sort((a, b) => a.refreshed - b.refreshed)[0]
  if (!sale) throw new Error('the agent offers nothing')
  const before = balanceOf(2, 2)
  expect(await listed(sale.id)).toBe(false)
  // The third argument tells payments apart: 'a' again succeeds without a second charge, while 'b'
  // is a new payment for a home that is already on top.
  expect([payTop(sale, 7, 'a'), payTop(sale, 7, 'a'), payTop(sale, 7, 'b'), payTop(inState(2), 7, 'c')]).toEqual(['', '', expect.stringContaining('置顶中'), expect.stringContaining('未上架')])
  expect(balanceOf(2, 2)).toBe(before - 90)
  expect(await listed(sale.id)).toBe(true)

  vi.setSystemTime(NINE + 25 * HOUR)
  const top = city.tops.rows[0]
  // After 25 hours 60 of the 90 come back, so 30 stay spent.
  expect(top && cancelTop(top)).toBe(60)
  expect([isTop(sale), balanceOf(2, 2)]).toEqual([false, before - 30])
})

test('visits of a listing add up to what its page shows, also those of today', async () => {
  vi.useRealTimers()
  const [sale] = listingsBy(2)
  if (!sale) throw new Error('the agent offers nothing')
  // `before` keeps the number, since the visit raises `sale.hits` on the same record. `noon` is
  // just twelve hours ago.
  const [before, noon] = [sale.hits, Date.now() - 12 * HOUR]
  expect([hitsUntil(sale, sale.created), hitsUntil(sale, Date.now())]).toEqual([0, before])
  const lately = hitsBetween(sale, noon)
  await ask('/visits.php', { act: 'setVisit', uid: 1, page_url: `/pagesC/index/esf_detail?id=${sale.id}` })
  expect([sale.hits, hitsBetween(sale, noon)]).toEqual([before + 1, lately + 1])
})
