/*
 * Buys a service through both payment scripts and checks that it can't be bought twice. One order
 * comes from a user, the other from somebody logged out who gives only the phone number of user 9;
 * the purchase has to show up for that user all the same.
 */
import { expect, test } from 'vitest'
import { city } from '../city'
import { ask } from '../testing'
import { settle } from './trades'

/**
 * Spreading false adds nothing, so only the index script gets an openid.
 */
const order = (script: string, uid: number, phone: string) => ask(`/wxPay/${script}.php`, { uid, phone, actype: 'zxservicePay', objtype: 'zxservice', objval: 'jianli', total_fee: 399, ...(script === 'index' && { openid: 'o1' }), act: '' })
const button = async (uid: number) => (await ask('/zxService.php', { ac: 'jianli', uid })).body.button

test.each([['native', 1, '13800000001'], ['index', 0, city.users.must(9).phone]])('a service is sold once, by %s, and a number is known without its user, too', async (script, uid, phone) => {
  const placed = (await order(script, uid, phone)).body
  expect(placed).toMatchObject({ status: 'success' })
  // The purchase is recorded on delivery, so the order has to be settled before the button can
  // change.
  expect(settle(placed.trade_no)).toBe(true)
  // Without a user and a number nobody can be recognised, so the offer stays open.
  expect(await button(0)).toBe('立即购买')
  expect(await button(city.users.rows.find(user => user.phone === phone)!.id)).toBe('您已购买')
  for (const [again, who] of [['native', uid], ['index', 0]] as const) expect((await order(again, who, phone)).body).toMatchObject({ status: 'exist', message: '您已经购买过该服务了' })
})
