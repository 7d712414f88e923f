/*
 * Drives the feedback form the way a user would, by typing and tapping, while the simulated phone
 * supplies pictures, uploads and replies. `fillIn` opens another page first and pushes the form on
 * top of it, so that leaving has somewhere to go back to. The tests then compare toasts, the busy
 * mark, the requests sent and the address on top.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { push, topPage } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { errorPage, noNetwork, phone } from '@/testing/phone'

vi.mock('@/platform/permission', () => ({ askPermission: async () => true }))

beforeEach(() => void (phone.photos = ['blob:1', 'blob:2']))

async function fillIn(replies = {}) {
  phone.chooses = 1
  const page = await openPage('/pagesF/my/share', replies)
  push('/pagesG/my/feedback')
  await topPage()?.ready
  await page.settle()
  await page.type('请输入您的建议或反馈...', '希望增加夜间模式')
  await page.tap('添加照片')
  await page.type('请输入您的手机号', '13812345678')
  return page
}

test('tells the first thing that is missing: the text, a picture, the number', async () => {
  phone.chooses = 1
  const page = await openPage('/pagesG/my/feedback')
  // Five characters, full stop included, are refused as if the text were missing. The six typed
  // next get past that check, so punctuation counts towards the length.
  await page.type('请输入您的建议或反馈...', '五个字呢。')
  await page.tap('提交')
  await page.type('请输入您的建议或反馈...', '六个字了呢。')
  await page.tap('提交')
  await page.tap('添加照片')
  await page.tap('提交')
  expect([page.toasts(), phone.uploads]).toEqual([['请输入您的建议或反馈', '请至少上传一张图片', '请填写正确的手机号码'], []])
})

test('sends the pictures in the order in which they arrived, once, and leaves 3 s later', async () => {
  const slow: ((reply: unknown) => void)[] = []
  const page = await fillIn({ '/user.php uploadImg': () => new Promise(resolve => slow.push(resolve)), '/user.php saveFeedBack': { status: 'success', message: '感谢您的反馈' } })
  await page.tap('提交')
  await page.tap('提交')
  expect(phone.loading).toBe('提交中...')
  // Both uploads have to be under way at once for `slow[1]` to exist. The second is answered
  // first, hence '/2.jpg|/1.jpg' below; the double tap before must still give a single
  // `saveFeedBack`.
  slow[1]?.({ url: '/2.jpg' })
  await page.settle()
  slow[0]?.({ url: '/1.jpg' })
  await page.settle()
  expect(page.asked('/user.php saveFeedBack')).toEqual([expect.objectContaining({ uid: '0', phone: '13812345678', content: '希望增加夜间模式', photos: '/2.jpg|/1.jpg' })])
  expect([phone.toasts, phone.loading, page.address()]).toEqual([[{ message: '感谢您的反馈', icon: 'success', duration: 3000 }], undefined, '/pagesG/my/feedback'])
  await page.settle(3000)
  expect(page.address()).toBe('/pagesF/my/share')
})

const stored = { status: 'success', url: '/1.jpg' }

// The last column counts the picture tiles that are left. A refusal by the portal clears both
// pictures, whereas a failed upload or a missing answer keeps them for another try.
test.each([
  ['an upload that fails', errorPage, undefined, '系统错误,请稍后重试', 2],
  ['uploads that give no address', { status: 'error' }, undefined, '图片上传失败,请稍后重试', 2],
  ['a refusal', stored, { status: 'error', message: '提交太频繁' }, '提交太频繁', 0],
  ['no answer', stored, noNetwork, '系统错误,请稍后重试', 2],
])('after %s the texts stay, and the busy mark ends', async (_, uploaded, saved, message, pictures) => {
  const page = await fillIn({ '/user.php uploadImg': uploaded, '/user.php saveFeedBack': saved })
  await page.tap('提交')
  expect([page.toasts(), phone.loading, page.all('.picture-tile').length]).toEqual([[message], undefined, pictures])
  expect(page.find('textarea')).toHaveProperty('value', '希望增加夜间模式')
})
