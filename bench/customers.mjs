/*
 * Measures scrolling through a customer pool whose reply is stretched to 50 rows. The route is set
 * before `goto` so that the first request gets them, and the slowdown waits for the fiftieth
 * card's timer.
 */
import { flickThrough, scrolling, slowDown, until, withPage } from './measure.mjs'

/** A consultant's pool of 50 customers, each with the time left to grab them, that is scrolled. */
export const scrollPool = (browser, origin) =>
  withPage(browser, { uid: 3, slow: 1 }, async (page, devtools) => {
    await page.route(/ac=storeCustomer(&|$)/, async route => {
      const response = await route.fetch()
      const reply = await response.json()
      const open = reply.list.filter(({ user_state }) => user_state === 2)
      // New ids from 1 to 50, as repeated rows would share theirs.
      const list = Array.from({ length: 50 }, (_, index) => ({ ...open[index % open.length], id: index + 1 }))
      await route.fulfill({ response, json: { ...reply, list, total_page: 1 } })
    })
    await page.goto(`${origin}/#/pagesG/my/zygw_manage?stype=store`)
    await until(page, '.customer-card:nth-of-type(50) [role="timer"]')
    await slowDown(page)
    return scrolling(page, () => flickThrough(devtools))
  })
