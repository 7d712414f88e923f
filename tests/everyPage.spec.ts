import { expect, test } from '@playwright/test'
import { existsSync } from 'node:fs'
import { routeTable } from '../src/routes'

/** What pages that show one thing are opened with; the others open by themselves. */
const queries: Record<string, string> = {
  'pages/index/find_detail': 'objtype=user_content&objval=90001',
  'pages/index/search_result': 'keys=江',
  'pagesA/index/house_pingce': 'hid=101',
  'pagesA/index/ljyxf_loudong': 'hid=101&xf_lpid=301',
  'pagesA/index/ljyxf_room': 'hid=101&xf_lpid=301',
  'pagesA/index/xuanfang_house': 'hid=101&xf_lpid=301',
  'pagesA/index/xuanfang_room': 'hid=101&xf_lpid=301',
  // Pages of the client's own origin make the browser complain of the frame around them.
  'pagesA/index/webview_normal': `url=${encodeURIComponent(`http://localhost:${process.env.PORT ?? 5290}/topic-page/1`)}`,
  'pagesA/index/zt_detail': 'id=2',
}

const built = routeTable.map(({ path }) => path.slice(1)).filter(route => existsSync(`src/${route}.vue`))

for (const route of built) {
  test(`${route} opens without a complaint`, async ({ page }) => {
    const complaints: string[] = []
    page.on('console', message => ['error', 'warning'].includes(message.type()) && complaints.push(message.text()))
    page.on('pageerror', error => complaints.push(String(error)))
    page.on('response', response => response.status() >= 400 && complaints.push(`${response.status()} ${response.url()}`))
    await page.addInitScript(() => {
      // Web pages within the client have no part in its storage.
      if (self !== top) return
      localStorage.setItem('startupFlag', 'true')
      localStorage.setItem('loginUser', JSON.stringify({ uid: 1, user_group: 3, phone: '13800000001' }))
    })
    await page.goto(`/#/${route}?${queries[route] ?? ''}`)
    const shown = page.locator(`.page[data-route="${route}"]`)
    await expect(shown.locator('.page-scroll > *')).not.toHaveCount(0)
    await page.waitForLoadState('networkidle')
    await expect(shown).not.toContainText(/页面加载失败|无法打开该网页|该内容已删除/)
    expect(complaints).toEqual([])
  })
}
