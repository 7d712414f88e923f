import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { optional } from '@/common/fill'
import { logOut } from '@/common/logOut'
import PayCode from '@/components/PayCode.vue'
import { openWith } from '@/testing/page'
import { late, noNetwork, ownPages, phone, silence } from '@/testing/phone'
import { usePay, type PayOptions } from './usePay'

const outside = vi.hoisted(() => ({ openid: 'wx-1', logins: 0, payment: 'paid', paid: [] as unknown[] }))
vi.mock('@/platform/accounts', () => ({
  loginByWeixin: async () => (outside.logins++, outside.openid ? { openid: outside.openid } : undefined),
}))
vi.mock('@/platform/payment', async original => ({
  ...(await original<typeof import('@/platform/payment')>()),
  async payByWeixin(order: unknown) {
    outside.paid.push(order)
    if (outside.payment === 'broken') throw new Error('no code')
    return outside.payment
  },
}))

const paid = { status: 'success', result: 'complete', cashassets: 150 }
const open = { status: 'success' }
const check = '/wxPay/check.php checkResult'
let trades = 0
const place = () => ({ status: 'success', trade_no: `t${++trades}`, code: '/code.png', expire: '2026-03-05 08:10:07', data: { paySign: 's', prepay: 1 } })

async function sell(options: Partial<PayOptions<{ cashassets: number }>> = {}, replies: typeof phone.replies = {}) {
  const onPaid = vi.fn()
  trades = 0
  Object.assign(outside, { openid: 'wx-1', logins: 0, payment: 'paid', paid: [] })
  const { page, made: payment } = await openWith(
    () => usePay({ order: () => ({ actype: 'rechargeAssets', total_fee: 50 }), check: () => ({ ass_type: 1 }), shape: { cashassets: 0 }, onPaid, ...options }),
    { view: payment => h(PayCode, { payment }), replies: { '/wxPay/native.php': place, '/wxPay/index.php': place, [check]: open, ...replies } },
  )
  const pay = async () => {
    payment.pay()
    await page.settle()
  }
  return { page, payment, pay, onPaid }
}

test('a code is paid by another phone while the page asks for it every 5 seconds, closed or covered', async () => {
  const { page, pay, onPaid } = await sell()
  await pay()
  expect(page.asked('/wxPay/native.php')).toMatchObject([{ payment: 'wxpay', uid: '0', openid: '', actype: 'rechargeAssets', objtype: '', objval: '', total_fee: '50' }])
  expect(page.text()).toContain('二维码将在00:00:59后失效')
  await page.tap('放弃支付')
  await page.settle(10_000)
  expect(page.asked(check)).toHaveLength(2)
  expect(page.asked(check)[0]).toMatchObject({ uid: '0', trade_no: 't1', ass_type: '1' })

  // Two questions are on their way at once, and both are answered with the payment.
  const answers: ((reply: unknown) => void)[] = []
  phone.replies[check] = () => new Promise(resolve => answers.push(resolve))
  await page.settle(10_000)
  answers.forEach(answer => answer(paid))
  await page.settle(30_000)
  expect(answers).toHaveLength(2)
  expect(onPaid.mock.calls.map(([reply]) => reply)).toEqual([expect.objectContaining({ cashassets: 150 })])
})

test('a code that can not be fetched for the album is told', async () => {
  const { page, pay } = await sell()
  await pay()
  vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('offline'))
  await page.tap('保存到相册')
  await page.settle()
  expect(page.toasts()).toEqual(['二维码保存失败,请稍后重试!'])
})

test('an expired code says so and is asked about no more; the next order counts down anew', async () => {
  const { page, pay } = await sell()
  await pay()
  await page.settle(61_000)
  expect(page.text()).toContain('订单已过期,请重新操作')
  expect(page.asked(check)).toHaveLength(12)
  await page.settle(30_000)
  expect(page.asked(check)).toHaveLength(12)

  phone.replies['/wxPay/native.php'] = () => ({ ...place(), expire: '2026-03-06 09:10:39' })
  await pay()
  expect(page.text()).toContain('二维码将在01:00:00后失效')
  await page.settle(5000)
  expect(page.asked(check).at(-1)).toMatchObject({ trade_no: 't2' })
})

test('a payment just before the end, or in an app over a phone that slept, is found; only an answer that takes long lets it read as expired', async () => {
  const { page, pay, onPaid } = await sell()
  await pay()
  const answer = late()
  phone.replies[check] = answer.due
  vi.setSystemTime(Date.now() + 600_000)
  await page.settle(1000)
  expect([page.asked(check).length, page.text()]).toEqual([1, expect.not.stringContaining('已过期')])
  await page.settle(5000)
  expect(page.text()).toContain('订单已过期')
  answer(paid)
  await page.settle()
  expect(onPaid).toHaveBeenCalledOnce()
})

