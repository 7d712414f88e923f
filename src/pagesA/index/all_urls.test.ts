/*
 * Opens the page of all features with a fixed reply and a stored history, then walks through one
 * visit: the list at first, a search with a hit, one without, and a tap that leaves for the
 * feature's address.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const feature = (name: string, url: string, des = '') => ({ name, url, des, icon: '' })
const replies = {
  '/all_urls.php urls': {
    pageTitle: '应用中心',
    urlData: [
      { name: '买房', data: [feature('新房', '/pagesA/index/house_index'), feature('学区', '/pagesA/index/house_school', '热')] },
      { name: '工具', data: [feature('房贷计算', '/pagesI/fdjsq/index'), feature('新房', '/pagesA/index/house_index')] },
    ],
    urlHot: [],
  },
}

test('finds features by name or corner tag, and lists the ones used before', async () => {
  // No feature in the reply has the second address.
  localStorage.url_history = JSON.stringify(['/pagesA/index/house_index', '/pagesA/index/gone'])
  const page = await openPage('/pagesA/index/all_urls', replies)
  expect(page.text()).toContain('应用中心最近使用新房新房买房')

  // 热 is in no name, just in the corner tag of 学区, so this hit shows that tags are searched too.
  await page.type('搜索', '热')
  await page.enter('搜索')
  expect(page.text()).toContain('买房学区热')
  expect(page.text()).not.toContain('房贷计算')

  await page.type('搜索', '没有的')
  await page.enter('搜索')
  expect(page.text()).toContain('未找到相关应用')

  await page.tap('清空')
  await page.tap('房贷计算')
  expect(page.address()).toBe('/pagesI/fdjsq/index')
})
