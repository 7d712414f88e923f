import { framesInTime, slowDown, tapTo, withPage } from './measure.mjs'

const room = '.page[data-route="pagesA/index/live_detail"]'

/** From the list of live rooms to one of them. */
export const openRoom = (browser, origin) =>
  withPage(browser, { slow: 1 }, async page => {
    await page.goto(`${origin}/#/pagesA/index/live_index`)
    await page.locator('.photo-card .open').first().waitFor()
    return tapTo(page, '.photo-card .open', `${room} .page-scroll > *`)
  })

/** Percent of the frames that come in time in a room where 20 messages a second arrive. */
export const busyRoom = (browser, origin) =>
  withPage(browser, { slow: 1 }, async page => {
    await page.goto(`${origin}/#/pagesA/index/live_detail?id=96002`)
    await page.locator(`${room} .side`).waitFor()
    await page.waitForTimeout(1000)
    await slowDown(page)
    await fetch(`${origin}/trial/rooms`, { method: 'POST', body: new URLSearchParams({ lid: '96002', kind: 'rush' }) })
    await page.waitForTimeout(500)
    return framesInTime(page, () => page.waitForTimeout(6000))
  })
