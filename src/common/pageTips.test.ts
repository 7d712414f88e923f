/*
 * Opens pages in the test phone and moves time on with `page.settle`, to see where a tip or
 * message appears and how long it stays. A points tip is looked up by the route of its page, since
 * that page may lie under another, while a message is read from the text of the open page.
 */
import { expect, test } from 'vitest'
import { push, topPage } from '@/frame/stack'
import { lockPhone, openWith } from '@/testing/page'
import { ownPages } from '@/testing/phone'
import { showPopMessage } from './messages'
import { earnJifen } from './points'

const task = { open: true, text: '分享成功', account: 5, time: 0, exist: false, set: { type: 'share', obj: 'h3', text: '分享' } }

test('points are told on the page that has earned them, wherever the user is by then', async () => {
  localStorage.loginUser = '{"uid":1}'
  ownPages.set('pagesD/index/price_trend', { render: () => '房价' })
  const { page } = await openWith(() => ({}), { address: '/pagesD/index/topic_index' })
  const earned = topPage()!
  // Not awaited before the push, so `earnJifen` sets the tip only when another page is already on
  // top.
  const done = earnJifen(task, 6)
  push('/pagesD/index/price_trend')
  await done
  await page.settle(600)
  const tip = () => document.querySelector('[data-route="pagesD/index/topic_index"] .jifen-tips')?.textContent
  expect([tip(), page.text()]).toEqual([expect.stringMatching(/分享成功\s*\+5/), '房价'])
  await page.settle(6000)
  expect([tip(), earned.points.value?.show]).toEqual([undefined, false])
})

test('a message stays for its time or until it is touched, and the same one may come again', async () => {
  const { page } = await openWith(() => ({}))
  // The touch comes 4000 ms into 4500, so a timer left running by it would take the third message
  // down after 500 ms, and the check at 4000 ms would miss the text.
  for (const end of ['time', 'touch', 'time']) {
    showPopMessage('error', '系统错误', 4500)
    await page.settle(4000)
    expect(page.text().trim()).toBe('系统错误')
    if (end === 'touch') await page.tap('.simple-msg')
    else await page.settle(600)
    expect(page.text().trim()).toBe('')
  }
})

test('a message that comes while the phone is locked waits for its reader, and so does the page that leaves with it', async () => {
  const { page, made: tools } = await openWith(usePageTools)
  const here = page.address()
  const unlock = lockPhone()
  showPopMessage('success', '置顶成功')
  tools.leave(3000)
  // Far longer than the 3000 ms given to `leave`, so time spent locked must count for neither the
  // message nor the leaving.
  await page.settle(10_000)
  await unlock()
  expect([page.text().trim(), page.address()]).toEqual(['置顶成功', here])
  await page.settle(3000)
  expect(page.address()).not.toBe(here)
})
