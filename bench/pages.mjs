import { framesInTime, watchFor, withPage } from './measure.mjs'

const post = '.page[data-route="pages/index/find_detail"] .page-scroll > *'
const card = '.page[data-route="pages/index/find"] .photo-card:not(:has(.cover-play))'

async function openFind(page, origin) {
  await page.goto(`${origin}/#/pages/index/find`)
  await page.locator(card).first().waitFor()
  await page.waitForTimeout(1000)
}

/** Milliseconds from a tap on a card to the first content of its page, whose code the client has fetched meanwhile. */
export const openNext = (browser, origin) =>
  withPage(browser, {}, async page => {
    await openFind(page, origin)
    await page.waitForTimeout(4000)
    await page.evaluate(watchFor(post))
    return page.evaluate(async selector => {
      const from = performance.now()
      document.querySelector(selector).querySelector('img').click()
      while (!window.__shown) await new Promise(requestAnimationFrame)
      return window.__shown - from
    }, card)
  })

/** Percent of the frames that came in time while a list of 1,000 rows is scrolled. */
export const scrollRows = (browser, origin) =>
  withPage(browser, {}, async (page, devtools) => {
    await page.route(/search\.php.*result_list/, async route => {
      const response = await route.fetch()
      const reply = await response.json()
      const list = Array.from({ length: 1000 }, (_, index) => reply.list[index % reply.list.length])
      await route.fulfill({ response, json: { ...reply, list, total_page: 1 } })
    })
    await page.goto(`${origin}/#/pages/index/search_result?keys=江&stype=xf`)
    await page.waitForFunction(() => document.querySelectorAll('.page-scroll').length && document.querySelector('.page-scroll').scrollHeight > 50_000)
    await page.waitForTimeout(1500)
    return framesInTime(page, () => devtools.send('Input.synthesizeScrollGesture', { x: 180, y: 500, yDistance: -12_000, speed: 3000, gestureSourceType: 'touch' }))
  })

/** The memory after opening and closing 50 pages, in percent of what it was before. */
export const openAndClose = (browser, origin) =>
  withPage(browser, { slow: 1 }, async (page, devtools) => {
    await openFind(page, origin)
    const memory = async () => {
      await devtools.send('HeapProfiler.collectGarbage')
      return (await devtools.send('Runtime.getHeapUsage')).usedSize
    }
    const openAndBack = async times => {
      for (let time = 0; time < times; time++) {
        await page.locator(card).first().locator('img').first().click()
        await page.locator(post).first().waitFor()
        await page.goBack()
        await page.locator(post).first().waitFor({ state: 'detached' })
        // Touches count again once the page has slid away.
        await page.waitForTimeout(100)
      }
      await page.waitForTimeout(500)
    }
    // The first openings also compile the code, which stays.
    await openAndBack(20)
    const before = await memory()
    await openAndBack(50)
    return ((await memory()) / before) * 100
  })
