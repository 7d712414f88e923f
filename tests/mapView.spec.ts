/*
 * Tests the map component by itself, on a small page served by a Vite server that starts before
 * the tests and closes after them. Touches are sent through the DevTools protocol as lists of
 * finger positions. The page collects in one array what the map reports, and heard empties that
 * array at each call, so a test compares just the reports since its last look. Each test begins
 * with open, which takes the first report out of the way.
 */
import { expect, test, type Page } from '@playwright/test'
import { createServer, type ViteDevServer } from 'vite'
import type { MapContext } from '../src/common/mapGeometry'
import type { MapTarget } from '../src/components/map/openMap'

/**
 * These three are globals of the test page, not of this process. They can be used only inside
 * functions passed to page.evaluate.
 */
declare const told: (string | number)[]
declare const map: { value: MapContext }
declare const goTo: (target: MapTarget) => void

test.describe.configure({ mode: 'serial', timeout: 60_000 })

let server: ViteDevServer
test.beforeAll(async () => {
  // Hot reload and file watching are off, so a file changed during a run can't reload the page.
  // Another port may be taken when one is busy, which is why open asks the server for its address.
  server = await createServer({ logLevel: 'error', cacheDir: '.cache/mapView', server: { port: 0, strictPort: false, hmr: false, watch: null } })
  await server.listen()
})
test.afterAll(() => server.close())

type Finger = [x: number, y: number]

/** Moves fingers over the map, step by step; each step lists those that touch it. */
async function fingers(page: Page, steps: Finger[][]) {
  const devtools = await page.context().newCDPSession(page)
  let before = 0
  // The added empty step lifts the fingers that are still down, so a gesture needn't end with one
  // itself.
  for (const [n, step] of [...steps, []].entries()) {
    if (!step.length && !before) continue
    // The count of fingers decides the event. The steps one, none, one give start, end, start, and
    // the added step gives the last end: a double tap.
    const type = step.length > before ? 'touchStart' : step.length < before ? 'touchEnd' : 'touchMove'
    // A finger's id is its place in the step, so a finger that stays down must keep its place in
    // the list from step to step.
    const sent = devtools.send('Input.dispatchTouchEvent', { type, touchPoints: step.map(([x, y], id) => ({ x, y, id })) })
    // Fingers still move in the moment in which they leave.
    if (n !== steps.length - 1) await sent
    before = step.length
  }
  await devtools.detach()
}

/**
 * Makes count + 1 steps, with a share that runs from 0 to 1. The drag below has nine steps and
 * goes from y 500 up to 340.
 */
const way = (count: number, at: (share: number) => Finger[]) => Array.from({ length: count + 1 }, (_, n) => at(n / count))
const drag = way(8, t => [[180, 500 - 160 * t]])
/**
 * The fingers start about 85 pixels apart and end about 228 apart, so the pinch enlarges by
 * roughly 2.7.
 */
const pinch = way(8, t => [[160 - 60 * t, 400], [220 + 90 * t, 460 + 30 * t]])

const region = (page: Page) => page.evaluate(() => ({ ...map.value.region()?.southwest, scale: map.value.scale() }))

/** What the map has told by the time it rests. */
async function heard(page: Page) {
  // The wait for a first report fails if the map says nothing. The pause after it gives a second,
  // unwanted report time to arrive, so that "once" is really tested.
  await expect.poll(() => page.evaluate(() => told.length)).toBeGreaterThan(0)
  await page.waitForTimeout(700)
  return page.evaluate(() => told.splice(0))
}

async function open(page: Page) {
  await page.goto(`${server.resolvedUrls?.local[0]}tests/mapView.html`)
  await expect(page.getByText('江畔')).toBeVisible()
  // It is there.
  expect(await heard(page)).toEqual(['update'])
}

test('each gesture ends with its cause, once', async ({ page }) => {
  await open(page)
  // The third gesture adds a finger to a drag, and the fourth lifts one and goes on with the
  // other. Neither lets go of the map in between, so one report covers the whole.
  for (const [gesture, cause] of [
    [drag, 'drag'],
    [pinch, 'scale'],
    [[...drag, ...pinch], 'scale'],
    [[...pinch, ...way(4, t => [[100 + 60 * t, 400]])], 'scale'],
  ] as [Finger[][], string][]) {
    await fingers(page, gesture)
    expect(await heard(page)).toEqual([cause])
  }
  const [x, y] = [200, 400]
  await fingers(page, [[[x, y]], [], [[x, y]]])
  expect(await heard(page)).toEqual(['scale'])
})

