/*
 * Plays through the library of exclusive homes with faked portal replies and checks both the
 * requests and the rows on show. `openLibrary` opens the page with usable default replies, which a
 * test overrides by operation; `page.last()` is the latest request for the list, and `page.go`
 * taps several things in turn. Replies given as functions share variables with the test, so the
 * portal's side can change between two requests.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { push } from '@/frame/stack'
import { late, noNetwork, phone, silence } from '@/testing/phone'
import { home, list, openLibrary, overview } from './tryLibrary'

// Measures replaced on HTMLElement.prototype would otherwise reach the tests that follow.
afterEach(() => void vi.restoreAllMocks())

test('each list is asked for what is chosen on its tab; further pages go out with the fields of the first', async () => {
  const page = await openLibrary()
  expect(page.last()).toMatchObject({ tab: '1', keys: '', hid: '0', mid: '', dist: '0', price: '0', units: '0', areas: '', order: '0', ids: '', p: '1' })
  await page.go('区域', '北渡区', '户型', '三室', '两室', '确定', '更多', '90㎡以下', '确定')
  expect(page.last()).toMatchObject({ dist: '2', units: '1,2', areas: '7' })
  // A single choice gives the tab its name, two give a count behind the caption, and a choice
  // under 更多 turns that caption into 多选.
  expect(page.all('.tabs button').map(({ textContent }) => textContent)).toEqual(['北渡区', '总价', '户型(2)', '多选', ''])

  await page.type('请输入关键字', '没有搜索')
  // The size is unticked without 确定 and the keyword typed without enter, so neither belongs to the
  // list on show yet. Page 2 has to repeat the fields of page 1, or it would continue a different
  // list.
  await page.go('多选', '90㎡以下', '多选')
  await page.scrollToBottom()
  expect(page.last()).toMatchObject({ p: '2', keys: '', areas: '7' })
  // A new search starts at page 1 and takes up both pending changes.
  await page.enter('请输入关键字')
  expect([page.last(), page.all('.tabs button')[3]?.textContent]).toEqual([expect.objectContaining({ p: '1', keys: '没有搜索', areas: '' }), '更多'])
  await page.tap('今日更新')
  await page.tap('今日更新')
  expect(page.asked(list).slice(-2).map(({ mid }) => mid)).toEqual(['4', ''])

  await page.tap('我的收藏夹')
  expect(page.last()).toMatchObject({ tab: '3', keys: '', down_price: '0' })
  // Fields of the library tab must not go along to the collection.
  expect(Object.keys(page.last() ?? {}).filter(name => ['dist', 'ids'].includes(name))).toEqual([])
  await page.tap('分享记录')
  expect(page.asked('/esf_dujia.php share_list')).toHaveLength(1)
  await page.tap('独家房源')
  expect(page.last()).toMatchObject({ tab: '1', dist: '0', units: '0' })
})

test('an answer for another tab is dropped, also when it comes last', async () => {
  const answer = late()
  // Tab 2 is answered last, when tab 3 already has its rows; home 9 would replace home 3 if that
  // answer were taken.
  const page = await openLibrary({ [list]: ({ tab }: { tab: string }) => (tab === '2' ? answer.due() : { list: [home(Number(tab))], total_num: 1 }) })
  await page.tap('我的独家')
  await page.tap('我的收藏夹')
  answer({ list: [home(9)], total_num: 1 })
  await page.settle()
  expect(page.all('.row-title').map(({ textContent }) => textContent)).toEqual(['房3'])
})

test('whoever finds nothing is led to what there is', async () => {
  const recommend_search = [{ name: '区域', checked: 1, data: [{ type: 'district', value: 2, name: '北渡区', total: 6 }] }, { name: '小区', data: [{ type: 'house', value: 310, name: '锦绣家园', total: 5 }] }, { name: '户型', data: [{ type: 'units', value: 0, name: '不限', total: 9 }] }]
  // `splice(0)` hands the suggestions out once and empties the array, so later searches bring none
  // and those of the first must still be on offer. A request with an `hid` finds a home, which is
  // how choosing the estate leads out of the empty result.
  const page = await openLibrary({ [list]: ({ keys, hid }: Record<string, string>) => (keys && hid === '0' ? { list: [], total_num: 0, recommend_search: recommend_search.splice(0) } : { list: [home(1)], total_num: 1 }) })
  const search = async () => (await page.type('请输入关键字', '月球'), await page.enter('请输入关键字'))
  await search()
  expect(page.find('.filter-bar')).toBeNull()
  await page.tap('北渡区')
  expect([page.last(), page.find('.filter-bar')?.textContent]).toEqual([expect.objectContaining({ keys: '', dist: '2' }), expect.stringContaining('北渡区')])
  await search()
  await page.go('户型', '不限9套')
  // 不限 has the value 0 and still counts as a choice: it drops the keyword.
  expect([page.last(), page.toasts()]).toEqual([expect.objectContaining({ keys: '', hid: '0', units: '0' }), []])
  await search()
  await page.go('小区', '锦绣家园5套')
  expect(page.last()).toMatchObject({ keys: '锦绣家园', hid: '310', dist: '0' })
})

test('homes count as seen that have rested between the bars; they are reported together, or when the page is left', async () => {
  /** Where the rows lie, by the ids of their homes. */
  let places: Record<string, [top: number, bottom: number]> = { 1: [200, 400], 2: [400, 737], 3: [199, 300], 4: [250, 380] }
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(800)
  // A regular function, since `this` has to be the measured element. Whatever has no entry in
  // `places` lies from 0 to 0 and so isn't seen.
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
    const [top, bottom] = places[this.dataset.seen ?? ''] ?? [0, 0]
    return new DOMRect(0, top, 375, bottom - top)
  })
  const page = await openLibrary({
    [overview]: { threeGoodHouse: [home(1)] },
    [list]: { list: [home(1), home(2), home(3), home(4, { viewed: 1 })], total_num: 4 },
  })
  const reported = () => page.asked('/esf_dujia.php set_views').map(({ ids }) => ids)
  const unseen = () => page.all('[aria-label="没看过"]').length
  // Home 1 counts twice, above the list and in it, while home 4 came as viewed: 2 + 1 + 1 = 4.
  expect(unseen()).toBe(4)
  await page.settle(549)
  expect(unseen()).toBe(4)
  await page.settle(1)
  // Home 3 begins one pixel above 200 and home 2 ends too low, at 737 of 800, so just home 1 is
  // seen. Both its marks go, which leaves 4 - 2 = 2.
  expect([unseen(), reported()]).toEqual([2, []])

  const scroll = async (to: typeof places, ms: number) => {
    places = to
    await page.scroll(10)
    await page.settle(ms)
  }
  // 449 ms is one too few for home 2, and scrolling on starts the wait anew for home 3.
  await scroll({ 2: [300, 500] }, 449)
  await scroll({ 3: [300, 500] }, 450)
  expect(unseen()).toBe(1)
  // The two seconds until the report run from the last home seen, so 1 and 3 go out in one
  // request.
  await page.settle(1999)
  expect(reported()).toEqual([])
  await page.settle(1)
  expect(reported()).toEqual(['1,3'])

  await scroll({ 2: [300, 500] }, 450)
  // Leaving the page sends what is left without waiting for the two seconds.
  push('/pagesF/my/setting')
  await page.settle()
  expect(reported()).toEqual(['1,3', '2'])
})

