/*
 * Tests the home finder through its requests: the filters for new homes, the wishes carried over
 * to second-hand ones, and the code needed to save a search. Expected values are checked against
 * the city tables, not against fixed ids.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { sent } from '../server/codes'
import { ask } from '../testing'

/**
 * The given fields come last, so a test can replace the defaults, as ctype 2 does below.
 */
const find = (fields: Record<string, string | number>) => ask('/house_find.php', { ac: 'find_list', ctype: 1, price: '4000-20000', ...fields })

test('finds the homes that fit every wish', async () => {
  const { body: all } = await find({ area: '0', units: '0', special: '0', budget: '0' })
  // Budget 3 is the third range, 120 to 160万, and area takes several districts at once.
  const { body } = await find({ area: '1,3', units: '3', special: '', budget: 3 })
  expect(all.total_num).toBeGreaterThan(body.total_num)
  expect(body.list.length).toBeGreaterThan(0)
  for (const { hid, units } of body.list) {
    expect([1, 3]).toContain(city.projects.must(hid).districtId)
    for (const { id } of units) expect(city.floorplans.must(id).rooms).toBe(3)
  }
})

test('a wish for new homes means the same among those at second hand', async () => {
  const { body: { special } } = await ask('/house_find.php', { ac: 'base_info', ctype: 1 })
  // The wish's number is taken from the list for new homes and then sent with ctype 2, which is
  // the case under test.
  const found = async (wish: string) => (await find({ ctype: 2, special: special.find(({ name }: { name: string }) => name === wish).value })).body.list
  // 江景房 has no second-hand counterpart, so nothing may be found, whereas 地铁口 is matched as 近地铁.
  expect(await found('江景房')).toEqual([])
  const near = await found('地铁口')
  expect(near.length).toBeGreaterThan(0)
  for (const { id } of near) expect(city.sales.must(id).tags).toContain('近地铁')
})

test('a number that is not the user\'s own needs its code, which serves for one wish, however often that is sent', async () => {
  const save = (phone: string, code = '', price = '0') => ask('/house_find.php', { act: 'find_save', uid: 1, phone, code, price })
  const phone = '13900001234'
  await ask('/indexs.php', { act: 'sendSmsCode', phone, send_type: 'app_house_find' })
  const { code = '' } = sent[0] ?? {}
  // The order matters, as each call builds on the one before: own number, foreign number without a
  // code, with the code, the same again, and a changed price with the code already used.
  const answers = [await save(city.users.must(1).phone), await save(phone), await save(phone, code), await save(phone, code), await save(phone, code, '1')]
  expect(answers.map(({ body }) => body.status)).toEqual(['success', 'error', 'success', 'success', 'error'])
})
