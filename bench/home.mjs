import { framesInTime, withPage } from './measure.mjs'

const home = '.page[data-route="pages/index/index"]'

/** Percent of the frames that come in time from the first menus on, while the rest of the home arrives and is scrolled down to its feed. */
export const scrollHome = (browser, origin) =>
  withPage(browser, {}, async (page, devtools) => {
    await page.goto(`${origin}/#/pages/index/index`)
    await page.locator(`${home} .menus`).waitFor()
    return framesInTime(page, async () => {
      await page.locator(`${home} .ticker`).waitFor()
      // As a wheel does: the finger of this command moves no page.
      await devtools.send('Input.synthesizeScrollGesture', { x: 180, y: 500, yDistance: -3000, speed: 3000, gestureSourceType: 'mouse' })
    })
  })
