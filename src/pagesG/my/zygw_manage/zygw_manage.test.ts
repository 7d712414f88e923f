/*
 * Exercises a consultant's customer page through its three tabs: `chat` for those who have
 * written, `assign` for those entrusted, `store` for the pool to grab from. The fixtures below
 * build rows and list replies, `open` starts the page on a tab, and the tests tap through it and
 * compare the cards with the requests sent. Many tests swap a reply after opening, so that the
 * renewal following an action brings different data from the first load. Others hold an answer
 * back to change the page while a request is still under way.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '@/frame/events'
import { network } from '@/platform/http'
import { openPage } from '@/testing/page'
import { late, noNetwork, phone } from '@/testing/phone'

/**
 * `vi.mock` is hoisted above the imports, so what its factory uses must be hoisted too. The size
 * is a mutable field so that a test can change it between two choices of a picture.
 */
const album = vi.hoisted(() => ({ size: 0 }))
// The rest of the module stays real; just the choosing of pictures and the measuring of files are
// replaced.
vi.mock('@/platform/media', async original => ({
  ...(await original<object>()),
  chooseImages: async () => ['blob:new'],
  fileSize: async () => album.size,
}))

/**
 * Values count from 1, so of '已联系', '已到访', '已成交' the last has value 3.
 */
const options = (...names: string[]) => names.map((name, place) => ({ name, value: place + 1, checked: false }))
const tabs = (chosen = '') => ['chat', 'assign', 'store'].map(value => ({ name: `${value}客户`, value, checked: value === chosen, badge: 1 }))
const base = { optionData1: options('A级'), optionData2: options('已联系', '已到访', '已成交'), optionData6: options('自然到访'), assignStoreDesc: '先抢先得', follow_content_number: 6 }
/**
 * `id` and `cid` differ on purpose: a request that took the wrong one would show 9 instead of 101.
 */
const talker = { id: 9, cid: 101, nickname: '老王', phone: '', url: '/pagesE/chat/chats?chatid=1', needText: ['三室', '90㎡'] }
const assigned = (id: number, more = {}) => ({ id, nickname: `客户${id}`, receive_status: 1, phone_1: '13900000001', follow_url: `/pagesG/my/zygw_follow?id=${id}`, ...more })
/**
 * Each number is shifted by its own amount, so `waiting(1)` has `needid` 11 and `cuid` 21 and a
 * mix-up of the fields would be noticed.
 */
const waiting = (id: number, more = {}) => ({ id, needid: id + 10, cuid: id + 20, user_state: 2, expire_time: '2026-03-06 10:12:12', title: `客户${id}`, ...more })
/**
 * The badge of 7 differs from the 1 that `tabs` starts with, which shows whether a list's reply
 * has updated its tab.
 */
const list = (...rows: object[]) => ({ list: rows, total_page: 1, total_num: rows.length, tab_badge: 7 })

beforeEach(() => {
  // 10 MiB is the largest picture still accepted; a test below goes one byte over it.
  album.size = 10 * 1024 ** 2
  phone.chooses = 1
  localStorage.loginUser = JSON.stringify({ uid: 3 })
})

/**
 * `stype` goes into the address and also checks the matching tab in the reply. Left empty, no tab
 * is checked and the page stays on `chat`. `replies` is spread last, so a test can override the
 * defaults.
 */
const open = (stype = '', replies = {}) =>
  openPage(`/pagesG/my/zygw_manage?stype=${stype}`, {
    '/user.php customerBase': { ...base, tabList: tabs(stype) },
    '/user.php chatCustomer': list(talker),
    '/user.php assignCustomer': list(assigned(1), assigned(2, { receive_status: 0 }), assigned(3, { receive_status: 5 })),
    '/user.php storeCustomer': list(waiting(1), waiting(2, { expire_time: '2026-03-05 08:00:00' }), waiting(3, { user_state: 3 })),
    ...replies,
  })
type Page = Awaited<ReturnType<typeof open>>
/**
 * Whitespace is removed so that one pattern can span the texts of neighbouring elements.
 */
const cards = (page: Page) => page.all('.customer-card').map(card => card.textContent?.replace(/\s+/g, '') ?? '')

