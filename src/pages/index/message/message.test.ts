/*
 * Opens the message page against faked replies and checks its chats, its notices, the customer
 * sheet and the counts on the tab bar. Most tests start from `replies()` and then change single
 * entries of `phone.replies`, which decides what the next request gets. Messages of the socket are
 * played by hand through `socket.messageCallback`, and its return through the `open` event.
 * Several tests let a reply come late or change the list during a request, since the page must
 * keep to ids and to the newest state.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { push } from '@/frame/stack'
import { tabBar } from '@/frame/tabBar'
import { socket } from '@/store/socket'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

vi.mock('@/platform/socket', () => ({ openSocket: () => ({ send: async () => {}, close() {} }) }))

/**
 * The three ids differ for the same chat, 1, 101 and 201, so a request that takes the wrong one is
 * noticed.
 */
const chat = (id: number, more = {}) => ({ id, cid: id + 100, chatid: id + 200, nickname: `客户${id}`, lastText: '在吗', unread: 2, url: '/pagesE/chat/chats?uid=5', ...more })
const house = (hid: number) => ({ hid, hname: `楼盘${hid}`, msg_unread: 3, url: '/pagesA/message/system?hid=1' })
/**
 * With `checked` left empty neither choice is marked, as no value equals ''.
 */
const options = (name: string, checked = '') => ['1', '2'].map(value => ({ name: `${name}${value}`, value, checked: value === checked }))
const customer = { cid: 101, chatid: 201, nickname: '老客户', phone: '139', yiyuanOption: options('意愿', '1'), jinduOption: options('进度'), unitsOption: options('户型', '2'), areaOption: [], priceOption: [] }

/**
 * A function, so that a test which changes its replies doesn't change those of the next. The
 * customer's reply repeats the `cid` it was asked for.
 */
const replies = () => ({
  '/message.php myMessageBase': { totalUnRead: '150', customerBadge: '2', chatUnRead: 4, sysUnRead: 7 },
  '/chat.php chatList': { list: [chat(1, { userEdit: true }), chat(2, { userEdit: true })], total_page: 1 },
  '/message.php myMessageHouse': { list: [house(1), house(2)], total_page: 1 },
  '/user.php chatCustomerInfo': ({ cid }: Record<string, unknown>) => ({ ...customer, cid }),
})

type Page = Awaited<ReturnType<typeof openPage>>

/** A finger that stays on the row showing this text, and may move meanwhile. */
async function hold(page: Page, text: string, [x, y] = [0, 0]) {
  const row = page.find(text)!
  // The events bubble, as the row found by its text may lie inside the element that listens.
  const touch = (type: string, clientX = 100, clientY = 100) => row.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, clientX, clientY }))
  touch('pointerdown')
  // The move comes before the wait, so it can still call off the long press that 400 ms would
  // otherwise complete.
  touch('pointermove', 100 + x, 100 + y)
  await page.settle(400)
  touch('pointerup')
  await page.settle(60)
}

// The '5' shows whether a page has written the badge: it's still there if the page left the tab
// bar alone.
beforeEach(() => {
  localStorage.loginUser = JSON.stringify({ uid: 3 })
  Object.assign(tabBar, { badges: { 2: '5' }, dots: {} })
})

