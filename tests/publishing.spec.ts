/*
 * Takes an agent through the form that publishes a home for sale, with its photos, film and draft,
 * and then through what can be done with the home afterwards. choosePlace has to run first, since
 * it opens the form that describe and addPhotos fill in, and these two reach the parts of the form
 * through panel. The tests use different room numbers and titles, by which their homes can be told
 * apart.
 */
import { expect, type Page } from '@playwright/test'
import { readFileSync } from 'node:fs'
import { choose, front, startAs, test } from './client'

const photos = ['bang01', 'esf_cj_topbgs', 'esf_s_tbg'].map(name => `public/static/img/${name}.jpg`)
/**
 * The path counts from the directory in which the tests are started. The film is read while this
 * file loads, so a missing film fails before a test begins.
 */
const film = { name: '客厅.mp4', mimeType: 'video/mp4', buffer: readFileSync('public/static/film/1.mp4') }
const STEP_1 = '/#/pagesC/index/esf_pub_house'

/** Chooses an estate and the room in it, which opens the form. */
async function choosePlace(page: Page, room: string) {
  await page.goto(STEP_1)
  await front(page).getByPlaceholder('搜索小区').fill('江滨花园')
  await front(page).getByRole('button', { name: '搜索' }).tap()
  await front(page).getByText('选择', { exact: true }).tap()
  await front(page).getByPlaceholder('请输入,如:2').fill('3')
  await front(page).getByPlaceholder('请输入,如:1').fill('2')
  await front(page).getByPlaceholder('请输入,如:503').fill(room)
  await front(page).getByRole('button', { name: '确定' }).tap()
  // The form shows the three numbers joined, such as 3栋2单元501室 for room 501. Waiting for this
  // makes sure that the form is open before a caller fills it.
  await expect(front(page).getByText(`3栋2单元${room}室`)).toBeVisible()
}

/** Opens a panel of the form by its line. */
const panel = async (page: Page, line: string, title: string) => {
  // The line is matched as a part of the button's name, which may hold more text, while the title
  // of the dialog has to match whole.
  await front(page).getByRole('button', { name: line }).tap()
  return front(page).getByRole('dialog', { name: title, exact: true })
}

async function addPhotos(page: Page) {
  const box = await panel(page, '房源图片', '上传图片')
  await choose(page, box.getByRole('button', { name: '添加图片' }).first(), photos)
  // Three such buttons mean that all photos have arrived. nth counts from 0, so the second photo
  // becomes the cover.
  await expect(box.getByRole('button', { name: '设为封面' })).toHaveCount(3)
  await box.getByRole('button', { name: '设为封面' }).nth(1).tap()
  await box.getByRole('button', { name: '确定' }).tap()
}

/** Fills in what a home for sale can't be published without, but for its photos. */
async function describe(page: Page, words: string) {
  const form = front(page)
  const layout = await panel(page, '户型 请选择户型', '户型')
  await layout.getByRole('option', { name: '2室', exact: true }).tap()
  await layout.getByRole('button', { name: '确定' }).tap()
  for (const [label, text] of Object.entries({ 建筑面积: '89.5', 售价: '128', 所在楼层: '5', 总楼层: '11' })) await form.getByLabel(label).fill(text)
  // Without exact, a short choice such as 是 would match any radio button whose name contains it.
  for (const choice of ['南北', '住宅', '商品房', '精装', '是']) await form.getByRole('radio', { name: choice, exact: true }).tap()
  const features = await panel(page, '房源特色', '房源特色')
  await features.getByRole('button', { name: '满五唯一' }).tap()
  await features.getByRole('button', { name: '确定' }).tap()

  const title = await panel(page, '房源标题', '房源标题')
  await title.getByRole('textbox').fill(words)
  await title.getByRole('button', { name: '确定' }).tap()
  const texts = await panel(page, '房源亮点', '房源亮点')
  // The tags are typed as plain characters, and the first test expects the page of the home to
  // show them just as written.
  await texts.getByRole('textbox').nth(0).fill('客厅朝南 <b>采光好</b>')
  // The second text stays empty, and the panel can still be finished.
  await texts.getByRole('textbox').nth(2).fill('楼下就是公园')
  await texts.getByRole('button', { name: '完成' }).tap()
}

