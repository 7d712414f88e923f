import { readFileSync } from 'node:fs'
import { clientFolder } from '../scripts/ownPortal.mjs'

/** Runs in the page before anything else: notes when a selector first finds something that has been drawn. */
export const watchFor = selector => `
  new MutationObserver((_, observer) => {
    if (!document.querySelector(${JSON.stringify(selector)})) return
    observer.disconnect()
    requestAnimationFrame(() => scheduler.postTask(() => (window.__shown = performance.now()), { priority: 'user-blocking' }))
  }).observe(document, { childList: true, subtree: true })`

export const median = values => [...values].sort((a, b) => a - b)[values.length >> 1]

const groups = { 1: 3, 2: 5, 3: 9 }

/** Opens a fresh page on a processor that is slowed down, and hands it over. With a `uid` one of the trial users is logged in. */
export async function withPage(browser, { slow = 4, uid, prepare = () => {} }, use) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, hasTouch: true, isMobile: true, deviceScaleFactor: 2, locale: 'zh-CN' })
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slow })
  await page.addInitScript(user => {
    performance.setResourceTimingBufferSize(2000)
    localStorage.startupFlag = 'true'
    if (user) localStorage.loginUser = JSON.stringify(user)
  }, uid && { uid, user_group: groups[uid], phone: `1380000000${uid}` })
  await prepare(page)
  try {
    return await use(page, devtools)
  } finally {
    // A reply that is still being made up has nobody to go to.
    await page.unrouteAll({ behavior: 'ignoreErrors' })
    await context.close()
  }
}

/** Milliseconds from the first byte asked to the moment when `selector` is on the screen. */
export const timeToShow = (browser, address, selector) =>
  withPage(browser, { prepare: page => page.addInitScript(watchFor(selector)) }, async page => {
    await page.goto(address)
    await page.waitForFunction(() => window.__shown)
    const [ms, elements] = await page.evaluate(() => [window.__shown, document.querySelectorAll('body *').length])
    // What came afterwards isn't needed for it.
    const scripts = await page.evaluate(() =>
      performance
        .getEntriesByType('resource')
        .filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd < window.__shown)
        .map(({ name }) => new URL(name).pathname),
    )
    return { ms, elements, scripts: new Set(scripts) }
  })

/** From now on the processor is slow, after a preparation that nobody measures. */
export async function slowDown(page) {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.waitForTimeout(500)
}

/** Milliseconds from a tap to the first content of a page, whose code the client has fetched meanwhile. */
export async function tapTo(page, what, shown) {
  const [, route] = /data-route="([^"]+)"/.exec(shown)
  const { file } = JSON.parse(readFileSync(`${clientFolder}/.vite/manifest.json`, 'utf8'))[`src/${route}.vue`]
  await page.waitForFunction(name => performance.getEntriesByType('resource').some(entry => entry.name.endsWith(name)), file)
  await slowDown(page)
  await page.evaluate(watchFor(shown))
  return page.evaluate(async selector => {
    const from = performance.now()
    document.querySelector(selector).click()
    while (!window.__shown) await new Promise(requestAnimationFrame)
    return window.__shown - from
  }, what)
}

/** Milliseconds from a touch to the frame that shows what it did. */
export const touch = (page, selector, place = 0) =>
  page.evaluate(
    async ([what, at]) => {
      const box = document.querySelectorAll(what)[at]
      const from = performance.now()
      box.click()
      await new Promise(done => requestAnimationFrame(() => scheduler.postTask(done, { priority: 'user-blocking' })))
      return performance.now() - from
    },
    [selector, place],
  )

/** Milliseconds from a letter, typed where the page has its focus, to the frame that shows it. */
export async function letterTyped(page, text) {
  await page.evaluate(() => {
    window.__waits = []
    const { port1, port2 } = new MessageChannel()
    let pressed = 0
    port1.onmessage = () => window.__waits.push(performance.now() - pressed)
    addEventListener('keydown', ({ timeStamp }) => requestAnimationFrame(() => ((pressed = timeStamp), port2.postMessage(''))), true)
  })
  for (const letter of text) {
    await page.keyboard.press(letter === ' ' ? 'Space' : letter)
    await page.waitForTimeout(50)
  }
  return median(await page.evaluate(() => window.__waits))
}

const FRAME = 1000 / 60
const rest = ms => new Promise(resolve => setTimeout(resolve, ms))

/** Waits for something on the page. Playwright's own waiting listens to touches, and the page would no longer scroll as it does for its users. */
export async function until(page, selector) {
  while (!(await page.evaluate(found => Boolean(document.querySelector(found)), selector))) await rest(20)
}

/** A finger that comes down at `x`, `y`, moves on steadily, and lets go. */
export async function push(devtools, { x, y, right = 0, down = 0, ms }) {
  const from = performance.now()
  const touch = (type, touchPoints) => devtools.send('Input.dispatchTouchEvent', { type, touchPoints })
  // A finger doesn't wait for the page.
  const sent = [touch('touchStart', [{ x, y }])]
  for (let way = 0; way < 1;) {
    await rest(FRAME / 2)
    way = Math.min(1, (performance.now() - from) / ms)
    sent.push(touch('touchMove', [{ x: x + way * right, y: y + way * down }]))
  }
  await Promise.all([...sent, touch('touchEnd', [])])
}

/** Scrolls down a page, as somebody in a hurry does. */
export async function flickThrough(devtools, flicks = 8) {
  for (let count = 0; count < flicks; count++) {
    await push(devtools, { x: 180, y: 650, down: -500, ms: 130 })
    await rest(350)
  }
}

/** Notes when the page's script had its turn in each frame. */
async function beats(page, gesture) {
  await page.evaluate(() => {
    const times = (window.__beats = [])
    const note = now => (times.push(now), requestAnimationFrame(note))
    requestAnimationFrame(note)
  })
  await gesture()
  const times = await page.evaluate(() => window.__beats)
  return times.slice(1).map((time, index) => time - times[index])
}

/** Percent of the frames that come in time while the page's script moves something. A page that stands still for a second misses 60 of them. */
export async function framesInTime(page, gesture) {
  const gaps = await beats(page, gesture)
  const due = gaps.reduce((sum, gap) => sum + Math.max(1, Math.round(gap / FRAME)), 0)
  return (gaps.filter(gap => gap < 1.5 * FRAME).length / due) * 100
}

/**
 * What a finger sees and feels while it scrolls: percent of the frames in which the screen has moved on, and the longest that
 * a touch would have waited for the page, in ms. Browsers scroll without the page's script, unless something stands in the way.
 */
export async function scrolling(page, gesture) {
  const browser = page.context().browser()
  await browser.startTracing(page, { categories: ['-*', 'disabled-by-default-devtools.timeline.frame'] })
  const gaps = await beats(page, gesture)
  const { traceEvents } = JSON.parse(await browser.stopTracing())
  const reports = traceEvents
    .map(({ args }) => args?.frame_reporter ?? args?.chrome_frame_reporter)
    .filter(report => report && report.scroll_state !== 'SCROLL_NONE')
  const framesOf = which => new Set(reports.filter(which).map(report => report.frame_sequence)).size
  const due = framesOf(({ state }) => state !== 'STATE_NO_UPDATE_DESIRED')
  // What scrolls with the page's script moves only in the frames that the script has finished.
  const moved = framesOf(
    ({ state, scroll_state }) => state === 'STATE_PRESENTED_ALL' || (state === 'STATE_PRESENTED_PARTIAL' && scroll_state === 'SCROLL_COMPOSITOR_THREAD'),
  )
  return { frames: (moved / due) * 100, wait: Math.max(...gaps) }
}
