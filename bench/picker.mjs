import { framesInTime, push, watchFor, withPage } from './measure.mjs'

const letters = [...'ABCDEFGHJKLMNOPQRSTWXYZ']
const estates = letters.map((letter, place) => ({
  letter,
  data: Array.from({ length: 131 }, (_, index) => ({ hid: place * 200 + index, hname: `${letter} ${index + 1}号小区`, district: 1, plate: 11 })),
}))

/** The picker of 3,000 estates: milliseconds from the reply to the first ones, and percent of frames in time while a finger slides over the letters. */
export const pickEstate = (browser, origin) =>
  withPage(browser, {}, async (page, devtools) => {
    await page.addInitScript(watchFor('.letter-list .name'))
    await page.route(/ac=houseIndex(&|$)/, route => route.fulfill({ json: estates }))
    await page.goto(`${origin}/#/pagesC/index/esf_house_choose`)
    await page.waitForFunction(() => window.__shown)
    const shown = await page.evaluate(
      () => window.__shown - performance.getEntriesByType('resource').findLast(({ name }) => name.includes('houseIndex')).responseEnd,
    )

    const { x, y, width, height } = await page.locator('.letter-list nav').boundingBox()
    const frames = await framesInTime(page, () => push(devtools, { x: x + width / 2, y: y + height - 20, down: 40 - height, ms: 1000 }))
    return { shown, frames }
  })
