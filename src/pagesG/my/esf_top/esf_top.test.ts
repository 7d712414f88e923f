import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const outside = vi.hoisted(() => ({ payments: [] as ((outcome: string) => void)[] }))
vi.mock('@/platform/payment', async original => ({
  ...(await original<typeof import('@/platform/payment')>()),
  payByWeixin: () => new Promise(resolve => outside.payments.push(resolve)),
}))

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 2 })
  localStorage.openid = 'wx-1'
  outside.payments = []
})

const offer = {
  house: { id: 7, title: '江滨两房', thumb: '/a.png', area: 89, units: '2室2厅1卫', price: '98万' },
  user_assets: '45.00',
  priceList: [{ day: 3, money: '45.00', percent: 1 }, { day: 7, money: '90', percent: 8.6 }],
  wxpay: true,
}
const [balance, order] = ['/esf.php setHouseTop', '/wxPay/index.php']

async function open(reply: unknown = offer, query = '?ptype=0&id=7') {
  const page = await openPage('/pagesF/my/setting', { '/esf.php topBase': reply, [order]: { status: 'success', data: { paySign: 's' } } })
  push(`/pagesG/my/esf_top${query}`)
  await page.settle()
  const heard: string[] = []
  const ends = (['esf_update', 'listing_top'] as const).map(event => appEvents.on(event, ({ type }) => void heard.push(`${event} ${type}`)))
  return { ...page, heard, pay: () => page.tap('立即置顶'), end: () => ends.forEach(off => off()) }
}

test('the offer tells its discounts, and only the ways to pay that there are', async () => {
  const page = await open()
  expect(page.all('.badge').map(({ textContent }) => textContent)).toEqual(['8.6折'])
  expect(page.all('[role="radio"]').map(({ textContent }) => textContent?.trim())).toEqual(['余额支付(推广币余额45.00元)', '微信支付'])
  const both = await open({ ...offer, alipay: true })
  await both.tap('支付宝支付')
  await both.pay()
  expect([both.toasts(), both.asked(balance)]).toEqual([['暂不支持支付宝支付'], []])
})

test('promotion coins pay for what they are enough for, once, and the desk hears of it', async () => {
  const page = await open()
  await page.tap('7')
  await page.pay()
  expect([page.text().includes('当前余额不够支付置顶费用'), phone.questions]).toEqual([true, []])

  await page.tap('3')
  phone.confirms = false
  await page.pay()
  expect([phone.questions.at(-1)?.content, page.asked(balance)]).toEqual(['确定要置顶该房源吗?将直接从余额扣除45.00元!', []])

  phone.confirms = true
  phone.replies[balance] = { status: 'success', message: '置顶成功' }
  page.pay()
  await page.pay()
  await page.pay()
  expect(page.asked(balance)).toEqual([expect.objectContaining({ ptype: '0', obj_id: '7', top_day: '3', total_fee: '45.00', subject: '置顶房源:江滨两房', body: '置顶房源，编号：7', trade_no: expect.stringMatching(/^tandu20260305080907\d{1,5}$/) })])
  expect(page.heard).toEqual(['esf_update 0'])
  await page.settle(5999)
  expect(page.address()).toContain('esf_top')
  await page.settle(1)
  expect(page.address()).toBe('/pagesF/my/setting')
  page.end()
})

test('a payment without an answer is tried again under its number; a refused one begins anew', async () => {
  const page = await open({ ...offer, user_assets: 500 })
  const pay = async (reply: unknown, day = '3') => {
    phone.replies[balance] = reply
    await page.tap(day)
    await page.pay()
    await page.settle(1000)
    return page.asked(balance).at(-1)?.trade_no
  }
  const lost = await pay(noNetwork)
  expect([page.text().includes('系统错误,请稍后重试'), page.heard]).toEqual([true, ['listing_top 0']])
  const other = await pay(noNetwork, '7')
  const again = await pay({ status: 'error', message: '余额不足' })
  const anew = await pay(noNetwork)
  expect([again === lost, new Set([lost, other, anew]).size]).toEqual([true, 3])
  expect(page.address()).toContain('esf_top')
  page.end()
})

test.each([
  ['paid', ['支付成功!'], [], 1],
  ['unpaid', ['支付失败,请稍后重试!'], [], 2],
  ['unsure', ['支付结果确认中,请稍后查看'], [], 2],
  ['left', [], ['已放弃支付!'], 2],
])('in the messaging app a payment is %s, and the desk looks what has become of it', async (outcome, toasts, questions, orders) => {
  const page = await open()
  await page.tap('微信支付')
  await page.pay()
  await page.pay()
  expect(page.asked(order)).toEqual([expect.objectContaining({ actype: 'setHouseTop', objtype: 'used_hid', objval: '7', ptype: '0', top_day: '3', total_fee: '45', openid: 'wx-1', payment: 'wxpay' })])
  outside.payments[0]?.(outcome)
  await page.settle()
  expect([page.toasts(), phone.questions.map(({ content }) => content), page.heard]).toEqual([toasts, questions, ['listing_top 0']])
  await page.pay()
  expect(page.asked(order)).toHaveLength(orders)
  await page.settle(3000)
  expect(page.address().includes('esf_top')).toBe(orders === 2)
  page.end()
})

test('another one\'s listing is refused, a missing offer can be asked for again, and no listing needs no page', async () => {
  const page = await open({ status: 'error', message: '这不是您的房源' })
  await page.settle(1500)
  expect([page.toasts(), page.address()]).toEqual([['这不是您的房源'], '/pagesF/my/setting'])
  const lost = await open(noNetwork)
  expect(lost.text()).not.toContain('推广币余额')
  phone.replies['/esf.php topBase'] = offer
  await lost.tap('重新加载')
  expect(lost.text()).toContain('江滨两房')
  const none = await open(offer, '?ptype=0')
  expect([none.address(), none.asked('/visits.php setVisit').at(-1)]).toEqual(['/pagesF/my/setting', expect.objectContaining({ type: '2', page_url: encodeURIComponent('/pagesG/my/esf_top?ptype=0') })])
})
