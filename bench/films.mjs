import { framesInTime, tapTo, withPage } from './measure.mjs'

const film = '.page[data-route="pagesD/index/video_detail"]'

/** From the board to one of its films. */
export const openFilm = (browser, origin) =>
  withPage(browser, {}, async page => {
    const card = '.two-columns > div > .photo-card:has(.cover-play) .open'
    await page.goto(`${origin}/#/pagesD/index/video_index`)
    await page.locator(card).first().waitFor()
    return tapTo(page, card, `${film} .page-scroll > *`)
  })

/** A finger that pushes the page up by most of a screen and lets go. */
async function swipe(page, devtools) {
  const touch = (type, y) => devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 150, y }] })
  await touch('touchStart', 680)
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', 680 - step * 50)
    await page.waitForTimeout(12)
  }
  await touch('touchEnd')
  await page.waitForTimeout(900)
}

/** Percent of the frames that come in time while one swipes from film to film. */
export const swipeFilms = (browser, origin) =>
  withPage(browser, {}, async (page, devtools) => {
    await page.goto(`${origin}/#/pagesD/index/video_detail?type=house`)
    await page.locator(`${film} video`).first().waitFor()
    await page.waitForTimeout(2500)
    return framesInTime(page, async () => {
      for (let count = 0; count < 4; count++) await swipe(page, devtools)
    })
  })
