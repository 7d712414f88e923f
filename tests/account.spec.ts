import { expect, test } from '@playwright/test'

test('a new user logs in by code, recharges by scanning, sees the balance and signs out', async ({ page, context }) => {
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).last().tap()
  const trial = await context.newPage()
  const wallet = page.locator('.page[data-route="pagesF/my/my_wallet"]').last()

  await page.goto('/#/pagesF/my/my_wallet')
  await tap('其他登录方式')
  await tap('手机快捷登录/注册')
  await page.getByLabel('手机号').fill('13912340099')
  await page.getByRole('checkbox').last().check()
  await tap('获取验证码')
  await expect(page.getByText('秒重发')).toBeVisible()
  await trial.goto('/trial/')
  await page.getByLabel('验证码').fill(await trial.locator('#codes tr', { hasText: '13912340099' }).locator('b').first().innerText())
  await tap('登录')
  await expect(wallet).toContainText('￥0.00')

  await tap('充值')
  await page.getByRole('button', { name: '200元' }).tap()
  await tap('充值')
  await expect(page.getByText('后失效')).toBeVisible()
  await trial.reload()
  await trial.locator('#payments').getByRole('button', { name: '支付' }).tap()
  await expect(wallet).toContainText('￥205.00', { timeout: 15_000 })

  await page.goto('/#/pagesF/my/setting')
  await tap('退出当前账号')
  await tap('确定')
  await page.getByText('我的', { exact: true }).tap()
  await page.getByLabel('登录').tap()
  await expect(page).toHaveURL(/pagesF\/my\/login/)
})
