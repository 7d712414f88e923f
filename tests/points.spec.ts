/*
 * Earns and spends points as one user, and asks a friend for help as another. The first test
 * gathers points by signing in, sharing and the wheel, and then reads the records, which have to
 * agree with those steps. The second takes the shared address out of a server response and opens
 * it in a separate context. Both use toFriend to finish a share.
 */
import { expect, type Page } from '@playwright/test'
import { front, startAs, test } from './client'

/** Passes on what a page offers, to a friend who gets it. */
async function toFriend(page: Page) {
  await page.getByRole('dialog', { name: '分享' }).getByRole('button', { name: '微信好友' }).tap()
  await page.getByRole('button', { name: '分享成功' }).tap()
}

test('signing in, a task and the wheel bring points, and all of them stand in the records', async ({ page }) => {
  await startAs(page, 2)
  await page.goto('/#/pages/index/my')
  await front(page).getByRole('button', { name: /每日打卡/ }).tap()
  await expect(page.getByText('恭喜您获得 3 积分')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).tap()
  await front(page).getByRole('button', { name: /今日已签到/ }).tap()

  await front(page).getByRole('tab', { name: '分享' }).tap()
  await front(page).getByRole('button', { name: '去分享' }).first().tap()
  await front(page).getByText(/Norvale上月新房成交/).first().tap()
  await front(page).getByRole('button', { name: '分享', exact: true }).first().tap()
  await toFriend(page)
  await expect(front(page).getByRole('status').filter({ hasText: '+3' })).toBeVisible()
  // One step leads from the article to the list, the next to the tasks, where the count must show
  // one of two shares done.
  await page.goBack()
  await page.goBack()
  await expect(front(page).getByText('1/2')).toBeVisible()

  await front(page).getByRole('button', { name: /幸运大转盘/ }).tap()
  await front(page).getByRole('button', { name: '开始抽奖' }).tap()
  // The result comes after the wheel has stopped turning, hence the longer wait.
  await expect(page.getByText('恭喜您抽中5积分！')).toBeVisible({ timeout: 10000 })
  await page.getByRole('button', { name: '确定' }).tap()
  await front(page).getByRole('button', { name: '历史中奖' }).tap()
  await expect(front(page).getByRole('heading', { name: '5积分' })).toBeVisible()

  await page.goto('/#/pagesG/my/jifen_record')
  // The patterns are matched in order, with the newest record first, so the reverse of what was
  // done above.
  await expect(front(page).locator('article')).toContainText([/大转盘抽中5积分.*\+5/, /幸运大转盘抽奖.*-10/, /分享资讯.*\+3/, /每日签到.*\+3/])
  // The records add up to 3 + 3 - 10 + 5 = 1, so a balance of 230 before them ends at 231.
  await expect(front(page).getByText('231')).toBeVisible()
})

test('a friend helps from another browser', async ({ page, browser, baseURL }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesG/my/jifen_free')
  await front(page).getByRole('button', { name: '四件套床品' }).tap()
  await front(page).getByRole('button', { name: '找好友帮我助力' }).tap()
  // The wait begins before the share, or a quick response would be missed. The request is known by
  // its body, and one without a body counts as no match.
  const started = page.waitForResponse(response => response.request().postData()?.includes('freeShare') ?? false)
  await toFriend(page)
  const { share } = await (await started).json()

  // The context made here is told the base address, so that the shared address also opens if it is
  // a relative one.
  const friend = await browser.newPage({ baseURL })
  await startAs(friend, 2)
  await friend.goto(share.url)
  await front(friend).getByRole('button', { name: '帮砍一刀' }).tap()
  await expect(friend.getByText('成功帮好友砍了')).toBeVisible()
  await friend.close()

  await page.reload()
  await expect(front(page).getByText('陈思远')).toBeVisible()
})
