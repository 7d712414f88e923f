/*
 * Checks that pages scroll and waiting marks turn without the help of the script, and that a list
 * which changes shows its first row where it can be read. For each route a test sends raw touches
 * through the DevTools protocol and reads from the browser's trace which thread did the scrolling.
 * The last three tests scroll down, change what is listed and compare the place of the first row
 * with the bar above it.
 */
import { expect, test } from '@playwright/test'
import { startAs } from './client'
import { examples } from './examples'

// A phone draws by itself what scrolls; a computer with a coarse screen doesn't, for the sake of its letters.
test.use({ trace: 'off', launchOptions: { executablePath: process.env.CHROMIUM, args: ['--disable-gpu', '--force-device-scale-factor=2', '--enable-prefer-compositing-to-lcd-text'] } })

const routes = ['pages/index/index', 'pages/index/find', 'pages/index/my', 'pagesB/index/house_detail', 'pagesB/index/house_notes', 'pagesC/index/esf_home', 'pagesC/index/esf_index', 'pagesC/index/esf_detail', 'pagesD/index/video_index']
/**
 * matchAll throws without the g flag. The group catches MAIN or COMPOSITOR.
 */
const movedBy = /"scroll_state":"SCROLL_(MAIN|COMPOSITOR)_THREAD"/g

for (const route of routes) {
  // Playwright's locators listen to touches, which makes the browser wait for the script; so nothing here uses them.
  test(`${route} follows a finger without waiting for its script`, async ({ page, browser }) => {
    await startAs(page, 1)
    // A route without an entry in examples is opened with an empty query.
    await page.goto(`/#/${route}?${examples[route] ?? ''}`)
    await expect.poll(() => page.evaluate(() => document.querySelectorAll('.page-scroll img').length)).toBeGreaterThan(5)
    await page.waitForTimeout(1500)

    const devtools = await page.context().newCDPSession(page)
    // '-*' switches off the categories that are traced by default, so the trace stays small and
    // holds the frames that are read below.
    await browser.startTracing(page, { categories: ['-*', 'disabled-by-default-devtools.timeline.frame'] })
    // Three swipes upwards, in steps of 20 pixels: the one that starts at 600 sends 15 moves, the
    // last of them at 320.
    for (const top of [600, 400, 600]) {
      await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 180, y: top }] })
      for (let y = top; y > top - 300; y -= 20) await devtools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: 180, y }] })
      await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
      // Lets the page come to rest, so that the next touch begins a scroll of its own.
      await page.waitForTimeout(1000)
    }
    const trace = (await browser.stopTracing()).toString()
    // The Set leaves each thread once. A single frame moved by the main thread fails this, and so
    // does a trace in which nothing scrolled.
    expect([...new Set([...trace.matchAll(movedBy)].map(([, thread]) => thread))]).toEqual(['COMPOSITOR'])
  })
}

test('what turns while a page waits is drawn without its script', async ({ page }) => {
  await startAs(page, 1)
  // The request is never answered, so the page goes on waiting and its mark goes on turning.
  await page.route('**/news.php*', () => {})
  await page.goto('/#/pagesD/index/news_index')
  await expect(page.locator('.turning').first()).toBeVisible()

  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Performance.enable')
  // Counts how often styles were worked out. A mark turned by the script would raise this with
  // nearly every frame, far more than 5 times in a second.
  const drawn = async () => (await devtools.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'RecalcStyleCount')?.value ?? 0
  // Other pages are fetched ahead at first.
  await expect.poll(async () => {
    const before = await drawn()
    await page.waitForTimeout(1000)
    return (await drawn()) - before
  }, { timeout: 25_000 }).toBeLessThan(5)
})

test('a list that begins anew is read from its first row, however far down somebody was', async ({ page }) => {
  await startAs(page, 2)
  await page.goto('/#/pagesG/my/esf_manage')
  const rows = page.locator('.manage-row')
  await expect(rows.nth(9)).toBeVisible()
  // Inside evaluate, page is the scrolling element and not the page of the test.
  await page.locator('.page-scroll').last().evaluate(page => page.scrollTo(0, page.scrollHeight))
  // The eleventh row shows that scrolling has made the list longer, so the page is far down when
  // the tab changes.
  await expect(rows.nth(10)).toBeAttached()
  // The waiting begins before the click, or a quick answer could pass unnoticed.
  const answered = page.waitForResponse(/esf_manage.php.*tabtype=1/)
  await page.getByRole('tab', { name: /^已上架/ }).click()
  await answered
  await page.waitForTimeout(500)
  const [head, first] = await Promise.all([page.locator('.filter-head').boundingBox(), rows.first().boundingBox()])
  // The row may begin at the lower edge of the head, with one pixel left for rounding: a head at
  // 50 that is 44 high allows 93 or more.
  expect(first!.y).toBeGreaterThanOrEqual(head!.y + head!.height - 1)
})

test('a search in the header of a page with more below its list shows the first row whole', async ({ page }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesC/index/esf_deal_index')
  const rows = page.locator('.dealt-estate')
  await expect(rows.nth(5)).toBeVisible()
  await page.locator('.page-scroll').last().evaluate(page => page.scrollTo(0, page.scrollHeight))
  // %E6%B1%9F is 江 as an address writes it, which tells the answer to this search from other
  // answers of the same list.
  const answered = page.waitForResponse(/index_list.*keys=%E6%B1%9F/)
  const words = page.getByRole('search').getByRole('textbox')
  await words.fill('江')
  await words.press('Enter')
  await answered
  await page.waitForTimeout(500)
  const [header, first] = await Promise.all([page.locator('.header-normal > .bar').last().boundingBox(), rows.first().boundingBox()])
  expect(first!.y).toBeGreaterThanOrEqual(header!.y + header!.height - 1)
})

test('the first row stands below a filter that takes the place of a picture, also when the page was scrolled a little', async ({ page }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesC/index/esf_rank')
  const row = page.locator('.picture-row').first()
  await expect(row).toBeVisible()
  await page.locator('.page-scroll').last().evaluate(page => page.scrollTo(0, 100))
  await page.waitForTimeout(200)
  const bar = page.locator('.filter-bar')
  await bar.getByRole('button', { name: '价格' }).tap()
  await expect(bar).toHaveClass(/sticky/)
  // Taken from top to top, and asked repeatedly because the row may still be moving when the bar
  // has already become sticky.
  await expect.poll(async () => (await row.boundingBox())!.y - (await bar.boundingBox())!.y).toBeGreaterThanOrEqual(44)
})
