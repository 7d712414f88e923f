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
    localStorage.startupFlag = 'true'
    if (user) localStorage.loginUser = JSON.stringify(user)
  }, uid && { uid, user_group: groups[uid], phone: `1380000000${uid}` })
  await prepare(page)
  try {
    return await use(page, devtools)
  } finally {
    await context.close()
  }
}

/** Milliseconds from the first byte asked to the moment when `selector` is on the screen. */
export const timeToShow = (browser, address, selector) =>
  withPage(browser, { prepare: page => page.addInitScript(watchFor(selector)) }, async page => {
    await page.goto(address)
    await page.waitForFunction(() => window.__shown)
    const [ms, elements] = await page.evaluate(() => [window.__shown, document.querySelectorAll('body *').length])
    const scripts = await page.evaluate(() => performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js')).map(({ name }) => new URL(name).pathname))
    return { ms, elements, scripts }
  })

/** Milliseconds from a tap to the first content of a page, whose code the client has fetched meanwhile. */
export async function tapTo(page, what, shown) {
  await page.waitForTimeout(4000)
  await page.evaluate(watchFor(shown))
  return page.evaluate(async selector => {
    const from = performance.now()
    document.querySelector(selector).click()
    while (!window.__shown) await new Promise(requestAnimationFrame)
    return window.__shown - from
  }, what)
}

/** Scrolls on steadily, as a wheel does: the finger of this Chromium command moves no page. */
export const scrollDown = (devtools, distance) => devtools.send('Input.synthesizeScrollGesture', { x: 180, y: 500, yDistance: -distance, speed: 3000, gestureSourceType: 'mouse' })

const FRAME = 1000 / 60

/** Percent of the frames that come in time during a gesture. A page that stands still for a second misses 60 of them. */
export async function framesInTime(page, gesture) {
  await page.evaluate(() => {
    const times = (window.__frames = [])
    const note = now => (times.push(now), requestAnimationFrame(note))
    requestAnimationFrame(note)
  })
  await gesture()
  const times = await page.evaluate(() => window.__frames)
  const gaps = times.slice(1).map((time, index) => time - times[index])
  const due = gaps.reduce((sum, gap) => sum + Math.max(1, Math.round(gap / FRAME)), 0)
  return (gaps.filter(gap => gap < 1.5 * FRAME).length / due) * 100
}
