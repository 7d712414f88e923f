/*
 * Plays two journeys through the client in a real browser: logging in and paying, and sending a
 * certification. The first switches between the client and a trial page of the same browser
 * context, which shows the login code and takes the payment. Its steps build on each other, from
 * an empty wallet to signing out.
 */
import { expect, type Page } from '@playwright/test'
import { choose, front, startAs, test } from './client'

test('a new user logs in by code, recharges by scanning, sees the balance and signs out', async ({ page, context }) => {
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).last().tap()
  /** A browser hardly draws a client behind another page, so the trial page is open only as long as it is needed. */
  async function onTrialPage<T>(act: (trial: Page) => Promise<T>) {
    const trial = await context.newPage()
    await trial.goto('/trial/')
    const result = await act(trial)
    await trial.close()
    return result
  }
  // A locator looks the element up at each use, so it can be made before the page is opened.
  const wallet = page.locator('.page[data-route="pagesF/my/my_wallet"]').last()

  await page.goto('/#/pagesF/my/my_wallet')
  await tap('其他登录方式')
  await tap('手机快捷登录/注册')
  await page.getByLabel('手机号').fill('13912340099')
  await page.getByRole('checkbox').last().check()
  await tap('获取验证码')
  await expect(page.getByText('秒重发')).toBeVisible()
  // The argument is worked out first, so the trial page is closed again before the code is filled
  // in.
  await page.getByLabel('验证码').fill(await onTrialPage(trial => trial.locator('#codes tr', { hasText: '13912340099' }).locator('b').first().innerText()))
  await tap('登录')
  await expect(wallet).toContainText('￥0.00')

  await tap('充值')
  await page.getByRole('button', { name: '200元' }).tap()
  await tap('充值')
  await expect(page.getByText('后失效')).toBeVisible()
  await onTrialPage(async trial => {
    await trial.locator('#payments').getByRole('button', { name: '支付' }).tap()
    // Waiting for this keeps the trial page from closing while the payment is still under way.
    await expect(trial.getByText('已支付', { exact: true })).toBeVisible()
  })
  // The balance goes from 0.00 to 205.00 for the 200 choice, with more time allowed than for the
  // other checks.
  await expect(wallet).toContainText('￥205.00', { timeout: 15_000 })

  await page.goto('/#/pagesF/my/setting')
  await tap('退出当前账号')
  await tap('确定')
  await page.getByText('我的', { exact: true }).tap()
  await page.getByLabel('登录').tap()
  await expect(page).toHaveURL(/pagesF\/my\/login/)
})

test('a certification goes off with its photo, and the list tells how far it has come', async ({ page }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesG/my/renzheng')
  await page.getByRole('button', { name: '实名认证' }).tap()
  const form = front(page)
  await form.getByLabel('真实姓名').fill('张小满')
  await form.getByLabel('身份证号').fill('99000019900101001x')
  await choose(page, form.getByRole('button', { name: '拍摄或选择照片' }))
  await form.getByRole('button', { name: '确认提交' }).tap()
  await expect(page.getByRole('button', { name: '实名认证' })).toContainText('审核中')
})