test('a payment by a code that ran out while the phone had no network is found once that is back', async () => {
  const { page, payment, pay, onPaid } = await sell()
  await pay()
  phone.replies[check] = noNetwork
  vi.setSystemTime(Date.now() + 600_000)
  await page.settle(6000)
  phone.replies[check] = paid
  await page.settle(30_000)
  expect([onPaid.mock.calls.length, payment.show, page.asked(check).length]).toEqual([1, false, 3])
})

test('a payment by a code that reads as expired while the question about it gets lost is found when another code is asked for', async () => {
  const { page, pay, onPaid } = await sell()
  await pay()
  phone.replies[check] = silence
  vi.setSystemTime(Date.now() + 600_000)
  await page.settle(6000)
  expect(page.text()).toContain('订单已过期')
  phone.replies['/wxPay/native.php'] = () => ({ ...place(), expire: '2026-03-06 09:10:39' })
  phone.replies[check] = ({ trade_no }: Record<string, string>) => (trade_no === 't1' ? paid : open)
  await pay()
  await page.settle(30_000)
  expect(onPaid).toHaveBeenCalledOnce()
})

test('nobody can go on to something else while the code for the first thing is on its way', async () => {
  const { page, pay } = await sell({}, { '/wxPay/native.php': silence })
  await pay()
  expect(page.find('.busy')?.className).toContain('masked')
})

test.each([
  ['without a trade number', { trade_no: '' }, 0],
  ['with an expiry that nobody can read', { expire: 'soon' }, 0],
  ['that the check reports as wrong', {}, 1],
])('a code %s is asked about no more than once', async (_, order, questions) => {
  const { page, pay, onPaid } = await sell({}, { '/wxPay/native.php': () => ({ ...place(), ...order }), [check]: { status: 'error' } })
  await pay()
  await page.settle(20_000)
  expect(page.asked(check)).toHaveLength(questions)
  expect(onPaid).not.toHaveBeenCalled()
})

test('a late answer about an old order leaves the code of the new one alone', async () => {
  const answer = late()
  const { page, payment, pay, onPaid } = await sell({}, { [check]: answer.due })
  await pay()
  await page.settle(5000)
  payment.closeEwm()
  await pay()
  answer(paid)
  await page.settle(5000)
  expect(onPaid).toHaveBeenCalledTimes(1)
  expect(payment.show).toBe(true)
  expect(page.asked(check).at(-1)).toMatchObject({ trade_no: 't2' })
})

test('a payment by the saved code is found also when its user orders anew before that is known', async () => {
  const { page, payment, pay, onPaid } = await sell()
  await pay()
  payment.closeEwm()
  phone.replies[check] = ({ trade_no }: { trade_no: string }) => (trade_no === 't1' ? paid : open)
  await pay()
  expect(onPaid).toHaveBeenCalledOnce()
  await page.settle(10_000)
  expect(page.asked(check).map(({ trade_no }) => trade_no)).toEqual(['t1', 't2', 't2'])
})

test('the app road logs in with the messaging app once and asks once about the payment', async () => {
  const answer = late()
  const { page, pay, onPaid } = await sell({ codeOn: [] }, { [check]: paid, '/wxPay/index.php': answer.due })
  await pay()
  expect([phone.loading, outside.paid]).toEqual(['支付中...', []])
  phone.replies['/wxPay/index.php'] = place
  answer(place())
  await page.settle()
  expect(phone.loading).toBe('支付中...')
  await page.settle(1500)
  expect(outside.paid).toEqual([{ timeStamp: '', nonceStr: '', package: '', paySign: 's', body: '', fee: '', prepay: 1, signType: 'MD5' }])
  expect([phone.loading, onPaid.mock.calls.length]).toEqual([undefined, 1])
  await pay()
  await page.settle(30_000)
  expect(page.asked('/wxPay/index.php').map(({ openid }) => openid)).toEqual(['wx-1', 'wx-1'])
  expect([outside.logins, page.asked(check).length, localStorage.openid]).toEqual([1, 2, 'wx-1'])
})

test.each([
  ['no login with the messaging app', { openid: '' }, {}, '出现意外错误,请稍后重试'],
  ['no order', {}, { '/wxPay/index.php': noNetwork }, '获取支付信息失败,请稍后重试'],
  ['a payment that was given up', { payment: 'left' }, {}, '已放弃付款!'],
  ['a payment without an end', { payment: 'unpaid' }, {}, '付款失败,请稍后重试!'],
  ['no payment in the server\'s books', {}, { [check]: { status: 'error' } }, '没有查询到付款信息!'],
  ['no answer to the check', {}, { [check]: noNetwork }, '支付结果确认中,请稍后查看'],
  ['a payment of which nobody knows', { payment: 'unsure' }, {}, '支付结果确认中,请稍后查看'],
  ['a payment that isn\'t booked yet', {}, {}, '支付结果确认中,请稍后查看'],
])('app road: %s', async (_, happens, replies, said) => {
  const { page, pay, onPaid } = await sell({ codeOn: [] }, replies)
  Object.assign(outside, happens)
  await pay()
  await page.settle(1500)
  expect([...phone.questions.map(({ content }) => content), ...page.toasts()]).toEqual([said])
  expect([phone.loading, onPaid.mock.calls.length]).toEqual([undefined, 0])
})