test('a filter goes along with both kinds of own customers, and never with the pool', async () => {
  const page = await open()
  expect(cards(page)).toEqual([expect.stringContaining('客户需求：三室|90㎡')])
  await page.tap('等级')
  await page.tap('A级')
  await page.tap('确定')
  await page.tap('assign客户')
  expect(page.asked('/user.php assignCustomer')).toMatchObject([{ level: '1', keys: '', start_date: '', p: '1' }])
  // Three rows were sent, but the one with `receive_status` 5 gets no card.
  expect(cards(page)).toHaveLength(2)
  await page.tap('store客户')
  expect(page.asked('/user.php storeCustomer')[0]).not.toHaveProperty('level')
  // Each list's reply sets the badge of its own tab alone, so all three read 7 only because each
  // tab has been visited.
  expect([page.text().includes('先抢先得'), page.find('.filter-bar'), page.all('.unread-count').map(badge => badge.textContent)]).toEqual([true, null, ['7', '7', '7']])
})

test('somebody who has written is known by the number of the customer, not by that of the row', async () => {
  const page = await open()
  await page.tap('编辑老王')
  expect(page.asked('/user.php chatCustomerInfo')).toMatchObject([{ cid: '101' }])
})

test('one day is enough to ask for, and both make the tab stand out', async () => {
  const page = await open()
  const isMarked = () => page.all('.filter-bar .chosen').length
  await page.tap('时间')
  await page.tap('选择开始时间')
  await page.tap(page.all('button.confirm')[0]!)
  await page.settle(300)
  // Only the start was picked. That is enough for the request, but `applied` needs both days, so
  // no tab is marked.
  await page.tap('确定')
  expect([page.asked('/user.php chatCustomer').at(-1), isMarked()]).toMatchObject([{ start_date: '2026-03-05', end_date: '' }, 0])
})

test('the time that is left runs; who comes too late loses the customer, and only the winner can call', async () => {
  const page = await open('store')
  // The clock of the tests stands at 2026-03-05 08:09:08: up to 10:12:12 on the next day that
  // leaves 1 day 02:03:04. The second row ran out at 08:00:00 and stays at zero instead of going
  // negative, yet can still be grabbed. State 3 counts as lost.
  expect(cards(page)).toMatchObject([/倒计时1天02:03:04立即抢/, /倒计时00:00:00立即抢/, /已被他人抢走/].map(text => expect.stringMatching(text)))
  await page.settle(2000)
  expect(cards(page)[0]).toContain('02:03:02')

  // No answer renews the row, which comes back open; a refusal without `user_state` leaves it
  // alone; a refusal with state 3 marks it as lost. The button must therefore survive the first
  // two rounds, which the loop checks before each tap.
  const answers = [noNetwork, { status: 'error', message: '请稍后再试' }, { status: 'error', message: '手慢了', user_state: 3, tab_badge: 4 }]
  for (const answer of answers) {
    phone.replies['/user.php storeCustomerGet'] = answer
    expect(cards(page)[1]).toContain('立即抢')
    await page.tap(page.all('.pill.first')[1]!)
  }
  expect(cards(page)[1]).toContain('已被他人抢走')

  phone.replies['/user.php storeCustomerGet'] = { status: 'success', user_state: 1, tab_badge: 3 }
  // A stranger, 9, stands first in the new list, so the renewal has to find customer 1 by id and
  // not by place. The success itself brings neither phone nor chat, which is what triggers that
  // renewal.
  phone.replies['/user.php storeCustomer'] = list(waiting(9), waiting(1, { user_state: 1, phone: '13900000001', chat_url: '/pagesE/chat/chats?chatid=2' }))
  const grab = page.all('.pill.first')[0]!
  // Two taps at once must make one request: the list below ends with a single entry for id 1 after
  // the three for id 2.
  await Promise.all([page.tap(grab), page.tap(grab)])
  expect(page.asked('/user.php storeCustomerGet')).toMatchObject([{ id: '2' }, { id: '2' }, { id: '2' }, { id: '1', needid: '11', cuid: '21' }])
  expect(cards(page)).toEqual([expect.stringMatching(/客户1.*已抢到电话微聊/), expect.stringContaining('客户2'), expect.stringContaining('客户3')])

  await page.tap('删除客户3')
  expect([page.asked('/user.php storeCustomerDel'), cards(page).length]).toMatchObject([[{ id: '3' }], 2])
})

test('somebody who was grabbed by a touch without an answer can be reached once the line is back', async () => {
  const page = await open('store', { '/user.php storeCustomerGet': noNetwork })
  // Neither the grab nor the renewal after it gets through, so the row stays open until `network`
  // reports the line back and the renewal is made up for.
  phone.replies['/user.php storeCustomer'] = noNetwork
  await page.tap(page.all('.pill.first')[0]!)
  expect(cards(page)[0]).toContain('立即抢')
  phone.replies['/user.php storeCustomer'] = list(waiting(1, { user_state: 1, phone: '13900000001', chat_url: '/pagesE/chat/chats?chatid=2' }))
  network.emit('back')
  await page.settle()
  expect(cards(page)[0]).toMatch(/已抢到电话微聊/)
})

