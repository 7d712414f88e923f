import { expect, test } from 'vitest'
import { ask } from '../testing'
import { settle } from './trades'

const order = (script: string, uid: number, phone: string) => ask(`/wxPay/${script}.php`, { uid, phone, actype: 'zxservicePay', objtype: 'zxservice', objval: 'jianli', total_fee: 399, ...(script === 'index' && { openid: 'o1' }), act: '' })
const button = async (uid: number) => (await ask('/zxService.php', { ac: 'jianli', uid })).body.button

test.each([['native', 1, '13800000001'], ['index', 0, '13912345678']])('a service is sold once, by %s, and a number is known without its user, too', async (script, uid, phone) => {
  const placed = (await order(script, uid, phone)).body
  expect(placed).toMatchObject({ status: 'success' })
  expect(settle(placed.trade_no)).toBe(true)
  expect(await button(uid)).toBe(uid ? '您已购买' : '立即购买')
  for (const [again, who] of [['native', uid], ['index', 0]] as const) expect((await order(again, who, phone)).body).toMatchObject({ status: 'exist', message: '您已经购买过该服务了' })
})