// The total of 150 is shown as '99+'. The other address shows the same messages, but the '5' and
// the unset dot must survive.
test.each([
  ['the tab shows what is unread on the tab bar', '/pages/index/message', '99+', true],
  ['the centre leaves the tab bar as it is', '/pagesA/message/index', '5', undefined],
])('%s', async (_, address, badge, dot) => {
  const page = await openPage(address, replies())
  expect([tabBar.badges[2], tabBar.dots[3]]).toEqual([badge, dot])
  expect(phone.requests.map(({ operation }) => operation).filter(operation => operation.includes('message') || operation.includes('chatList')))
    .toEqual(['/message.php myMessageBase', '/chat.php chatList', '/message.php myMessageHouse'])

  // Either button fetches the chats anew and takes the note away. One request came with the
  // opening, so there are 2 after the first round and 3 after the second. The `unRead` of 9 in the
  // message leaves the badge as it was.
  for (const [at, button] of ['马上获取', '微聊'].entries()) {
    socket.messageCallback?.(JSON.stringify({ ac: 'micro_chats', toUid: '3', unRead: 9, chatListNew: 1 }))
    await page.settle()
    expect([tabBar.badges[2], page.text().includes('有新的微聊消息')]).toEqual([badge, true])
    await page.tap(button)
    expect([page.asked('/chat.php chatList').length, page.text().includes('有新的微聊消息')]).toEqual([at + 2, false])
  }
})

test('what came while the line was away counts and is shown once it is back', async () => {
  const page = await openPage('/pages/index/message', { ...replies(), '/message.php myMessageBase': { totalUnRead: 0 } })
  phone.replies['/message.php myMessageBase'] = { totalUnRead: 1, chatUnRead: 1 }
  phone.replies['/chat.php chatList'] = { list: [chat(2, { lastText: '明天见' }), chat(1)], total_page: 1 }
  socket.messageCallback?.(JSON.stringify({ ac: 'micro_chats', toUid: '3', chatListNew: 1 }))
  // The socket's return makes the page ask again for counts and chats. The note about new chats
  // then has nothing left to offer and goes.
  socket.events.emit('open')
  await page.settle()
  expect([tabBar.badges[2], page.all('.dot').length, page.all('.last .line')[0]?.textContent]).toEqual(['1', 1, '明天见'])
  expect(page.text()).not.toContain('有新的微聊消息')
})

// The pairs are the way to the right and down in pixels. A small drift already counts as scrolling
// and opens no sheet, even 2 px aside.
test.each<[string, [number, number], boolean]>([
  ['stays', [0, 0], true],
  ['moves 6 px up', [0, -6], false],
  ['moves 2 px aside', [2, 1], false],
])('a finger that %s', async (_, way, opens) => {
  const page = await openPage('/pages/index/message', replies())
  await hold(page, '客户2', way)
  expect(Boolean(page.find('[role=dialog]'))).toBe(opens)
})

test('a chat that is deleted leaves the list by its id, whatever has come meanwhile', async () => {
  const page = await openPage('/pages/index/message', replies())
  await hold(page, '客户2')
  // During the deletion a tap on the tab loads the order 3, 1, 2. Chat 2 was in the second place
  // when it was held; taking out that place now would remove chat 1 and leave 3 and 2.
  phone.replies['/chat.php delChat'] = async () => {
    phone.replies['/chat.php chatList'] = { list: [chat(3), chat(1), chat(2)], total_page: 1 }
    await page.tap('微聊')
    return { status: 'success' }
  }
  await page.tap('删除')
  await page.settle()
  expect(page.asked('/chat.php delChat')).toMatchObject([{ id: '2', uid: '3' }])
  expect(page.all('.chat .name').map(name => name.textContent)).toEqual(['客户3', '客户1'])
})

test('a chat whose deletion got no answer leaves the list all the same', async () => {
  const page = await openPage('/pages/index/message', replies())
  await hold(page, '客户2')
  // The portal has deleted the chat although its answer got lost, so a list asked for afterwards
  // no longer holds it.
  phone.replies['/chat.php chatList'] = { list: [chat(1)], total_page: 1 }
  phone.replies['/chat.php delChat'] = noNetwork
  await page.tap('删除')
  await page.settle()
  expect(page.all('.chat .name').map(name => name.textContent)).toEqual(['客户1'])
})