test('somebody who was grabbed by a touch without an answer can be reached after the next one', async () => {
  // The status is an error, but `user_state` 1 says that the customer is already this
  // consultant's. The row takes that state and, having no phone or chat, is renewed.
  const page = await open('store', { '/user.php storeCustomerGet': { status: 'error', message: '您已经抢到该客户', user_state: 1 } })
  phone.replies['/user.php storeCustomer'] = list(waiting(1, { user_state: 1, phone: '13900000001', chat_url: '/pagesE/chat/chats?chatid=2' }))
  await page.tap(page.all('.pill.first')[0]!)
  expect([page.toasts(), cards(page)[0]]).toEqual([['您已经抢到该客户'], expect.stringMatching(/已抢到电话微聊/)])
})

// After a success the row is renewed 1000 ms later; without an answer there is nothing to wait
// for, hence 0.
test.each([['', { status: 'success' }, 1000], [', also when the answer got lost', noNetwork, 0]])('a received customer shows the number in its place%s', async (_, answer, ms) => {
  const page = await open('assign', { '/user.php assignCustomerReceived': answer })
  phone.replies['/user.php assignCustomer'] = list(assigned(1), assigned(2, { phone_1: '13900000002' }))
  await page.tap('查看')
  expect(page.asked('/user.php assignCustomerReceived')).toMatchObject([{ id: '2' }])
  await page.settle(ms)
  expect(cards(page)[1]).toContain('13900000002')
})

test('a note of a customer is tested and saved under the tab\'s own operations', async () => {
  const page = await open('assign', { '/user.php assignCustomerInfo': { id: 1, cid: 0, chatid: 4, phone: '0500 3123456', levelOption: options('A级', 'B级') } })
  await page.tap('客户1的等级：未分级')
  await page.tap('B级')
  // A number that stands there already may be a landline.
  phone.replies['/user.php assignCustomerEdit'] = { status: 'error', message: '请稍后再试' }
  // A refused save must keep the form open with its entries; the space in the number is gone from
  // the request.
  await page.tap('确定')
  expect(page.asked('/user.php assignCustomerEdit')).toMatchObject([{ phone: '05003123456', level: '2' }])
  expect(page.find('[role=dialog]')).toBeTruthy()
  await page.type('请输入客户手机号码', '139')
  await page.tap('确定')
  expect(page.toasts().at(-1)).toBe('请填写正确的手机号码')
  // The country code, spaces and hyphen are stripped before the check, leaving 13900000001, and
  // the note is trimmed. Progress and layout were never chosen and go out as '0'.
  await page.type('请输入客户手机号码', '+86 139-0000 0001')
  await page.type('请输入客户备注', ' 老王 ')
  phone.replies['/user.php assignCustomerEdit'] = { status: 'success' }
  await page.tap('确定')
  expect(page.asked('/user.php assignCustomerEdit').at(-1)).toMatchObject({ cid: '1', chatid: '4', nickname: '老王', phone: '13900000001', level: '2', jindu: '0', unitstype: '0' })
  await page.settle(1500)
  expect([page.find('[role=dialog]'), page.asked('/user.php assignCustomer').length]).toEqual([null, 2])
})

test('the keyboard\'s key leads from the name of a customer to the number, and saves nothing', async () => {
  const page = await open('', { '/user.php chatCustomerInfo': { cid: 101, nickname: '老王' } })
  await page.tap('编辑老王')
  // `dispatchEvent` returns false only when a handler has called `preventDefault`, so the result
  // below proves that the key was intercepted.
  const [name, number] = page.all('.customer input')
  name?.focus()
  // A browser would send the form.
  expect(name?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }))).toBe(false)
  expect(document.activeElement).toBe(number)
})

test('a save closes only the form that it came from', async () => {
  const answers: ((reply: unknown) => void)[] = []
  // Saves stay pending, and their resolvers queue up in the order of the requests, so the oldest
  // can be answered first.
  const page = await open('', { '/user.php chatCustomerInfo': { cid: 101, nickname: '老王' }, '/user.php chatCustomerEdit': () => new Promise(resolve => answers.push(resolve)) })
  const save = async () => {
    await page.tap('编辑老王')
    await page.tap('确定')
  }
  // The first form is left by going back while its save is pending, then a second one is opened
  // and saved.
  await save()
  await page.back()
  await page.settle(300)
  await save()
  const isOpen = async (answer = answers.shift()) => {
    answer?.({ status: 'success' })
    await page.settle(300)
    return page.find('[role=dialog]') !== null
  }
  // The calls run in turn, each taking the next answer by default: the first belongs to the form
  // already left and must not close the second.
  expect([await isOpen(), await isOpen()]).toEqual([true, false])
})

