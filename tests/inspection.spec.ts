/*
 * Buys a home inspection by a scanned code and then books a free one, both as user 1. The payment
 * is made on a trial page in the same context, while the buying page waits to learn of it.
 */
import { expect, type Page } from '@playwright/test'
import { front, startAs, test } from './client'

/**
 * The last match is taken because several buttons can bear the same name, for instance one in the
 * page and one in a layer that comes later in the document.
 */
const tap = (page: Page, name: string) => front(page).getByRole('button', { name }).last().tap()

test('an inspection is bought by its code, and a free one is booked', async ({ page, context }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesI/index/yanfang')
  await tap(page, '立即购买')
  await page.getByRole('checkbox').tap()
  await page.getByRole('button', { name: '本机号码参与支付' }).tap()
  await expect(front(page)).toContainText('使用微信扫码支付')

  // A browser hardly draws a client behind another page, so the trial page is open only as long as it is needed.
  const trial = await context.newPage()
  await trial.goto('/trial/')
  await trial.locator('#payments').getByRole('button', { name: '支付' }).tap()
  await expect(trial.getByText('已支付', { exact: true })).toBeVisible()
  await trial.close()
  // The buying page is not reloaded, so it has to find out about the payment by itself. The longer
  // timeout leaves room for that.
  await expect(front(page).getByRole('button', { name: '您已购买' })).toBeVisible({ timeout: 15_000 })

  await page.goto('/#/pagesI/index/yanfang_new')
  await tap(page, '免费预约验房')
  await front(page).getByRole('button', { name: '小区名称' }).tap()
  await tap(page, '百合花园')
  await front(page).getByPlaceholder('请输入楼栋号').fill('3栋')
  await tap(page, '立即预约')
  await expect(page.getByText('预约成功')).toBeVisible()
  await page.reload()
  // After the reload the booking must come from the server. The phone number is shown with its
  // four middle digits masked.
  await expect(front(page)).toContainText('138****0001 刚刚预约了验房')
})
