/*
 * Puts floor plans and homes for sale into the tray of things to compare, ticks two and checks the
 * table that sets them side by side. Both tests keep one locator, `top`, throughout: it is looked
 * up at each use and so follows the client from page to page.
 */
import { expect } from '@playwright/test'
import { front, startAs, test } from './client'

test('from a project to its floor plans, and two of them side by side', async ({ page }) => {
  await startAs(page)
  await page.goto('/#/pagesB/index/house_detail?hid=101')
  const top = front(page)
  const button = (name: string | RegExp) => top.getByRole('button', { name })

  await button('主力户型 查看全部').tap()
  await top.locator('.plan-row').first().getByRole('button').first().tap()
  await button('加入对比').tap()
  await expect(top.locator('.tray-row')).toHaveCount(1)
  await button('返回').tap()

  // Another plan takes the place of the first, and the browser's address follows.
  await expect(button('已加入对比')).toBeVisible()
  const before = page.url()
  await top.getByRole('tab', { name: /^3室\(/ }).tap()
  await button('加入对比').tap()
  await expect(top.locator('.tray-row')).toHaveCount(2)
  await button('返回').tap()
  // The address may change a moment after the page is back, so it is asked for until it differs.
  await expect.poll(() => page.url()).not.toBe(before)

  await button('对比').first().tap()
  await expect(top.getByRole('checkbox')).toHaveCount(2)
  // `all()` takes what is there at that moment and doesn't wait, so the count of two has to be
  // made sure of first.
  for (const tick of await top.getByRole('checkbox').all()) await tick.tap()
  await button('开始对比').tap()
  const head = top.getByRole('columnheader', { name: /电话咨询/ })
  await expect(head).toHaveCount(2)
  await top.getByText('户型评测').scrollIntoViewIfNeeded()
  // The head of the table must stay in view after scrolling down to the row 户型评测.
  await expect(head.first().getByText('电话咨询')).toBeInViewport()
})

test('from a home for sale to the tray, and two homes side by side', async ({ page }) => {
  await startAs(page)
  await page.goto('/#/pagesC/index/esf_detail?id=10023')
  const top = front(page)

  await top.getByRole('button', { name: '对比' }).tap()
  await expect(top.locator('.tray-row').first()).toContainText('南山花苑')
  // A recommended one joins it, and stands first.
  await top.locator('section').filter({ hasText: '猜你喜欢' }).getByRole('checkbox').first().tap()
  // Recommended homes have checkboxes, too. Only the section with 清空全部 holds those of the tray.
  const kept = top.locator('section').filter({ hasText: '清空全部' }).getByRole('checkbox')
  await expect(kept).toHaveCount(2)
  // `check` leaves a ticked box as it is, where a tap would clear it.
  for (const tick of await kept.all()) await tick.check()
  await top.getByRole('button', { name: '开始对比' }).tap()
  await expect(top.getByRole('button', { name: /^打电话/ })).toHaveCount(2)
  await top.getByRole('checkbox', { name: '隐藏相同项' }).tap()
  await expect(top.getByRole('columnheader', { name: /南山花苑/ })).toBeVisible()
})
