/*
 * Runs the search page against a portal that answers by the kind it is asked for, and checks which
 * word ends up in which list and at which result address. The words lie in localStorage under a
 * key for each kind, so the tests fill them before the page opens and read them back with
 * stored(). A search keeps its word and then moves on to the result page, so tests that go on
 * searching go back first.
 */
import { expect, test } from 'vitest'
import { logOut } from '@/common/logOut'
import { push } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'

/**
 * The values come as numbers and as text, and both have to work as a kind.
 */
const kinds = [{ name: '新房', value: 1 }, { name: '二手房', value: '2' }, { name: '资讯', value: 3 }]
/**
 * The second home has no area and a price of 0, so its row has to end after 2室.
 */
const rank = { name: '热榜', url: '', data: [{ num: 1, title: '江畔', units: '3室', area: 98, price: 120, mprice: '' }, { num: 2, title: '湖畔', units: '2室', price: 0, mprice: 0 }] }

/** The portal's answer for a kind; only homes for sale have a result address with a query. */
const base = ({ stype }: Record<string, unknown>) => ({
  searchUrl: `/pages/index/search_result${stype === '2' ? '?stype=esf' : ''}`,
  filterGroup: kinds.map(kind => ({ ...kind, checked: String(kind.value) === stype })),
  hotSearchKeys: [],
  rankList: [rank],
})

const open = (query = '') => openPage(`/pages/index/search${query}`, { '/search.php base': base })
const stored = (kind: number) => JSON.parse(localStorage[`search${kind}_historyKeys`] ?? '[]')

test('a word that is searched right after another kind was chosen waits for that kind', async () => {
  const page = await open()
  const choose = async (kind: string) => (await page.tap('.kind'), await page.tap(kind))
  let answer = () => {}
  // Holds the reply back until answer() is called, and builds it from the kind that was asked for.
  page.phone.replies['/search.php base'] = (fields: Record<string, unknown>) => new Promise(resolve => (answer = () => resolve(base(fields))))
  await choose('二手房')
  await page.type('.search-box input', '学区')
  await page.enter('.search-box input')
  // A second Enter during the wait must not search twice.
  await page.enter('.search-box input')
  expect(page.address()).toBe('/pages/index/search')
  await page.type('.search-box input', '学区房')
  answer()
  await page.settle()
  // The word is the one in the box at the time of Enter, not the later 学区房. It is kept under kind
  // 2, which was still on its way, and kind 1 gets nothing.
  expect([page.address(), stored(1), stored(2)]).toEqual(['/pages/index/search_result?stype=esf&keys=学区', [], ['学区']])

  await page.back()
  await choose('资讯')
  // answer() isn't called for this kind, so the waiting search has to give up with a toast instead
  // of opening results of the wrong kind.
  await page.enter('.search-box input')
  await page.settle(5000)
  expect([page.address(), page.toasts()]).toEqual(['/pages/index/search', ['网络异常,请稍后重试!']])
})

test('what was cleared on another search page stays cleared', async () => {
  localStorage.search1_historyKeys = '["学区"]'
  const page = await open()
  // A second search page on top of the first, with the same kind and so the same stored words.
  push('/pages/index/search?keys=江')
  await page.settle()
  await page.tap('清空近期搜索')
  await page.back()
  expect(page.text()).not.toContain('学区')
  await page.type('.search-box input', '新盘')
  await page.enter('.search-box input')
  // Had the first page kept its old list, adding a word would have written 学区 back beside it.
  expect(stored(1)).toEqual(['新盘'])
})

test('an empty kind is none', async () => {
  // An stype without a value counts as missing: the search page falls back to kind 1, and the
  // result page to zh, all kinds.
  const page = await open('?stype=')
  expect(page.asked('/search.php base')).toMatchObject([{ stype: '1' }])
  await openPage('/pages/index/search_result?keys=江景&stype=', { '/search.php result_base': {} })
  expect(page.asked('/search.php result_all')).toMatchObject([{ stype: 'zh' }])
})

test('an empty box searches for its hint, and for nothing once it was cleared', async () => {
  const page = await open('?keys=江景房')
  await page.tap('搜索')
  // Nothing was typed, so the word from the address, which stands as the hint, is searched for and
  // also kept.
  expect(page.address()).toBe('/pages/index/search_result?keys=江景房')
  expect(stored(1)).toEqual(['江景房'])

  await page.back()
  await page.tap('清空')
  await page.tap('.go')
  expect([page.address(), page.toasts()]).toEqual(['/pages/index/search?keys=江景房', ['请输入搜索关键词!']])
})

test('keeps the ten newest words; a known one stays where it is', async () => {
  localStorage.search1_historyKeys = JSON.stringify([...'abcdefghij'])
  const page = await open()
  await page.type('.search-box input', 'c')
  await page.enter('.search-box input')
  expect(stored(1)).toEqual([...'abcdefghij'])

  await page.back()
  await page.type('.search-box input', '50%&#1')
  await page.enter('.search-box input')
  // The new word goes to the front and the list is cut at ten, so j, the oldest, falls out.
  expect(stored(1)).toEqual(['50%&#1', ...'abcdefghi'])
  // In the address %, & and # are escaped as %25, %26 and %23. The portal still has to receive the
  // word as it was typed, which the next line checks.
  expect(page.address()).toBe('/pages/index/search_result?keys=50%25%26%231')
  expect(page.asked('/search.php result_base')).toMatchObject([{ keys: 'c' }, { keys: '50%&#1' }])
})

test('whoever logs in next on the phone doesn\'t read what was searched for before', async () => {
  Object.assign(localStorage, { search1_historyKeys: '["学区"]', loginUser: '{"uid":7}' })
  // The key of the words names a kind but no user, so they have to go with the logout, or user 8
  // would find those of user 7.
  logOut()
  localStorage.loginUser = '{"uid":8}'
  const page = await open()
  expect(page.text()).not.toContain('学区')
  await page.type('.search-box input', '新盘')
  await page.enter('.search-box input')
  expect(stored(1)).toEqual(['新盘'])
})

test('each kind has its own words, rankings and results', async () => {
  Object.assign(localStorage, { search1_historyKeys: '["新盘"]', search2_historyKeys: '["学区"]', search3_historyKeys: 'broken' })
  const page = await open()
  expect(page.text()).toContain('新盘')
  // The portal sends the same ranking for each kind here, but the rooms are shown only once 二手房 is
  // chosen.
  expect(page.text()).not.toContain('3室')

  await page.tap('新房')
  // The menu offers the other kinds and leaves out the chosen one.
  expect(page.all('[role=menuitem]').map(one => one.textContent)).toEqual(['二手房', '资讯'])
  await page.tap('二手房')
  expect(page.text()).toContain('学区')
  expect(page.text()).toContain('1江畔3室 / 98㎡120万2湖畔2室')
  await page.tap('学区')
  // The result address of this kind already has a query, so the word is joined with & and not with
  // a second question mark.
  expect(page.address()).toBe('/pages/index/search_result?stype=esf&keys=学区')

  await page.back()
  await page.tap('清空近期搜索')
  expect([stored(1), stored(2)]).toEqual([['新盘'], []])

  page.phone.replies['/search.php base'] = noNetwork
  await page.tap('二手房')
  await page.tap('资讯')
  // The other kind can't be had: what stands there is still of this one, and so are its results.
  expect([page.toasts().at(-1), page.find('.kind')?.textContent, page.phone.loading]).toEqual(['网络异常,请稍后重试!', '二手房', undefined])
  expect(page.text()).toContain('1江畔3室 / 98㎡120万2湖畔2室')
})
