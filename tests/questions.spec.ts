import { expect, test, type Page } from '@playwright/test'

const picture = { name: 'room.png', mimeType: 'image/png', buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==', 'base64') }

const logIn = (page: Page) => page.addInitScript(() => {
  localStorage.setItem('startupFlag', 'true')
  localStorage.setItem('loginUser', JSON.stringify({ uid: 1, user_group: 3 }))
})

test('a question with a photo is found in the list and answered, which brings a red envelope', async ({ page }) => {
  await logIn(page)
  const top = page.locator('.page[aria-hidden="false"]').last()
  await page.goto('/#/pagesD/index/ask_index?type=3')
  await top.getByRole('button', { name: '提问' }).tap()

  await top.getByRole('textbox').fill('阳台能改成书房吗？')
  const chooser = page.waitForEvent('filechooser')
  await top.getByRole('button', { name: '添加图片' }).tap()
  await page.getByText('从相册选择').tap()
  await (await chooser).setFiles(picture)
  await expect(top.getByRole('img', { name: '照片1' })).toBeVisible()
  await top.getByRole('button', { name: '请选择问题分类' }).tap()
  await top.getByRole('button', { name: '装修' }).tap()
  await top.getByRole('button', { name: '设计' }).tap()
  await top.getByRole('button', { name: '立即提问' }).tap()

  await top.getByRole('button', { name: '阳台能改成书房吗？' }).tap()
  await expect(top.getByRole('img', { name: '照片1' })).toBeVisible()
  await top.getByRole('button', { name: '我来回答' }).tap()
  await top.getByRole('textbox').fill('先问问物业让不让封')
  await top.getByRole('button', { name: '发布' }).tap()
  await top.getByRole('button', { name: '开红包' }).tap()
  await expect(page).toHaveURL(/enve_results/)
  await page.goBack()
  await expect(top.getByText('先问问物业让不让封')).toBeVisible()
})

test('somebody votes in a debate and says why', async ({ page }) => {
  await logIn(page)
  const top = page.locator('.page[aria-hidden="false"]').last()
  await page.goto('/#/pagesD/index/topic_index')
  await top.getByPlaceholder('请输入关键字').fill('近一点')
  await top.getByPlaceholder('请输入关键字').press('Enter')
  await expect(top.locator('article')).toHaveCount(1)
  await top.locator('article button').tap()
  await top.getByRole('button', { name: /近就是正义/ }).tap()
  await expect(top.getByText('1人支持')).toBeVisible()
  await top.getByRole('button', { name: '说说你支持的理由' }).tap()
  await top.getByRole('textbox').fill('每天多睡一小时')
  await top.getByRole('button', { name: '发布' }).tap()
  await expect(top.locator('article')).toContainText('每天多睡一小时')
})
