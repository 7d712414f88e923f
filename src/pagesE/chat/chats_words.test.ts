/*
 * Plays the page of common phrases against scripted replies: importing, adding, changing and
 * deleting, also on a slow or broken line. Each test opens the page with a list and its own
 * replies, some of which it swaps midway to act as the portal's new state. Besides what is on the
 * screen, the tests count the requests, since that shows whether a double touch was swallowed and
 * whether the list was loaded again.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage, settle } from '@/testing/page'
import { noNetwork, phone } from '@/testing/phone'

beforeEach(() => (localStorage.loginUser = '{"uid":3}'))

const done = (message: string) => ({ status: 'success', message })
const phrase = (id: number) => ({ id, content: `常用语${id}` })
const open = (list: object[], replies: typeof phone.replies = {}) => openPage('/pagesE/chat/chats_words', { '/chats.php myCommonWords': { list, total_page: 1 }, ...replies })

test('whoever has no phrases imports the usual ones', async () => {
  const page = await open([], { '/chats.php importWords': noNetwork })
  await page.tap('一键导入系统常用语')
  expect(phone.toasts).toMatchObject([{ message: '系统错误,请稍后重试', icon: 'error' }])
  Object.assign(phone.replies, { '/chats.php importWords': done('导入成功'), '/chats.php myCommonWords': { list: [phrase(1)], total_page: 1 } })
  await page.tap('一键导入系统常用语')
  // One load is from opening the page and one follows the import that worked. The failed import
  // caused none.
  expect(page.asked('/chats.php myCommonWords').map(({ p }) => p)).toEqual(['1', '1'])
  expect(page.text()).toContain('常用语1')
})

// The limit lies between three and four characters, spaces included: '你好 ' has three and is
// refused, '你好  ' has four and is sent with its spaces.
test('a phrase is added, changed and deleted; a short one is refused', async () => {
  const page = await open([phrase(1), phrase(2)], { '/chats.php addWords': done('添加成功'), '/chats.php editWords': done('修改成功'), '/chats.php delWords': done('删除成功') })
  await page.tap('添加常用语')
  await page.type('添加您常用的文字', '你好 ')
  await page.tap('确认添加')
  expect(page.toasts()).toEqual(['再多写几个字吧'])
  await page.type('添加您常用的文字', '你好  ')
  await page.enter('添加您常用的文字')
  // The second enter comes straight after the first and must not add the phrase twice.
  await page.enter('添加您常用的文字')
  expect(page.asked('/chats.php addWords')).toMatchObject([{ uid: '3', id: '0', content: '你好  ' }])
  await settle(1500)
  expect(page.asked('/chats.php myCommonWords')).toHaveLength(2)

  await page.tap('修改')
  await page.tap('确认修改')
  expect(page.asked('/chats.php editWords')).toMatchObject([{ id: '2', content: '常用语2' }])
  await settle(1500)
  phone.replies['/chats.php delWords'] = { status: 'error', message: '不能删除' }
  await page.tap('删除')
  // A refusal shows the portal's own message and leaves both rows in place.
  expect([page.toasts().at(-1), page.all('.phrase').length]).toEqual(['不能删除', 2])
  phone.replies['/chats.php delWords'] = done('删除成功')
  await page.tap('删除')
  expect(page.all('.phrase').map(row => row.textContent)).toEqual(['常用语1'])
  // The three loads are from opening, adding and changing. A deletion takes its row away without a
  // new load.
  expect(page.asked('/chats.php myCommonWords')).toHaveLength(3)
})

test('a phrase that is begun while the last one is being saved stays', async () => {
  const page = await open([phrase(1)], { '/chats.php addWords': () => new Promise(resolve => setTimeout(resolve, 2000, done('添加成功'))) })
  await page.tap('添加常用语')
  await page.type('添加您常用的文字', '第一句话')
  await page.tap('确认添加')
  await page.tap('关闭')
  await page.tap('添加常用语')
  await page.type('添加您常用的文字', '第二句话')
  // The first save answers after 2 seconds, when the box already holds the second phrase. Its
  // success must neither close that box nor empty it.
  await settle(4000)
  expect(page.find('textarea')).toHaveProperty('value', '第二句话')
})

test('a phrase that is deleted twice on a slow line reads as deleted', async () => {
  const page = await open([phrase(1), phrase(2)], { '/chats.php delWords': () => new Promise(resolve => setTimeout(resolve, 12_000, done('删除成功'))) })
  await page.tap('删除')
  // The answer takes 12 seconds, so the second touch at 11 falls while the first deletion is still
  // open. It sends no request of its own, and there is one toast.
  await settle(11_000)
  await page.tap('删除')
  await settle(4000)
  expect([page.toasts(), page.asked('/chats.php delWords').length]).toEqual([['删除成功'], 1])
})

test('a phrase whose deletion got no answer leaves the list all the same', async () => {
  const page = await open([phrase(1), phrase(2)])
  // The deletion may have reached the portal although its answer got lost. The new list reply,
  // without phrase 2, stands for that.
  Object.assign(phone.replies, { '/chats.php delWords': noNetwork, '/chats.php myCommonWords': { list: [phrase(1)], total_page: 1 } })
  await page.tap('删除')
  await settle()
  expect(page.all('.phrase')).toHaveLength(1)
})

test('whoever changes a phrase far down stays there', async () => {
  const page = await open([], {
    '/chats.php myCommonWords': ({ p }: Record<string, unknown>) => ({ list: Array.from({ length: 10 }, (_, at) => phrase(Number(p) * 10 + at)), total_page: 3 }),
    '/chats.php editWords': done('修改成功'),
  })
  await page.scrollToBottom()
  await settle()
  // Page p holds the ids from p * 10 to p * 10 + 9, so row 14 is phrase 24, on the second page.
  // After the change both pages, 20 rows, must still be there.
  await page.tap(page.all('[aria-label=修改]')[14]!)
  await page.tap('确认修改')
  await settle(1500)
  expect(page.all('.phrase')).toHaveLength(20)
})
