/*
 * Sells a service through its page and shares it, with the portal's replies exchanged between the
 * steps. The first test goes from a failed load through payment to a renewed record, so each reply
 * has to be set before the step that asks for it. The second looks at what is handed to the share
 * module, which is mocked, and at the note sent to the portal.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

/**
 * Hoisted because the mock is set up before the imports run. It reports success, and the note of
 * the share is expected after that.
 */
const shareTo = vi.hoisted(() => vi.fn(async (_service: string, _content: object) => true))
vi.mock('@/platform/share', () => ({ shareTo }))

// The user has the uid 1, which a shared card must carry, and the nickname that goes into the
// order.
beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3, nickname: '小满', phone: '13800000001' })
  phone.number = '13800000001'
})

const record = { title: '监理', top1: ['/1.png'], money: 399, button: '立即购买', paytitle: '监理服务', share: { title: '监理服务', img: '/s.png', url: 'https://x.example/j' } }

test('sells at the price of the record, and not before that has come; a purchase renews it, also on a bad line', async () => {
  const page = await openPage('/pagesI/index/jianli?suid=7', { '/zxService.php jianli': noNetwork })
  expect(page.find('立即购买')).toBeNull()
  page.phone.replies['/zxService.php jianli'] = record
  await page.tap('重新加载')
  page.phone.replies['/wxPay/native.php'] = { status: 'success', trade_no: 't1', code: '/qr.png', expire: '2099-01-01 00:00:00' }
  page.phone.replies['/wxPay/check.php checkResults'] = { status: 'success', result: 'complete' }
  await page.tap('立即购买')
  // The price 399 comes from the record and the suid 7 from the address.
  expect(page.asked('/wxPay/native.php')).toMatchObject([{ actype: 'zxservicePay', objtype: 'zxservice', objval: 'jianli', total_fee: '399', phone: '13800000001', suid: '7', username: '小满', platform: 'h5' }])
  expect(page.asked('/wxPay/native.php')[0]).not.toHaveProperty('openid')
  // The renewal after the payment is made to fail, yet the purchase must still be reported.
  page.phone.replies['/zxService.php jianli'] = noNetwork
  await page.settle(5000)
  expect(page.toasts()).toContain('购买成功')
  page.phone.replies['/zxService.php jianli'] = { ...record, button: '您已购买' }
  // The return of the network makes the page ask again; without that the button would keep its old
  // words and the next tap would find nothing.
  window.dispatchEvent(new Event('online'))
  await page.settle()

  page.phone.replies['/wxPay/native.php'] = { status: 'exist', message: '您已经购买过该服务了' }
  await page.tap('您已购买')
  expect(page.toasts().at(-1)).toBe('您已经购买过该服务了')
})

test('a card that is shared names who has shared it, and that is noted', async () => {
  const page = await openPage('/pagesI/index/yanfang', { '/zxService.php yanfang': record, '/zxService.php poster': { poster: '/p.png' } })
  await page.tap('.header-normal [aria-label="分享"]')
  await page.tap('微信转发')
  // The path names the user who shares, uid 1, whereas the note below has suid 0, as this page was
  // opened without one.
  expect(shareTo.mock.lastCall).toMatchObject(['wx', { title: '监理服务', img: '/s.png', miniProgram: { path: '/pagesI/index/yanfang?suid=1', webUrl: 'https://x.example/j' } }])
  expect(page.asked('/zxService.php doShare')).toMatchObject([{ objval: 'yanfang', suid: '0' }])
})
