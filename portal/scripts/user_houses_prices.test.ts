/*
 * Runs the price pages through their request handlers and checks what a contract price costs, who
 * sees it and how a typed price is read. The tests work on the shared city data, spending and
 * adding as they go, so balances are compared with values read just before.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { balanceOf } from '../city/assets'
import { contractDealsOf } from '../city/contractDeals'
import { ask } from '../testing'

const SCRIPT = '/user_houses_prices.php'
/**
 * Taken once when the module loads, so these stay the same three deals even after a later test
 * adds new ones to project 101.
 */
const [first, second, third] = contractDealsOf(101)

async function rowOf(id = 0) {
  const { body } = await ask(SCRIPT, { ac: 'list_data', hid: 101, type: 1, uid: 1 })
  return body.list.find((row: { id?: number }) => row.id === id)
}

test('a price is told to whoever has paid for it, and nobody pays twice', async () => {
  const user = city.users.must(1)
  const before = [user.points, balanceOf(1, 1)]
  // Before payment the row shows a run of eights in place of the price.
  expect(await rowOf(first?.id)).toMatchObject({ check: false, chengjiao_aver_price: expect.stringMatching(/^8+元/) })
  // The first deal is paid for three times and the second once. Each call succeeds, yet only the
  // first payment for each deal may cost something: 10 points for the first, 1 from the balance
  // for the second.
  for (const [act, deal] of [['pay_jifen', first], ['pay_jifen', first], ['pay_assets', second], ['pay_assets', first]] as const)
    expect((await ask(SCRIPT, { act, uid: 1, id: deal?.id ?? 0 })).body).toMatchObject({ status: 'success', info: { chengjiao_aver_price: deal?.price, check: true } })
  expect([user.points, balanceOf(1, 1)]).toEqual([before[0]! - 10, before[1]! - 1])
  expect(await rowOf(second?.id)).toMatchObject({ check: true, chengjiao_aver_price: second?.price })

  const order = { act: '', uid: 1, actype: 'housePrice', total_fee: 1 }
  // Paying by WeChat for a price already owned is an error that still reports check as true. The
  // next order fails for a deal not yet owned, with a total_fee of 0.01.
  expect((await ask('/wxPay/native.php', { ...order, price_id: first?.id ?? 0 })).body).toMatchObject({ status: 'error', info: { check: true } })
  expect((await ask('/wxPay/native.php', { ...order, price_id: third?.id ?? 0, total_fee: 0.01 })).body.status).toBe('error')
})

test('who has too few points or too little money keeps both', async () => {
  // 9 points are one short of the 10 that a price costs.
  const { id } = city.users.add({ ...city.users.must(1), points: 9 })
  for (const act of ['pay_jifen', 'pay_assets']) expect((await ask(SCRIPT, { act, uid: id, id: third?.id ?? 0 })).body.status).toBe('error')
  expect(city.users.must(id).points).toBe(9)
})

// The three spellings cover a thousands comma with a unit behind it, a figure in units of 10000,
// and a bare number.
test.each([['15,800元/㎡', 15800], ['1.13万', 11300], ['16900', 16900]])('whoever tells of a price of %s finds it in the list', async (typed, price) => {
  await ask(SCRIPT, { act: 'pub_add', uid: 1, hid: 101, loudong: '7', chengjiao_aver_price: typed, imgids: `/uploads/${price}.jpg` })
  // Relies on the newest deal standing first in the list.
  const [deal] = contractDealsOf(101)
  expect(await rowOf(deal?.id)).toMatchObject({ check: true, loudong: '7号楼', chengjiao_aver_price: `${price}元/㎡` })
})
