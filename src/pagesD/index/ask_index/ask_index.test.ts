import { expect, test } from 'vitest'
import { appEvents } from '@/frame/events'
import { openPage } from '@/testing/page'

const open = (query = '') =>
  openPage(`/pagesD/index/ask_index${query}`, { '/ask.php list': { list: [{ id: 5, content: '首付多少？', latestReply: { reply: '三成左右' }, replyCount: 1 }, { id: 6, content: '得房率呢？', latestReply: '' }], total_page: 1 } })

test.each([['', '全部', '0'], ['?type=3', '租房', '3'], ['?type=9', '全部', '0']])('%s begins with %s', async (query, name, cate) => {
  const page = await open(query)
  expect([page.find('[aria-selected="true"]')?.textContent, page.asked('/ask.php list')]).toMatchObject([name, [{ cate, p: '1' }]])
})

test('a search, its end and a new question begin with all questions, within the same subject', async () => {
  const page = await open('?type=3&cate=10')
  await page.enter('请输入关键字')
  expect([page.toasts(), page.asked('/ask.php list').length]).toEqual([['请输入查询关键字'], 1])
  await page.type('请输入关键字', ' ')
  await page.enter('请输入关键字')
  await page.tap('政策法规')
  appEvents.emit('ask_update', { refresh: true })
  await page.settle()
  expect(page.asked('/ask.php list').map(({ cate, scate, keys }) => [cate, scate, keys])).toEqual([['3', '10', ''], ['0', '10', ' '], ['5', '10', ' '], ['0', '10', '']])
  expect(page.find('[aria-selected="true"]')?.textContent).toBe('全部')
})

test('a row opens its question, and the way back leads home', async () => {
  const page = await open()
  expect(page.all('.ask-row').map(({ textContent }) => textContent)).toEqual(['问首付多少？答三成左右1个回答', '问得房率呢？0个回答'])
  await page.tap('首付多少？')
  expect(page.address()).toBe('/pagesD/index/ask_detail?id=5')
  await page.back()
  await page.tap('返回')
  expect(page.address()).toBe('/pages/index/index')
})
