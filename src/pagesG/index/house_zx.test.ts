/*
 * Tests a campaign page on which visitors sign up. The campaign's reply decides the pictures, the
 * contact buttons and the label of the sign-up button; the saved entry combines the login, the
 * phone's number and the `suid` from the address.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { errorPage, phone } from '@/testing/phone'

const open = (campaign: unknown) => openPage('/pagesG/index/house_zx?suid=9', { '/zxService.php housezx2024': campaign })

test.each([
  ['both', { chaturl: '/pagesE/chat/chats?uid=3', phone: '400' }, ['在线咨询', '电话咨询']],
  ['a number only', { phone: '400' }, ['电话咨询']],
  ['neither', {}, []],
])('the foot has %s', async (_, more, buttons) => {
  const page = await open({ topimgs: ['/a.png', '/b.png'], ...more })
  expect([page.all('main > img').length, page.all('.bottom-bar button').map(({ textContent }) => textContent)]).toEqual([2, buttons])
})

test('one signs up with the phone\'s own number, for whoever shared the page', async () => {
  phone.number = '13912345678'
  localStorage.loginUser = JSON.stringify({ uid: 7, nickname: '小满' })
  const page = await open({ button: '我要报名' })
  // The refusal comes first, so the second round also proves that the button still works after it.
  // An error stays for 3000 ms, a success for 1500.
  for (const [status, duration] of [['error', 3000], ['success', 1500]] as const) {
    phone.replies['/zxService.php housezx2024Save'] = { status, message: status }
    await page.tap('我要报名')
    expect(phone.toasts.at(-1)).toMatchObject({ message: status, duration })
  }
  expect(page.asked('/zxService.php housezx2024Save').at(-1)).toMatchObject({ uid: '7', suid: '9', nickname: '小满', phone: '13912345678' })
})

test('a campaign that does not come can be asked for again', async () => {
  const page = await open(errorPage)
  // After a failure the loading sign must be gone, and the default label 立即报名 must not pass for a
  // real campaign. An empty but successful reply does show that label.
  expect([phone.loading, page.text().includes('立即报名')]).toEqual([undefined, false])
  phone.replies['/zxService.php housezx2024'] = {}
  await page.tap('重新加载')
  expect(page.text()).toContain('立即报名')
})
