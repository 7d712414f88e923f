import { expect } from '@playwright/test'
import { front, startAs, test } from './client'

test('from a festival\'s home over a district and a project to a home at a special price', async ({ page }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesI/fxzy2024/home')
  await front(page).getByRole('button', { name: '东湖新区', exact: true }).tap()
  await front(page).getByRole('button', { name: /启明新城/ }).tap()
  await expect(front(page).getByText('启明新城（1套）')).toBeVisible()
  await front(page).getByRole('button', { name: /^抢购/ }).tap()
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('checkbox').tap()
  await sheet.getByRole('button', { name: '本机号码一键抢购' }).tap()
  await expect(page.getByText('抢购成功，请在7天内到售楼处办理')).toBeVisible()

  await page.goto('/#/pagesF/my/my_special')
  await expect(front(page).getByText('启明新城')).toBeVisible()
})
