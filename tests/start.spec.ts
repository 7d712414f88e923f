/*
 * Checks how the client starts and how its pages follow the address and the back button of the
 * browser. address reads where the client says it is, and routes lists the pages that lie over one
 * another, the lowest first. Both are polled where a change takes time. The last test opens no
 * page but weighs the scripts that the first document asks for.
 */
import { expect, type Page } from '@playwright/test'
import { gzipSync } from 'node:zlib'
import { test } from './client'

/**
 * Cuts off the # and makes the rest readable, so 100%25 in the address comes out as 100%.
 */
const address = (page: Page) => decodeURI(new URL(page.url()).hash.slice(1))
const routes = (page: Page) => page.locator('#phone .page').evaluateAll(pages => pages.map(page => page.getAttribute('data-route')))

test('a launch link ends on its page, also after the page below would have gone on to the home', async ({ page }) => {
  // Installed before the client loads, so that its timers obey the test and the minute below
  // passes at once.
  await page.clock.install()
  await page.goto(`/?link=${encodeURIComponent('tandu://url=/pagesA/index/all_urls')}`)
  await expect.poll(() => routes(page)).toEqual(['pages/index/startup', 'pagesA/index/all_urls'])
  await page.clock.runFor(60_000)
  expect(address(page)).toBe('/pagesA/index/all_urls')
  // Loaded again, the client shows the same page, but not because of the link.
  await page.reload()
  await expect.poll(() => routes(page)).toEqual(['pagesA/index/all_urls'])
})

test('the browser\'s back button is the phone\'s back key, and a typed address opens its page', async ({ page }) => {
  // Leaves an entry in the history below the client, to which the last step back of this test
  // returns.
  await page.goto('/trial/')
  await page.goto('/#/pages/index/my')
  await expect.poll(() => routes(page)).toEqual(['pages/index/my'])
  await page.locator('.tab-bar .mid').tap()
  await expect.poll(() => address(page)).toBe('/pages/index/pub')
  await page.goBack()
  await expect.poll(() => address(page)).toBe('/pages/index/my')

  // Changing the hash does to an open client what typing an address does. void keeps evaluate from
  // handing back the assigned text.
  await page.evaluate(() => void (location.hash = '#/pagesA/index/all_urls?name=江畔 100%25'))
  await expect.poll(() => routes(page)).toEqual(['pagesA/index/all_urls'])
  expect(address(page)).toBe('/pagesA/index/all_urls?name=江畔 100%')
  // A page that stands alone goes back to the home, and from there the key leaves the client.
  await page.goBack()
  await expect.poll(() => address(page)).toBe('/pages/index/index')
  await page.goBack()
  await expect(page).toHaveURL(/\/trial\/$/)
})

test('a notification from the trial page shows, and a tap opens its page', async ({ page, context }) => {
  await page.goto('/#/pages/index/my')
  // A second tab of the same context shares its storage with the first, as two tabs of one browser
  // do.
  const trial = await context.newPage()
  await trial.goto('/trial/')
  // The client listens once its first page is there.
  await expect(async () => {
    await trial.getByRole('button', { name: '推送', exact: true }).click()
    await expect(page.locator('.push-banner').first()).toBeVisible({ timeout: 500 })
  }).toPass()
  await page.bringToFront()
  // The button may have been pressed several times until a banner showed, so there can be more
  // than one.
  await page.locator('.push-banner').first().tap()
  await expect.poll(() => address(page)).toContain('/pagesB/index/house_detail')
})

test('a phone that loses its network can still say what is wrong', async ({ page, context }) => {
  // Waits for the script and the style of the message, which couldn't be fetched any more once the
  // network is gone.
  const messages = Promise.all([/toast-.*\.js/, /toast-.*\.css/].map(file => page.waitForResponse(file)))
  await page.goto('/#/pagesG/my/feedback')
  // A response counts as received when its head is there; finished() waits for the body as well.
  for (const file of await messages) await file.finished()
  await context.setOffline(true)
  await page.getByRole('button', { name: '提交' }).tap()
  await expect(page.getByText('请输入您的建议或反馈')).toBeVisible()
})

test('two quick touches of the way back leave one page', async ({ page }) => {
  // Asks for animations, so that the page takes time to leave and the second touch can fall into
  // it.
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  await page.goto('/#/pagesF/my/setting')
  await page.getByRole('button', { name: '关于我们' }).tap()
  const back = page.locator('.page[data-route="pagesG/my/about_us"]').getByLabel('返回')
  // The trial waits until the button stands still, or its place would be measured while the page
  // slides in.
  await back.tap({ trial: true })
  const { x, y } = (await back.boundingBox())!
  // Touches at a fixed point don't wait for the button as a locator's tap would, so the second
  // lands on whatever is there.
  for (let touch = 0; touch < 2; touch++) await page.touchscreen.tap(x + 20, y + 20)
  await expect.poll(() => routes(page)).toEqual(['pagesF/my/setting'])
})

test('a start brings the client and its home, and nothing of other pages', async ({ request }) => {
  const first = await (await request.get('/')).text()
  // Finds scripts both where they are run, by src, and where they are fetched ahead, by href.
  // Styles don't match, as the name has to end in .js.
  const files = [...first.matchAll(/(?:src|href)="(\/assets\/[^"]+\.js)"/g)].map(([, file]) => file!)
  // Each file is packed here, so that what counts is about what travels over the network.
  const sizes = await Promise.all(files.map(async file => gzipSync(await (await request.get(file)).body()).length))
  expect(files.length).toBeLessThanOrEqual(3)
  // The limit of 98,304 bytes, which is 96 times 1,024, holds for the files together.
  expect(sizes.reduce((sum, size) => sum + size, 0)).toBeLessThan(98_304)
})
