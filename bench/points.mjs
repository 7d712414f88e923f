/*
 * Measures the way to the points centre and the frames of a spinning prize wheel. Both pages load
 * at full speed and are slowed only for the measurement.
 */
import { framesInTime, slowDown, tapTo, until, withPage } from './measure.mjs'

/** From the user's own page to the points centre. */
export const openPoints = (browser, origin) =>
  withPage(browser, { uid: 1, slow: 1 }, async page => {
    await page.goto(`${origin}/#/pages/index/my`)
    await page.locator('.member').waitFor()
    return tapTo(page, '.member', '.page[data-route="pagesG/my/jifen_index"] .page-scroll > *')
  })

/** A spin of the prize wheel. */
export const spinWheel = (browser, origin) =>
  withPage(browser, { uid: 1, slow: 1 }, async page => {
    await page.goto(`${origin}/#/pagesG/my/jifen_lottery`)
    await until(page, '.prize-wheel button')
    await page.waitForTimeout(1000)
    await slowDown(page)
    await page.evaluate(() => document.querySelector('.prize-wheel button').click())
    // Counting starts after the click has been handled and covers the four seconds that follow.
    return framesInTime(page, () => page.waitForTimeout(4000))
  })
