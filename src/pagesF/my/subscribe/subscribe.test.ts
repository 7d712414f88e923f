/*
 * Opens the subscriptions page first without a list and then with one, and follows a channel from
 * a refused request to a subscribed one.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

test('a channel is subscribed to once; the texts of its own stand until the list has come', async () => {
  localStorage.loginUser = '{"uid":5}'
  const page = await openPage('/pagesF/my/subscribe', { '/subscribe.php subList': noNetwork })
  expect(page.text()).toContain('订阅后享受优质推送,微聊提醒')

  const list = [{ title: '微聊', des: '提醒', number: '3', channel: 'chat', btn: '订阅' }, { title: '活动', des: '上新', number: 0, channel: 'act', btn: '已开启', subscribed: 1 }]
  await openPage('/pagesF/my/subscribe', { '/subscribe.php subList': { title: '', des: '', list }, '/subscribe.php subscribeMessage': { status: 'error', message: '请稍后' } })
  // The count '3' is shown as 3次, while a count of 0 is left out.
  expect(page.text()).toMatch(/微聊提醒3次订阅活动上新已开启$/)
  await page.tap('订阅')
  phone.replies['/subscribe.php subscribeMessage'] = { status: 'success' }
  const button = page.find('订阅')!
  // The button is held as an element because its text changes once it succeeds. Both touches
  // together send one request, so 'chat' is recorded twice in all, the refused one included.
  await Promise.all([page.tap(button), page.tap(button)])
  await page.tap('已订阅')
  expect([page.toasts(), page.asked('/subscribe.php subscribeMessage').map(({ channel }) => channel)]).toEqual([['请稍后'], ['chat', 'chat']])
})
