/*
 * Opens a contract page, clicks its main button to bring up a canvas, and draws on that through
 * devtools while `framesInTime` watches the page.
 */
import { framesInTime, push, slowDown, until, withPage } from './measure.mjs'

/** A name that is signed on the contract of two agents, in a few long strokes. */
export const signContract = (browser, origin) =>
  withPage(browser, { uid: 2, slow: 1 }, async (page, devtools) => {
    await page.goto(`${origin}/#/pagesG/my/esf_lianmai_ht?id=191025`)
    await until(page, '.page[data-route="pagesG/my/esf_lianmai_ht"] .main-button')
    await page.waitForTimeout(500)
    await page.evaluate(() => document.querySelector('.page[data-route="pagesG/my/esf_lianmai_ht"] .main-button').click())
    await until(page, 'canvas')
    // Comes after the canvas has shown, so that loading the page and the click aren't slowed as
    // well.
    await slowDown(page)
    const { x, y } = await page.evaluate(() => document.querySelector('canvas').getBoundingClientRect().toJSON())
    return framesInTime(page, async () => {
      for (const down of [20, 60, 100, 140]) await push(devtools, { x: x + 30, y: y + down, right: 280, down: 30, ms: 800 })
    })
  })