test('an agent publishes a home with photos and a film, finds it in its estate, and edits it', async ({ page }) => {
  await startAs(page, 2)
  await choosePlace(page, '501')
  await describe(page, '江滨花园两居，一推窗就是江景和公园')
  await addPhotos(page)
  const films = await panel(page, '房源视频', '上传视频')
  await choose(page, films.getByRole('button', { name: '上传视频' }).first(), film)
  // The film is in place once it can be played; confirming the panel earlier could leave it
  // behind.
  await expect(films.getByRole('button', { name: '播放视频' })).toBeVisible()
  await films.getByRole('button', { name: '确定' }).tap()
  await front(page).getByRole('button', { name: '确认发布' }).tap()
  await expect(page.getByText('发布成功')).toBeVisible()

  await page.goto('/#/pagesC/index/esf_index?hid=301&hname=江滨花园')
  await front(page).getByText('一推窗就是江景和公园').first().tap()
  await expect(front(page).getByText('客厅朝南 <b>采光好</b>')).toBeVisible()
  // Read only after the page of the home has shown its text: the address of the list before it
  // holds hid=301, which this pattern would match too.
  const id = /id=(\d+)/.exec(page.url())?.[1]

  await page.goto(`/#/pagesC/index/esf_pub?ac=edit&id=${id}`)
  await expect(front(page).getByLabel('售价')).toHaveValue('128')
  await front(page).getByLabel('售价').fill('126')
  await front(page).getByRole('button', { name: '确认修改' }).tap()
  await expect(page.getByText('修改成功')).toBeVisible()
  await page.goto(`/#/pagesC/index/esf_detail?id=${id}`)
  await expect(front(page).getByText('126').first()).toBeVisible()
})

test('after a restart the draft brings back what was filled in, with its photos', async ({ page }) => {
  await startAs(page, 2)
  await choosePlace(page, '502')
  await front(page).getByLabel('建筑面积').fill('77')
  await addPhotos(page)
  // Loading the page again drops what the client held in memory, so whatever comes back later must
  // have been stored.
  await page.reload()

  await choosePlace(page, '601')
  // The new form starts empty although there is a draft; 77 comes back only with the import below.
  await expect(front(page).getByLabel('建筑面积')).toHaveValue('')
  await front(page).getByRole('button', { name: '导入草稿箱内容' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).last().tap()
  await expect(front(page).getByLabel('建筑面积')).toHaveValue('77')
  const photos = front(page).locator('.media-row').filter({ hasText: '房源图片' }).locator('.items img')
  await expect(photos).toHaveCount(3)
  // A picture that failed to load still counts as an img, but its naturalWidth is 0. This shows
  // that the pictures themselves came back, not just their places.
  expect(await photos.evaluateAll(all => all.map(photo => (photo as HTMLImageElement).naturalWidth > 0))).toEqual([true, true, true])
})

test('an agent finds the new home on the desk, pays for it to be on top, sees it on the first page, and takes it down', async ({ page }) => {
  const words = '江滨花园两居，楼下就是公园和学校'
  await startAs(page, 2)
  await choosePlace(page, '503')
  await describe(page, words)
  await addPhotos(page)
  await front(page).getByRole('button', { name: '确认发布' }).tap()

  // A locator is looked up anew at each use, so this one still finds the row after isListed has
  // left the desk and returned.
  const row = front(page).locator('.tick-row', { hasText: words })
  const act = async (name: string) => {
    await row.getByRole('button', { name: '更多操作' }).tap()
    await front(page).getByRole('menuitem', { name }).tap()
  }
  const agree = () => page.getByRole('dialog').getByRole('button', { name: '确定' }).last().tap()
  // Counts the title on the first page of the list: Number(is) makes it 1 for true and 0 for
  // false. The tenth row is awaited first, since a count of 0 would also hold for a list that
  // hasn't loaded. It ends on the desk, where the next act needs the row.
  const isListed = async (is: boolean) => {
    await page.goto('/#/pagesC/index/esf_index')
    await expect(front(page).locator('.picture-row').nth(9)).toBeVisible()
    await expect(front(page).getByText(words)).toHaveCount(Number(is))
    await page.goto('/#/pagesG/my/esf_manage')
  }
  await act('置顶房源')
  await front(page).getByRole('button', { name: '支付90元' }).tap()
  await front(page).getByRole('button', { name: '立即置顶' }).tap()
  await agree()
  await expect(row).toContainText('置顶中')
  await isListed(true)

  await act('下架房源')
  const yes = page.getByRole('dialog').getByRole('button', { name: '确定' })
  // A trial waits until the button can be touched, without touching it. The script below clicks at
  // once and wouldn't wait for that itself.
  await yes.tap({ trial: true })
  // The second half of a double touch doesn't open the home that lies below the question.
  await yes.evaluate(async button => {
    // Measured once, before the first click, because the second has to land on the same spot,
    // whatever lies there by then.
    const { x, y } = button.getBoundingClientRect()
    for (let touch = 0; touch < 2; touch++) {
      (document.elementFromPoint(x + 20, y + 20) as HTMLElement).click()
      await new Promise(resolve => setTimeout(resolve, 100))
    }
  })
  await expect(row).toContainText('已下架')
  await isListed(false)
})
