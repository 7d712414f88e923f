/*
 * Takes a reader from a keyword search to an article, then posts a comment with a photo and a
 * reply to it. The same locator serves both pages, because it is resolved anew at each use.
 */
import { expect } from '@playwright/test'
import { choose, front, startAs, test } from './client'

test('a reader finds an article, comments on it with a photo, and answers that', async ({ page }) => {
  await startAs(page, 1)
  const top = front(page)

  await page.goto('/#/pagesD/index/news_index')
  await top.getByPlaceholder('请输入关键字').fill('公摊')
  await top.getByPlaceholder('请输入关键字').press('Enter')
  await expect(top.locator('.article-row')).toHaveCount(1)
  await top.locator('.article-row button').tap()
  await expect(top.getByRole('heading', { name: '公摊到底怎么算？拿两套真实户型给你对比' }).last()).toBeVisible()

  await top.getByRole('button', { name: '说点什么吧...' }).tap()
  await top.getByRole('textbox').fill('得房率终于看懂了')
  await choose(page, top.getByRole('button', { name: '添加照片' }))
  await expect(top.getByRole('img', { name: '照片1' })).toBeVisible()
  await top.getByRole('button', { name: '发布' }).tap()

  // The comment is found by its own text, so the photo, the reply button and the replies are
  // looked for in this row and not in another reader's.
  const own = top.locator('.comment-row').filter({ hasText: '得房率终于看懂了' })
  await expect(own.getByRole('img', { name: '照片1' })).toBeVisible()
  await own.getByRole('button', { name: '回复' }).tap()
  await top.getByPlaceholder(/^回复：/).fill('套内面积别忘了量')
  await top.getByRole('button', { name: '发布' }).tap()
  await expect(own.locator('.replies')).toContainText('套内面积别忘了量')
})