// Buttons that end a sale or take a home down belong to the tab of one's own homes, and a home
// that is over can't be shared. The caption 续期展示 comes from the portal as `continue_btn`.
test.each([
  ['独家房源', { is_self: 0 }, ['立即收藏', '一键分享']],
  ['独家房源', { is_proxy: 1, is_expire: 1 }, ['取消收藏']],
  ['独家房源', { is_self: 1 }, ['一键分享']],
  ['我的独家', { is_self: 1, can_canceldujia: 1 }, ['已成交下架', '直接下架', '取消独家', '一键分享']],
  ['我的独家', { is_self: 1, is_expire: 1, continue_btn: '续期展示' }, ['已成交下架', '直接下架', '续期展示']],
  ['我的收藏夹', { is_proxy: 1 }, ['取消收藏', '一键分享']],
])('on the tab "%s" a home that is %j offers %j', async (tab, more, buttons) => {
  const page = await openLibrary({ [list]: { list: [home(1, more)], total_num: 1 } })
  await page.tap(tab)
  expect(page.all('.picture-row footer button').map(({ textContent }) => textContent)).toEqual(buttons)
})

test('a home that was collected reads so wherever it stands, also when the answer got lost', async () => {
  let is_proxy = false
  const page = await openLibrary({
    [overview]: () => ({ threeGoodHouse: [home(1, { is_proxy })] }),
    [list]: () => ({ list: [home(1, { is_proxy }), home(2)], total_num: 2 }),
    '/esf_dujia.php save_join': () => ((is_proxy = true), noNetwork),
  })
  // The portal has saved the choice although its answer is lost, so the page must ask again to
  // learn of it. Home 1 stands above the list and in it, and both buttons have to change.
  await page.tap(page.all('.quiet')[0]!)
  expect(page.all('.quiet').map(({ textContent }) => textContent)).toEqual(['取消收藏', '取消收藏', '立即收藏'])
})

