/*
 * Measures scrolling through a library whose reply is stretched to 200 homes. Loading runs at full
 * speed; the slowdown comes once the last row is drawn.
 */
import { flickThrough, scrolling, slowDown, until, withPage } from './measure.mjs'

/** The library with 200 exclusive homes, scrolled while it looks for those that are seen. */
export const scrollLibrary = (browser, origin) =>
  withPage(browser, { uid: 2, slow: 1 }, async (page, devtools) => {
    await page.route(/esf_dujia\.php.*ac=house/, async route => {
      const response = await route.fetch()
      const reply = await response.json()
      // Every copy gets its own id and starts as not viewed, whatever the row it repeats said.
      const list = Array.from({ length: 200 }, (_, index) => ({ ...reply.list[index % reply.list.length], id: index + 1, viewed: false }))
      await route.fulfill({ response, json: { ...reply, list, total_page: 1 } })
    })
    await page.goto(`${origin}/#/pagesG/my/esf_dujia`)
    await until(page, '.tick-row:nth-last-child(1) .picture-row')
    await slowDown(page)
    return scrolling(page, () => flickThrough(devtools))
  })
