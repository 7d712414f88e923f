import { flickThrough, scrolling, tapTo, touch, until, withPage } from './measure.mjs'

/** From the home to the mortgage. */
export const openCalculator = (browser, origin) =>
  withPage(browser, { slow: 1 }, async page => {
    await page.goto(`${origin}/#/pages/index/index`)
    const entry = page.getByRole('button', { name: '房贷计算' }).first()
    await entry.waitFor()
    await entry.evaluate(button => (button.id = 'calculator'))
    return tapTo(page, '#calculator', '.page[data-route="pagesI/fdjsq/index"] .form-card')
  })

/** All 360 months of a mortgage: how soon they are there after a touch, and how they scroll. */
export const expandMonths = (browser, origin) =>
  withPage(browser, {}, async (page, devtools) => {
    await page.goto(`${origin}/#/pagesI/fdjsq/result?SDLoanTotal=100&SDRate=3.5&payMethod=debx&loanYear=30`)
    await until(page, '.month-list .more-button')
    await page.waitForTimeout(1000)
    const shown = await touch(page, '.month-list .more-button')
    return { shown, ...await scrolling(page, () => flickThrough(devtools)) }
  })