test('a payment in the app that isn\'t booked yet is asked about again in place of paying for the same; something else is paid by itself', async () => {
  let total_fee = 50
  const { page, pay, onPaid } = await sell({ codeOn: [], order: () => ({ total_fee }) })
  await pay()
  await page.settle(1500)
  total_fee = 100
  await pay()
  await page.settle(1500)
  expect(outside.paid).toHaveLength(2)
  total_fee = 50
  phone.replies[check] = paid
  await pay()
  expect([page.asked(check).at(-1)?.trade_no, outside.paid.length, onPaid.mock.calls.length]).toEqual(['t1', 2, 1])
  await pay()
  expect(outside.paid).toHaveLength(3)
})

test.each([['isn\'t booked yet', open], ['couldn\'t be asked about', noNetwork]])('a payment in the app that %s brings what was paid for by itself, once', async (_, first) => {
  const { page, pay, onPaid } = await sell({ codeOn: [] }, { [check]: first })
  await pay()
  await page.settle(1500)
  expect([page.toasts(), onPaid.mock.calls.length]).toEqual([['支付结果确认中,请稍后查看'], 0])
  phone.replies[check] = paid
  await page.settle(5000)
  await pay()
  await page.settle(30_000)
  expect([outside.paid.length, onPaid.mock.calls.length, page.asked(check).length]).toEqual([2, 2, 3])
})

test('a page can be touched again when the payment itself doesn\'t open', async () => {
  const { page, payment } = await sell({ codeOn: [] })
  outside.payment = 'broken'
  await expect(payment.pay()).rejects.toThrow()
  expect(page.phone.loading).toBeUndefined()
})

test('nothing comes of a payment whose page has been closed', async () => {
  ownPages.set('pages/index/index', { render: () => null })
  const { page, pay, onPaid } = await sell({ codeOn: [] }, { [check]: paid })
  await pay()
  await page.back()
  await page.settle(5000)
  expect([phone.loading, page.asked(check).length, onPaid.mock.calls.length]).toEqual([undefined, 0, 0])
})

test('a seller may have sold it before', async () => {
  const onOwned = vi.fn()
  const shape = { cashassets: 0, info: optional({ case_url: '' }) }
  const { page, pay, onPaid } = await sell({ shape, onOwned, texts: { exists: '您已经购买过该服务了' } }, { '/wxPay/native.php': { status: 'error', info: { case_url: '/a.pdf' } } })
  await pay()
  phone.replies['/wxPay/native.php'] = { status: 'exist', message: '您已参加' }
  await pay()
  phone.replies['/wxPay/native.php'] = { status: 'error' }
  await pay()
  expect(page.toasts()).toEqual(['您已参加', '出现问题，请稍后重试'])
  expect(onOwned.mock.calls.map(([reply]) => reply)).toEqual([expect.objectContaining({ info: { case_url: '/a.pdf' } })])
  expect(onPaid).not.toHaveBeenCalled()
})

test('a seller may wait no longer than the code is shown, but finds a payment of a moment ago', async () => {
  const { page, payment, pay, onPaid } = await sell({ giveUpEnds: true })
  await pay()
  await page.settle(5000)
  phone.replies[check] = paid
  payment.closeEwm()
  await page.settle(20_000)
  expect([page.asked(check).length, onPaid.mock.calls.length]).toEqual([2, 1])
})

test('a seller may take the phone\'s word for the payment, and keep an identity of its own', async () => {
  const { page, pay, onPaid } = await sell({ codeOn: [], checkAc: '', openidKey: 'payopenid' })
  await pay()
  await page.settle(5000)
  expect([onPaid.mock.calls.length, page.asked('/wxPay/check.php'), localStorage.payopenid, localStorage.openid]).toEqual([1, [], 'wx-1', undefined])
})

test('attack: whoever logs in next on the phone pays as the one before', async () => {
  const { page, pay } = await sell({ codeOn: [] })
  const payAs = async (uid: number, openid: string) => {
    localStorage.loginUser = JSON.stringify({ uid })
    outside.openid = openid
    await pay()
    await page.settle(2000)
    return page.asked('/wxPay/index.php').at(-1)?.openid
  }
  expect(await payAs(5, 'wx-5')).toBe('wx-5')
  logOut()
  expect([localStorage.openid, await payAs(6, 'wx-6'), outside.logins]).toEqual(['wx-5', 'wx-6', 2])
})
