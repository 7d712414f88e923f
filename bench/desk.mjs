/*
 * Times single touches on a list stretched to 300 homes. Both exports share one preparation, which
 * opens the batch menu at full speed and slows the processor just before measuring.
 */
import { median, slowDown, touch, withPage } from './measure.mjs'

/** An agent's desk with 300 homes, of which some are ticked: by themselves, or all at once. */
const ticking = measure => (browser, origin) =>
  withPage(browser, { uid: 2, slow: 1 }, async page => {
    await page.route(/ac=house(&|$)/, async route => {
      const response = await route.fetch()
      const { list } = await response.json()
      const many = Array.from({ length: 300 }, (_, index) => ({ ...list[index % list.length], id: index + 1 }))
      await route.fulfill({ response, json: { total_page: 1, list: many } })
    })
    await page.goto(`${origin}/#/pagesG/my/esf_manage`)
    await page.locator('.tick-row').nth(299).waitFor()
    await page.locator('[aria-label="批量操作"]').click()
    await page.getByRole('menuitem').first().click()
    await slowDown(page)
    return measure(page)
  })

/**
 * One touch after the other, never at once; of five sorted times the third counts, so a single
 * outlier doesn't matter.
 */
const several = async measure => {
  const times = []
  for (let round = 0; round < 5; round++) times.push(await measure(round))
  return median(times)
}

/**
 * The round is also the row: 0 to 4, a fresh checkbox each time.
 */
export const tickOne = ticking(page => several(round => touch(page, '.tick-row [role="checkbox"]', round)))
export const tickAll = ticking(page => several(() => touch(page, '.bottom-bar [role="checkbox"]')))
