/*
 * Follows a home from a colleague's library to a customer's screen. The agent collects it, ticks
 * it with a second one, sends both on a sheet, and opens that sheet from the share records. The
 * address of the opened sheet then goes to a customer in a separate context, who must see the same
 * home first. The title read at the start ties these steps together.
 */
import { expect } from '@playwright/test'
import { choose, front, startAs, test } from './client'

test('an agent collects a colleague\'s home and sends it on a sheet, which a customer opens without a login', async ({ page, browser }) => {
  await startAs(page, 2)
  await page.goto('/#/pagesF/my/agent_manage')
  await front(page).getByRole('button', { name: '独家房源库' }).tap()

  const library = front(page)
  const found = library.locator('.tick-row', { hasText: '立即收藏' }).first()
  // The row is found by its button's text, and the locator searches again at each use. The title
  // is therefore read before collecting can change that text.
  const title = (await found.locator('.row-title').textContent()) ?? ''
  await found.getByRole('button', { name: '立即收藏' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '收藏' }).tap()

  await library.getByRole('tab', { name: '我的收藏夹' }).tap()
  await expect(library.locator('.row-title').first()).toHaveText(title)
  // This first tap brings up the tick boxes. The same button, tapped again after two are ticked,
  // opens the sheet.
  await library.getByRole('button', { name: '批量分享' }).tap()
  const boxes = library.locator('.tick-row').getByRole('checkbox')
  await boxes.nth(0).tap()
  await boxes.nth(1).tap()
  await library.getByRole('button', { name: '批量分享' }).tap()

  const sheet = library.getByRole('dialog', { name: '发送房源单' })
  await sheet.getByRole('textbox').fill('周末可以一起看的两套房')
  await sheet.getByRole('button', { name: '删除照片1' }).tap()
  await choose(page, sheet.getByRole('button', { name: '上传图片' }))
  const send = sheet.getByRole('button', { name: '立即发送给好友' })
  // The assertion retries until the attribute reads "false", so the sheet is not sent while the
  // button still counts as disabled.
  await expect(send).toHaveAttribute('aria-disabled', 'false')
  await send.tap()
  await page.getByRole('button', { name: '分享成功' }).tap()

  await library.getByRole('tab', { name: '分享记录' }).tap()
  await library.getByRole('button', { name: '周末可以一起看的两套房' }).tap()
  await expect(front(page).locator('.picture-row')).toHaveCount(2)

  // A page made directly from the browser gets its own context, so the agent's login does not come
  // along. Starting without a uid keeps the customer logged out.
  const customer = await browser.newPage()
  await startAs(customer)
  await customer.goto(page.url())
  await expect(front(customer).locator('.row-title').first()).toHaveText(title)
  await expect(front(customer)).toContainText('陈思远')
  await front(customer).locator('.picture-row').first().tap()
  await expect(front(customer)).toContainText(title)
  await customer.close()
})