/**
 * Opens the follow-up form and returns the page with shortcuts. `text` is replaced here: it types
 * into the textarea instead of reading the page.
 */
const follow = async (page: Page) => {
  await page.tap('添加跟踪')
  return { ...page, added: () => page.asked('/user.php assignCustomerFollowAdd'), text: (text: string) => page.type('textarea', text), submit: () => page.tap('提交') }
}

test('a follow-up begins with how the customer stands, unless the consultant was quicker', async () => {
  const answer = late()
  const page = await follow(await open('assign', { '/user.php assignCustomerInfo': answer.due }))
  await page.tap('请选择跟踪进度')
  await page.tap('已到访')
  await page.tap(page.all('button.confirm')[0]!)
  // The record arrives after '已到访' was picked. Its progress of 3 must not overwrite the chosen 2,
  // while the untouched channel is filled in from it.
  answer({ jindu: '3', dealchannel: 1 })
  await page.settle()
  await page.text('看了样板')
  await page.submit()
  expect(page.added()).toMatchObject([{ id: '1', time: '2026-03-05', jindu: '2', dealchannel: '1', content: '看了样板', imgurls: '' }])
})

test('a deal names its channel; a text that is too long or a picture that is lost keeps everything', async () => {
  const page = await follow(await open('assign', { '/user.php assignCustomerInfo': { jindu: 3 }, '/user.php uploadImg': noNetwork }))
  expect(page.find('成交图片')).toBeTruthy()
  expect(page.find('成交渠道')).toBeTruthy()
  // The limit is 6 from `base`. This text has seven characters; the next has exactly six, its
  // inner space included.
  await page.text('七个字太多了吧')
  await page.submit()
  expect(phone.questions.at(-1)?.content).toBe('跟踪结果不能为空且最多6个字')
  await page.text('六个字 正好')

  // One byte over 10 MiB gives no picture; back at the limit it is accepted.
  album.size++
  await page.tap('上传图片')
  expect(page.all('.picture-tile')).toHaveLength(0)
  album.size--
  await page.tap('上传图片')
  // The upload gets no answer, so no follow-up is sent and the text stays. Once there is a reply,
  // another submit is enough, without choosing the picture again.
  await page.submit()
  expect([page.added(), page.toasts(), page.find('textarea')]).toMatchObject([[], ['系统错误,请稍后重试'], { value: '六个字 正好' }])

  phone.replies['/user.php uploadImg'] = { url: '/new.png' }
  await page.submit()
  expect(page.added()).toMatchObject([{ jindu: '3', imgurls: '/new.png' }])
})

test('a follow-up that was written among the records shows on the customer, also when the consultant leaves at once', async () => {
  const page = await open('assign', { '/user.php assignCustomerFollow': { list: [{ follow_time: '2026-03-01', follow_content: '电话' }], total_page: 1, jinduOption: base.optionData2 }, '/user.php assignCustomerInfo': { jindu: 1 } })
  await page.tap('跟踪记录')
  await page.tap('添加跟踪记录')
  await page.type('textarea', '到访')
  await page.tap('提交')
  await page.settle(200)
  // 200 ms after the save the list has not been asked for again. Leaving at this point must not
  // lose the refresh, which follows once, and the event with `refresh: false` adds none.
  expect(page.asked('/user.php assignCustomer')).toHaveLength(1)
  await page.back()
  await page.settle(300)
  expect(page.asked('/user.php assignCustomer')).toHaveLength(2)
  appEvents.emit('zygw_customer_follow_update', { refresh: false })
  await page.settle()
  expect(page.asked('/user.php assignCustomer')).toHaveLength(2)
})

test('whoever has turned to another tab when a customer is theirs keeps what stands there', async () => {
  const answer = late()
  const page = await open('store', { '/user.php storeCustomerGet': answer.due })
  await page.tap(page.all('.pill.first')[0]!)
  // The tab changes before the grab is answered. Since `list` now holds the chats, a renewal would
  // ask for them a second time.
  await page.tap(page.all('[role=tab]')[0]!)
  answer({ status: 'success' })
  await page.settle()
  expect(page.asked('/user.php chatCustomer').length).toBe(1)
})
