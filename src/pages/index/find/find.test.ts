/*
 * Opens pages of posts with scripted replies, drives them by taps, scrolls and pulls, and compares
 * what they show with the requests they made. Replies are keyed by address and operation, and a
 * function in place of a reply gets the fields of the request. Where it matters which cards are on
 * the screen, `place` makes up their positions.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { topPage } from '@/frame/stack'
import { openPage } from '@/testing/page'
import { errorPage, noNetwork, phone } from '@/testing/phone'

// Vitest hoists this above the imports, so the pages get a socket whose `send` resolves without
// sending.
vi.mock('@/platform/socket', () => ({ openSocket: () => ({ send: async () => {}, close() {} }) }))

/**
 * `more` is spread last, so a test can override a default such as the 4 likes.
 */
const post = (ikey: number, more = {}) => ({ ikey, objtype: 'user_content', objval: ikey, title: `动态${ikey}`, headimg: '/a', nickname: '小满', supports_show: 1, supports: 4, ...more })
const tabs = [{ name: '动态', val: 'dongtai' }, { name: '二手房', val: 'usedhouse' }, { name: '租房', val: 'renthouse' }]
const base = { status: 'success', tabItems: tabs }

/** The titles of the posts in both columns. */
const columns = (page: Awaited<ReturnType<typeof openPage>>) =>
  page.all('.two-columns > div').slice(0, 2).map(column => [...column.querySelectorAll('.card-title')].map(title => title.textContent))

/** The posts stand below one another, 300 px high, the first one at `top`. The window is 812 px high. */
function place(top: number) {
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(812)
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
    // `data-seen` counts from 1. With `top` at -534 the third card reaches from 66 to 366 and the
    // fourth from 366 to 666. Elements without the attribute start at 0.
    return new DOMRect(0, this.dataset.seen ? top + (Number(this.dataset.seen) - 1) * 300 : 0, 180, 300)
  })
}

beforeEach(() => {
  // Also takes back the prototype stubs of `place`, which would otherwise give later tests the
  // same positions.
  vi.restoreAllMocks()
  localStorage.loginUser = JSON.stringify({ uid: 7 })
})

test('deals new cards to the columns, drops those already shown, and loads a tab once', async () => {
  // Post 5 comes again on the second page and post 8 on the third, as happens when a list shifts
  // between two requests.
  const pages = [[1, 2, 3, 4, 5], [5, 6, 7, 8], [8]]
  const page = await openPage('/pages/index/find', {
    '/find2025.php base': base,
    '/find2025.php dongtai': ({ p }: { p?: string }) => ({ list: pages[Number(p) - 1]?.map(key => post(key)), total_page: 3 }),
    '/find2025.php usedhouse': { list: [{ ikey: 'a', photo: '/p', title: '两居', price: '', unitstext: '2室1厅', area: 80 }, { ikey: 'b', title: '三居', price: 120 }], total_page: 1 },
  })
  expect(page.asked('/find2025.php dongtai')).toEqual([expect.objectContaining({ p: '1', uid: '7', phone: '' })])

  await page.scrollToBottom('.scroll-area')
  // The known 5 is dropped before the dealing, which starts on the left again for each page: 6
  // goes left, 7 right and 8 left, though the left column was already longer.
  expect(columns(page)).toEqual([['动态1', '动态3', '动态5', '动态6', '动态8'], ['动态2', '动态4', '动态7']])
  await page.scrollToBottom('.scroll-area')
  // The third page holds only the known 8, so the number of cards stays at eight.
  expect(columns(page).flat()).toHaveLength(8)
  await page.scrollToBottom('.scroll-area')
  expect(page.text()).toContain('没有更多数据了')
  await page.settle(1500)
  expect(page.text()).not.toContain('没有更多数据了')

  await page.tap('二手房')
  // A home without a price is shown as negotiable, and one without rooms and area still has its
  // card.
  expect(page.text()).toContain('两居面议2室1厅 / 80㎡')
  expect(page.text()).toContain('三居120万')
  await page.tap('动态')
  await page.tap('二手房')
  // Three pages of posts and one of homes: neither the scroll past the last page nor the return to
  // a loaded tab asked again.
  expect([page.asked('/find2025.php dongtai').length, page.asked('/find2025.php usedhouse').length]).toEqual([3, 1])
  // Cards that aren't drawn aren't seen.
  expect(page.asked('/find2025.php userContentViews')).toEqual([])
})

// A tab that the base reply doesn't list falls back to the first one. The base is asked for first,
// since it brings the tabs.
test.each([['renthouse', 'renthouse'], ['nothing', 'dongtai']])('opened with the tab %s it loads %s', async (tab, ac) => {
  const page = await openPage(`/pages/index/find?tab=${tab}`, { '/find2025.php base': base })
  expect(phone.requests.filter(({ operation }) => operation.startsWith('/find2025.php')).map(({ operation }) => operation.split(' ')[1])).toEqual(['base', ac])
  expect(page.find('[aria-selected=true]')?.textContent).toBe({ renthouse: '租房', dongtai: '动态' }[ac])
})

