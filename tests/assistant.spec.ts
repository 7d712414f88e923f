import { expect } from '@playwright/test'
import { startAs, test } from './client'

test('a question to the assistant is stopped, found again in the history and continued', async ({ page }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesA/index/ai_agent')
  const input = page.getByRole('textbox')
  const answers = page.locator('.answer .card')
  const words = `云溪区三室怎么选${Date.now()}`

  await input.fill(words)
  await page.getByRole('button', { name: '发送' }).click()
  const table = answers.last().locator('table')
  await expect(table.locator('tr')).not.toHaveCount(0)
  // What is pushed aside stays so while the answer grows.
  await table.evaluate(element => (element.scrollLeft = 60))
  await expect(answers.last().locator('li')).not.toHaveCount(0)
  expect(await table.evaluate(element => element.scrollLeft)).toBe(60)
  // A line that has just come is scrolled to in the next frame.
  const toEnd = () => page.locator('.list').evaluate(list => list.scrollHeight - list.scrollTop - list.clientHeight)
  await expect.poll(toEnd).toBeLessThan(40)

  // The answer doesn't wait until a busy machine has moved its pointer there.
  await page.getByRole('button', { name: '停止' }).dispatchEvent('click')
  await expect(answers.last()).toContainText('| 用户已停止')

  await page.getByRole('button', { name: '新会话', exact: true }).click()
  await expect(answers).toHaveCount(0)
  await page.getByRole('button', { name: '历史会话', exact: true }).click()
  await page.getByRole('button', { name: words }).click()
  await expect(answers).toHaveCount(1)
  await expect(answers).toContainText('| 用户已停止')

  await input.fill('首付要多少')
  await page.getByRole('button', { name: '发送' }).click()
  await expect(answers.last()).toContainText('更多热门楼盘推荐', { timeout: 30_000 })
  await answers.last().locator('.strip-card .open').first().click()
  await expect(page.locator('.page[data-route="pagesB/index/house_detail"]').getByRole('heading', { level: 1 })).toBeVisible()
})
