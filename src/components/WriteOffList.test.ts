/*
 * Opens the lists of coupons and special homes, taps a row's button to show its code, and follows
 * the questions asked every 5 s until the row is written off. Replies are swapped in
 * `phone.replies` between two questions, which plays the seller's scan. The number of questions
 * matters as much as the picture: none may follow once the code is closed or the row is done.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 7, phone: '13800000001' })))

const card = (id: number, more = {}) => ({ id, get_id: id + 100, prefix: '抵', mtext: id * 1000, title: `券${id}`, get_time: '2026-03-01', ...more })
const state = '/user.php my_card_hexiao'

const open = (replies = {}) =>
  openPage('/pagesF/my/my_coupon', {
    '/user.php my_card': { list: [card(1), card(2), card(3, { time_expire: 1 }), card(4, { have_hexiao: '1' })], total_page: 1 },
    '/user.php my_card_code': ({ card_id }: { card_id: string }) => `/code${card_id}.png`,
    [state]: { have_hexiao: '' },
    ...replies,
  })

const shown = () => document.querySelector('[role="dialog"] img')?.getAttribute('src')

test('a row is written off while its code is shown', async () => {
  const page = await open()
  const buttons = () => page.all('footer button')
  expect(page.asked('/user.php my_card')).toMatchObject([{ uid: '7', phone: '13800000001', p: '1' }])
  // Of four cards the third has expired and the fourth is already written off, so two can still be
  // used.
  expect(buttons()).toHaveLength(2)
  await page.tap(buttons()[0]!)
  expect(shown()).toBe('/code1.png')
  phone.replies[state] = { have_hexiao: '', brageimg: '/wait.png' }
  await page.settle(5000)
  // An answer without "ok" may already bring a stamp; the code stays open and the asking goes on.
  expect([page.all('.stamp').map(one => one.getAttribute('src')), shown()]).toEqual([['/wait.png'], '/code1.png'])
  phone.replies[state] = { have_hexiao: 'ok' }
  await page.settle(5000)
  await page.settle(300)
  expect([buttons().length, shown()]).toEqual([1, undefined])
  await page.settle(20_000)
  // Two questions, at 5 s and at 10 s; the 20 s after the "ok" add none.
  expect(page.asked(state)).toMatchObject([{ card_id: '1', get_id: '101' }, {}])
})

test('whoever closes the code right after the seller has scanned it reads that it is written off', async () => {
  const page = await open()
  await page.tap(page.all('footer button')[0]!)
  phone.replies[state] = { have_hexiao: 'ok', brageimg: '/used.png' }
  await page.tap('关闭')
  await page.settle(20_000)
  // The one question comes from closing, as no 5 s had passed before it.
  expect([page.all('footer button').length, page.all('.stamp').length, page.asked(state).length]).toEqual([1, 1, 1])
})

test('a late answer writes its own row off and leaves the next code alone, also one that is still on its way', async () => {
  const answers: ((reply: unknown) => void)[] = []
  // The answers are held back, so that the first row's answer can arrive after its code was closed
  // and the second one was asked for.
  const page = await open({ [state]: () => new Promise(resolve => answers.push(resolve)) })
  const [first, second] = page.all('footer button')
  await page.tap(first!)
  await page.settle(5000)
  await page.tap('关闭')
  const bring = late()
  phone.replies['/user.php my_card_code'] = bring.due
  await page.tap(second!)
  answers[0]?.({ have_hexiao: 'ok' })
  await page.settle()
  bring('/code2.png')
  await page.settle()
  // The first row loses its button, while the second code still opens although it arrived after
  // that answer.
  expect([page.all('footer button').length, shown()]).toEqual([1, '/code2.png'])
})

// An empty reply is told in a toast of the list's own; without a network the list adds none. In
// both cases the loading sign goes and no state is asked for.
test.each([['', ['核销码获取失败,请稍后重试!']], [noNetwork, []]])('without a code (%s) there is none to show, and nothing to wait for', async (reply, said) => {
  const page = await open({ '/user.php my_card_code': reply })
  await page.tap(page.all('footer button')[0]!)
  await page.settle(10_000)
  expect([shown(), page.toasts(), page.phone.loading, page.asked(state)]).toEqual([undefined, said, undefined, []])
})

test('special homes are written off by operations of their own', async () => {
  const page = await openPage('/pagesF/my/my_special', {
    '/user.php my_special': { list: [{ id: 5, get_id: 6, hname: '云谷小镇', buyprice: 121, danwei: '万', price: 127, url: '/pagesF/my/help' }], total_page: 1 },
    '/user.php my_special_code': '/home.png',
  })
  expect(page.text()).toContain('121万')
  await page.tap('核销')
  expect(page.asked('/user.php my_special_code')).toMatchObject([{ special_id: '5', get_id: '6' }])
  await page.settle(5000)
  expect(page.asked('/user.php my_special_hexiao')).toHaveLength(1)
})
