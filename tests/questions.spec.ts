/*
 * Plays somebody who takes part in the talk of the client, once with a question and its answer and
 * once with a vote. Both tests keep a single front(page) locator, which is looked up anew at each
 * step and so serves all the pages they pass through. Each step relies on the page that the one
 * before has opened.
 */
import { expect } from '@playwright/test'
import { choose, front, startAs, test } from './client'

test('a question with a photo is found in the list and answered, which brings a red envelope', async ({ page }) => {
  await startAs(page, 1)
  const top = front(page)
  await page.goto('/#/pagesD/index/ask_index?type=3')
  await top.getByRole('button', { name: '提问' }).tap()

  await top.getByRole('textbox').fill('阳台能改成书房吗？')
  await choose(page, top.getByRole('button', { name: '添加图片' }))
  // A touch of its middle shows it, also on wider phones, where it mustn't be so small that it would be removed.
  await page.setViewportSize({ width: 390, height: 844 })
  await top.getByRole('img', { name: '照片1' }).tap()
  await expect(page.getByLabel('图片预览')).toBeVisible()
  // Going back closes the preview but has to leave the form as it was, since its words and photo
  // are sent below.
  await page.goBack()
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
  // The envelope opens a page of its own, and one step back from it stands the question with the
  // new answer.
  await expect(page).toHaveURL(/enve_results/)
  await page.goBack()
  await expect(top.getByText('先问问物业让不让封')).toBeVisible()
})

test('somebody votes in a debate and says why', async ({ page }) => {
  await startAs(page, 1)
  const top = front(page)
  await page.goto('/#/pagesD/index/topic_index')
  await top.getByPlaceholder('请输入关键字').fill('近一点')
  await top.getByPlaceholder('请输入关键字').press('Enter')
  // A single article means that the search has taken effect, so the button touched next belongs to
  // the debate that was looked for.
  await expect(top.locator('article')).toHaveCount(1)
  await top.locator('article button').tap()
  await top.getByRole('button', { name: /近就是正义/ }).tap()
  await expect(top.getByText('1人支持')).toBeVisible()
  await top.getByRole('button', { name: '说说你支持的理由' }).tap()
  await top.getByRole('textbox').fill('每天多睡一小时')
  await top.getByRole('button', { name: '发布' }).tap()
  await expect(top.locator('article')).toContainText('每天多睡一小时')
})
