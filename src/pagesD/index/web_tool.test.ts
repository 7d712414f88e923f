/*
 * Opens a tool from the served list in the web view and follows its title, its share menu and the
 * cases without a tool. Two tools are served, so places 0 and 1 exist.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { phone } from '@/testing/phone'
import { topPage } from '@/frame/stack'

const tools = ['公摊计算', '契税速算'].map((title, index) => ({ url: `https://a.cn/${index}`, title, share: { title: `${title}工具`, url: `https://a.cn/s${index}` } }))
const open = (query: string) => openPage(`/pagesD/index/web_tool${query}`, { '/web_tool.php': tools })

test('the address names a tool by its place, from 0; its share menu closes before the page does', async () => {
  const page = await open('?index=0')
  expect([phone.webView.src, topPage()?.title.value]).toEqual(['https://a.cn/0', '公摊计算'])
  topPage()?.events.emit('titleButton', 'share')
  await page.settle()
  expect(page.asked('/visits.php setAction')).toMatchObject([{ act_type: 'share', hid: '0', obj_type: '', obj_id: '0' }])
  expect(page.text()).toContain('微信好友')
  await page.back()
  await page.settle(300)
  // The first step back has closed the menu and left the address as it was.
  expect([page.address(), page.text().includes('微信好友')]).toEqual(['/pagesD/index/web_tool?index=0', false])
})

test('without a tool there is no page, but a visit', async () => {
  const none = await open('')
  // Without `index` the list isn't even asked for, though the visit is still reported.
  expect([none.address(), none.asked('/web_tool.php'), none.asked('/visits.php setVisit')[0]?.page_url]).toEqual(['/pages/index/index', [], encodeURIComponent('/pagesD/index/web_tool')])
  // Place 2 is one past the last tool: first comes a toast, then, within 1.5 s, the start page.
  const unknown = await open('?index=2')
  expect(unknown.toasts()).toEqual(['内容不存在或已删除'])
  await unknown.settle(1500)
  expect(unknown.address()).toBe('/pages/index/index')
})
