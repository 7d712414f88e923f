/*
 * Tests the list of a project's brokers: searching it, copying a WeChat name, and what somebody
 * without a login gets. The replies depend on the word searched for, and the recorded requests
 * show which touches have really asked the server.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'

const copyText = vi.hoisted(() => vi.fn(async () => true))
vi.mock('@/platform/clipboard', () => ({ copyText }))

const broker = { create_time: '2026-05-01 10:00:00', utypename: '老业主', username: '林晓峰', phone: '13900000004', weixin: 'wx4' }
/**
 * A reply given as a function sees the request, so one entry serves the full list and the empty
 * search.
 */
const replies = { '/qmjjr.php list': ({ keys }: { keys?: string }) => (keys === '没有' ? { list: [], total_page: 1, total_num: 0 } : { list: [broker, { username: '许若兰', phone: '1' }], total_page: 1, total_num: 2 }) }

test('lists the brokers of a project, finds them by a word, and copies how to write to them', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 7 })
  const page = await openPage('/pagesF/qmjjr/list?hid=101', replies)
  // The second broker has neither date, kind nor WeChat name, and their labels are left out too.
  expect(page.text()).toContain('共有2位经纪人2026-05-01 10:00:00老业主姓名：林晓峰电话：13900000004微信：wx4姓名：许若兰电话：1')
  await page.tap('wx4')
  expect([copyText.mock.calls, page.toasts()]).toEqual([[['wx4']], ['微信号已复制']])

  // Searching for nothing brings only a toast; the three requests checked below include none for
  // it.
  await page.enter('请输入关键字')
  await page.type('请输入关键字', '没有')
  await page.enter('请输入关键字')
  expect([page.toasts().at(-1), page.text().includes('共有0位经纪人暂无数据 ^_^')]).toEqual(['请输入搜索关键字', true])
  await page.tap('清空')
  expect(page.asked('/qmjjr.php list')).toMatchObject([{ uid: '7', hid: '101', keys: '' }, { keys: '没有', p: '1' }, { keys: '', p: '1' }])
})

test('whoever is logged out gets to the login, and reads why nobody is listed without it', async () => {
  const page = await openPage('/pagesF/qmjjr/list?hid=102', { '/qmjjr.php list': { status: 'error', message: '请先登录' } })
  const own = encodeURIComponent('/pagesF/qmjjr/list?hid=102')
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${own}`)
  // Two visits are recorded, the list's own and the login's, each with its whole address encoded.
  expect(page.asked('/visits.php setVisit').map(({ page_url }) => page_url)).toEqual([own, encodeURIComponent(page.address())])
  await page.tap('返回')
  expect(page.text()).toBe('请先登录')
})
