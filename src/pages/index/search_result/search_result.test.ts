/*
 * Runs the result page against a portal whose tabs, groups and lists are set below. The tab zh
 * asks for "result_all", which brings groups of several kinds, while another tab asks for
 * "result_list", page by page. The tests therefore count and compare those two questions to see
 * which tab the page is on and whether it asks more often than needed.
 */
import { expect, test, vi } from 'vitest'
import { openPage } from '@/testing/page'
import { late, noNetwork } from '@/testing/phone'

const tabs = ['zh', 'xf', 'sp', 'zx', 'hp', 'wd'].map((value, index) => ({ name: `标签${value}`, value, checked: index === 0 }))
const question = (content: string) => ({ url: '/pagesD/index/ask_detail?id=1', content })
const video = (id: number) => ({ url: '', thumb: '', title: `视频${id}`, tags: '' })

/**
 * The question in the first group repeats the word that was asked for, so the text of the page
 * proves whose results are shown. The groups differ on purpose: 问答 has a label but no address for
 * "more", 资讯 has an address but no label, and the last two aren't kinds of results.
 */
const replies = {
  '/search.php result_base': { title: '结果', tabGroup: tabs, share: {} },
  '/search.php result_all': ({ keys }: Record<string, unknown>) => ({
    result: keys === '没有' ? [] : [
      { type: 'wd', typename: '问答', total: 12, moreurl: '', morebtn: '更多问答', search: [question(`${keys}怎么样`)] },
      { type: 'zx', typename: '资讯', total: 0, moreurl: '/pagesD/index/news_index', morebtn: '', search: [] },
      { type: 'hotkeys', typename: '大家还在搜', search: [{ skeys: '江景房' }] },
      { type: 'comment', typename: '满意吗', search: [{ img: '', text: '很满意', value: 1, checked: 0 }] },
    ],
  }),
  '/search.php result_list': { list: [], total_page: 1 },
}
const open = (query: string) => openPage(`/pages/index/search_result${query}`, replies)

test('opened on a kind, it asks for all kinds when their tab is chosen, once a word', async () => {
  const scrollTo = vi.spyOn(Element.prototype, 'scrollTo')
  const page = await open('?keys=50%25&stype=wd')
  expect(scrollTo).toHaveBeenCalledWith({ left: 200, behavior: 'smooth' })
  // The word is decoded once on its way from the address: 50%25 arrives as 50%.
  expect(page.asked('/search.php result_list')).toMatchObject([{ keys: '50%', stype: 'wd', p: '1' }])
  expect(page.text()).toContain('没有相关信息 ^_^')

  await page.tap('标签zh')
  await page.tap('标签xf')
  await page.tap('标签zh')
  // The tab zh was chosen twice for the same word, but its groups are kept and asked for only
  // once.
  expect(page.asked('/search.php result_all')).toHaveLength(1)
  expect(page.text()).toContain('问答共12条')
})

test('a word that is searched before the tabs have come chooses all kinds, and is asked for once', async () => {
  const answer = late()
  const page = await openPage('/pages/index/search_result?keys=江&stype=xf', { ...replies, '/search.php result_base': answer.due })
  await page.type('.search-box input', '湖')
  await page.enter('.search-box input')
  // The tabs come late and have xf checked, as the address wanted. The word typed meanwhile has to
  // win: zh is selected, 湖 is the only word asked for, and no list of xf is loaded.
  answer({ tabGroup: tabs.map(tab => ({ ...tab, checked: tab.value === 'xf' })) })
  await page.settle()
  expect([page.find('[aria-selected=true]')?.textContent, page.asked('/search.php result_all').map(({ keys }) => keys), page.asked('/search.php result_list')]).toEqual(['标签zh', ['湖'], []])
})

test('"more" opens the address of a group, else its tab', async () => {
  const page = await open('?keys=江')
  await page.tap('更多问答')
  // Without an address of its own the group leads to its tab, which then asks for its list.
  expect(page.asked('/search.php result_list')).toMatchObject([{ stype: 'wd' }])
  await page.tap('标签zh')
  await page.tap('资讯')
  expect(page.address()).toBe('/pagesD/index/news_index')
})

test('searches again from its own box, and for a word that others search', async () => {
  const page = await open('?keys=江')
  // A blank counts as no word.
  await page.type('.search-box input', ' ')
  await page.enter('.search-box input')
  expect(page.toasts()).toEqual(['请输入搜索关键词!'])

  await page.tap('江景房')
  expect(page.text()).toContain('江景房怎么样')
  await page.type('.search-box input', '没有')
  await page.enter('.search-box input')
  expect(page.text()).toContain('没有找到相关信息 ^_^')

  page.phone.replies['/search.php result_all'] = noNetwork
  await page.enter('.search-box input')
  // A failed search must take the loading sign away as well, or it would stay in front of the
  // page.
  expect(page.phone.loading).toBeUndefined()
})

test('deals videos into two columns, each page from the left', async () => {
  const page = await openPage('/pages/index/search_result?keys=江&stype=sp', {
    ...replies,
    '/search.php result_list': ({ p }: Record<string, unknown>) => ({ list: (p === '1' ? [1, 2, 3] : [4]).map(video), total_page: 2 }),
  })
  await page.scrollToBottom()
  // The first page deals 1 and 3 to the left and 2 to the right. Video 4 opens the second page, so
  // it goes left again, although the right column is shorter.
  expect(page.all('.two-columns > div').map(column => column.textContent)).toEqual(['视频1视频3视频4', '视频2'])

  page.phone.replies['/search.php result_list'] = noNetwork
  await page.tap('标签sp')
  expect(page.find('重新加载')).toBeTruthy()
})

test('takes an opinion from somebody who is logged in; the login comes back to the word', async () => {
  localStorage.loginUser = JSON.stringify({ uid: 5 })
  const page = await open('?keys=江%26湖')
  page.phone.replies['/search.php comment_result'] = noNetwork
  await page.tap('很满意')
  page.phone.replies['/search.php comment_result'] = { status: 'success', message: '谢谢' }
  await page.tap('很满意')
  // The first try got no answer, so the opinion can be given again. After the thanks the button
  // stays pressed, even when the tab changes and comes back.
  expect(page.toasts()).toEqual(['系统错误,请稍后重试', '谢谢'])
  expect(page.asked('/search.php comment_result')[0]).toMatchObject({ uid: '5', keys: '江&湖', comment: '1' })

  await page.tap('标签xf')
  await page.tap('标签zh')
  expect(page.all('[aria-pressed=true]').map(one => one.textContent)).toEqual(['很满意'])

  localStorage.loginUser = ''
  await page.tap('很满意')
  // Still the two questions from before: without a login nothing is sent.
  expect(page.asked('/search.php comment_result')).toHaveLength(2)
  // The address is encoded as a whole, so its %26 becomes %2526, and decoding it once gives back
  // the address with the word 江&湖 intact.
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent('/pages/index/search_result?keys=江%26湖')}`)
})
