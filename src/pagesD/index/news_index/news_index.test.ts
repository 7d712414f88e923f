import { beforeEach, expect, test } from 'vitest'
import { block } from '@/common/blocked'
import { openPage } from '@/testing/page'

const row = (aid: number, more: object = {}) => ({ aid, title: `文章${aid}`, photoCount: 1, thumb: '/1.jpg', ...more })
const tabItems = [{ name: '推荐', val: 0 }, { name: '楼市', val: 3 }]
const open = (query = '', lists: unknown = { list: [row(1)], total_page: 1 }) => openPage(`/pagesD/index/news_index${query}`, { '/news.php base': { tabItems }, '/news.php lists': lists, '/news.php info': { info: { title: '文章1' } } })

beforeEach(() => localStorage.clear())

test.each([
  ['', '推荐', '0'],
  ['?cate=3', '楼市', '3'],
  ['?cate=9', '推荐', '0'],
])('%s begins with %s', async (query, name, cate) => {
  const page = await open(query)
  expect(page.find('[aria-selected="true"]')?.textContent).toBe(name)
  expect(page.asked('/news.php lists')).toMatchObject([{ cate, p: '1' }])
})

test('a search covers all kinds and takes the tabs away; its end begins with the first tab', async () => {
  const page = await open('?cate=3')
  await page.enter('请输入关键字')
  expect([page.toasts(), page.asked('/news.php lists').length]).toEqual([['请输入查询关键字'], 1])
  await page.type('请输入关键字', '江景')
  await page.enter('请输入关键字')
  expect(page.all('[role="tab"]')).toEqual([])
  await page.tap('清空')
  expect(page.find('[aria-selected="true"]')?.textContent).toBe('推荐')
  expect(page.asked('/news.php lists').slice(1)).toMatchObject([{ cate: '', keys: '江景' }, { cate: '0' }])
})

test('rows tell their reads above 1000, and an article that the reader blocks has gone on the way back', async () => {
  const page = await open('', { list: [row(1, { hits: 1000 }), row(2, { hits: 1001, tags: '置顶' }), row(3, { photoCount: 0 })], total_page: 1 })
  expect(page.all('.article-row').map(({ textContent }) => textContent)).toEqual(['文章1', '置顶文章21001阅读'])
  await page.tap('文章1')
  expect(page.address()).toBe('/pagesD/index/news_detail?id=1')
  await page.tap('拉黑')
  await page.back()
  expect(page.all('.article-row').length).toBe(1)
})

test('where nothing is left that the reader wants to see, the list says so', async () => {
  block('article', 1)
  const page = await open('', { list: [row(1), row(2, { photoCount: 0 })], total_page: 1 })
  expect(page.text()).toContain('没有相关信息^_^')
})
