import { flickThrough, scrolling, slowDown, tapTo, until, withPage } from './measure.mjs'

const post = '.page[data-route="pages/index/find_detail"] .page-scroll > *'
const project = '.page[data-route="pagesB/index/house_detail"]'
const plan = '.page[data-route="pagesB/index/house_units_detail"]'
const listing = '.page[data-route="pagesC/index/esf_detail"]'
const article = '.page[data-route="pagesD/index/news_detail"]'
const card = '.page[data-route="pages/index/find"] .photo-card:not(:has(.cover-play))'

async function openFind(page, origin) {
  await page.goto(`${origin}/#/pages/index/find`)
  await page.locator(card).first().waitFor()
  await page.waitForTimeout(1000)
}

/** From the discover page to a post. */
export const openNext = (browser, origin) =>
  withPage(browser, { slow: 1 }, async page => {
    await openFind(page, origin)
    return tapTo(page, `${card} img`, post)
  })

/** From the list of new homes to a project. */
export const openProject = (browser, origin) =>
  withPage(browser, { slow: 1 }, async page => {
    await page.goto(`${origin}/#/pagesA/index/house_index`)
    await page.locator('.picture-row .row-link').first().waitFor()
    return tapTo(page, '.picture-row .row-link', `${project} .page-scroll > *`)
  })

/** From a list of homes at second hand to one of them. */
export const openListing = (browser, origin) =>
  withPage(browser, { slow: 1 }, async page => {
    await page.goto(`${origin}/#/pagesC/index/esf_index`)
    await page.locator('.picture-row .row-link').first().waitFor()
    return tapTo(page, '.picture-row .row-link', `${listing} .page-scroll > *`)
  })

/** From the list of news to an article. */
export const openArticle = (browser, origin) =>
  withPage(browser, { slow: 1 }, async page => {
    await page.goto(`${origin}/#/pagesD/index/news_index`)
    await page.locator('.article-row button').first().waitFor()
    return tapTo(page, '.article-row button', `${article} .page-scroll > *`)
  })

/** From a project's floor plans to one of them. */
export const openPlan = (browser, origin) =>
  withPage(browser, {}, async page => {
    await page.goto(`${origin}/#/pagesB/index/house_units?hid=101`)
    await page.locator('.plan-row .row-link').first().waitFor()
    return tapTo(page, '.plan-row .row-link', `${plan} .page-scroll > *`)
  })

/** A page scrolled from top to end while its sections arrive. */
const scrollThrough = (address, heading) => (browser, origin) =>
  withPage(browser, {}, async (page, devtools) => {
    await page.goto(`${origin}/#/${address}`)
    await until(page, heading)
    return scrolling(page, () => flickThrough(devtools))
  })

export const scrollProject = scrollThrough('pagesB/index/house_detail?hid=101', `${project} .card h1`)
export const scrollListing = scrollThrough('pagesC/index/esf_detail?id=10023', `${listing} .card h1:not(:empty)`)

export const scrollCampaign = scrollThrough('pagesI/fxzy2024/home', '.page[data-route="pagesI/fxzy2024/home"] .campaign-clock')

/** While its box turns. */
export const scrollDouble11 = scrollThrough('pagesI/1111/home', '.page[data-route="pagesI/1111/home"] .mystery-box')

export const scrollArticle = scrollThrough('pagesD/index/news_detail?id=40021', `${article} article h1`)

/** A list's rows come again and again, until there are so many. */
const withRows = (page, operation, length) =>
  page.route(operation, async route => {
    const response = await route.fetch()
    const reply = await response.json()
    const list = Array.from({ length }, (_, index) => reply.list[index % reply.list.length])
    await route.fulfill({ response, json: { ...reply, list, total_page: 1 } })
  })

/** 300 homes with their shared areas, scrolled while the page tells which of them were seen. */
export const scrollHomes = (browser, origin) =>
  withPage(browser, { slow: 1 }, async (page, devtools) => {
    await withRows(page, /house_pool\.php.*detail_list/, 300)
    await page.goto(`${origin}/#/pagesH/index/house_pool_detail?hid=101&loudong=2号楼`)
    await until(page, '.room-card:nth-child(290)')
    await slowDown(page)
    return scrolling(page, () => flickThrough(devtools))
  })

/** A list of 1,000 rows that is scrolled. */
export const scrollRows = (browser, origin) =>
  withPage(browser, { slow: 1 }, async (page, devtools) => {
    await withRows(page, /search\.php.*result_list/, 1000)
    await page.goto(`${origin}/#/pages/index/search_result?keys=江&stype=xf`)
    while (!(await page.evaluate(() => document.querySelector('.page-scroll')?.scrollHeight > 50_000))) await page.waitForTimeout(100)
    // Rows come page by page, so whoever has a thousand has been through them: their pictures are there.
    await page.evaluate(async () => {
      const { scrollHeight } = document.querySelector('.page-scroll')
      for (let top = 0; top < scrollHeight; top += 800) {
        document.querySelector('.page-scroll').scrollTop = top
        await new Promise(requestAnimationFrame)
      }
      document.querySelector('.page-scroll').scrollTop = scrollHeight / 2
    })
    await page.waitForTimeout(500)
    await slowDown(page)
    return scrolling(page, () => flickThrough(devtools))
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
