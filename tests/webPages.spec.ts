/*
 * Drives the client in a browser and looks into the iframe in which it shows web pages. The tests
 * check what such a page gets to know about the login, what following its links does to the back
 * key, and whether its dialogs and downloads come through. Each test opens its own route and
 * shares no state with the others.
 */
import { expect } from '@playwright/test'
import { test } from './client'

test('the web page of a topic learns who is logged in, also from another origin, and nobody else does', async ({ page }) => {
  // The quotes and the backslash in the nickname must come through unchanged on the way into the
  // frame.
  const user = { uid: 1, nickname: '"小\\满"', phone: '13800000001' }
  // An init script runs in frames too, so the check for the top window keeps the record out of the
  // iframe's own storage.
  await page.addInitScript(record => void (self === top && localStorage.setItem('loginUser', record)), JSON.stringify(user))
  await page.goto('/#/pagesA/index/zt_detail?id=2')
  const topic = page.frameLocator('iframe')
  const join = topic.getByRole('button', { name: '登录后参加' })
  await join.click()
  await expect(topic.locator('output')).toHaveText(`已登录：${user.nickname}（${user.phone}）`)

  // The same page, shown from the client's own origin, isn't the topic's any more.
  const loaded = page.waitForResponse(response => response.url() === new URL('/topic-page/2', page.url()).href)
  await join.evaluate((_, address) => location.assign(address), new URL('/topic-page/2', page.url()).href)
  await loaded
  await expect(topic.locator('output')).toBeEmpty()
  await join.click()
  // An answer that must not come can't be awaited, and the output is empty already, so a late one
  // gets time to show.
  await page.waitForTimeout(300)
  await expect(topic.locator('output')).toBeEmpty()
})

for (const id of [1, 2]) {
  test(`links followed in the web page of topic ${id} take no press of the back key`, async ({ page }) => {
    await page.goto('/#/pages/index/my')
    await page.locator('.tab-bar .mid').tap()
    await page.evaluate(topic => void (location.hash = `#/pagesA/index/zt_detail?id=${topic}`), id)
    const topic = page.frameLocator('iframe')
    // Topic 1 follows all three links, topic 2 the last two, so both end on the same heading.
    for (const name of ['以旧换新补贴', '江畔购房节', '以旧换新补贴'].slice(id - 1)) {
      await topic.getByRole('link', { name }).click()
      await expect(topic.getByRole('heading', { name })).toBeVisible()
    }
    await page.getByRole('button', { name: '分享' }).tap()
    const menu = page.getByRole('dialog', { name: '分享' })
    await expect(menu).toBeVisible()
    await page.goBack()
    await expect(menu).toBeHidden()
    // The one step back closed the menu and left the frame on its last page.
    await expect(topic.getByRole('heading', { name: '以旧换新补贴' })).toBeVisible()

    await page.getByRole('button', { name: '返回' }).tap()
    await expect(page).toHaveURL(/#\/pages\/index\/index$/)
    await page.locator('.tab-bar .mid').tap()
    await expect(page).toHaveURL(/#\/pages\/index\/pub$/)
    await page.goBack()
    await expect(page).toHaveURL(/#\/pages\/index\/index$/)
  })
}

test('attack: a web page asks by the browser\'s own dialogs, and puts files on the phone', async ({ page }) => {
  const got: string[] = []
  // With a listener in place Playwright leaves dialogs open, and an open one would block the page,
  // so each is dismissed.
  page.on('dialog', dialog => (got.push(dialog.message()), dialog.dismiss()))
  page.on('download', download => got.push(download.suggestedFilename()))
  const body = '<a download="a.apk" href="data:text/plain,a">安装</a><script>prompt("密码"); document.querySelector("a").click()</script>'
  await page.route('https://stranger.example/', route => route.fulfill({ contentType: 'text/html; charset=utf-8', body }))
  await page.goto(`/#/pagesA/index/webview_normal?url=${encodeURIComponent('https://stranger.example/')}`)
  // Proves that the page was shown, as the list would also stay empty if it had never loaded.
  await expect(page.frameLocator('iframe').getByText('安装')).toBeVisible()
  await page.waitForTimeout(500)
  expect(got).toEqual([])
})
