/*
 * Runs a live broadcast between two browsers and then its replay, and checks what a viewer reads
 * when the network fails. In the first test the consultant sends a made-up camera picture and the
 * resident watches it, while comments and red envelopes pass between the two open pages without a
 * reload. Once the broadcast has ended, a new context opens the same room and finds a recording.
 */
import { expect, type Browser } from '@playwright/test'
import { startAs, test } from './client'

// Without the autoplay flag the browser could refuse to play a film with sound before the viewer
// has touched the page.
test.use({
  launchOptions: { executablePath: process.env.CHROMIUM, args: ['--disable-gpu', '--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream', '--autoplay-policy=no-user-gesture-required'] },
})

const ROOM = 96006

async function open(browser: Browser, uid: 1 | 3, route: string) {
  const context = await browser.newContext({ permissions: ['camera', 'microphone'] })
  const page = await context.newPage()
  await startAs(page, uid)
  await page.goto(`/#/${route}?id=${ROOM}`)
  return page
}

test('a consultant goes on air, a resident watches, comments and gets a red envelope, and the replay stays', async ({ browser }) => {
  // Triples the time limit, since the broadcast has to start, reach the viewer, end and come back
  // as a replay.
  test.slow()
  const anchor = await open(browser, 3, 'pagesF/my/livepush')
  await anchor.getByRole('button', { name: '开始直播' }).click()
  await expect(anchor.getByRole('button', { name: '结束' })).toBeVisible()

  const viewer = await open(browser, 1, 'pagesA/index/live_detail')
  const film = viewer.locator('video')
  // The time counts as 0 until the video knows the width of its picture. A clock that runs without
  // a picture therefore doesn't pass for a playing film.
  const position = () => film.evaluate((video: HTMLVideoElement) => (video.videoWidth ? video.currentTime : 0))
  await expect.poll(position, { timeout: 30_000 }).toBeGreaterThan(1)
  await expect(anchor.getByText('小满进入直播间')).toBeVisible()

  await viewer.getByRole('button', { name: '说点什么...' }).click()
  await viewer.getByRole('textbox', { name: '说点什么...' }).fill('阳台真大')
  await viewer.getByRole('button', { name: '发布' }).click()
  for (const page of [anchor, viewer]) await expect(page.locator('.comment', { hasText: '小满：阳台真大' })).toBeVisible()

  await anchor.getByRole('button', { name: '发红包' }).click()
  // Three shares are put in, so the first one opened reads 1/3 for the viewer and x1 for the
  // sender.
  await anchor.getByPlaceholder('填写个数').fill('3')
  await anchor.getByPlaceholder('0.00').fill('3')
  await anchor.getByRole('button', { name: '塞钱进红包' }).click()
  await viewer.getByRole('button', { name: '开红包' }).click()
  await expect(viewer.getByText('领取1/3个')).toBeVisible()
  await expect(anchor.getByRole('button', { name: /红包领取\s*x1/ })).toBeVisible()

  // One step back must leave the viewer at a film that still has a picture, not at an emptied
  // player.
  await viewer.goBack()
  await expect.poll(position, { timeout: 30_000 }).toBeGreaterThan(1)
  await anchor.getByRole('button', { name: '结束' }).click()
  await anchor.getByRole('button', { name: '确定' }).click()
  await expect(anchor.locator('[data-route="pagesF/my/livepush"]')).toHaveCount(0)

  const later = await open(browser, 1, 'pagesA/index/live_detail')
  // The duration is NaN until the metadata has arrived, and NaN is not greater than 3, so the poll
  // goes on until the length is known.
  await expect.poll(() => later.locator('video').evaluate((video: HTMLVideoElement) => video.duration)).toBeGreaterThan(3)
})

test('who loses the network while a film plays reads what has happened', async ({ page }) => {
  await startAs(page, 1)
  // The wait is set up before the page is opened, because a response that came earlier would be
  // missed. The script and style of the toast must be loaded before the network goes, or the
  // message itself could not be fetched.
  const messages = Promise.all(['js', 'css'].map(kind => page.waitForResponse(new RegExp(`/toast.*${kind}$`))))
  await page.goto('/#/pagesA/index/live_detail?id=96002')
  await expect.poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => !video.paused)).toBe(true)
  await messages
  await page.context().setOffline(true)
  await page.getByRole('button', { name: '点赞' }).click()
  await expect(page.getByText('网络异常')).toBeVisible()
})
