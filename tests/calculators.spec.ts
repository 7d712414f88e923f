import { expect } from '@playwright/test'
import { front, startAs, test } from './client'

test('from the home to what a mortgage costs month by month, and back to the typed figures', async ({ page }) => {
  await startAs(page)
  await page.goto('/')
  const top = front(page)
  const button = (name: string) => top.getByRole('button', { name, exact: true })
  const price = top.getByLabel('房屋总价')

  await button('房贷计算').tap()
  await price.fill('200')
  await button('3成').tap()
  await expect(top.getByLabel('商贷总额')).toHaveValue('140')
  await button('开始计算').tap()
  // 1,400,000 yuan at 3.5 % over thirty years.
  await expect(top).toContainText('首付60万，贷款30年，每月应还')
  await expect(top).toContainText('6286.63元')
  // The next button lies where the last one was, and a touch so soon would count as the second half of a double one.
  await page.waitForTimeout(400)

  await button('展开全部信息').tap()
  const months = top.locator('.month')
  await expect(months).toHaveCount(360)
  await expect(months.last().getByRole('cell').last()).toHaveText('0.00')
  await months.last().scrollIntoViewIfNeeded()
  await button('返回顶部').tap()
  await top.getByRole('tab', { name: '等额本金' }).tap()
  await expect(top).toContainText('7972.22元')

  await button('重新计算').tap()
  await expect(price).toHaveValue('')
  await button('返回').tap()
  await expect(price).toHaveValue('200')
})
