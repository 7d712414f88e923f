import { framesInTime, scrollDown, withPage } from './measure.mjs'

const home = '.page[data-route="pages/index/index"]'

/** Percent of the frames that come in time from the first menus on, while the rest of the home arrives and is scrolled down to its feed. */
export const scrollHome = (browser, origin) =>
  withPage(browser, {}, async (page, devtools) => {
    await page.goto(`${origin}/#/pages/index/index`)
    await page.locator(`${home} .menus`).waitFor()
    return framesInTime(page, async () => {
      await page.locator(`${home} .ticker`).waitFor()
      await scrollDown(devtools, 3000)
    })
  })
