/*
 * Opens the list of topics against prepared replies and checks what a card shows, which part of it
 * leads on, and what a search asks for. Replies are swapped while the page is open, so the order
 * of swap and touch matters.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { ownPages, phone } from '@/testing/phone'

const topic = { url: '/pagesD/index/topic_pk_detail?id=7', name: '现房还是期房？', status: 1, inCount: 3, inUser: [{ photo: '/a.jpg' }], content: '说说理由' }

test('only the cover opens a topic, and what nobody knows is left out', async () => {
  const page = await openPage('/pagesD/index/topic_index', { '/topic.php lists': { data: { list: [topic, { ...topic, status: 3, inCount: 0 }], total_page: 1 } } })
  // The second card has `status` 3 and `inCount` 0, so both its state and its count are left out.
  expect(page.all('article').map(({ textContent }) => textContent)).toEqual(['现房还是期房？正在征集中...3人参与说说理由', '现房还是期房？说说理由'])
  await page.tap('说说理由')
  expect(page.address()).toBe('/pagesD/index/topic_index')
  ownPages.set('pagesD/index/topic_pk_detail', { render: () => '' })
  await page.tap('现房还是期房？')
  expect(page.address()).toBe(topic.url)
})

test('a search begins anew, and so does its end', async () => {
  const page = await openPage('/pagesD/index/topic_index', { '/topic.php lists': { data: { list: [topic], total_page: 1 } } })
  await page.enter('请输入关键字')
  phone.replies['/topic.php lists'] = { data: { list: [], total_page: 1 } }
  await page.type('请输入关键字', ' ')
  await page.enter('请输入关键字')
  expect(page.text()).toContain('暂无相关话题^_^')
  await page.tap('清空')
  // The empty search ends in the toast and sends nothing; a single space does go out, and clearing
  // asks with '' again.
  expect([page.toasts(), page.asked('/topic.php lists').map(({ keys }) => keys)]).toEqual([['请输入查询关键字'], ['', ' ', '']])
})
