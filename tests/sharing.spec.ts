/*
 * Takes the clipboard and share functions away from the page, as browsers do without a
 * certificate, and checks that the link is copied all the same.
 */
import { expect } from '@playwright/test'
import { test } from './client'

test('without a certificate "更多" copies the link that it says it has copied', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.addInitScript(() => {
    const clipboard = navigator.clipboard
    // Keeps a way to the real clipboard before it is hidden, so the test can read it.
    Object.assign(window, { readClipboard: () => clipboard.readText() })
    for (const name of ['clipboard', 'share']) Object.defineProperty(Navigator.prototype, name, { value: undefined })
  })
  await page.goto('/#/pagesA/index/all_urls')
  await page.getByRole('button', { name: '分享' }).tap()
  await page.getByRole('button', { name: '更多' }).tap()
  await expect(page.getByText('链接已复制')).toBeVisible()
  expect(await page.evaluate('readClipboard()')).toMatch(/https?:\/\//)
})
