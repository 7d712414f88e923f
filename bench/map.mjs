import { framesInTime, push, slowDown, watchFor, withPage } from './measure.mjs'

const COUNT = 500

/** Answers for any region of the map with many houses, side by side all over it. */
async function crowd(route) {
  const response = await route.fetch()
  const reply = await response.json()
  const { house } = reply.data ?? reply
  const region = new URL(route.request().url()).searchParams
  const place = (from, to, share) => Number(region.get(from)) + (region.get(to) - region.get(from)) * share
  const crowded = Array.from({ length: COUNT }, (_, index) => ({
    ...house[index % house.length],
    mid: Number(`1002${index}`),
    mapx: place('x1', 'x2', (index % 20) / 20),
    mapy: place('y1', 'y2', index / COUNT),
  }))
  await route.fulfill({ response, json: { house: crowded } })
}

/** A map with 500 houses in view: milliseconds from the reply to the labels, and percent of frames in time while it is dragged and zoomed. */
export const moveMap = (browser, origin, route) =>
  withPage(browser, { slow: 1 }, async (page, devtools) => {
    const pinch = options => devtools.send('Input.synthesizePinchGesture', { x: 180, y: 450, gestureSourceType: 'touch', ...options })
    await page.route(/map\.php.*ac=house_list/, crowd)
    await page.goto(`${origin}/#/${route}`)
    await page.locator('.spot .area').first().waitFor()
    // The map flies to the city after its labels have come.
    await page.waitForTimeout(2000)
    await slowDown(page)

    await page.evaluate(watchFor('.spot .several'))
    await pinch({ scaleFactor: 2.5 })
    await page.waitForFunction(() => window.__shown)
    const labels = await page.evaluate(
      () => window.__shown - performance.getEntriesByType('resource').findLast(({ name }) => name.includes('house_list')).responseEnd,
    )
    await page.waitForTimeout(1500)

    const drag = await framesInTime(page, () => push(devtools, { x: 180, y: 600, down: -300, ms: 400 }))
    await page.waitForTimeout(1500)
    const zoom = await framesInTime(page, () => pinch({ scaleFactor: 1.6, relativeSpeed: 300 }))
    return { labels, drag, zoom }
  })
