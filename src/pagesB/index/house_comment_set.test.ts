import { beforeEach, expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { errorPage, phone } from '@/testing/phone'
import { handleLogin } from '@/common/login'
import { appEvents } from '@/frame/events'
import { chooseImages } from '@/platform/media'
import { push } from '@/frame/stack'

vi.mock('@/platform/media', async original => ({ ...(await original<typeof import('@/platform/media')>()), chooseImages: vi.fn() }))

const SEND = '/house.php pubComment'
const told = vi.fn()
const HINT = '说说你的想法吧...'

beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  told.mockClear()
  return appEvents.on('house_comment_update', told)
})

/** The form, above the list of comments. */
async function open(answer: unknown, { query = 'hid=101&hname=听澜府', base = {} } = {}) {
  const page = await openPage('/pagesB/index/house_comment?hid=101', { '/house.php detail_comment_set': base, [SEND]: answer, '/user.php uploadImg': { url: '/a.jpg' } })
  push(`/pagesB/index/house_comment_set?${query}`)
  await page.settle()
  return {
    ...page,
    isOpen: () => page.address().includes('house_comment_set'),
    async send(text: string) {
      await page.type(HINT, text)
      await page.tap('确认提交')
    },
    async addPhoto() {
      vi.mocked(chooseImages).mockResolvedValue(['blob:a'])
      phone.chooses = 1
      await page.tap('添加照片')
    },
  }
}

test('tells what is missing, one thing after the other', async () => {
  const page = await open({ status: 'success', message: 'ok' }, { query: 'activity=2023youju', base: { imgmustcount: 1 } })
  await page.send('好看')
  await page.tap('请选择楼盘')
  appEvents.emit('house_list_choose', { hid: 101, hname: '听澜府' })
  await page.back()
  await page.tap('确认提交')
  await page.send('样板间很亮堂')
  expect(page.toasts()).toEqual(['请选择楼盘^_^', '再多写几个字吧^_^', '请至少上传1张图片^_^'])
  await page.addPhoto()
  await page.tap('确认提交')
  expect(page.asked(SEND)).toEqual([expect.objectContaining({ hid: '101', activity: '2023youju', content: '样板间很亮堂', photos: '/a.jpg' })])
})

test('a login on the way comes back to what was written', async () => {
  localStorage.removeItem('loginUser')
  const page = await open({})
  await page.send('样板间很亮堂')
  expect(phone.questions.at(-1)?.content).toBe('登录之后才能进行点评,是否立即登录?')
  handleLogin({ uid: 7 }, page.address().split('backurl=')[1])
  await page.settle()
  expect(page.find('textarea')).toHaveProperty('value', '样板间很亮堂')
})

test('what could not be sent stays, and so does what was refused', async () => {
  const page = await open(errorPage)
  await page.addPhoto()
  await page.send('样板间很亮堂')
  await page.settle(3000)
  const left = () => [page.isOpen(), (page.find('textarea') as HTMLTextAreaElement).value, page.all('.picture-tile').length]
  expect([page.toasts(), left()]).toEqual([['系统错误,请稍后重试'], [true, '样板间很亮堂', 1]])

  phone.replies[SEND] = { status: 'error', message: '内容含有广告' }
  await page.tap('确认提交')
  expect([page.toasts().at(-1), left(), told.mock.calls]).toEqual(['内容含有广告', [true, '样板间很亮堂', 1], []])
})

test.each([
  ['a plain answer', {}, 1500],
  ['points', { jifenTask: { open: true, text: '发布点评', account: 5 } }, 2000],
  ['a red envelope', { jifenTask: { open: true }, redEnves: { open: true, opentit: '听澜府' } }, 180_000],
])('after %s the form leaves in time, and the comments learn of the new one', async (_, more, wait) => {
  const page = await open({ status: 'success', message: '点评成功', ...more })
  await page.send('样板间很亮堂')
  await page.tap('确认提交')
  await page.settle(wait - 1)
  expect([page.isOpen(), told.mock.calls.length, page.asked(SEND).length]).toEqual([true, 0, 1])
  await page.settle(1)
  expect([page.isOpen(), told.mock.calls]).toEqual([false, [[{ refresh: true }]]])
})

test('the comments also learn of it when the author leaves before', async () => {
  const page = await open({ status: 'success', message: '点评成功' })
  await page.send('样板间很亮堂')
  await page.back()
  await page.settle(5000)
  expect([page.address(), told.mock.calls.length]).toEqual(['/pagesB/index/house_comment?hid=101', 1])
})