test('without its tabs it still has the posts, after a pull', async () => {
  const page = await openPage('/pages/index/find', { '/find2025.php base': errorPage, '/find2025.php dongtai': { list: [post(1)], total_page: 1 } })
  expect([page.text(), page.asked('/find2025.php dongtai')]).toEqual([expect.stringContaining('重新加载'), []])
  await page.pullDown()
  // The replies haven't changed since the page was opened, so the posts come although the tabs
  // still fail.
  expect(columns(page)).toEqual([['动态1'], []])
})

test.each([
  ['/pages/index/find', '/find2025.php dongtai'],
  ['/pagesD/index/video_index', '/video.php index'],
  ['/pagesA/index/live_index', '/live.php list'],
])('the circle of a pull-down ends when the portal refuses: %s', async (address, list) => {
  const page = await openPage(address, {
    '/find2025.php base': base,
    '/video.php cate': {},
    [list]: { list: [post(1)], total_page: 1 },
  })
  // The refusal is set only now, so that the first load succeeds and just the pull is refused.
  phone.replies[list] = { status: 'error', message: '请稍后再试' }
  const { refreshing } = topPage()!
  // The test sets the state of a running refresh by hand; the page has to end it although its
  // second request fails.
  refreshing.value = true
  await page.pullDown()
  await page.settle(500)
  expect([page.asked(list).length, refreshing.value]).toEqual([2, false])
})

test('a like counts when the server says so', async () => {
  const page = await openPage('/pages/index/find', {
    '/find2025.php base': base,
    '/find2025.php dongtai': { list: [post(1), post(2, { supports_show: 0, supports: 9 }), post(3, { headimg: '', supports: 6 })], total_page: 1 },
  })
  // Post 2 has `supports_show` 0 and post 3 has no `headimg`; either is enough to leave out the
  // button.
  expect(page.all('[aria-label=点赞]')).toHaveLength(1)
  const refusal = { status: 'error', message: '您已经点过赞了' }
  // The second one is the other half of a double touch.
  for (const reply of [{ status: 'success' }, refusal, refusal, noNetwork]) {
    phone.replies['/find2025.php doSupport'] = reply
    await page.tap('点赞')
    await page.settle(300)
  }
  expect(page.asked('/find2025.php doSupport')[0]).toMatchObject({ uid: '7', objtype: 'user_content', objval: '1' })
  // Only the success counts, from 4 to 5. Of the three failures the first refusal stays silent,
  // which leaves two toasts.
  expect([page.find('点赞')?.textContent, phone.toasts]).toEqual(['5', [
    { message: '您已经点过赞了', icon: 'none', duration: 3000 },
    { message: '网络异常,请稍后重试!', icon: 'none', duration: 2500 },
  ]])
})

test.each([['dongtai', ['1,2']], ['news', []]])('of the tabs only that of the posts reports what was seen: %s', async (tab, reported) => {
  place(0)
  const page = await openPage(`/pages/index/find?tab=${tab}`, {
    '/find2025.php base': { tabItems: [{ name: '动态', val: 'dongtai' }, { name: '资讯', val: 'news' }] },
    [`/find2025.php ${tab}`]: { list: [post(1), post(2)], total_page: 1 },
  })
  // Both cards end by 600 in a window of 812, so position can't explain the difference: on the
  // news tab they are just as visible, yet nothing is reported.
  expect(page.asked('/find2025.php userContentViews').map(({ ids }) => ids)).toEqual(reported)
})

test('posts that were wholly on the screen are reported, again when the report failed', async () => {
  place(0)
  const reported = () => page.asked('/find2025.php userContentViews').map(({ ids }) => ids)
  const page = await openPage('/pages/index/find_list?hid=101', {
    '/find2025.php userContentViews': noNetwork,
    '/find2025.php dongtai_list': { list: [post(1), post(2), post(3), post(4), post(9, { objtype: 'article' })], total_page: 1, title: '望江云璟' },
  })
  // The third card would end at 900, below the window's 812, so only two are whole.
  expect(reported()).toEqual(['1,2'])

  phone.replies['/find2025.php userContentViews'] = { status: 'success' }
  // Now the first card has left, the second ends just below the header, and the third and fourth are whole.
  place(-534)
  await page.scroll(534)
  // Each scroll starts a wait of 150 ms anew. After 149 ms, another scroll and 149 ms more there
  // is still no new report; the next millisecond brings it.
  await page.settle(149)
  await page.scroll(535)
  await page.settle(149)
  expect(reported()).toHaveLength(1)
  await page.settle(1)
  // The ids of the failed report are kept and sent along with the new ones, even though cards 1
  // and 2 are no longer whole on the screen.
  expect(reported()).toEqual(['1,2', '1,2,3,4'])
})

test('a list of posts keeps the title of its first page', async () => {
  const page = await openPage('/pages/index/find_list?cate=日记&title=看房', { '/find2025.php dongtai_list': { list: [post(1)], total_page: 2, title: '看房日记' } })
  expect(page.text()).toContain('看房日记')
  await page.scrollToBottom()
  // The title in the address goes out with the first request only; from then on the one from the
  // reply is sent. A missing `hid` is sent as 0.
  expect(page.asked('/find2025.php dongtai_list').map(({ p, cate, hid, title }) => [p, cate, hid, title])).toEqual([['1', '日记', '0', '看房'], ['2', '日记', '0', '看房日记']])
})
