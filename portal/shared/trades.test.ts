/*
 * Takes orders from being placed under `/wxPay`, through payment on the trial page or by the
 * messaging app, to being looked up with `check`. `order` fills in a recharge of 500 for user 1
 * unless a test overrides the fields. Balances are compared with a value read beforehand, so they
 * don't depend on what earlier tests have credited. The last test follows a coupon from the
 * showing of its code until it is written off.
 */
import { expect, test, vi } from 'vitest'
import { ask, open } from '../testing'

const recharge = { payment: 'wxpay', uid: 1, actype: 'rechargeAssets', ass_type: 2, subject: '推广币余额充值', total_fee: 500 }
/**
 * `ask` sends a POST as soon as `act` is among the fields, even an empty one.
 */
const order = async (script: string, fields = {}) => (await ask(`/wxPay/${script}.php`, { act: '', ...recharge, ...fields })).body
const check = async (trade_no: string, uid = 1) => (await ask('/wxPay/check.php', { act: 'checkResult', uid, trade_no })).body
const post = async (path: string, fields: Record<string, string>) => (await open(path, { method: 'POST', body: new URLSearchParams(fields) })).text()
const coins = async () => Number((await ask('/user.php', { ac: 'info', uid: 1, ass_type: 2 })).body.userAssets_pro)

test('a scanned order is credited once, with its gift, and the history tells of it', async () => {
  const before = await coins()
  const { trade_no } = await order('native')
  expect(await check(trade_no)).toEqual({ status: 'success', message: expect.any(String) })
  expect(await check(trade_no, 2)).toMatchObject({ status: 'error' })

  expect(await post('/trial/payments', { number: trade_no })).toContain('已支付')
  // The second payment finds the trade already paid, so `settle` returns false before it delivers
  // again: 500 and a gift of 20 are credited once, 520 in all.
  await post('/trial/payments', { number: trade_no })
  expect(await check(trade_no)).toMatchObject({ status: 'success', result: 'complete', cashassets: `${before + 520}.00` })
  expect(await coins()).toBe(before + 520)
  // The newest entry comes first, so the gift stands above the recharge it belongs to.
  expect((await ask('/user.php', { ac: 'my_assets_his', uid: 1, ass_type: 2, p: 1 })).body.list).toMatchObject([{ money: '20.00' }, { money: '500.00' }, {}])
})

test('the messaging app pays what the portal has ordered, and nothing else', async () => {
  const before = await coins()
  const [{ trade_no, data }, other] = [await order('index', { openid: 'w', total_fee: 30 }), await order('index', { openid: 'w', total_fee: 100 })]
  // The signature covers `package`, so putting the number of the order for 100 into the data of
  // the one for 30 breaks it.
  expect(await post('/cloud/pay', { ...data, package: other.data.package })).toBe('false')
  expect(await post('/cloud/pay', data)).toBe('true')
  expect(await check(trade_no)).toMatchObject({ result: 'complete', cashassets: `${before + 30}.00` })
})

// `gold` is not a key of `goods`, so no price can be found for it. The other cases keep the
// recharge and vary its amount or its user.
test.each([{ total_fee: 0 }, { total_fee: 1.5 }, { total_fee: 5001 }, { uid: 0 }, { actype: 'gold' }])('no order for %o', async fields => {
  expect(await order('native', fields)).toMatchObject({ status: 'error' })
})

test('an expired code takes no money', async () => {
  const { trade_no, expire } = await order('native')
  // With slashes the string is parsed as local time. One second past it the trade is no longer
  // open, so `settle` delivers nothing and `check` answers as it does for an unknown number.
  vi.setSystemTime(new Date(expire.replaceAll('-', '/')).getTime() + 1000)
  expect(await post('/trial/payments', { number: trade_no })).toContain('已过期')
  expect(await check(trade_no)).toMatchObject({ status: 'error' })
})

test('whoever has bought drawings reads that they are theirs', async () => {
  const saying = async () => (await ask('/house_units.php', { ac: 'units_detail', id: 3001, uid: 1 })).body.design_case[0]
  const { id, money, paytext } = await saying()
  expect(paytext).toContain(`${money}元`)
  // `total_fee` has to repeat the price just read, because `place` refuses an order whose fee
  // differs from its own.
  const { trade_no } = await order('native', { actype: 'down_design_case', total_fee: money, units_id: 3001, design_case_id: id })
  await post('/trial/payments', { number: trade_no })
  expect((await saying()).paytext).toContain('已购买')
})

test('a coupon is written off once its owner has shown the code', async () => {
  const { id: card_id, get_id } = (await ask('/user.php', { ac: 'my_card', uid: 1, p: 1 })).body.list[0]
  const tell = async (ac: string, uid = 1) => (await ask('/user.php', { ac, uid, card_id, get_id })).body
  const writeOff = () => post('/trial/writeOffs', { id: String(get_id) })

  // Nobody has asked for the code yet, so this is refused. The same call succeeds below, after
  // `my_card_code` has answered the owner.
  expect(await writeOff()).toContain('已失效')
  expect(await tell('my_card_code', 2)).toMatchObject({ status: 'error' })
  // The answer is itself an address, which `open` asks for to get the picture.
  expect(await (await open(await tell('my_card_code'))).text()).toContain('<svg')
  expect(await tell('my_card_hexiao')).toMatchObject({ have_hexiao: '', brageimg: '' })
  expect(await writeOff()).toContain('已核销')
  expect(await tell('my_card_hexiao')).toMatchObject({ have_hexiao: 'ok', brageimg: expect.stringContaining('yhx') })
  expect(await tell('my_card_code')).toBe('')
})
