import { flickThrough, scrolling, until, withPage } from './measure.mjs'

/** The home, scrolled down to its feed while the rest of it arrives. */
export const scrollHome = (browser, origin) =>
  withPage(browser, {}, async (page, devtools) => {
    await page.goto(`${origin}/#/pages/index/index`)
    await until(page, '.page[data-route="pages/index/index"] .menus')
    return scrolling(page, () => flickThrough(devtools, 4))
  })
