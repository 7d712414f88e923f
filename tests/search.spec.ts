/*
 * Goes the way of a first visitor, through the guide to the home, into a search and back again. It
 * opens the client without startAs, so the guide is still there to be skipped.
 */
import { expect } from '@playwright/test'
import { front, test } from './client'

test('from the first start through the guide to the home, to a search, its results and back', async ({ page }) => {
  const top = front(page)
  // A title may be a heading or plain text; first() leaves one element where both match.
  const title = (text: string) => top.getByRole('heading', { name: text }).or(top.getByText(text, { exact: true })).first()
  await page.goto('/')
  await top.getByRole('button', { name: '跳过' }).tap()

  await top.locator('.search-row .key').first().tap()
  await expect(title('大家都在搜')).toBeVisible()
  await top.getByRole('textbox').fill('江畔')
  await top.getByRole('textbox').press('Enter')
  // The same name may also stand in parts that are hidden, so only visible matches count.
  await expect(top.getByText('江畔九章').filter({ visible: true }).first()).toBeVisible()
  await top.getByRole('tab', { name: '新房', exact: true }).tap()
  await expect(top.getByText('江畔九章').filter({ visible: true }).first()).toBeVisible()

  await page.goBack()
  await expect(title('近期搜索')).toBeVisible()
  await expect(top.getByRole('button', { name: '江畔', exact: true })).toBeVisible()
  await page.goBack()
  await expect(page.locator('.tab-bar')).toBeVisible()
  expect(new URL(page.url()).hash).toBe('#/pages/index/index')
})
