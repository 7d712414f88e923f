/*
 * Checks, by asking the scripts as a client would, that coupons and special homes are given out
 * once and that lists and counts agree afterwards. The tests change the shared `city` tables, so
 * the three that call `take` each pick another coupon from the end of the list. Users 9 and 10
 * stand for visitors who are logged in, uid 0 for one who isn't.
 */
import { expect, test, vi } from 'vitest'
import { city } from '../city'
import { ask } from '../testing'
import { offerRow } from './offerRow'

const take = async (uid: number, phone: string, card_id: number) => (await ask('/fxzy2024.php', { act: 'getCard', uid, phone, card_id })).body.message

test('nobody takes a coupon twice, logged out or in, and whoever took the last one isn\'t told to be late', async () => {
  const coupon = city.coupons.rows.at(-1)!
  // Two are enough for the two claims that succeed, so the last request finds none.
  coupon.left = 2
  expect(await take(0, '13912345678', coupon.id)).toContain('领取成功')
  expect(await take(0, '13912345678', coupon.id)).toBe('您已经领过了')
  expect(await take(9, '13912345679', coupon.id)).toContain('领取成功')
  // The phone is another but the user the same, so the claim is found by uid. None are left by
  // now, which shows that an earlier claim is looked for before the stock.
  expect(await take(9, '13912345670', coupon.id)).toBe('您已经领过了')
  // The first claim came with uid 0 as well. User ids count as a match only above 0, so a new
  // phone isn't mistaken for that visitor.
  expect(await take(0, '13912345671', coupon.id)).toBe('来晚一步，已经领完了')
})

test('nobody takes a coupon that has run out', async () => {
  const coupon = city.coupons.rows.at(-3)!
  // Only `Date` is faked, so real timers go on while the request is awaited. The coupon must still
  // have stock, because having run out of pieces is reported before having expired.
  vi.useFakeTimers({ toFake: ['Date'], now: coupon.until + 1000 })
  const told = await take(9, '13912345679', coupon.id)
  vi.useRealTimers()
  expect(told).toBe('该优惠已过期')
})

test('what somebody takes before the login is among their coupons after it', async () => {
  const coupon = city.coupons.rows.at(-2)!
  const user = city.users.must(9)
  const own = async () => (await ask('/user.php', { ac: 'my_card', uid: user.id })).body.list.map(({ id }: { id: number }) => id)
  expect(await own()).not.toContain(coupon.id)
  // This is uid 0 with the user's own phone: the claim has to reach user 9 by the number alone.
  expect(await take(0, user.phone, coupon.id)).toContain('领取成功')
  expect(await own()).toContain(coupon.id)
})

test('a coupon that comes by the button of a lead is among what somebody has claimed', async () => {
  const [house] = (await ask('/youju2023.php', { ac: 'home' })).body.houselist
  const { dataobjtype: objtype, dataobjid: objid } = house.salecard[0].udata
  const { mark: objmark } = offerRow(city.projects.must(104)).data
  const own = async () => (await ask('/user.php', { ac: 'my_card', uid: 10 })).body.total_num
  const before = await own()
  // One lead names its coupon by type and id, the other by the mark of an offer. Each must add one
  // claim, hence `before + 2` below.
  const leads: Record<string, string>[] = [{ objtype, objid }, { objtype: 'house_deal_activity', objmark }]
  for (const lead of leads) {
    expect((await ask('/userCollect.php', { act: 'userSave', uid: 10, phone: '13912345683', objval: 101, ...lead })).body.message).toBe('领取成功')
  }
  expect(await own()).toBe(before + 2)
})

test('whoever signs up for the offer of a project has its coupon, and counts wherever that is shown', async () => {
  const offers = (await ask('/house_list.php', { ac: 'act_list' })).body.list
  // Index 4 of both lists is taken to be the offer signed up for below, `offers[4]`; the third
  // count is that of the user's own coupons.
  const counts = async () => [
    (await ask('/house_list.php', { ac: 'act_list' })).body.list[4].userCount,
    (await ask('/house_activity.php', { ac: 'list' })).body.list[4].getcount,
    (await ask('/user.php', { ac: 'my_card', uid: 10 })).body.total_num,
  ]
  const before = await counts()
  expect((await ask('/house_list.php', { act: 'signActivity', uid: 10, phone: '13912345683', objval: offers[4].actid })).body.status).toBe('success')
  expect(await counts()).toEqual(before.map(count => count + 1))
})

test('a project has as many special homes on its page as in the list before it', async () => {
  const { speciallist } = (await ask('/fxzy2024.php', { ac: 'special' })).body
  const { url, text } = speciallist[0]
  // `parseInt` reads the number at the start of `text` and ignores what follows it.
  expect((await ask('/fxzy2024.php', { ac: 'special_list', hid: url.split('hid=')[1] })).body.total).toBe(parseInt(text))
})

test('a home at a special price has one buyer, also after it was written off', async () => {
  const { id } = city.specials.rows.find(({ left }) => left)!
  const grab = async (uid: number, phone: string) => (await ask('/fxzy2024.php', { act: 'getSpecial', uid, phone, special_id: id })).body.status
  expect(await grab(9, '13912345681')).toBe('success')
  expect(await grab(10, '13912345682')).toBe('error')
  // The first row is taken to be the claim just made. Marking it as used must not put the home
  // back on sale, neither for its buyer nor for the other user.
  city.claims.rows[0]!.used = true
  for (const [uid, phone] of [[9, '13912345681'], [10, '13912345682']] as const) expect(await grab(uid, phone)).toBe('error')
})
