import { flickThrough, scrolling, until, withPage } from './measure.mjs'

/** The films of a contest, scrolled while somebody likes them three times a second. */
export const likeFilms = (browser, origin) =>
  withPage(browser, { uid: 1 }, async (page, devtools) => {
    // An envelope would cover the page.
    await page.route(/svideo811/, async (route, request) =>
      request.method() === 'POST' ? route.fulfill({ json: { status: 'success', message: '', data: {} } }) : route.continue(),
    )
    await page.goto(`${origin}/#/pagesE/activity/svideo/vrank`)
    await until(page, '.photo-card .vote')
    await page.waitForTimeout(1000)
    await page.evaluate(() => {
      const likes = document.querySelectorAll('.photo-card .vote')
      let count = 0
      setInterval(() => likes[count++ % likes.length].click(), 333)
    })
    return scrolling(page, () => flickThrough(devtools))
  })
