import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

const operation = '/findcredentials.php'
const reply = ({ stype, keys, p }: Record<string, unknown>) => ({ list: [{ hname: `${String(keys)}${String(p)}`, text: `证${String(stype)}` }], total_page: 2 })
const asked = (page: Awaited<ReturnType<typeof openPage>>) => page.asked(operation).map(({ stype, keys, p }) => [stype, keys, p].join())

test('certificates of one kind are found by the name that was searched, page by page', async () => {
  const page = await openPage('/pagesD/index/find_credentials', { [operation]: reply })
  await page.tap('立即查询')
  expect([page.toasts(), asked(page)]).toEqual([['请输入查询关键字'], []])

  await page.type('请输入楼盘名称', '望江')
  await page.tap('立即查询')
  await page.type('请输入楼盘名称', '望江云')
  await page.scrollToBottom()
  expect(page.text()).toContain('查询结果2条望江1证0望江2证0')
  await page.scrollToBottom()
  expect(page.text()).toContain('没有了...')
  await page.settle(1500)
  expect(page.text()).not.toContain('没有了...')

  await page.tap('土地证')
  expect([page.text().includes('查询结果'), page.all('input').map(input => (input as HTMLInputElement).value)]).toEqual([false, ['望江云', '望江云', '望江云']])
  await page.scrollToBottom()
  await page.tap('立即查询')
  expect(asked(page)).toEqual(['0,望江,1', '0,望江,2', '2,望江云,1'])
  expect(page.asked('/visits.php setAction')).toMatchObject([{ act_type: 'findcredentials', obj_content: '{"keys":"望江"}' }, { obj_content: '{"keys":"望江云"}' }])
})

test('"nothing found" is said only after an answer; a failed search can be repeated', async () => {
  const page = await openPage('/pagesD/index/find_credentials', { [operation]: noNetwork })
  await page.type('请输入楼盘名称', '望江')
  await page.tap('立即查询')
  expect([page.text().includes('相关信息正在收录中'), phone.loading]).toEqual([false, undefined])
  phone.replies[operation] = { list: [], total_page: 1 }
  await page.tap('重新加载')
  expect(page.text()).toContain('相关信息正在收录中')
  await page.tap('不动产证')
  expect(page.text()).not.toContain('相关信息正在收录中')
})
