/*
 * Takes away parts of the client's code, or all that is asked for after its start, and checks that
 * the visitor can leave, load again or open a newer client. Playwright's routes play the failing
 * server: they leave a request unanswered, abort it or answer 404. Except in the last test,
 * `unrouteAll` then brings the real server back before the button for another try is clicked.
 */
import { expect, type Page } from '@playwright/test'
import { startAs, test } from './client'

const code = /assets\/.*\.(js|css)$/

/** Opens a page; from then on `answer` stands for the server when the client asks for more of its code. */
async function openWithoutCode(page: Page, address: string, answer: Parameters<Page['route']>[1]) {
  await startAs(page)
  await page.goto(`/#${address}`)
  // The route is set only once the splash is gone. Set earlier, it would also catch the files that
  // the client needs to start.
  await page.locator('#splash').waitFor({ state: 'detached' })
  await page.route(code, answer)
}

test('a page whose code is slow can be left, and one whose code is lost is loaded again', async ({ page }) => {
  // A handler that does nothing leaves the request open, which is how code that never seems to
  // arrive looks to the client.
  await openWithoutCode(page, '/pagesF/my/setting', () => {})
  await page.getByText('关于我们').click()
  const about = page.locator('[data-route="pagesG/my/about_us"]')
  await expect(about.getByRole('heading')).toHaveText('关于我们')
  await about.getByLabel('返回').click()
  await expect(about).toHaveCount(0)

  // Where two routes match, Playwright asks the newer one first, so requests now fail instead of
  // hanging.
  await page.route(code, route => route.abort())
  await page.getByText('免责声明').click()
  const again = page.getByRole('button', { name: '重新加载' })
  await expect(again).toBeVisible()
  await page.unrouteAll()
  await again.click()
  await expect(page.locator('[data-route="pagesG/my/declare"]')).toContainText('楼盘信息')
  await expect(page.getByRole('button', { name: '打开新版' })).toHaveCount(0)
})

test('the home without the code of its lower half has its menus, and a button that loads the rest', async ({ page }) => {
  await startAs(page)
  // Only the file with the lower half is lost; everything else comes as usual, so the menus can be
  // shown.
  await page.route(/assets\/home-.*\.js/, route => route.abort())
  await page.goto('/#/pages/index/index')
  const home = page.locator('[data-route="pages/index/index"]')
  await expect(home.getByText('全部功能')).toBeVisible()
  const again = home.getByRole('button', { name: '重新加载' })
  await again.scrollIntoViewIfNeeded()
  await page.unrouteAll()
  await again.click()
  await expect(home.locator('.feed')).toHaveCount(1)
  await expect(again).toHaveCount(0)
})

test('a map whose code is lost is loaded again, with the page around it as it is', async ({ page }) => {
  await openWithoutCode(page, '/pagesF/my/setting', route => (route.request().url().includes('openMap') ? route.abort() : route.continue()))
  // A change of the hash moves on within the running client, without loading the document again.
  await page.evaluate(() => void (location.hash = '#/pagesA/index/map'))
  const again = page.getByRole('button', { name: '地图加载失败' })
  await expect(again).toBeVisible()
  await page.unrouteAll()
  await again.click()
  await expect(page.locator('.leaflet-container')).toBeVisible()
  await expect(again).toHaveCount(0)
})

test('a client whose files have gone from the server leads to the new one, and keeps what has been typed', async ({ page, context }) => {
  await openWithoutCode(page, '/pagesG/my/feedback', route => route.fulfill({ status: 404 }))
  // The start page now names another script while the old files answer 404: to the client, the
  // server has moved on to a new version.
  await page.route('/', route => route.fulfill({ contentType: 'text/html', body: '<script type="module" src="/assets/index-new.js"></script>' }))
  await page.getByRole('textbox').first().fill('写了很多字')
  await page.getByText('提交').last().click()
  // The new client opens in a tab of its own, so the old page stays and its text with it.
  const opened = context.waitForEvent('page')
  await page.getByRole('button', { name: '打开新版' }).click()
  expect((await opened).url()).toContain('/pagesG/my/feedback')
  await expect(page.getByRole('textbox').first()).toHaveValue('写了很多字')
})
