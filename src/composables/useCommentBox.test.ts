import { beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import CommentBox from '@/components/comments/CommentBox.vue'
import { answerTo, noTarget, videoComments, type CommentScript, type CommentTarget } from '@/common/comments'
import { chooseImages } from '@/platform/media'
import { openWith } from '@/testing/page'
import { errorPage, phone, silence } from '@/testing/phone'
import { useCommentBox, type CommentBoxOptions } from './useCommentBox'

vi.mock('@/platform/media', async original => ({ ...(await original<typeof import('@/platform/media')>()), chooseImages: vi.fn() }))

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  localStorage.wxOpenid = 'wx7'
})

const openBox = (script: CommentScript, options: Partial<CommentBoxOptions<object>> = {}, replies: typeof phone.replies = {}) =>
  openWith(() => useCommentBox(script, { object: () => ({}), ...options }), {
    view: box => h(CommentBox, { box }),
    replies: { '/user.php uploadImg': ({ file }: { file?: string }) => ({ url: file }), ...replies },
  })

const row = { id: 30, uid: 9, comment_id: 0, nickname: '小满' }
const comment = answerTo(row)
const reply = answerTo({ ...row, id: 31, comment_id: 30 })

test.each<[CommentScript, Partial<CommentBoxOptions<object>>, CommentTarget, Record<string, unknown>]>([
  ['/find2025.php', { object: () => ({ objtype: 'user_content', objval: '5' }) }, noTarget, { objtype: 'user_content', objval: '5', openid: 'wx7', replyid: 0 }],
  ['/find2025.php', {}, comment, { openid: 'wx7', replyid: 30 }],
  ['/find2025.php', {}, reply, { openid: 'wx7', replyid: 30, reply_id: 31, reply_uid: 9 }],
  ['/house_units.php', { object: () => ({ mark: 4 }) }, reply, { mark: 4, openid: 'wx7', replyid: 30, reply_id: 31, reply_uid: 9 }],
  ['/house.php', { object: () => ({ hid: 101 }) }, comment, { act: 'replyComment', hid: 101, openid: 'wx7', replyid: 30 }],
  ['/esf.php', { object: () => ({ id: 4, hid: 2 }) }, noTarget, { id: 4, hid: 2, openid: 'wx7' }],
  ['/esf.php', { object: () => ({ id: 4, hid: 2 }) }, reply, { act: 'replyComment', id: 4, hid: 2, openid: 'wx7', replyid: 30, reply_id: 31, reply_uid: 9 }],
  ['/news.php', { object: () => ({ aid: 3 }) }, noTarget, { aid: 3, openid: 'wx7', replyid: 0 }],
  ['/topic.php', { object: () => ({ cid: 3, tid: 8 }) }, noTarget, { cid: 3, tid: 8, openid: 'wx7' }],
  ['/topic.php', { object: () => ({ cid: 3, tid: 0 }), ...videoComments }, noTarget, { cid: 3, tid: 0 }],
  ['/ask.php', { object: () => ({ ctype: 1, aid: 3 }) }, comment, { ctype: 1, aid: 3, openid: 'wx7' }],
  ['/ask.php', { object: () => ({ ctype: 1, aid: 3 }) }, reply, { ctype: 1, aid: 3, openid: 'wx7', comment_reply_id: 31, comment_reply_uid: 9 }],
  ['/house_video.php', { object: () => ({ aid: 3 }) }, noTarget, { aid: 3, replyid: 0 }],
  ['/live.php', { object: () => ({ cid: 3, tid: 0 }) }, noTarget, { cid: 3, tid: 0, comment_id: 0, reply_id: 0, reply_uid: 0 }],
])('%s takes a comment with %o answering %o', async (script, options, target, fields) => {
  const { page, made: box } = await openBox(script, options)
  box.open(target)
  await page.settle()
  await page.type('textarea', '写得不错')
  await page.tap('发布')
  const sent = Object.entries(phone.requests.find(({ method }) => method === 'POST')!.fields)
  const own = sent.filter(([name]) => !/^(api.*|timestamp|deviceids|sign)$/.test(name))
  const expected = { act: 'pubComment', uid: 7, content: '写得不错', ...fields }
  expect(Object.fromEntries(own)).toEqual(Object.fromEntries(Object.entries(expected).map(([name, value]) => [name, String(value)])))
})

