/*
 * Steps through the tip's times: it shows after 500 ms and emits `eventHide` 5 s later, so 5490 ms
 * are too early and 5510 ms are enough.
 */
import { expect, test } from 'vitest'
import { openWidget } from '@/testing/widget'
import JifenTips from './JifenTips.vue'

test('comes after half a second, stays for its time, and comes again only when it was switched off', async () => {
  const { page, props, emitted } = await openWidget(JifenTips, { show: false, text: '分享成功', account: 5, time: 5 })
  props.show = true
  await page.settle(490)
  expect(page.text()).toBe('')
  await page.settle(20)
  expect(page.text()).toMatch(/分享成功\s*\+5/)
  await page.settle(4980)
  expect(emitted).toEqual([])
  await page.settle(20)
  expect(emitted).toEqual([['eventHide', true]])

  await page.settle(20_000)
  expect(emitted).toHaveLength(1)
  props.show = false
  await page.settle()
  props.show = true
  await page.settle(5000)
  expect(emitted).toHaveLength(1)
  // A second one has a time of its own.
  props.account = 8
  // The new account starts the time anew: after 5000 ms the tip still stands, after 6000 ms it has
  // passed 500 + 5000.
  await page.settle(5000)
  expect([emitted.length, page.text()]).toEqual([1, expect.stringMatching(/\+8/)])
  await page.settle(1000)
  expect(emitted).toHaveLength(2)
})
