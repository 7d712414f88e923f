/*
 * Opens the share sheet through its `show` prop and tries each way of leaving it. The sheet only
 * asks to be closed and stays until `show` is false, so all ways can be tried in a row.
 */
import { expect, test } from 'vitest'
import { openWidget } from '@/testing/widget'
import TanduShare from './TanduShare.vue'

test('tells the target and then asks to be closed; the back key closes it and leaves the page open', async () => {
  const { page, props, emitted } = await openWidget(TanduShare, { show: false })
  expect(page.find('取消分享')).toBeNull()

  props.show = true
  await page.settle()
  const address = page.address()
  await page.tap('朋友圈')
  await page.tap('取消分享')
  await page.back()
  await page.tap('.layer')
  // Choosing a target gives two events, the other three touches one `close` each.
  expect(emitted).toEqual([['share', 'wxq'], ['close'], ['close'], ['close'], ['close']])
  expect(page.address()).toBe(address)

  props.show = false
  await page.settle()
  await page.settle(300)
  expect(page.find('取消分享')).toBeNull()
})
