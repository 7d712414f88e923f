/*
 * Walks two campaigns by touch, a festival's and a housing fair's, from their home to a sheet
 * whose checkbox is ticked and whose button ends in a message of success. `front(page)` is asked
 * for anew at each step, so the same words mean whichever page has come to the front.
 */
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

  // The home must also stand on the page of the visitor's own special prices. The portal belongs
  // to this test alone, so no other test can have put it there.
  await page.goto('/#/pagesF/my/my_special')
  await expect(front(page).getByText('启明新城')).toBeVisible()
})

test('from the housing fair\'s home over its projects to a group buy', async ({ page }) => {
  await startAs(page)
  await page.goto('/#/pagesI/fzh2026/home')
  // Sought within the section headed 新房, because a button called 查看更多 could stand in other
  // sections as well.
  await front(page).locator('section', { has: page.getByRole('heading', { name: '新房' }) }).getByRole('button', { name: '查看更多' }).tap()
  await front(page).getByRole('button', { name: '1万以下' }).tap()
  await expect(front(page).getByText('北渡春晓', { exact: true })).toBeVisible()
  await front(page).getByRole('button', { name: '报名团购' }).first().tap()
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('checkbox').tap()
  await sheet.getByRole('button', { name: '本机号码一键报名' }).tap()
  await expect(page.getByText('报名成功，工作人员会尽快与您联系')).toBeVisible()
})
