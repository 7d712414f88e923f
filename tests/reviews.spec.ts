import { expect, test } from '@playwright/test'

const picture = { name: 'room.png', mimeType: 'image/png', buffer: Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==', 'base64') }

test('a review with a photo stands among the others, and in the project\'s own page', async ({ page }) => {
  await page.addInitScript(() => {
    localStorage.setItem('startupFlag', 'true')
    localStorage.setItem('loginUser', JSON.stringify({ uid: 1, user_group: 3 }))
  })
  const top = page.locator('.page[aria-hidden="false"]').last()
  const own = top.locator('.comment-row').filter({ hasText: '阳台能放下一张躺椅' })

  await page.goto('/#/pagesB/index/house_detail?hid=103')
  await top.getByRole('button', { name: '用户点评' }).tap()
  await top.getByRole('button', { name: '我要点评' }).tap()
  await top.getByPlaceholder('说说你的想法吧...').fill('阳台能放下一张躺椅')
  const chooser = page.waitForEvent('filechooser')
  await top.getByRole('button', { name: '添加照片' }).tap()
  await page.getByText('从相册选择').tap()
  await (await chooser).setFiles(picture)
  await expect(top.getByRole('img', { name: '照片1' })).toBeVisible()
  await top.getByRole('button', { name: '确认提交' }).tap()

  // The form leaves by itself.
  await expect(own.getByRole('img', { name: '照片1' })).toBeVisible()
  await top.getByRole('button', { name: '返回' }).tap()
  await expect(own).toBeVisible()
})
