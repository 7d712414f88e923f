import { letterTyped, slowDown, tapTo, withPage } from './measure.mjs'

const chat = '.page[data-route="pagesE/chat/chats"]'

/** From the list of chats to one of them. */
export const openChat = (browser, origin) =>
  withPage(browser, { uid: 1, slow: 1 }, async page => {
    await page.goto(`${origin}/#/pages/index/message`)
    await page.locator('.chat .last').first().waitFor()
    return tapTo(page, '.chat .last', `${chat} .page-scroll > *`)
  })

/** Milliseconds from a key to the frame that shows its letter, in a conversation of 1,000 messages. */
export const typeInChat = (browser, origin) =>
  withPage(browser, { uid: 1, slow: 1 }, async page => {
    await page.route(/chat\.php.*latestMsg/, async route => {
      const response = await route.fetch()
      const { data } = await response.json()
      const rows = Array.from({ length: 1000 }, (_, index) => ({ ...data[index % data.length], id: index + 1 }))
      await route.fulfill({ response, json: { total: 1000, data: rows } })
    })
    await page.goto(`${origin}/#/pagesE/chat/chats?chatid=1&ctype=2`)
    await page.locator(`${chat} .said`).last().waitFor()
    await page.waitForTimeout(1000)
    await slowDown(page)
    await page.locator(`${chat} textarea`).focus()
    return letterTyped(page, 'a letter typed in a long conversation')
  })
