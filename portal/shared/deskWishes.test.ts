/*
 * Checks through the scripts how homes are filtered and shown in two cases that are easy to get
 * wrong: "today" shortly after a night, and a price of 0. The tests change rows of the city
 * directly and then ask the pages, so filters, sorting and wording are covered together. A price
 * of 0 means that none is known; it has to read "面议" and must not count as cheap.
 */
import { expect, test, vi } from 'vitest'
import { city } from '../city'
import { HOUR, midnight } from '../city/time'
import { TRIAL_AGENT } from '../city/users'
import { ask } from '../testing'

test.each([
  ['for sale', '/esf_manage.php', { ac: 'house', frefresh: 1 }, city.sales],
  ['for rent', '/esf_manage.php', { ac: 'cz_house', frefresh: 1 }, city.rents],
])('in the morning no home %s was refreshed "today" that was so last night', async (_, path, fields, { rows }) => {
  // Only Date is faked, so real timers go on running while the request is awaited.
  vi.useFakeTimers({ toFake: ['Date'], now: midnight() + 9 * HOUR })
  const [home, other] = rows.filter(({ userId, status }) => userId === TRIAL_AGENT && status === 1)
  home!.refreshed = midnight() + 8 * HOUR
  // At nine this was ten hours ago: within 24 hours, yet yesterday. A filter that counted hours
  // would let it through.
  other!.refreshed = midnight() - HOUR
  const ids = (await ask(path, { uid: TRIAL_AGENT, ...fields })).body.list.map(({ id }: { id: number }) => id)
  // Comes before the expectation, so that a failing one doesn't leave the clock faked for the next
  // test.
  vi.useRealTimers()
  expect([home, other].map(one => ids.includes(one!.id))).toEqual([true, false])
})

test('what has no price is no cheap home, neither in words nor by the square metre', async () => {
  const cheapest = async (p: number) => (await ask('/esf2025.php', { ac: 'list_data', order: 3, p })).body
  // The inner request only learns the number of pages; the outer one takes the last, where homes
  // without a price belong when the cheapest come first.
  expect((await cheapest((await cheapest(1)).total_page)).list.at(-1).price).toBe('面议')
  const sale = city.sales.rows.find(({ userId, status }) => userId === TRIAL_AGENT && status === 1)!
  Object.assign(sale, { price: 0, unitPrice: 0 })
  const { list } = (await ask('/esf_manage.php', { ac: 'house', uid: TRIAL_AGENT, keys: sale.id })).body
  expect(list).toMatchObject([{ price: '面议' }])
  // The same search as above with a price option added: 0 must not fall into the lowest range.
  expect((await ask('/esf_manage.php', { ac: 'house', uid: TRIAL_AGENT, keys: sale.id, fprice: 1 })).body.list).toEqual([])
  const rent = city.rents.must(20071)
  expect((await ask('/esf_manage.php', { ac: 'cz_house', uid: rent.userId, keys: rent.id })).body.list).toMatchObject([{ price: '面议' }])
  expect((await ask('/cz.php', { ac: 'list', hid: rent.estateId })).body.data.list).toContainEqual(expect.objectContaining({ id: rent.id, rprice: '面议' }))
  const { resultList } = (await ask('/esf.php', { ac: 'pkResult', uid: 1, ids: sale.id })).body
  // The quotation mark ties the pattern to the start of a value, so "0万" and "约0元" are caught but
  // "100万" is not.
  expect(JSON.stringify(resultList)).not.toMatch(/"约?0(万|元)/)
  // Homes at second hand stand among the new ones, too.
  const among = async () => (await ask('/house_search.php', { ac: 'all' })).body.list.find(({ type }: { type: string }) => type === 'usedhouse').data
  // Whatever home stands there loses its price, and the same request is made again.
  city.sales.must((await among()).id).price = 0
  expect(await among()).toMatchObject({ price: '面议' })
})