test('what is done with a home is asked first; one that is collected stays in its place, one that is sold goes', async () => {
  const page = await openLibrary({ [overview]: { threeGoodHouse: [home(1)] }, '/esf_dujia.php save_join': { status: 'success', message: '收藏成功' } })
  phone.confirms = false
  await page.tap('立即收藏')
  expect([page.asked('/esf_dujia.php save_join'), phone.questions]).toMatchObject([[], [{ content: '确定收藏该房源?', confirmText: '收藏', cancelText: '放弃' }]])
  phone.confirms = true
  await page.tap(page.all('.quiet')[0]!)
  // After a clear success both copies of the home change without a new request for the list.
  expect([page.all('.quiet').map(({ textContent }) => textContent), page.asked(list).length]).toEqual([['取消收藏', '取消收藏', '立即收藏', '立即收藏'], 1])

  const own = [1, 2].map(id => home(id, { is_self: 1 }))
  Object.assign(phone.replies, { [list]: () => ({ list: own, total_num: own.length }), '/esf_dujia.php have_deal': { status: 'error', message: '还在审核' } })
  await page.tap('我的独家')
  await page.tap('已成交下架')
  expect([phone.toasts.at(-1), page.all('.tick-row').length]).toEqual([{ message: '还在审核', icon: 'none', duration: 3000 }, 2])
  // `own.pop()` shortens what the portal lists from then on, and the rows on show must follow that
  // list.
  phone.replies['/esf_dujia.php have_deal'] = () => (own.pop(), { status: 'success', message: '已下架' })
  await page.tap('已成交下架')
  expect(page.all('.row-title').map(({ textContent }) => textContent)).toEqual(['房1'])
})

test('the place of a home can be followed, or be all that is looked at', async () => {
  const page = await openLibrary({ '/esf_dujia.php save_attention': { status: 'success', message: '关注成功' } })
  // `choice` is an index into the sheet that `followFrom` offers: for an estate 0 follows it, 1
  // looks only there and 2 follows its district; for a district there are just 0 and 1.
  const choose = (place: string, choice: number) => ((phone.chooses = choice), page.go(place))
  await choose('江滨花园', 2)
  await choose('临江区', 0)
  expect(page.asked('/esf_dujia.php save_attention').map(({ attention_type, attention_value }) => [attention_type, attention_value])).toEqual([['district', '1'], ['district', '1']])
  await choose('江滨花园', 1)
  expect(page.last()).toMatchObject({ keys: '江滨花园', hid: '301' })
  // The estate gives way to whatever is typed from now on.
  page.find('input')?.dispatchEvent(new FocusEvent('focusin', { bubbles: true }))
  // The words are unchanged, but entering them makes a plain search of them, so `hid` falls back
  // to 0.
  await page.enter('请输入关键字')
  expect(page.last()).toMatchObject({ keys: '江滨花园', hid: '0' })
  await choose('临江区', 1)
  expect(page.last()).toMatchObject({ keys: '', dist: '1' })
})

test('notices lead on, and once they have been answered they are gone', async () => {
  const page = await openLibrary({
    [overview]: { userAttentionNoView: { show: 1, name: '北渡区 两室', count: 3, type: 'filter', value: { district: 2, price: '', units: 1 } }, oftenViewGuide: { show: 1, name: '和平里', type: 'house', value: 336 } },
    [list]: { list: [home(1)], total_num: 1, filter_attention_name: '北渡区', filter_attention_vals: { district: 2, act: 'del_attention', uid: 1, attention_name: '?' } },
  })
  await page.tap('去看看')
  // The empty price in the notice's value goes out as 0, like a price that was never chosen.
  expect(page.last()).toMatchObject({ dist: '2', price: '0', units: '1' })
  await page.tap(page.all('.notice .quiet')[0]!)
  await page.tap(page.all('.notice button')[0]!)
  // The record brings an `act`, `uid` and `attention_name` of its own. Those of the request must
  // win, or the save would go out as del_attention.
  expect(page.last('/esf_dujia.php save_attention_filter')).toMatchObject({ act: 'save_attention_filter', uid: '2', attention_name: '北渡区', district: '2' })
  expect(page.all('.notice')).toEqual([])
  // The overview is asked for on opening, after the follow and on coming back, which makes 3;
  // changing tabs adds none. Its faked answer still holds the notices, so the page itself has to
  // remember that they are done with.
  await page.go('分享记录', '独家房源')
  push('/pagesF/my/setting')
  await page.settle()
  await page.back()
  // What is followed has changed in between, and so it has since the page was left.
  expect([page.asked(overview).length, page.all('.notice')]).toEqual([3, []])
})

