/*
 * Fills in and submits the upload form with the picture chooser and the permission question
 * replaced, so that each addition brings the same three pictures. One test walks through the
 * checks in the order in which the form makes them. The other lets one of three uploads fail and
 * follows the remaining picture through a second submission.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { errorPage, phone } from '@/testing/phone'

vi.mock('@/platform/media', async original => ({ ...(await original<object>()), chooseImages: async () => ['blob:1', 'blob:2', 'blob:3'] }))
vi.mock('@/platform/permission', () => ({ askPermission: async () => true }))

const UPLOAD = '/house.php uploadAlbumImg'

async function open(cate: string, replies = {}) {
  phone.chooses = 1
  const page = await openPage(`/pagesB/index/house_album_upload?hid=101&cate=${cate}`, replies)
  return {
    ...page,
    submit: () => page.tap('立即上传'),
    addPhotos: () => page.tap('添加照片'),
    photos: () => page.all('.picture-tile').length,
  }
}

test('a photo of a home needs its area, its building and its layout', async () => {
  const page = await open('decor')
  const enter = async (area: string, loudong: string) => {
    await page.type('请输入面积', area)
    await page.type('请输入楼栋', loudong)
    await page.submit()
  }
  // Each submission must give exactly one message, that of the first field that fails. Three
  // decimals are refused in the area while 89.5 passes, and both `12A` and `0` count as no
  // building.
  await enter('', '')
  await enter('89.555', '12')
  await enter('89.5', '12A')
  await enter('89.5', '0')
  await enter('90', '12')
  await page.tap('请选择户型')
  await page.tap('确定')
  await page.submit()
  await page.addPhotos()
  await page.submit()
  expect(page.toasts()).toEqual(['请填写户型面积', '面积输入错误', '请输入楼栋', '请输入楼栋', '请选择户型', '请至少上传一张图片', '信息提交失败,请稍后重试'])
  // Only the last submission gets past the checks, and it sends one request for each of the three
  // pictures. A layout confirmed without turning the picker goes out as `0|0|0|0`.
  expect(page.asked(UPLOAD)).toEqual(Array(3).fill(expect.objectContaining({ hid: 101, cate: 'decor', area: '90', loudong: '12', units: '0|0|0|0' })))
})

test('what has arrived leaves the form, and the rest can be sent again', async () => {
  // The first three answers serve the first submission, where the second picture fails. The fourth
  // is left for the retry, which must send just that picture.
  const answers: unknown[] = [{ status: 'success', id: 1 }, errorPage, { status: 'success', id: 2 }, { status: 'success', id: 3 }]
  const page = await open('actual', { [UPLOAD]: () => answers.shift() })
  await page.addPhotos()
  await page.submit()
  expect([page.photos(), page.toasts()]).toEqual([1, ['2张已上传，其余1张请重试']])
  await page.submit()
  expect([page.photos(), page.toasts().at(-1)]).toEqual([0, '上传成功'])

  const sent = page.asked(UPLOAD)
  expect(sent[0]).toMatchObject({ area: 0, loudong: 0, units: '' })
  const keys = sent.map(({ eventkey }) => String(eventkey))
  expect(keys[0]).toMatch(/^\d{4}-\d\d-\d{4}:\d\d:\d\d[a-z]{10}$/)
  // The key belongs to a submission, not to a picture: the first three requests share one, and the
  // retry gets a new one, which makes two in all.
  expect([new Set(keys.slice(0, 3)).size, new Set(keys).size]).toEqual([1, 2])
})
