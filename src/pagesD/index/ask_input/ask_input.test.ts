import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { push } from '@/frame/stack'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'
import { noNetwork, ownPages, phone } from '@/testing/phone'

vi.mock('@/platform/oneTap', () => ({ prepareOneTap: async () => false }))

const SEND = '/ask.php pubAsk'
const kinds = [{ id: 1, category: '新房', childCate: [{ id: 3, category: '楼盘' }] }, { id: 2, category: '二手房', childCate: [{ id: 6, category: '过户' }, { id: 7, category: '房源' }] }, { id: 4, category: '装修', childCate: [{ id: 13, category: '预算' }] }]
const told = vi.fn()

beforeEach(() => {
  phone.photos = ['blob:1#1/a.jpg', 'blob:2#2/b.jpg']
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  told.mockClear()
  return appEvents.on('ask_update', told)
})

/** The form, above another page. */
async function open(query = '', replies: typeof phone.replies = {}) {
  ownPages.set('pagesD/index/topic_index', { render: () => '' })
  const page = await openPage('/pagesD/index/topic_index', { '/ask.php cate': kinds, [SEND]: { status: 'success', message: '提问成功' }, ...replies })
  push(`/pagesD/index/ask_input${query}`)
  await page.settle()
  return {
    ...page,
    isOpen: () => page.address().includes('ask_input'),
    async send(text: string) {
      await page.type('textarea', text)
      await page.tap('立即提问')
    },
  }
}

test.each<[string, string, fields: object, absent: string[]]>([
  ['nothing', '', { category: '3', hid: '0', isanon: '0', content_detail: '' }, ['utype', 'touid', 'esfid', 'photos']],
  ['a listing and its agent', '?cate=2&scate=7&hid=315&hname=南山花苑&touid=31&utype=jjr&esfid=5', { category: '7', hid: '315', utype: 'jjr', touid: '31', esfid: '5' }, []],
  ['zeros', '?cate=9&touid=0&esfid=0', { category: '3' }, ['touid', 'esfid']],
])('a question from a page that tells %s', async (_, query, fields, absent) => {
  const page = await open(query)
  await page.send('首付')
  await page.send('首付多')
  expect([page.toasts()[0], page.asked(SEND)]).toEqual(['提问内容不得少于3个字^_^', [expect.objectContaining({ content: '首付多', ...fields })]])
  expect(absent.filter(name => name in page.asked(SEND)[0]!)).toEqual([])
})

test('only questions on homes may name a place, and one that was chosen goes along all the same', async () => {
  const page = await open()
  await page.tap('请选择楼盘（可选）')
  appEvents.emit('house_list_choose', { hid: 102, hname: '听澜府' })
  await page.back()
  expect(page.text()).toContain('听澜府')
  await page.tap('请选择问题分类')
  await page.tap('装修')
  await page.tap('预算')
  expect(page.text()).not.toContain('听澜府')
  await page.tap('匿名')
  phone.chooses = 1
  phone.replies['/user.php uploadImg'] = { url: '/1.jpg' }
  await page.tap('添加图片')
  await page.send('铺地砖贵吗')
  expect(page.asked(SEND)).toMatchObject([{ category: '13', hid: '102', photos: '/1.jpg|/1.jpg' }])
})

test('the kinds open once they are there when they were touched before', async () => {
  const page = await open('', { '/ask.php cate': () => new Promise(answer => setTimeout(answer, 3000, kinds)) })
  await page.tap('请选择问题分类')
  expect(page.find('装修')).toBeNull()
  await page.settle(3000)
  await page.tap('装修')
  await page.tap('预算')
  expect([page.text().includes('装修 · 预算'), page.asked('/ask.php cate').length]).toEqual([true, 1])
})

test('the form can be used without the kinds, and asks for them again', async () => {
  const page = await open('?scate=7', { '/ask.php cate': noNetwork })
  await page.tap('请选择问题分类')
  expect(page.asked('/ask.php cate').length).toBe(2)
  await page.send('首付多少')
  expect(page.asked(SEND)).toMatchObject([{ category: '7' }])
})

test('kinds that come with the line open over nothing', async () => {
  const page = await open('', { '/ask.php cate': noNetwork })
  await page.tap('请选择问题分类')
  phone.replies['/ask.php cate'] = kinds
  network.emit('back')
  await page.settle()
  expect(page.find('装修')).toBeNull()
  await page.tap('请选择问题分类')
  expect(page.find('装修')).not.toBeNull()
})

test.each([
  ['', {}, 1000],
  [' with points', { jifenTask: { open: false } }, 2000],
])('a question%s goes out once, then the page leaves and the lists learn of it', async (_, more, wait) => {
  const page = await open('', { [SEND]: { status: 'success', message: '提问成功', ...more } })
  await page.send('首付多少')
  await page.tap('立即提问')
  await page.settle(wait - 1)
  expect([page.isOpen(), told.mock.calls.length, page.asked(SEND).length]).toEqual([true, 0, 1])
  await page.settle(1)
  expect([page.isOpen(), told.mock.calls]).toEqual([false, [[{ refresh: true }]]])
})

test.each([0, 3000])('the lists also learn of it when its author leaves before, with an answer after %i ms', async wait => {
  const page = await open('', { [SEND]: () => new Promise(answer => setTimeout(answer, wait, { status: 'success', message: '提问成功' })) })
  await page.send('首付多少')
  await page.back()
  await page.settle(wait)
  expect(told).toHaveBeenCalledTimes(1)
})

test('what could not be sent, or was refused, stays', async () => {
  const page = await open('', { [SEND]: noNetwork })
  await page.send('首付多少')
  phone.replies[SEND] = { status: 'error', message: '内容含有广告' }
  await page.tap('立即提问')
  await page.settle(5000)
  expect([page.toasts(), page.isOpen(), page.find('textarea')]).toEqual([['系统错误,请稍后重试', '内容含有广告'], true, expect.objectContaining({ value: '首付多少' })])
})

test('somebody who is logged out logs in first, or leaves', async () => {
  localStorage.removeItem('loginUser')
  const page = await open('?hid=101')
  expect([phone.questions, page.asked('/ask.php cate')]).toMatchObject([[{ title: '温馨提示', content: '立即登录发布提问?', confirmText: '登录', cancelText: '放弃' }], []])
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent('/pagesD/index/ask_input?hid=101')}`)
  phone.confirms = false
  await page.back()
  expect(page.address()).toBe('/pagesD/index/topic_index')
})
