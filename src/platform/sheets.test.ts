/*
 * Plays a person at the dialogs for one-tap login, sharing and trial payment, and checks what the
 * callers get back. Each test opens a sheet, presses its buttons by their text and awaits the
 * promise behind it. Replies of the server come from `phone.replies`, some of them held back so
 * that the sheet can be closed first. A sheet has to be gone before the next one is opened, since
 * `sheet` finds the first dialog in the document.
 */
import { expect, test, vi } from 'vitest'
import { checkLogin } from '@/common/loginUser'
import { askPhone, univerifyLogin } from '@/common/phoneNumber'
import { getRealPhone } from '@/common/userPhone'
import { settle } from '@/testing/page'
import { late, noNetwork, phone, silence } from '@/testing/phone'
import { openOneTap, prepareOneTap } from './oneTap'
import { payByWeixin, paymentOrder } from './payment'
import { shareTo } from './share'
import { pressBack } from '../frame/stack'

const texts = { btnName1: '本机号码一键报名', btnName2: '放弃', btnDesc: '并使用本机号码一键报名', privacyUrl: '/terms', icon: '/logo.png' }
const sheet = () => document.querySelector<HTMLElement>('[role=dialog]')

async function tap(text: string) {
  // An input has no text of its own, so it is found by its type: 'checkbox' ticks the terms.
  const button = [...document.querySelectorAll<HTMLElement>('button, input')].find(one => (one.textContent || one.getAttribute('type')) === text)
  if (!button) throw new Error(`no "${text}" in ${document.body.textContent}`)
  button.click()
  await settle(1000)
}

async function openSheet() {
  // The sheet is opened only after the preparation has succeeded.
  expect(await prepareOneTap()).toBe(true)
  const { answer, close } = openOneTap(texts)
  await settle(1000)
  return { answer, close }
}

test('gives the phone\'s number only once the terms are ticked, and stays until it is closed', async () => {
  const { answer, close } = await openSheet()
  expect(sheet()?.textContent).toContain('138****0001')
  let given: unknown
  // Awaiting the answer here would hang while the terms are unticked; this way the test can see
  // that nothing has come yet.
  answer.then(it => (given = it))
  await tap('本机号码一键报名')
  expect(given).toBeUndefined()
  await tap('checkbox')
  await tap('本机号码一键报名')
  expect(given).toMatchObject({ kind: 'agreed', access_token: '13800000001' })
  expect(sheet()).not.toBeNull()
  close()
  await vi.waitFor(() => expect(sheet()).toBeNull())
})

test('the number of whoever is logged in stands first', async () => {
  for (const [phone, shown] of [['13900000009', '139****0009'], ['13800000002', '138****0002']]) {
    localStorage.setItem('loginUser', JSON.stringify({ uid: 9, phone }))
    const { close } = await openSheet()
    expect(sheet()?.textContent).toContain(shown)
    // A set drops duplicates, so equal sizes mean that no number is offered twice, also when the
    // one logged in is already in the list.
    expect(new Set([...document.querySelectorAll('option')].map(({ value }) => value)).size).toBe(document.querySelectorAll('option').length)
    close()
    await vi.waitFor(() => expect(sheet()).toBeNull())
  }
})

test('a phone that can\'t do it once can do it the next time', async () => {
  const { answer, close } = await openSheet()
  const choice = document.querySelector('select')!
  choice.value = 'fails'
  // A value set by script fires no event, so the sheet would not notice the choice.
  choice.dispatchEvent(new Event('change'))
  await tap('checkbox')
  await tap('本机号码一键报名')
  expect(await answer).toMatchObject({ kind: 'agreed', access_token: 'fails' })
  close()
  // The failure is used up by one preparation: the first gives false, the second true.
  expect([await prepareOneTap(), await prepareOneTap()]).toEqual([false, true])
})

test.each([
  ['the second button', () => tap('放弃')],
  ['the back key', async () => void pressBack()],
])('%s closes the sheet without a number', async (_, leave) => {
  const { answer } = await openSheet()
  await leave()
  await vi.waitFor(() => expect(sheet()).toBeNull())
  expect(await answer).toEqual({ kind: 'closed' })
})

test('whoever closes the sheet before the number has come doesn\'t give it', async () => {
  let arrive = (_: unknown) => {}
  // The request stays open until the test calls `arrive`, which becomes the promise's resolve once
  // the number is asked for.
  phone.replies['/cloud/getPhoneNumber'] = () => new Promise(resolve => (arrive = resolve))
  const send = vi.fn()
  const asked = askPhone({ send })
  await settle(1000)
  // The order matters: tick, agree, which sends the request, then decline while it is still under
  // way.
  for (const button of ['checkbox', '本机号码一键报名', '放弃']) await tap(button)
  arrive({ phoneNumber: '13800000001' })
  expect([await asked, send.mock.calls, getRealPhone()]).toEqual([{ outcome: 'declined', phone: '' }, [], ''])
})

test('whoever closes the sheet before its login is granted isn\'t logged in by it', async () => {
  const answer = late()
  Object.assign(phone.replies, { '/cloud/getPhoneNumber': { phoneNumber: '13800000001' }, '/login.php phoneUniverifyLogin': answer.due })
  const login = univerifyLogin()
  await settle(1000)
  for (const button of ['checkbox', '本机号码一键登录', '其他登录方式']) await tap(button)
  answer({ status: 'success', data: { uid: 7 } })
  await login
  // The login as last request proves that it was sent before the sheet closed; its late success
  // must still log nobody in.
  expect([phone.requests.at(-1)?.operation, checkLogin()]).toEqual(['/login.php phoneUniverifyLogin', false])
})

test('the person chooses how a share turns out; closing the sheet gives it up', async () => {
  // The empty choice stands for the back key, whose undefined differs from the false of a failed
  // share.
  for (const [choice, shared] of [['分享成功', true], ['分享失败', false], ['', undefined]] as const) {
    const outcome = shareTo('wx', { title: '江畔花园' })
    await vi.waitFor(() => expect(sheet()?.textContent).toContain('分享到微信好友'))
    if (choice) await tap(choice)
    else pressBack()
    await vi.waitFor(() => expect(sheet()).toBeNull())
    expect(await outcome).toBe(shared)
  }
})

// Only a plain false counts as unpaid; without a usable reply the money may have been taken, so
// the outcome is unsure.
test.each([[true, 'paid'], [false, 'unpaid'], [noNetwork, 'unsure'], [silence, 'unsure']])('a payment that the messaging app has taken, where the portal says %s, is %s', async (reply, outcome) => {
  phone.replies['/cloud/pay'] = reply
  const payment = payByWeixin({ ...paymentOrder, signType: 'MD5' })
  await vi.waitFor(() => expect(sheet()?.textContent).toContain('支付成功'))
  await tap('支付成功')
  await settle(60_000)
  expect(await payment).toBe(outcome)
})
