/*
 * Checks what a sign-up button tells the user, whether its sheet stays open and which touches lead
 * to a request. The mocked one-tap sheet agrees at once and yields a fixed number. Replies are
 * looked up by path and act, so `BOOK` has to match what `send` asks.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ask, outcome } from '@/common/ask'
import { openWith } from '@/testing/page'
import { noNetwork, phone, silence } from '@/testing/phone'
import { useClaim } from './useClaim'
import { useSignUp } from './useSignUp'

/**
 * Vitest lifts `vi.mock` above the imports, so a plain const wouldn't be set yet when the
 * factory's code needs it.
 */
const sheet = vi.hoisted(() => ({ open: false }))

vi.mock('@/platform/oneTap', () => ({
  prepareOneTap: async () => true,
  openOneTap() {
    sheet.open = true
    return { answer: Promise.resolve({ kind: 'agreed' }), close: () => (sheet.open = false) }
  },
  getPhoneNumber: async () => '13900000002',
}))

const BOOK = '/202111.php saveOrderLook'
const send = (phone: string, id: number) => ask('/202111.php', { act: 'saveOrderLook', id, phone }, outcome)

beforeEach(() => (sheet.open = false))

// A refusal is an answer, so `deliver` gives true and the sheet closes; without a reply it gives
// false.
test.each<[string, unknown, boolean, string]>([
  ['a success', { status: 'success', message: '预约成功' }, false, '预约成功 success 1500'],
  ['a refusal', { status: 'error', message: '已经预约' }, false, '已经预约 none 3000'],
  ['no answer, after which the sheet stays', noNetwork, true, '网络异常,请稍后重试! none 1500'],
])('%s is told', async (_, reply, open, told) => {
  phone.replies[BOOK] = reply
  const { made: book } = await openWith(() => useSignUp({ send, ms: { refusal: 3000 } }))
  await book(5)
  expect([sheet.open, phone.toasts.map(({ message, icon, duration }) => `${message} ${icon} ${duration}`)]).toEqual([open, [told]])
})

test('a lost answer silences one offer, and that for ten seconds', async () => {
  phone.number = '13800000001'
  phone.replies['/fxzy2024.php getCard'] = silence
  const { page, made: claim } = await openWith(() => useClaim({ script: '/fxzy2024.php', act: 'getCard', action: '领取' }))
  const claimed = async (...cards: number[]) => {
    for (const card_id of cards) void claim({ card_id })
    await page.settle()
    return page.asked('/fxzy2024.php getCard').map(({ card_id }) => card_id).join()
  }
  expect(await claimed(1, 1, 2)).toBe('1,2')
  // 9900 and 100 make the ten seconds. The claim in between is dropped and doesn't start the wait
  // anew.
  await page.settle(9900)
  expect(await claimed(1)).toBe('1,2')
  await page.settle(100)
  expect(await claimed(1, 1)).toBe('1,2,1')
})

test('who has touched twice reads that it worked, not that it was done before', async () => {
  phone.number = '13800000001'
  phone.replies[BOOK] = { status: 'success', message: '预约成功' }
  const { page, made: book } = await openWith(() => useSignUp({ send }))
  await book(5)
  phone.replies[BOOK] = { status: 'error', message: '已经预约' }
  // 200 ms lies within the `hold(500)` after a success, so this touch sends nothing; the next, at
  // 700 ms, does.
  await page.settle(200)
  await book(5)
  expect(page.toasts()).toEqual(['预约成功'])
  await page.settle(500)
  await book(5)
  expect(page.toasts()).toEqual(['预约成功', '已经预约'])
})
