import { framesInTime, watchFor, withPage } from './measure.mjs'

const room = '.page[data-route="pagesA/index/live_detail"]'

/** Milliseconds from a tap on a room's card to the first content of its page, whose code the client has fetched meanwhile. */
export const openRoom = (browser, origin) =>
  withPage(browser, {}, async page => {
    await page.goto(`${origin}/#/pagesA/index/live_index`)
    await page.locator('.photo-card .open').first().waitFor()
    await page.waitForTimeout(4000)
    await page.evaluate(watchFor(`${room} .page-scroll > *`))
    return page.evaluate(async () => {
      const from = performance.now()
      document.querySelector('.photo-card .open').click()
      while (!window.__shown) await new Promise(requestAnimationFrame)
      return window.__shown - from
    })
  })

/** Percent of the frames that come in time in a room where 20 messages a second arrive. */
export const busyRoom = (browser, origin) =>
  withPage(browser, {}, async page => {
    await page.goto(`${origin}/#/pagesA/index/live_detail?id=96002`)
    await page.locator(`${room} .side`).waitFor()
    await page.waitForTimeout(2500)
    await fetch(`${origin}/trial/rooms`, { method: 'POST', body: new URLSearchParams({ lid: '96002', kind: 'rush' }) })
    await page.waitForTimeout(500)
    return framesInTime(page, () => page.waitForTimeout(8000))
  })
