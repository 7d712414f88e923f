import { letterTyped, withPage } from './measure.mjs'

/** A letter typed in the form of a shop, whose other 35 lines have nothing to do with it. */
export const typeInShop = (browser, origin) =>
  withPage(browser, { uid: 2 }, async page => {
    await page.goto(`${origin}/#/pagesH/index/shop_cz_pub?ac=edit&id=30049`)
    await page.getByPlaceholder('请输入详细地址').focus()
    await page.waitForTimeout(2000)
    return letterTyped(page, 'a letter typed in a long form')
  })
