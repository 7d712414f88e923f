import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { late, noNetwork } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 7 })))

const price = [{ money: 30, checked: 1, percent: 1 }, { money: 50, percent: 1.1, badge: '送5元' }]
const orders = '/wxPay/native.php'

async function open(query = '', reply: unknown = { cashassets: '20.00', price, min_money: 2, max_money: 500 }) {
  const page = await openPage('/pagesF/my/setting', {
    '/user.php cash_in': reply,
    [orders]: { status: 'success', trade_no: 't1', code: '/code.png', expire: '2026-03-05 09:00:00' },
    '/wxPay/check.php checkResult': { status: 'success', result: 'complete', cashassets: '100.00' },
  })
  push(`/pagesF/my/my_cash_in${query}`)
  await page.settle()
  return page
}

test('a recharge is one of the usual amounts or another in whole yuan', async () => {
  const page = await open()
  const input = () => page.find('input') as HTMLInputElement
  const usual = (place: number) => page.all('[aria-pressed]')[place]!
  const chosen = () => page.all('[aria-pressed="true"]').map(one => one.textContent?.trim())
  const pay = async () => {
    await page.tap('.main-button')
    return page.asked(orders).at(-1)?.total_fee
  }
  expect(chosen()).toEqual(['30元'])
  await page.tap(usual(1))
  expect([chosen(), await pay()]).toEqual([['50元送5元'], '50'])
  for (const key of '12.50') await page.type('input', input().value + key)
  expect([chosen(), input().value, await pay()]).toEqual([[], '12.', '12'])
  await page.type('input', '12a')
  expect(input().value).toBe('12')
  await page.type('input', '0')
  expect([chosen(), await pay()]).toEqual([['30元'], '30'])
  await page.type('input', 'abc')
  expect(input().value).toBe('')
  await page.type('input', '80')
  await page.tap(usual(1))
  expect([input().value, await pay()]).toEqual(['', '50'])
})

test('an amount that was typed before the usual ones have come stays', async () => {
  const answer = late()
  const page = await open('', answer.due)
  await page.type('input', '80')
  answer({ price })
  await page.settle()
  await page.tap('.main-button')
  expect([page.all('[aria-pressed="true"]'), page.asked(orders).at(-1)?.total_fee]).toEqual([[], '80'])
})

test.each([
  ['1', {}, '单次充值不能低于2元'], ['501', {}, '单次充值不能高于500元'], ['-5', {}, '单次充值不能低于2元'], ['99999', { max_money: 0 }, undefined],
])('%s yuan where the rules are %o besides 2 to 500: %s', async (money, rules, said) => {
  const page = await open('', { price, min_money: 2, max_money: 500, ...rules })
  await page.type('input', money)
  await page.tap('.main-button')
  expect([page.toasts()[0], page.asked(orders).length]).toEqual([said, said ? 0 : 1])
})

test.each([
  ['1', { use_type: '', subject: '账户余额充值' }], ['2', { use_type: '5', subject: '推广币余额充值' }], ['9', { use_type: '', subject: '账户余额充值' }],
])('orders money of the kind %s and shows the new balance', async (ass_type, fields) => {
  const page = await open(`?ass_type=${ass_type}`)
  await page.tap('.main-button')
  expect(page.asked(orders)).toMatchObject([{ ass_type, actype: 'rechargeAssets', body: fields.subject, ...fields }])
  await page.settle(5000)
  expect(page.asked('/wxPay/check.php checkResult')).toMatchObject([{ uid: '7', trade_no: 't1', ass_type }])
  expect(page.phone.toasts).toEqual([{ message: '充值成功!', icon: 'success', duration: 3000 }])
  expect(page.text()).toContain('￥100.00')
  await page.settle(999)
  expect(page.address()).toContain('my_cash_in')
  await page.settle(1)
  expect(page.address()).toBe('/pagesF/my/setting')
})

test.each([['100_5', [[{ action: true }]]], ['100.01_5', [[{ action: false }]]], ['0_5', []], ['100', []]])('a live room that waits for the red envelope %s hears %j', async (envelope, heard) => {
  const listener = vi.fn()
  const off = appEvents.on('sendRedEnve', listener)
  const page = await open(`?action=sendRedEnve_${envelope}`)
  await page.tap('.main-button')
  await page.settle(5000)
  off()
  expect(listener.mock.calls).toEqual(heard)
  expect(page.address().includes('my_cash_in')).toBe(!heard.length)
})

test('nobody who isn\'t logged in gets an order, and without an answer there is nothing to buy', async () => {
  const page = await open('', noNetwork)
  await page.tap('.main-button')
  expect(page.toasts()).toEqual(['单次充值不能低于1元'])
  localStorage.clear()
  await page.tap('.main-button')
  expect(page.address()).toContain('/pagesF/my/login?backurl=')
  await page.back()
  await page.tap('.main-button')
  expect(page.asked(orders)).toEqual([])
})
