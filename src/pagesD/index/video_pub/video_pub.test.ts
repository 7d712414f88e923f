/*
 * Publishes a film from its local address and follows the texts, the failures and the upload.
 * `open` puts the film's address, length and size into the page's query, and the last two come
 * back in the upload's form.
 */
import { expect, test } from 'vitest'
import { localAddress } from '@/platform/localFile'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const topics = { topic: [{ id: 4, name: '江边生活', inCount: 9 }], cates: [{ name: '工地', val: 'work' }] }
const picked = () => localAddress(new File(['film'], '阳台.mp4', { type: 'video/mp4' }))
const open = (src: string) => openPage(`/pagesD/index/video_pub?src=${encodeURIComponent(src)}&duration=12&size=4`, { '/video.php video_topic': topics })

test('a film goes up with its words; whoever fails or is refused keeps them', async () => {
  const page = await open(picked())
  // Five characters are too few: this gives the first toast and no upload.
  await page.type('说点什么...', '五个字呀呀')
  await page.tap('发布')
  await page.type('说点什么...', '阳台上看得到江')
  await page.tap('工地')
  await page.tap('请选择话题')
  await page.tap('江边生活')

  for (const reply of [noNetwork, { status: 'error', message: '今天已经发过了' }, { status: 'success' }]) {
    phone.replies['/video.php'] = phone.replies['/video.php pubVideo'] = reply
    await page.tap('发布')
  }
  // After the success a further touch uploads nothing, so the count stays at the three tries of
  // the loop.
  await page.tap('发布')
  expect(page.toasts()).toEqual(['给视频写点吸引人的内容吧^_^', '系统错误,请稍后重试', '今天已经发过了', '发布成功'])
  expect(phone.uploads).toHaveLength(3)
  expect(phone.uploads[0]?.formData).toMatchObject({ act: 'pubVideo', content: '阳台上看得到江', tid: 4, cate: 'work', class_id: 0, hid: 0, duration: 12, size: 4 })
})

test('attack: a link can\'t name a file to be published', async () => {
  // Unlike the address made by `picked`, this one isn't of a local file, so the page acts as if no
  // film had been chosen.
  const page = await open('https://example.com/private.mp4')
  expect(page.find('video')).toBeNull()
  await page.type('说点什么...', '阳台上看得到江')
  await page.tap('发布')
  expect([phone.uploads, page.toasts()]).toEqual([[], ['请选择或拍摄一段小视频^_^']])
})