test('a map that still moves heeds the next fingers', async ({ page }) => {
  await open(page)
  const { scale = 0 } = await region(page)
  for (let times = 0; times < 2; times++) await fingers(page, pinch)
  await fingers(page, drag)
  expect(await heard(page)).toEqual(['scale', 'scale', 'drag'])
  // With a doubling for each level, a pinch of 2.7 adds about 1.4. One pinch alone would stay
  // below 2, so both must have counted.
  expect((await region(page)).scale).toBeGreaterThan(scale + 2)
})

test('fingers that zoom out where the map has its last scale don\'t push the place away', async ({ page }) => {
  await open(page)
  await page.evaluate(() => goTo({ longitude: 108.1, latitude: 32.3, scale: 8 }))
  expect(await heard(page)).toEqual(['update'])
  const there = await region(page)
  // The gap shrinks from 200 to 40 pixels while the middle stays at x 180. With no scale left to
  // give, the latitude may differ by less than 0.005.
  await fingers(page, way(8, t => [[80 + 80 * t, 200], [280 - 80 * t, 200]]))
  expect(await heard(page)).toEqual(['scale'])
  expect((await region(page)).latitude).toBeCloseTo(there.latitude ?? 0, 2)

  // Those that draw it along take the labels with it.
  const height = async () => (await page.getByText('江畔').boundingBox())?.y ?? 0
  const before = await height()
  // The gap between the fingers stays at 180 pixels and both move down by 160, so the label has to
  // move by 160 too. Two fingers still count as "scale", even without a zoom.
  await fingers(page, way(8, t => [[100, 400 + 160 * t], [280, 400 + 160 * t]]))
  expect(await heard(page)).toEqual(['scale'])
  expect(await height() - before).toBeCloseTo(160, 0)
})

test('the ground is whole again once the fingers have zoomed', async ({ page }) => {
  await open(page)
  // In the first gesture the fingers spread, jump back together and spread again without being
  // lifted. The second runs the pinch backwards and zooms out.
  for (const gesture of [[...pinch, ...pinch], pinch.toReversed()]) {
    await fingers(page, gesture)
    await expect.poll(() => page.locator('.leaflet-tile').evaluateAll((tiles: HTMLImageElement[]) => {
      // An image has a natural width once it has loaded. Five points, near the corners and in the
      // middle, must each lie in a loaded tile, or a gap has remained.
      const drawn = tiles.filter(({ naturalWidth }) => naturalWidth).map(tile => tile.getBoundingClientRect())
      const covered = (x: number, y: number) => drawn.some(({ left, right, top, bottom }) => x >= left && x <= right && y >= top && y <= bottom)
      return [[5, 5], [370, 5], [190, 400], [5, 800], [370, 800]].every(([x = 0, y = 0]) => covered(x, y))
    })).toBe(true)
  }
})

test('the page sends the map to a place, and sends it back there', async ({ page }) => {
  await open(page)
  const send = () => page.evaluate(() => goTo({ longitude: 108.12, latitude: 32.31, scale: 15 }))
  await send()
  expect(await heard(page)).toEqual(['update'])
  const there = await region(page)
  expect(there.scale).toBe(15)
  await fingers(page, drag)
  expect(await heard(page)).toEqual(['drag'])
  expect(await region(page)).not.toEqual(there)
  // The target has the same values as the first time. The map must go there all the same, because
  // the drag has moved it away.
  await send()
  expect(await heard(page)).toEqual(['update'])
  expect((await region(page)).latitude).toBeCloseTo(there.latitude ?? 0, 4)
})

test('a label tells its number when it is tapped, not when the map is dragged by it', async ({ page }) => {
  await open(page)
  await page.getByText('江畔').tap()
  expect(await heard(page)).toEqual([7])
  const { x = 0, y = 0 } = (await page.getByText('江畔').boundingBox()) ?? {}
  // Two quick taps on a label report its number once and don't zoom, unlike two taps on the bare
  // map.
  await fingers(page, [[[x + 5, y + 5]], [], [[x + 5, y + 5]]])
  expect(await heard(page)).toEqual([7])
  await page.mouse.move(x + 5, y + 5)
  await page.mouse.down()
  // The mouse goes 35 pixels across and 85 down from a point on the label. Only the drag may be
  // told, without the 7 of a tap.
  await page.mouse.move(x + 40, y + 90, { steps: 5 })
  await page.mouse.up()
  expect(await heard(page)).toEqual(['drag'])
})
