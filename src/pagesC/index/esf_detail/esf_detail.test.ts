/*
 * Tests the page of a home for sale, from the link that opens it to the boxes and pages that it
 * leads to. `open` supplies a listing and one comment; a test changes single fields or replies of
 * these and then reads the screen, the recorded requests and the local storage. Sections below the
 * top are drawn bit by bit, so tests that look there call `drawAll` first. Each test starts with a
 * logged-in user.
 */
import { beforeEach, expect, test } from 'vitest'
import { getStorageList } from '@/common/storage'
import { errorPage, noNetwork, phone } from '@/testing/phone'
import { openPage } from '@/testing/page'

const data = {
  id: 5, title: '南山花苑 3室', price: 100, hid: 3, hname: '南山花苑', uid: 31, user_group: 5, is_rz: 1, agent_name: '陈思远', contact_name: '陈思远', contact_phone: '13800000002', chaturl: '/pagesE/chat/chats?uid=31',
  house: { hid: 3, hname: '南山花苑' }, unitsShi: 3, unitsWei: 1,
}
const comment = { id: 30, uid: 9, user_group: 3, nickname: '小满', content: '采光很好', replyCount: 4, supportCount: 2 }

/**
 * The second argument mixes the query with replies: `query` is taken out and the rest is spread
 * last, so that it replaces the replies given here. `more` is laid over the fields of the listing.
 */
const open = (more: object = {}, { query = 'id=5', ...replies }: Record<string, unknown> = {}) =>
  openPage(`/pagesC/index/esf_detail?${query}`, { '/esf.php details': { data: { ...data, ...more } }, '/esf.php detail_comment': { data: { list: [comment], count: 1 } }, ...replies })

/** Draws all sections, one a frame. */
const drawAll = (page: Awaited<ReturnType<typeof open>>) => page.settle(500)

beforeEach(() => (localStorage.loginUser = JSON.stringify({ uid: 7, phone: '13800000007' })))

test('a shared link tells where the visitor comes from, and the reply may know better', async () => {
  const page = await open({ hname: '南山花苑二期', scene: { frm: 'poster', share_uid: 0, proxy_uid: 12 } }, { query: 'id=5&frm=share&share_uid=7&proxy_uid=9' })
  expect(page.asked('/esf.php details')).toMatchObject([{ id: '5', frm: 'share', share_uid: '7', proxy_uid: '9', uid: '7', phone: '13800000007' }])
  // The reply wins where it has a value: 'poster' replaces 'share', and 12 replaces 9. Its
  // `share_uid` of 0 counts as none, so the 7 of the link stays.
  expect(page.address()).toBe('/pagesC/index/esf_detail?id=5&frm=poster&share_uid=7&proxy_uid=12')
  expect(page.asked('/esf.php house_detail_price')).toMatchObject([{ hid: '3' }])
  // The listing's own `hname` is sent, not the one within `house`, which still reads '南山花苑'.
  expect(page.asked('/esf.php detail_ask')).toMatchObject([{ id: '5', hid: '3', hname: '南山花苑二期' }])
  expect(getStorageList('usedhouse_history')).toEqual(['5'])
})

test('what is no listing is left: at once without an id, after its message when the portal refuses', async () => {
  const none = await open({}, { query: 'id=0' })
  expect([none.address(), none.asked('/esf.php details')]).toEqual(['/pages/index/index', []])

  const gone = await open({ err_msg: '房源已下架' })
  // The refusal also keeps the sections from asking: no questions are fetched for a listing that
  // is gone.
  expect([gone.toasts(), gone.asked('/esf.php detail_ask')]).toEqual([['房源已下架'], []])
  // The message has time to be read before the page is left.
  await gone.settle(1500)
  expect(gone.address()).toBe('/pages/index/index')
})

test('a listing that did not come can be asked again', async () => {
  const page = await open({}, { '/esf.php details': errorPage })
  expect(page.text()).not.toContain('预约看房')
  phone.replies['/esf.php details'] = { ...data }
  await page.tap('重新加载')
  expect(page.find('.summary h1')?.textContent).toBe('南山花苑 3室')
  expect(page.text()).toContain('3室1卫')
})

test('questions that did not come are not told as none', async () => {
  const page = await open({}, { '/esf.php detail_ask': noNetwork })
  await drawAll(page)
  expect(page.text()).not.toContain('大家都在问(')
  // The list is empty but the count is 6; the heading takes the count and not the length of the
  // list.
  phone.replies['/esf.php detail_ask'] = { data: { list: [], count: 6 } }
  await page.tap('加载失败，点击重试')
  expect(page.text()).toContain('大家都在问(6)')
})