test('asks for the login first, and for a text that is long enough', async () => {
  const { page, made: box } = await openBox('/live.php')
  box.open()
  await page.settle()
  await page.type('textarea', '好')
  await page.tap('发布')
  await page.type('textarea', '好'.repeat(141))
  await page.tap('发布')
  expect(page.toasts()).toEqual(['再多写点吧^_^', '您的内容太多了^_^'])

  box.close()
  localStorage.removeItem('loginUser')
  box.open()
  await page.settle()
  expect(box.show).toBe(false)
  expect(phone.questions).toEqual([expect.objectContaining({ title: '提示', content: '登录之后才能进行评论,是否立即登录?' })])
  expect(page.address()).toBe('/pagesF/my/login?backurl=%2FpagesD%2Findex%2Ftopic_index')
})

test('uploads the pictures first and names those that arrived', async () => {
  const { page, made: box } = await openBox('/find2025.php')
  const write = async (...pictures: string[]) => {
    vi.mocked(chooseImages).mockResolvedValue(pictures)
    phone.chooses = 1
    box.open(noTarget)
    await page.settle()
    await page.type('textarea', '写得不错')
    await page.tap('添加照片')
  }
  const answers: Record<string, unknown> = { a: { url: '/a' }, b: {}, c: { url: '/c' }, broken: errorPage }
  phone.replies['/user.php uploadImg'] = () => answers[phone.uploads.at(-1)!.filePath]

  await write('a', 'b', 'c')
  await page.tap('发布')
  expect(page.asked('/find2025.php pubComment')).toEqual([expect.objectContaining({ photos: '/a|/c' })])
  await page.settle(1500)

  await write('b')
  await page.tap('发布')
  await page.tap('删除照片1')
  vi.mocked(chooseImages).mockResolvedValue(['a', 'broken'])
  await page.tap('添加照片')
  await page.tap('发布')
  expect(page.toasts().slice(-2)).toEqual(['图片上传失败,请稍后重试', '系统错误,请稍后重试'])
  expect(page.asked('/find2025.php pubComment')).toHaveLength(1)

  // Nine fit, and a reply has none.
  vi.mocked(chooseImages).mockResolvedValue([...'defghij'])
  await page.tap('添加照片')
  expect([vi.mocked(chooseImages).mock.lastCall, page.find('添加照片')]).toEqual([[{ count: 7, source: 'album' }], null])
  box.open(comment)
  await page.settle()
  expect(page.find('.picture-picker')).toBeNull()
})

test('sends one comment at a time, and closes when its answer has been read', async () => {
  const onPublished = vi.fn()
  const { page, made: box } = await openBox('/find2025.php', { onPublished })
  const write = async (reply: unknown) => {
    phone.replies['/find2025.php pubComment'] = reply
    if (!box.show) box.open(comment)
    await page.settle()
    await page.type('textarea', '写得不错')
    await page.tap('发布')
    await page.tap('发布')
  }

  await write(errorPage)
  expect([page.toasts(), box.text, box.sending]).toEqual([['系统错误,请稍后重试', '系统错误,请稍后重试'], '写得不错', false])

  await write({ status: 'error', message: '内容含有广告' })
  await page.settle(2000)
  expect([box.show, box.text, page.toasts().slice(2), onPublished.mock.calls]).toEqual([true, '写得不错', ['内容含有广告', '内容含有广告'], []])

  await write({ status: 'success', message: '评论成功' })
  expect(phone.toasts.at(-1)).toEqual({ message: '评论成功', icon: 'success', duration: 1500 })
  // Somebody who goes on writing keeps the new text.
  box.open()
  await page.settle()
  await page.type('textarea', '还有一点')
  await page.settle(1500)
  expect([box.show, box.text, onPublished.mock.calls.length]).toEqual([true, '还有一点', 1])

  await write(silence)
  expect([box.sending, phone.loading]).toEqual([true, '提交中...'])
  // Only after a failure and a refusal did the second tap send again.
  expect(page.asked('/find2025.php pubComment')).toHaveLength(6)
})

test('a touch beside the box closes it only while nothing has been written', async () => {
  const { page, made: box } = await openBox('/find2025.php')
  const isOpenAfterTouch = async (text: string) => {
    box.open()
    box.text = text
    await page.settle()
    await page.tap('.layer')
    return box.show
  }
  expect([await isOpenAfterTouch('买了两年，物业一直不错'), await isOpenAfterTouch('')]).toEqual([true, false])
})
