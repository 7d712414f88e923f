/*
 * Follows one customer from the common pool into a consultant's own list, where a follow-up with a
 * picture is written and then read again among the records. The customer's name, read before the
 * grab, ties the steps together.
 */
import { expect } from '@playwright/test'
import { choose, front, startAs, test } from './client'

test('a consultant grabs a customer, writes a follow-up with a picture and finds it among the records', async ({ page }) => {
  await startAs(page, 3)
  await page.goto('/#/pages/index/my')
  await front(page).getByRole('button', { name: '客户管理' }).tap()

  const customers = front(page)
  await customers.getByRole('tab', { name: '抢客池' }).tap()
  const card = customers.locator('.customer-card', { hasText: '立即抢' }).first()
  // Read before the tap, because `card` is found by the words 立即抢. Once they are gone from this
  // card, the same locator would mean another customer.
  const name = await card.locator('b.line').innerText()
  await card.getByRole('button', { name: '立即抢' }).tap()
  const won = customers.locator('.customer-card', { hasText: '客户已抢到' }).first()
  await expect(won.locator('b.line')).toHaveText(name)
  await expect(won.getByRole('button', { name: '微聊' })).toBeVisible()

  await customers.getByRole('tab', { name: '分配客户' }).tap()
  const own = customers.locator('.customer-card', { hasText: name }).first()
  await own.getByRole('button', { name: '添加跟踪' }).tap()
  const form = customers.getByRole('dialog', { name: '添加跟踪记录' })
  await form.getByRole('button', { name: '跟踪进度' }).tap()
  // The list of choices is looked for in the whole page, not within the form that opened it.
  await customers.getByRole('option', { name: '已到访' }).tap()
  await customers.getByRole('button', { name: '确定' }).last().tap()
  await choose(page, form.getByRole('button', { name: '上传图片' }))
  await expect(form.getByAltText('照片1')).toBeVisible()
  await form.getByRole('textbox').fill('看了样板间，喜欢客厅')
  await form.getByRole('button', { name: '提交' }).tap()
  // The card itself must show the new progress, without the page being loaded again.
  await expect(own).toContainText('已到访')

  await own.getByRole('button', { name: '跟踪记录' }).tap()
  const record = front(page).locator('.follow-up').first()
  await expect(record).toContainText('看了样板间，喜欢客厅')
  await expect(record.getByAltText('照片1')).toHaveJSProperty('complete', true)
})