test('cleared counts don\'t come back with a list that was asked for before', async () => {
  const page = await openPage('/pages/index/message', replies())
  const clear = () => (phone.replies['/chat.php chatList'] = { list: [{ ...chat(1), unread: 0 }], total_page: 1 })
  // From the clearing on, a new request for the chats gets a list with nothing unread.
  phone.replies['/message.php clearAllMsgs'] = () => (clear(), { status: 'success' })
  // The tab's request is kept waiting until the counts are cleared. Its answer then still says 2
  // unread for chat 1: the row may be shown, but not that number.
  const answer = late()
  phone.replies['/chat.php chatList'] = answer.due
  await page.tap('微聊')
  await page.tap('清除未读')
  answer({ list: [chat(1)], total_page: 1 })
  await page.settle()
  expect([page.text().includes('客户1'), page.all('.chat .unread-count')]).toEqual([true, []])
})

test('after a chat was deleted its messages no longer count, and the next page leaves none out', async () => {
  const chats = [1, 2, 3, 4].map(id => chat(id))
  const page = await openPage('/pages/index/message', {
    ...replies(),
    '/chat.php chatList': ({ p }: Record<string, unknown>) => ({ list: chats.slice(Number(p) * 2 - 2, Number(p) * 2), total_page: 2 }),
    '/chat.php delChat': () => (chats.splice(0, 1), { status: 'success' }),
    '/message.php myMessageBase': () => ({ totalUnRead: chats.length * 2 }),
  })
  await hold(page, '客户1')
  await page.tap('删除')
  // Four chats with 2 unread each make 8, and the deleted one takes its 2 along.
  expect(tabBar.badges[2]).toBe('6')
  for (let bottom = 0; bottom < 2; bottom++) await page.scrollToBottom('.scroll-area')
  expect(page.all('.chat .name').map(name => name.textContent)).toEqual(['客户2', '客户3', '客户4'])
})

test('whoever has read on and deletes a chat isn\'t thrown back when the line returns', async () => {
  const page = await openPage('/pages/index/message', {
    ...replies(),
    '/chat.php chatList': ({ p }: Record<string, unknown>) => ({ list: [chat(Number(p) * 2 - 1), chat(Number(p) * 2)], total_page: 3 }),
    '/chat.php delChat': { status: 'success' },
  })
  await page.scrollToBottom('.scroll-area')
  await hold(page, '客户1')
  await page.tap('删除')
  socket.events.emit('open')
  await page.settle()
  expect(page.all('.chat .name').map(name => name.textContent)).toEqual(['客户2', '客户3', '客户4'])
})

test('news of followed projects are marked read one by one, a project is given up, everything is cleared', async () => {
  const page = await openPage('/pages/index/message', replies())
  await page.tap('通知')
  const counts = () => page.all('.notice-row .unread-count').map(count => count.textContent)

  await hold(page, '楼盘2')
  // A refused question leaves the sheet open and sends nothing: the check below finds a single
  // request after both taps.
  phone.confirms = false
  await page.tap('全部已读')
  expect(page.find('[role=dialog]')).toBeTruthy()
  phone.confirms = true
  await page.tap('全部已读')
  await page.settle(300)
  expect(page.asked('/message.php clearHouseMsg')).toMatchObject([{ hid: '2' }])
  expect([counts(), page.find('[role=dialog]')]).toEqual([['3'], null])

  await hold(page, '楼盘1')
  // Set before the tap, so that a list fetched after giving up project 1 doesn't bring it back.
  phone.replies['/message.php myMessageHouse'] = { list: [house(2)], total_page: 1 }
  await page.tap('取消关注')
  expect(page.asked('/comActive.php delCollect')).toMatchObject([{ obj_type: '2', obj_id: '1' }])
  expect(page.text()).not.toContain('楼盘1')

  // Without a new answer for the counts, the boxes must lose their numbers by the clearing itself.
  // The 3 that stays belongs to project 2, whose reply still says so.
  phone.replies['/message.php myMessageBase'] = noNetwork
  await page.tap('清除未读')
  expect(page.asked('/message.php clearAllMsgs')).toMatchObject([{ type: '2' }])
  expect([page.all('.boxes .unread-count'), counts()]).toEqual([[], ['3']])
})

