/*
 * Drives the page on which an agent joins a shop, first along the usual path from picker to save,
 * then with the agent's record unanswered. Replies are canned per operation, and the tests check
 * both what stands on the page and what was asked. The steps build on each other, as later checks
 * count or slice the requests of earlier ones.
 */
import { beforeEach, expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork, phone, silence } from '@/testing/phone'

const store = (id: number) => ({ id, store_name: `诺家${id}店`, store_address: `滨江大道${id}号` })
const SEARCH = '输入门店或公司搜索'

beforeEach(() => void (localStorage.loginUser = JSON.stringify({ uid: 7 })))

test('the agent joins a shop, found page by page or by a word', async () => {
  // Without a word there are two pages of one shop each, ids 1 and 2; with a word a single page,
  // empty for '无'.
  const page = await openPage('/pagesG/my/rz_group5', {
    '/user.php renzheng': { service_area: [], nodata_msg: '没有这家公司' },
    '/user.php agent_companys': ({ p, keys }: Record<string, unknown>) => ({ list: keys === '无' ? [] : [store(Number(p))], total_page: keys ? 1 : 2 }),
    '/user.php saveAgent': silence,
  })
  await page.tap('确认提交')
  expect(phone.toasts).toEqual([{ message: '请选择您的门店或公司!', icon: 'none', duration: 2500 }])

  await page.tap('公司名称')
  // The first scroll brings page 2, the last; the second may only show the end note, so no page 3
  // is asked for.
  await page.scrollToBottom('.scroll-area')
  await page.scrollToBottom('.scroll-area')
  expect(page.asked('/user.php agent_companys').map(({ p }) => p)).toEqual(['1', '2'])
  expect(page.text()).toContain('没有更多数据了')
  await page.settle(800)
  expect(page.text()).not.toContain('没有更多数据了')

  await page.type(SEARCH, ' \n ')
  await page.enter(SEARCH)
  expect([page.toasts().at(-1), page.all('.store').length, page.find(SEARCH)]).toMatchObject(['请输入查询关键字!', 2, { value: '' }])
  await page.type(SEARCH, ' 无 ')
  await page.enter(SEARCH)
  expect(page.text()).toContain('没有这家公司')
  await page.tap('清空')
  // The first two requests are the pages above. The blank word adds none, since the array's length
  // is compared too.
  expect(page.asked('/user.php agent_companys').slice(2)).toMatchObject([{ p: '1', keys: '无' }, { p: '1', keys: '' }])

  await page.back()
  expect([page.address(), page.find('.page-panel.show')]).toEqual(['/pagesG/my/rz_group5', null])
  await page.tap('公司名称')
  await page.tap('诺家1店')
  expect(page.text()).toContain('公司名称诺家1店')

  // The save stays unanswered, so the second tap meets it still pending and must not send another.
  await page.tap('确认提交')
  await page.tap('确认提交')
  expect(page.asked('/user.php saveAgent')).toMatchObject([{ used_store_id: '1', company_address: '滨江大道1号', service_district: '' }])
  expect([page.toasts().at(-1), phone.loading]).toEqual(['保存数据中,请稍后!', undefined])
})

test('while the agent\'s record is missing the list of shops offers to ask again, and can be searched', async () => {
  const open = () => openPage('/pagesG/my/rz_group5', { '/user.php renzheng': noNetwork, '/user.php agent_companys': { list: [store(1)], total_page: 1 } })
  let page = await open()
  await page.tap('公司名称')
  expect([page.toasts(), page.asked('/user.php agent_companys')]).toEqual([['网络错误,请稍后重试!'], []])
  await page.type(SEARCH, '诺家')
  await page.enter(SEARCH)
  expect(page.all('.store')).toHaveLength(1)

  page = await open()
  await page.tap('公司名称')
  // The reply is swapped before the tap, so the retry gets the record and the list can follow.
  phone.replies['/user.php renzheng'] = { service_area: [] }
  await page.tap('重新加载')
  expect(page.all('.store')).toHaveLength(1)
})
