/*
 * Tests two lists with filters and a search, and the opening of documents from one of them. The
 * pages run against scripted replies, while saving a file and opening an outside address are
 * replaced by mocks, so the tests can see what would reach the phone. The first request for a list
 * waits for the filter's options.
 */
import { expect, test, vi } from 'vitest'
import { errorPage, phone } from '@/testing/phone'
import { openPage } from '@/testing/page'

/**
 * `vi.mock` is moved above the imports, so the mocks it uses must be hoisted too.
 */
const [saveFile, openOutside] = vi.hoisted(() => [vi.fn(), vi.fn()])
vi.mock('@/platform/saveFile', () => ({ saveFile, openOutside }))

const options = [{ name: '不限', value: '', checked: false }, { name: '去年', value: 2025, checked: false }]
const lists = {
  '/tupai.php base': { year_group: options },
  '/policy_planning.php base': { order_group: [{ name: '最新', value: 1, checked: false }, { name: '默认', value: 0, checked: true }] },
}

// The year's tab takes the name of the choice, except for '不限', which puts back '年份'. The order's
// tab keeps its own name.
test.each([
  ['tupai_index', '/tupai.php list', '年份', '去年', '去年', { year: '2025' }],
  ['tupai_index', '/tupai.php list', '年份', '不限', '年份', { year: '' }],
  ['policy_planning', '/policy_planning.php list', '选择排序', '最新', '选择排序', { order: '1' }],
  ['policy_planning', '/policy_planning.php list', '选择排序', '默认', '选择排序', { order: '0' }],
])('%s asks %s, where %s has %s', async (route, operation, tab, choice, text, fields) => {
  const page = await openPage(`/pagesF/index/${route}`, lists)
  await page.tap(tab)
  await page.tap(choice)
  expect(page.find('.tabs button')?.textContent).toBe(text)
  // Only a choice that differs from the default marks the tab.
  expect(page.all('.tabs .chosen').length).toBe(['去年', '最新'].includes(choice) ? 1 : 0)

  await page.enter('请输入关键字')
  await page.type('请输入关键字', '东湖')
  await page.enter('请输入关键字')
  expect(page.toasts()).toEqual(['请输入查询关键字'])
  // The first request, from opening the page, is left out. One for the filter and one for the
  // search remain, so the empty search sent nothing.
  expect(page.asked(operation).slice(1)).toMatchObject([{ ...fields, keys: '' }, { ...fields, keys: '东湖', p: '1' }])
})

test('a list whose filter did not come asks for that first', async () => {
  const page = await openPage('/pagesF/index/tupai_index', { '/tupai.php base': errorPage })
  expect(page.asked('/tupai.php list')).toEqual([])
  // An empty reply is still an answer, so the list is asked for even without options.
  phone.replies['/tupai.php base'] = {}
  await page.tap('重新加载')
  expect(page.asked('/tupai.php list').length).toBe(1)
})

// A document is counted before it is fetched, so a failed download counts too, but one without an
// address doesn't. The name is the title with the ending from the address, without its query: '办法'
// and '/documents/3.pdf?v=1' give '办法.pdf'.
test.each<[string, object, status: number, counts: number, toasts: string[], name?: string]>([
  ['a document', {}, 200, 1, [], '办法.pdf'],
  ['one without an address', { url: '' }, 200, 0, ['文件地址无效!']],
  ['one that has gone', {}, 404, 1, []],
  ['one that does not come', {}, 0, 1, ['下载失败,请检查网络或稍后重试!']],
])('%s is counted, fetched and handed to the phone once for a double touch', async (_, more, status, counts, toasts, name) => {
  // The rows share one mock, so calls from the row before would otherwise be counted here.
  saveFile.mockClear()
  // Status 0 stands for no answer at all: the fetch rejects.
  vi.stubGlobal('fetch', async () => (status ? new Response('file', { status }) : Promise.reject(new Error('no network'))))
  const page = await openPage('/pagesF/index/policy_planning', { ...lists, '/policy_planning.php list': { list: [{ id: 3, title: '办法', url: '/documents/3.pdf?v=1', ...more }] } })
  await page.tap('办法')
  await page.tap('办法')
  expect(page.asked('/policy_planning.php saveHits').length).toBe(counts)
  expect(page.toasts()).toEqual(toasts)
  expect(saveFile.mock.calls).toEqual(name ? [[expect.stringMatching(/^blob:/), name]] : [])
})

test('a document on another host is counted, and opens by its web address', async () => {
  const url = 'https://documents.example/3.pdf'
  const page = await openPage('/pagesF/index/policy_planning', { ...lists, '/policy_planning.php list': { list: [{ id: 3, title: '办法', url }] } })
  await page.tap('办法')
  expect([page.asked('/policy_planning.php saveHits').length, openOutside.mock.calls, page.toasts()]).toEqual([1, [[url]], []])
})
