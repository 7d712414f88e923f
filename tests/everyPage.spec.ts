/*
 * Opens each route of the client's table once and expects no complaint of the browser, no failed
 * response and no fault that axe finds. Routes that need a query or a certain visitor take them
 * from the examples; others open without a query, as the resident. It uses Playwright's own
 * `test`, so no portal is started for each page.
 */
import { expect, test } from '@playwright/test'
import axe from 'axe-core'
import { routeTable } from '../src/routes'
import { examples, visitors } from './examples'
import { startAs } from './client'

declare global {
  interface Window {
    axe: typeof axe
  }
}

/** What somebody who can't see the page wouldn't learn of it, such as a button without a name. */
async function faultsOfAccess() {
  // This runs inside the page, so it can reach axe only through `window`, where `axe.source` has
  // to be evaluated first.
  const { violations } = await window.axe.run('#phone', { iframes: false, runOnly: 'wcag2a', rules: { 'scrollable-region-focusable': { enabled: false } } })
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))
}

// Without its leading slash a path matches the keys of the examples and the `data-route` of the
// pages.
for (const route of routeTable.map(({ path }) => path.slice(1))) {
  test(`${route} opens without a complaint`, async ({ page }) => {
    const complaints: string[] = []
    // The listeners are set before the page is opened, or complaints made while it loads would be
    // lost.
    page.on('console', message => ['error', 'warning'].includes(message.type()) && complaints.push(message.text()))
    page.on('pageerror', error => complaints.push(String(error)))
    page.on('response', response => response.status() >= 400 && complaints.push(`${response.status()} ${response.url()}`))
    await startAs(page, visitors[route] ?? 1)
    await page.goto(`/#/${route}?${examples[route] ?? ''}`)
    const shown = page.locator(`.page[data-route="${route}"]`)
    await expect(shown.locator('.page-scroll > *')).not.toHaveCount(0)
    await page.waitForLoadState('networkidle')
    await expect(shown).not.toContainText(/加载失败|无法打开该网页|该内容已删除/)
    expect(complaints).toEqual([])
    await page.evaluate(axe.source)
    expect(await page.evaluate(faultsOfAccess)).toEqual([])
  })
}