test('a section whose answer got lost is asked for again once the line is back', async () => {
  const page = await open({}, { '/esf.php house_detail_price': noNetwork })
  window.dispatchEvent(new Event('online'))
  await page.settle()
  // Only the section that failed is asked again, hence 2 requests. The history of prices had its
  // answer and stays at 1.
  expect(['house_detail_price', 'detail_pricehis'].map(ac => page.asked(`/esf.php ${ac}`).length)).toEqual([2, 1])
})

// Each row gives the changed fields, the texts that must be there and those that must not. Status
// 2 alone takes away the appointment and the quick questions, a `statustext` also the buttons at
// the foot. In the last row there is neither a chat nor a phone number.
test.each([
  [{}, ['立即预约', '热门', '最低多少钱', '微聊', '预约看房', '分享海报'], []],
  [{ status: 2 }, ['预约看房', '分享海报'], ['立即预约', '热门', '最低多少钱']],
  [{ status: 2, statustext: '已成交', statusbotbtn: '看看别的' }, ['已成交', '看看别的'], ['分享海报', '立即预约']],
  [{ chaturl: '', contact_phone: '', company_name: '诺家' }, ['诺家'], ['分享海报', '电话咨询']],
])('what stands on the page of a listing with %o', async (more, there, absent) => {
  const page = await open({ hotAsk: { title: '热门', data: [{ title: '问' }] }, chatAsk: { data: [{ title: '最低多少钱' }] }, ...more })
  await drawAll(page)
  // Listings without quick questions have no such button; for them the test ends after the texts.
  const questions = page.find('.quick-ask .round-button')
  if (questions) await page.tap(questions)
  for (const text of there) expect(page.text()).toContain(text)
  for (const text of absent) expect(page.text()).not.toContain(text)
  if (!questions) return
  await page.back()
  // Going back closes the open questions and stays on the page of the home.
  expect([page.address(), questions.getAttribute('aria-expanded')]).toEqual([expect.stringContaining('esf_detail'), 'false'])
})

// The two texts open different boxes: the report, and the explanation of the property fee.
test.each(['举报', '每月2元'])('an agent offers help once, and whatever opens a box sends the offer away: "%s"', async opens => {
  const page = await open({ house: { ...data.house, proper_fee: { text: '每月2元' } }, agent_invite: { realname: '陈思远', title: '我来帮您', showdelay: 3, showtime: 5 } })
  const seen = () => page.text().includes('我来帮您')
  expect(seen()).toBe(false)
  // `showdelay: 3` means three seconds: nothing is seen at the start, and the offer is there after
  // 3000 ms.
  await page.settle(3000)
  expect(seen()).toBe(true)
  await page.tap(opens)
  // About 3.3 seconds have passed by now, too few for `showtime: 5` to have ended the offer by
  // itself, so it was the tap that did.
  await page.settle(300)
  expect(seen()).toBe(false)
})

test('what is asked by a link stays when the fact is missing, and an explanation without a text opens nothing', async () => {
  const chaturl = '/pagesE/chat/chats?uid=31'
  const page = await open({
    house: { ...data.house, proper_fee: { text: '2.5元', desc: '' }, parking_fees: { text: '300元', desc: '<p>含管理费</p>' } },
    floorDesc: '',
    build_time: 0,
    pro_age: 0,
    storeyChat: { text: '咨询楼层', chaturl },
    taxationChat: { text: '咨询详细税费', chaturl },
    sameHouse: [{ id: 9, title: '同价房', price: 0, area: 88 }],
  })
  await drawAll(page)
  // The floor and the tax have no fact of their own, so the text of their chat link stands in that
  // place.
  for (const text of ['楼层：咨询楼层', '税费：咨询详细税费', '同价房', '88㎡']) expect(page.text()).toContain(text)
  // A year or an age of 0 means unknown and must not be printed as '0年'.
  expect(page.text()).not.toMatch(/0年|持平/)
  await page.tap('2.5元')
  // The fee has a `desc` of '', so its tap opens no box; the parking fee below has one and does.
  expect(page.find('[role=dialog]')).toBeNull()
  await page.tap('300元')
  expect(page.find('[role=dialog]')).not.toBeNull()
  await page.tap('知道了')
  await page.tap('同价房')
  expect(page.address()).toBe('/pagesC/index/esf_detail?id=9')
})

