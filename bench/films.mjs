/*
 * Measures opening a film from the board and swiping between films. The opening is timed on a
 * processor slowed at the last moment by `tapTo`, the swipes on one that is slow from the start.
 */
import { push, scrolling, tapTo, until, withPage } from './measure.mjs'

const film = '.page[data-route="pagesD/index/video_detail"]'

/** From the board to one of its films. */
export const openFilm = (browser, origin) =>
  withPage(browser, { slow: 1 }, async page => {
    const card = '.two-columns > div > .photo-card:has(.cover-play) .open'
    await page.goto(`${origin}/#/pagesD/index/video_index`)
    await page.locator('.photo-card').first().waitFor()
    // The first one may stand further down.
    while (!(await page.locator(card).count())) {
      // Cards without a play mark don't count, so the board is scrolled on until one with it is in
      // the page.
      await page.evaluate(() => document.querySelector('.page-scroll').scrollBy(0, 5000))
      await page.waitForTimeout(200)
    }
    return tapTo(page, card, `${film} .page-scroll > *`)
  })

/** Films swiped one after the other. */
export const swipeFilms = (browser, origin) =>
  withPage(browser, {}, async (page, devtools) => {
    await page.goto(`${origin}/#/pagesD/index/video_detail?type=house`)
    await until(page, `${film} video`)
    await page.waitForTimeout(2500)
    return scrolling(page, async () => {
      for (let count = 0; count < 4; count++) {
        // Upwards by 500 pixels in 130 ms, then 900 ms of rest before the next.
        await push(devtools, { x: 150, y: 680, down: -500, ms: 130 })
        await page.waitForTimeout(900)
      }
    })
  })