test('follows are chosen and saved together; one that is given up leaves the others ticked', async () => {
  const followed = [{ id: 5, name: '临江区', value: 1, attention: 1 }]
  const page = await openLibrary({
    [overview]: { haveAttentions: '临江区' },
    '/esf_dujia.php my_attention': () => ({ district: [...followed, { id: 0, name: '北渡区', value: 2 }], house: [{ name: '和平里', value: 336 }] }),
    '/esf_dujia.php attention_house_search': { house: [{ name: '和平里', value: 336 }, { name: '同心家园', value: 320 }] },
    '/esf_dujia.php del_attention': () => (followed.pop(), { status: 'success', message: '已取消' }),
  })
  await page.tap('添加关注')
  const [save, saved] = ['保存关注', '/esf_dujia.php save_attention_all']
  await page.tap(save)
  await page.go('临江区')
  expect(page.toasts()).toEqual(['没有要保存的项目!', '删除请点右上角!'])
  await page.go('北渡区')
  // Giving up 临江区 brings the follows anew, and the tick on 北渡区 has to outlast that.
  await page.tap('不再关注临江区')
  await page.type('搜索小区名', '家园')
  await page.enter('搜索小区名')
  // 和平里 comes in both replies but is listed once, behind the newly found estate.
  expect(page.all('.cells [aria-pressed]').map(({ textContent }) => textContent)).toEqual(['北渡区', '同心家园', '和平里'])
  await page.go('同心家园')
  await page.tap(save)
  expect(page.last(saved)).toMatchObject({ district: '2', house: '320' })
  expect(page.asked(overview)).toHaveLength(3)
})

test('what was given up by a touch without an answer is no longer followed', async () => {
  const followed = [{ id: 5, name: '临江区', value: 1, attention: 1 }]
  const page = await openLibrary({
    [overview]: { haveAttentions: '临江区' },
    '/esf_dujia.php my_attention': () => ({ district: followed }),
    '/esf_dujia.php del_attention': () => (followed.pop(), noNetwork),
  })
  await page.tap('添加关注')
  await page.tap('不再关注临江区')
  // The portal removed the follow before its answer got lost, so the page must show what a new
  // request brings and not its old state.
  expect(page.all('.cells button')).toEqual([])
})

test('nothing is asked for somebody who isn\'t logged in, and everything after the login', async () => {
  localStorage.loginUser = ''
  const page = await openLibrary()
  expect([page.address(), page.asked('/esf_dujia.php base')]).toEqual([expect.stringContaining('/pagesF/my/login'), []])
  await page.tap('[aria-label="返回"]')
  expect(page.text()).toContain('请先登录后再查看独家房源')
  // The library is covered and then shown again, with the login stored in between; that return is
  // what loads it.
  push('/pagesF/my/setting')
  await page.settle()
  localStorage.loginUser = JSON.stringify({ uid: 2 })
  await page.back()
  await page.settle(300)
  expect([page.text().includes('请先登录'), page.all('.tick-row').length]).toEqual([false, 3])
})

// Group 3 is barred, and so is group 0, to which an empty reply falls back. A reply with an error
// message or one that got lost says nothing about the user, so it bars nobody.
test.each([
  [{ user_group: 3 }, true],
  [{}, true],
  [{ user_group: 9 }, false],
  [{ err_msg: '稍后再来' }, false],
  [noNetwork, false],
  [silence, false],
])('after the base reply %j the library is barred: %s; its homes are there all the same', async (base, barred) => {
  const page = await openLibrary({ '/esf_dujia.php base': base })
  // The list waits until the base request has ended, well or not: silence leaves 0 rows, a failure
  // still gives all 3.
  expect([page.text().includes('只有认证经纪人才可使用'), page.all('.tick-row').length]).toEqual([barred, base === silence ? 0 : 3])
  if (base !== noNetwork) return
  phone.replies['/esf_dujia.php base'] = { user_group: 5, topTabs: [{ name: '独家房源', value: 1 }] }
  await page.tap('加载失败，点击重试')
  expect(page.all('[role="tab"]').map(({ textContent }) => textContent)).toEqual(['独家房源'])
})
