import { expect, test } from '@playwright/test'

test('the web page of a topic learns who is logged in, also from another origin, and nobody else does', async ({ page }) => {
  const user = { uid: 1, nickname: '"小\\满"', phone: '13800000001' }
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
  await page.waitForTimeout(300)
  await expect(topic.locator('output')).toBeEmpty()
})
