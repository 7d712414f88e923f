/*
 * Plays two share-and-win games from start to end, with a separate browser context for each person
 * taking part. Contexts share no storage, so what one person does reaches another only through the
 * server, and a page that is already open is reloaded before the result is looked for. The first
 * test carries the game from the draws to the consultant's confirmation. The second records a
 * phrase, hands the resident's own address to two friends and follows the money to the account
 * history.
 */
import { expect, type Browser } from '@playwright/test'
import { front, startAs, test } from './client'

// The two media flags give the page a made-up microphone and answer the permission prompt, so
// recording works on a machine without sound hardware. When CHROMIUM is unset, Playwright starts
// its own browser.
test.use({
  launchOptions: { executablePath: process.env.CHROMIUM, args: ['--disable-gpu', '--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'] },
})

/** Each user has a phone of his or her own. */
async function phoneOf(browser: Browser, uid: 1 | 2 | 3, address: string) {
  const page = await (await browser.newContext({ permissions: ['microphone'] })).newPage()
  await startAs(page, uid)
  await page.goto(`/#${address}`)
  return page
}

test('a resident draws until the phrase is complete, and a consultant hands the prize out', async ({ browser }) => {
  const resident = await phoneOf(browser, 1, '/pagesI/jizi/home?id=2')
  const won = resident.getByRole('dialog', { name: '获得福卡' })
  const left = (count: number) => expect(won.getByText(`你还剩 ${count} 次抽奖机会`)).toBeVisible()
  /** After a draw the button rests for a moment, so that a double touch spends one chance. */
  const drawAgain = async () => {
    await resident.waitForTimeout(600)
    await won.getByRole('button', { name: '继续抽奖' }).tap()
  }
  // The counter runs 2, 1, 0 over the first three draws, so the resident begins with three
  // chances.
  await resident.getByRole('button', { name: /^点击抽奖/ }).tap()
  await left(2)
  await drawAgain()
  await left(1)
  await drawAgain()
  await left(0)
  // What takes the place of a button that was touched just now is out of reach for a moment.
  await resident.waitForTimeout(400)
  await won.getByRole('button', { name: /^求助好友/ }).tap()
  await resident.getByRole('button', { name: '微信好友' }).tap()
  await resident.getByRole('button', { name: '分享成功' }).tap()
  // Sharing lifts the counter from 0 to 2. Of the next two draws the first leaves 1, and the
  // second completes the phrase, so the button for the code is looked for instead of a count.
  await left(2)
  await drawAgain()
  await left(1)
  await drawAgain()
  await resident.getByRole('button', { name: '查看核销码' }).tap()
  await expect(resident.getByRole('img', { name: '核销码' })).toBeVisible()

  // The address names the same game, id=2, and hxuid=1 is the uid with which the resident was
  // started. Both have to change together.
  const consultant = await phoneOf(browser, 3, '/pagesI/jizi/hexiao?id=2&ac=hexiao&hxuid=1')
  await consultant.getByRole('button', { name: '确定' }).tap()
  await expect(consultant.getByText('核销成功')).toBeVisible()
  await resident.reload()
  await expect(resident.getByRole('img', { name: '已核销' })).toBeVisible()
})

test('a phrase is spoken, two friends help, and the money is in the wallet', async ({ browser }) => {
  const resident = await phoneOf(browser, 1, '/pagesI/enveword/voice?id=4')
  // The mouse presses wherever it stands, so hover must come first to bring it over the button. A
  // tap could not hold the button down while the recording runs.
  await resident.getByRole('button', { name: '长按说话' }).hover()
  await resident.mouse.down()
  await expect(resident.getByText('点击结束录音')).toBeVisible()
  await resident.waitForTimeout(2500)
  await resident.mouse.up()
  await resident.getByRole('button', { name: '去邀请' }).tap()
  await expect(resident.getByText('0/2 人')).toBeVisible()
  // The hash begins with "#", which phoneOf adds again, so it is cut off here. "#/pagesI/x"
  // becomes "/pagesI/x" and is opened as "/#/pagesI/x".
  const address = new URL(resident.url()).hash.slice(1)
  for (const uid of [2, 3] as const) {
    const friend = await phoneOf(browser, uid, address)
    await friend.getByRole('button', { name: '帮TA助力' }).tap()
    await expect(friend.getByText('已帮TA助力啦！一起来玩吧')).toBeVisible()
  }
  await resident.reload()
  await expect(resident.getByText('红包已存入账户余额')).toBeVisible()
  await resident.goto('/#/pagesF/my/my_assets_his?type=my_assets_his&ass_type=1')
  await expect(front(resident).getByText(/口令红包/)).toBeVisible()
})