test('the customer sheet knows only its own customer, and saves nothing before it does', async () => {
  const page = await openPage('/pages/index/message', replies())
  await page.tap('客户1的头像')
  expect(page.find('.needs')?.textContent).toBe('户型2')
  await page.back()
  await page.settle(300)

  // The second customer's data don't come. The sheet must then show the empty prompts and not the
  // 户型2 of the first, and saving stays locked until the retry succeeds.
  phone.replies['/user.php chatCustomerInfo'] = noNetwork
  await page.tap('客户2的头像')
  expect(page.find('.needs')?.textContent).toBe('完善户型/面积/价格区间')
  expect(page.find('input[aria-label=客户备注]')).toHaveProperty('value', '')
  expect(page.find('.main-button')).toHaveProperty('disabled', true)
  phone.replies['/user.php chatCustomerInfo'] = { ...customer, cid: 102 }
  await page.tap('加载失败，点击重试')
  expect(page.find('.main-button')).toHaveProperty('disabled', false)
})

// A Chinese character counts as two: 20 of them make 40 and fit, 21 make 42 and don't. Latin
// letters count as one.
test.each([
  ['a'.repeat(40), true],
  ['a'.repeat(41), false],
  ['名'.repeat(20), true],
  ['名'.repeat(21), false],
])('a customer called %s', async (name, fits) => {
  const page = await openPage('/pages/index/message', replies())
  await page.tap('客户1的头像')
  await page.type('请输入客户备注', name)
  // 意愿1 is already checked in the customer's reply, so this tap takes it back and `yiyuan` is
  // saved as '0'. 进度2 becomes '2', 户型2 is kept, and the two empty lists give '0'.
  await page.tap('意愿1')
  await page.tap('进度2')
  await page.tap('确定')
  expect(page.toasts().includes('客户备注名称不能多于40个字符')).toBe(!fits)
  const saved = { uid: '3', cid: '101', chatid: '201', nickname: name, phone: '139', yiyuan: '0', jindu: '2', unitstype: '2', areatype: '0', pricetype: '0' }
  expect(page.asked('/user.php chatCustomerEdit')).toMatchObject(fits ? [saved] : [])
  await page.settle(1500)
  // A saved name makes the page fetch the chats a second time; a refused one leaves it at the
  // request of the opening.
  expect(page.asked('/chat.php chatList')).toHaveLength(fits ? 2 : 1)
})

test('who is logged out is asked to log in for notices', async () => {
  localStorage.clear()
  const page = await openPage('/pages/index/message', replies())
  await page.tap('楼盘1')
  expect(page.address()).toBe('/pagesF/my/login')
})

test('once the portal has ended a login, its chats are gone, also when no answer comes', async () => {
  const page = await openPage('/pages/index/message', replies())
  push('/pagesD/index/news_index')
  localStorage.clear()
  // As no request gets an answer, the rows can't have been emptied by a reply: the page drops them
  // because the login is gone.
  for (const operation of Object.keys(replies())) phone.replies[operation] = noNetwork
  await page.back()
  expect([page.all('.chat'), page.text().includes('楼盘1')]).toEqual([[], false])
})

test('a chat search ends when its field is emptied, in whatever way', async () => {
  const page = await openPage('/pages/index/message', replies())
  const keys = () => page.asked('/chat.php chatList').at(-1)?.keys
  // The ways are functions, so the field is emptied only after a search has run. Both must send a
  // request with empty `keys`, not just clear the text.
  for (const empty of [() => page.type('搜索联系人/聊天内容', ''), () => page.tap('清空')]) {
    await page.type('搜索联系人/聊天内容', '老客户')
    await page.enter('搜索联系人/聊天内容')
    expect(keys()).toBe('老客户')
    await empty()
    expect(keys()).toBe('')
  }
})
