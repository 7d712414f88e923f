/*
 * Checks that a failed request for the disclaimer is not shown as 准备中, and that 重新加载 leads to 暂无内容
 * when the reply is empty.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { errorPage, phone } from '@/testing/phone'

test('a disclaimer that does not come is not said to be in preparation, and can be asked for again', async () => {
  const page = await openPage('/pagesG/my/declare', { '/user.php declare': errorPage })
  expect(page.text()).not.toContain('准备中')
  phone.replies['/user.php declare'] = {}
  await page.tap('重新加载')
  expect(page.text()).toContain('暂无内容')
})
