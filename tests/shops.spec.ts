/*
 * Takes a shop from its publishing through search, editing and the end of its listing, then checks
 * a poster and the filters on a small screen. The steps of the first test depend on their order,
 * since each looks for the shop that the earlier ones left behind, by its name. tick serves the
 * lines of the form whose words are chosen on a sheet.
 */
import { expect, type Page } from '@playwright/test'
import { choose, front, startAs, test } from './client'

const photos = ['bang01', 'esf_cj_topbgs'].map(name => `public/static/img/${name}.jpg`)

/** Chooses some of the words of a line, on its sheet. */
async function tick(page: Page, line: string, ...words: string[]) {
  await front(page).getByRole('button', { name: line }).tap()
  // The sheet bears the name of its line, so one word finds both the button and the dialog.
  const sheet = front(page).getByRole('dialog', { name: line })
  for (const word of words) await sheet.getByRole('button', { name: word, exact: true }).tap()
  await sheet.getByRole('button', { name: '确定' }).tap()
}

test('a shop is published with photos, found in its list, edited and taken down', async ({ page }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesH/index/shop_zr_index')
  await front(page).getByText('发布商铺').tap()
  const form = front(page)
  // The keys are the labels of the form. The values include a fraction, 8.5, and a negative floor,
  // -1, which the form has to accept.
  const typed = { 商铺名称: '江边转角面包房转让', 详细地址: '滨江大道18号', 建筑面积: '64', 转让费: '8.5', 租金: '5200', 起租时间: '12', 所在楼层: '-1', 总楼层: '6' }
  for (const [label, text] of Object.entries(typed)) await form.getByLabel(label, { exact: true }).fill(text)
  for (const choice of ['临街门面', '二手商铺', '经营中', '精装']) await form.getByRole('radio', { name: choice, exact: true }).tap()
  await tick(page, '适合经营', '餐饮', '奶茶小吃')
  await tick(page, '配套设施', '上下水')
  await form.getByPlaceholder('房源亮点').fill('烤箱和货架都留下，<b>接手就能开</b>')
  await form.getByRole('button', { name: '房源图片' }).tap()
  const panel = form.getByRole('dialog', { name: '上传图片' })
  await choose(page, panel.getByRole('button', { name: '添加图片' }), photos)
  // nth counts from 0, so the second of the two photos becomes the cover.
  await panel.getByRole('button', { name: '设为封面' }).nth(1).tap()
  await panel.getByRole('button', { name: '确定' }).tap()
  // The line counts the photos, which shows that the panel has handed over both before the form is
  // sent.
  await expect(form.getByText('已上传2张图片,点击修改')).toBeVisible()
  await form.getByRole('button', { name: '确认发布' }).tap()
  await expect(page.getByText('发布成功')).toBeVisible()

  // The page goes back by itself.
  await expect(front(page).getByText('商铺转让')).toBeVisible({ timeout: 10_000 })
  await front(page).getByPlaceholder('请输入关键字').fill('转角面包房')
  await front(page).getByPlaceholder('请输入关键字').press('Enter')
  // The search was for a part of the name, and the shop has to be the one row that is left.
  await expect(front(page).locator('.picture-row')).toHaveCount(1)
  await front(page).getByText('江边转角面包房转让').tap()
  await expect(front(page).getByText('烤箱和货架都留下，<b>接手就能开</b>')).toBeVisible()
  // The two words ticked on the sheet come back joined into one text.
  await expect(front(page).getByText('餐饮、奶茶小吃')).toBeVisible()

  await page.goto('/#/pagesH/index/shop_manage')
  await front(page).getByRole('tab', { name: '转让商铺' }).tap()
  const own = front(page).locator('.tick-row', { hasText: '江边转角面包房转让' })
  await own.getByRole('button', { name: '编辑' }).tap()
  // Waits until the form holds the stored values, here 8.5. A new fee typed before that could be
  // overwritten by them.
  await expect(front(page).getByLabel('转让费', { exact: true })).toHaveValue('8.5')
  // None was chosen.
  await expect(front(page).getByText('请选择版块')).toBeVisible()
  await front(page).getByLabel('转让费', { exact: true }).fill('7')
  await front(page).getByRole('button', { name: '确认修改' }).tap()
  await expect(page.getByText('修改成功')).toBeVisible()

  // The form leaves by itself after saving, so this waits longer for the list to be back.
  await expect(own).toBeVisible({ timeout: 10_000 })
  await own.getByRole('button', { name: '下架' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  // The button now offers the opposite, which shows that the change has gone through before the
  // public list is opened.
  await expect(own.getByRole('button', { name: '上架' })).toBeVisible()
  await page.goto('/#/pagesH/index/shop_zr_index')
  // Some other shop has to be there first, since a count of 0 would also hold for a list that is
  // still empty.
  await expect(front(page).locator('.picture-row').first()).toBeVisible()
  await expect(front(page).getByText('江边转角面包房转让')).toHaveCount(0)
})

test('a poster of a shop is drawn on the phone', async ({ page }) => {
  await startAs(page, 1)
  await page.goto('/#/pagesH/index/shop_cz_detail?id=30049')
  await front(page).getByRole('button', { name: '分享海报' }).tap()
  const poster = front(page).getByAltText('海报')
  await expect(poster).toBeVisible()
  // The natural size is that of the drawn picture itself, however small the page shows it.
  expect(await poster.evaluate((picture: HTMLImageElement) => [picture.naturalWidth, picture.naturalHeight])).toEqual([900, 1215])
})

test('on a small phone all that shops can be narrowed by is within reach', async ({ page }) => {
  // Set before the start, so the client is laid out for the small screen from the beginning.
  await page.setViewportSize({ width: 320, height: 640 })
  await startAs(page)
  await page.goto('/#/pagesH/index/shop_cz_index')
  await expect(front(page).getByText('发布商铺')).toBeVisible()
  await front(page).getByRole('button', { name: '更多' }).tap()
  // A ratio of 1 asks for the whole button; without it a visible edge would be enough.
  await expect(front(page).getByRole('button', { name: '确定' })).toBeInViewport({ ratio: 1 })
  // The same button closes the filters again, and the page behind them has to be back.
  await front(page).getByRole('button', { name: '更多' }).tap()
  await expect(front(page).getByText('发布商铺')).toBeVisible()
})
