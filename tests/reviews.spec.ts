/*
 * Writes a review with a photo and looks for it in the list of reviews and then on the project's
 * page below.
 */
import { expect } from '@playwright/test'
import { choose, front, startAs, test } from './client'

test('a review with a photo stands among the others, and in the project\'s own page', async ({ page }) => {
  await startAs(page, 1)
  const top = front(page)
  // Found by its words and looked up anew at each use, so the same locator serves both pages.
  const own = top.locator('.comment-row').filter({ hasText: '阳台能放下一张躺椅' })

  await page.goto('/#/pagesB/index/house_detail?hid=103')
  await top.getByRole('button', { name: '用户点评' }).tap()
  await top.getByRole('button', { name: '我要点评' }).tap()
  await top.getByPlaceholder('说说你的想法吧...').fill('阳台能放下一张躺椅')
  await choose(page, top.getByRole('button', { name: '添加照片' }))
  await expect(top.getByRole('img', { name: '照片1' })).toBeVisible()
  await top.getByRole('button', { name: '确认提交' }).tap()

  // The form leaves by itself.
  await expect(own.getByRole('img', { name: '照片1' })).toBeVisible()
  await top.getByRole('button', { name: '返回' }).tap()
  await expect(own).toBeVisible()
})