// Each row holds the stored ids before and after. Home 5 is put in front when it is new. When it
// is already there the list keeps its order, also where the id was stored as the number 5 and not
// as text. With ten ids stored, the last one, 0, drops out to make room.
test.each([
  [['1', '2'], ['5', '1', '2']],
  [[1, 5, 2], [1, 5, 2]],
  [[10, 9, 8, 7, 6, 4, 3, 2, 1, 0], ['5', 10, 9, 8, 7, 6, 4, 3, 2, 1]],
])('compares the home with %j', async (before, after) => {
  localStorage.usedHousePk = JSON.stringify(before)
  const page = await open()
  await page.tap('对比')
  expect([getStorageList('usedHousePk'), page.address(), page.toasts()]).toEqual([after, '/pagesC/index/esf_pk', []])
})

test('an estate is followed at once, and given up only after a question', async () => {
  const page = await open({}, { '/esf.php subscribeHouse': { status: 'success', message: '好' } })
  await drawAll(page)
  await page.tap('订阅动态')
  phone.confirms = false
  await page.tap('取消订阅')
  // Only the first tap sent something; the refused question kept the second one from the portal.
  expect(page.asked('/esf.php subscribeHouse')).toMatchObject([{ type: 'subscribe', hid: '3' }])
  phone.confirms = true
  phone.replies['/esf.php subscribeHouse'] = noNetwork
  await page.tap('取消订阅')
  // After a lost request the page must still show the estate as followed.
  expect([page.toasts().at(-1), Boolean(page.find('取消订阅'))]).toEqual(['系统错误,请稍后重试', true])
})

test('a text is answered without the login; what the portal refuses stays', async () => {
  localStorage.removeItem('loginUser')
  const page = await open({}, { '/esf.php replyComment': { status: 'error', message: '请先登录' } })
  await drawAll(page)
  await page.tap('采光很好')
  await page.type('回复 @小满:', '请问是几楼')
  await page.tap('发布')
  // `uid` '0' shows that the answer went out without a login. `replyid` is the id of the comment
  // that was tapped.
  expect(page.asked('/esf.php replyComment')).toMatchObject([{ uid: '0', id: '5', hid: '3', replyid: '30', content: '请问是几楼' }])
  await page.settle(2000)
  // The text is still in its field two seconds after the refusal, so the user needn't write it
  // again.
  expect([page.toasts().at(-1), page.find('textarea')]).toEqual(['请先登录', expect.objectContaining({ value: '请问是几楼' })])

  await page.tap('我要点评')
  // A comment of one's own, unlike an answer, asks for the login before anything can be written.
  expect(phone.questions.at(-1)?.content).toBe('登录之后才能进行评论,是否立即登录?')
})

test('after a comment its section is asked again; the agent is asked by a question about this home', async () => {
  const page = await open({}, { '/esf.php pubComment': { status: 'success', message: '点评成功' } })
  await drawAll(page)
  await page.tap('我要点评')
  await page.type('说点什么吧...', '房子不错')
  await page.tap('发布')
  await page.settle(10)
  // One request for the section came from opening the page, the second follows the comment.
  expect([page.asked('/esf.php pubComment').length, page.asked('/esf.php detail_comment').length]).toEqual([1, 2])
  await page.tap('我要提问')
  // `touid` 31 is the `uid` of the listing's agent, and `esfid` names this home.
  expect(page.address()).toBe('/pagesD/index/ask_input?hid=3&hname=南山花苑&touid=31&utype=jjr&cate=2&scate=7&esfid=5')
})

test('a comment that is written on the page of all comments stands on the page of the home, too', async () => {
  const page = await open({}, { '/esf.php pubComment': { status: 'success', message: '点评成功' }, '/esf.php detail_comment_list': { list: [comment], total_page: 1 } })
  await drawAll(page)
  // The page of all comments is put on top, so the page of the home lives on below it and can hear
  // of the new comment.
  push('/pagesC/index/esf_comment?id=5&hid=3')
  await page.settle(500)
  await page.tap('我要点评')
  await page.type('说点什么吧...', '房子不错')
  await page.tap('发布')
  await page.settle(10)
  // Both lists are asked for twice: once when they opened and once after the comment.
  expect(['detail_comment', 'detail_comment_list'].map(ac => page.asked(`/esf.php ${ac}`).length)).toEqual([2, 2])
})

test('a home that is collected in a list above its page reads so on the page, too', async () => {
  const page = await open({ status: 1 }, { '/esf_love.php list': { list: [{ id: 5, title: '南山花苑 3室' }], total_page: 1 } })
  push('/pagesC/index/esf_love_more')
  await page.settle(500)
  await page.tap('收藏')
  await page.back()
  // The page below was never loaded anew; it took over the change made in the list above it.
  expect(page.find('取消收藏')).not.toBeNull()
})
