/*
 * Plays films in the feed that is swiped through, and publishes one as two kinds of phone would.
 * `played` reads how far the film on the screen has come, so a test can tell that it runs and
 * isn't merely shown.
 */
import { readFileSync } from 'node:fs'
import { expect, type Page } from '@playwright/test'
import { choose, startAs, test } from './client'

/** The seconds of the film on the screen that have been played. */
const played = (page: Page) => page.locator('.video-feed article:not([inert]) video').evaluate((film: HTMLVideoElement) => film.currentTime)

async function swipe(page: Page) {
  const devtools = await page.context().newCDPSession(page)
  // The protocol wants no touch points when the finger is lifted, so `y` is left out then.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) => devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 150, y }] })
  await touch('touchStart', 700)
  // Twelve moves of 45 pixels take the finger from 700 up to 160.
  for (let step = 1; step <= 12; step++) await touch('touchMove', 700 - step * 45)
  await touch('touchEnd')
}

test.beforeEach(({ page }) => startAs(page, 1))

test('films of homes for sale play one after the other', async ({ page }) => {
  await page.goto('/#/pagesC/index/esf_videos_index')
  await page.locator('.wide-film button').first().tap()
  const films = page.locator('.video-feed article')
  await expect(films.first()).toBeVisible()
  // Each film must have begun to play before the swipe to the next. The one swiped to then loses
  // `inert`, which also makes it the film that `played` reads.
  for (const place of [1, 2]) {
    await expect.poll(() => played(page)).toBeGreaterThan(0.3)
    await swipe(page)
    await expect(films.nth(place)).not.toHaveAttribute('inert')
  }
  await expect.poll(() => played(page)).toBeGreaterThan(0.3)
  await expect(page.locator('.video-feed video')).toHaveCount(3)
})

const film = readFileSync('public/static/film/2.mp4')
/** The same film as an iPhone's album gives it to web pages. */
const quickTime = Buffer.from(film)
// An MP4 file begins with four bytes of size and the word ftyp; its brand fills bytes 8 to 11, so
// the two spaces are needed. `Buffer.from` made a copy, so `film` keeps its own brand.
quickTime.write('qt  ', 8)

for (const [phone, vendor, file] of [
  ['a phone', 'Google Inc.', { name: '阳台.mp4', mimeType: 'video/mp4', buffer: film }],
  ['an iPhone', 'Apple Computer, Inc.', { name: 'IMG_0123.MOV', mimeType: 'video/quicktime', buffer: quickTime }],
] as const) {
  test(`a film that a resident publishes from ${phone} stands on the board and plays`, async ({ page }) => {
    // Set before the client's scripts run. The value is handed over as an argument because the
    // function runs in the browser and can't see this file's variables.
    await page.addInitScript(vendor => Object.defineProperty(navigator, 'vendor', { value: vendor }), vendor)
    const words = `新家的阳台 ${Date.now()}`
    await page.goto('/#/pagesD/index/video_index')
    await page.getByRole('button', { name: '发布视频' }).tap()
    const add = page.getByRole('button', { name: '添加视频' })
    await expect(add).toBeVisible()
    // The iPhone's turn first tries without a line: the failure must be told, and the same film
    // must be accepted once the line is back.
    if (vendor.startsWith('Apple')) {
      await page.context().setOffline(true)
      await choose(page, add, file)
      await expect(page.getByText('加载失败请检查网络后重试')).toBeVisible()
      await page.context().setOffline(false)
      await page.getByRole('button', { name: '知道了' }).tap()
    }
    await choose(page, add, file)
    // The picker's film stands at 0.1 seconds, which takes a film that the browser could read.
    await expect(page.locator('.film-picker video')).toHaveJSProperty('currentTime', 0.1)
    await page.getByPlaceholder('说点什么...').fill(words)
    await page.getByRole('button', { name: '发布', exact: true }).tap()
    await expect(page).toHaveURL(/video_index/)

    // Loading anew drops what the client held in memory, so the film has to come from the portal.
    await page.reload()
    await page.getByText(words).tap()
    await expect(page.locator('.video-feed article:not([inert])')).toContainText(words)
    await expect.poll(() => played(page)).toBeGreaterThan(0.3)
  })
}
