/*
 * Covers what homes are worth: a valuation, a deal reported by an agent, a price bought by a
 * buyer, and the loading of a price list. The trial page stands in for the phone here, giving the
 * login code in one test and taking the payment in another. Locked prices are recognised by hidden
 * elements that contain digits, and their number must fall to zero once a price is unlocked.
 */
import { expect, type Page } from '@playwright/test'
import { choose, front, startAs, test } from './client'

/**
 * The name has to match exactly, so that a longer button name containing the same words isn't
 * tapped. Of equal names the last in the document is taken.
 */
const tap = (page: Page, name: string) => front(page).getByRole('button', { name, exact: true }).last().tap()

test('an owner has a home valued, proved by a code', async ({ page, context }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesC/index/esf_gujia')
  await front(page).getByRole('button', { name: '小区名称' }).tap()
  await tap(page, '城市之光')
  await front(page).getByLabel('建筑面积').fill('98')
  await tap(page, '精装')
  await tap(page, '获取验证码')
  // The countdown shows that the code has been requested, so the trial page is opened only after
  // it.
  await expect(front(page)).toContainText('秒重发')
  const trial = await context.newPage()
  await trial.goto('/trial/')
  // The row is picked by the phone number of the user who is logged in, and the first bold text in
  // it is the code.
  await front(page).getByLabel('验证码').fill(await trial.locator('#codes tr', { hasText: '13800000001' }).locator('b').first().innerText())
  await trial.close()
  await tap(page, '立即估价')
  await expect(front(page)).toContainText('估价报告')
  // The estate and the 98 square metres are those entered above. The rooms were not touched, so
  // the report carries the values the form started with.
  await expect(front(page)).toContainText(/\d+(\.\d)?万城市之光1室1厅0卫0阳台 98㎡/)
})

test('an agent tells of a deal, and its price is there to be unlocked', async ({ page }) => {
  await startAs(page, 2)
  await page.goto('/#/pagesC/index/esf_deal_list?hid=334')
  await front(page).getByRole('button', { name: /^晒成交价/ }).tap()
  await front(page).getByLabel('成交楼栋').fill('测试88栋')
  await front(page).getByRole('button', { name: '成交时间' }).tap()
  await tap(page, '确定')
  await choose(page, front(page).getByRole('button', { name: '上传成交图' }).last(), 'public/static/img/gujia.png')
  await tap(page, '确认上传')
  await expect(page).toHaveURL(/esf_deal_list/, { timeout: 15_000 })

  await page.reload()
  const deal = front(page).locator('article', { hasText: '测试88栋' }).first()
  // Two prices of this deal are still locked, each as a hidden element with digits in it. After
  // unlocking, the same search must find none.
  await expect(deal.locator('[aria-hidden="true"]', { hasText: /\d/ })).toHaveCount(2)
  await deal.getByRole('button', { name: /成交总价/ }).tap()
  const sure = front(page).getByRole('button', { name: '确定查看' })
  if (await sure.isVisible()) await sure.tap()
  await expect(deal).toContainText(/成交总价\d+万/)
  await expect(deal.locator('[aria-hidden="true"]', { hasText: /\d/ })).toHaveCount(0)
})

test('a buyer pays for a price by its code, and sees it from then on', async ({ page, context }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesH/index/house_deal_list?hid=101&type=1')
  const deal = front(page).locator('.deal-card').first()
  await deal.getByRole('button', { name: /^查看单价/ }).tap()
  await front(page).getByRole('button', { name: /^微信支付/ }).tap()
  await tap(page, '立即支付')
  await expect(front(page)).toContainText('使用微信扫码支付')

  // A browser hardly draws a client behind another page, so the trial page is open only as long as it is needed.
  const trial = await context.newPage()
  await trial.goto('/trial/')
  await trial.locator('#payments').getByRole('button', { name: '支付' }).tap()
  await expect(trial.getByText('已支付', { exact: true })).toBeVisible()
  await trial.close()

  // The card has to change without a reload, after the page has learned of the payment made
  // elsewhere.
  await expect(deal).toContainText(/成交单价\d+元\/㎡/, { timeout: 15_000 })
  await expect(deal.locator('[aria-hidden="true"]', { hasText: /\d/ })).toHaveCount(0)
  const price = await deal.locator('.prices').textContent()
  await page.reload()
  // The price must be the same after loading again, which shows that the purchase is kept and not
  // just held in the open page.
  await expect(deal.locator('.prices')).toHaveText(price ?? '')
})

test('the end of a list with homes below it brings one more page, not all of them', async ({ page }) => {
  const asked: string[] = []
  // The listener is set before the page opens, so the request for the first page of the list is
  // counted too. It notes the parameter p, or an empty text when that is absent.
  page.on('request', request => void (request.url().includes('ac=list_data') && asked.push(new URL(request.url()).searchParams.get('p') ?? '')))
  await startAs(page, 1)
  await page.goto('/#/pagesH/index/house_deal_list?hid=101')
  await expect(front(page).getByText('热销楼盘推荐')).toBeVisible()
  await front(page).locator('.page-scroll').evaluate(scroller => scroller.scrollTo(0, scroller.scrollHeight))
  await expect.poll(() => asked).toEqual(['1', '2'])
  // The poll is content as soon as the second request goes out. The pause leaves time for a third,
  // which the last comparison would then reveal.
  await page.waitForTimeout(1500)
  expect(asked).toEqual(['1', '2'])
})
