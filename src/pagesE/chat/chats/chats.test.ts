// First, since it puts the line to the server aside.
import { hear, line, newLine, openChat, opened, said, text } from './playedChat'
import { beforeEach, expect, test, vi } from 'vitest'
import { back, pressBack, push, topPage } from '@/frame/stack'
import { removeStorage } from '@/platform/storage'
import { socket } from '@/store/socket'
import { settle } from '@/testing/page'
import { errorPage, noNetwork, ownPages, phone } from '@/testing/phone'

beforeEach(newLine)

const write = async (page: Awaited<ReturnType<typeof openChat>>, words: string) => {
  await page.type('textarea', words)
  await page.enter('textarea')
}
/**
 * A text that is taken leaves the field, and one that is refused stays. So this tells the tests
 * which of the two has happened.
 */
const written = (page: Awaited<ReturnType<typeof openChat>>) => (page.find('textarea') as HTMLTextAreaElement).value

// Both are refused before the portal is asked and before the chat takes the line: a chat with
// oneself, and an agent writing to another agent. The page stays long enough for the toast, then
// goes back.
test.each([
  ['uid=1&ctype=2', { uid: 1, user_group: 3 }, '不能对自己发起聊天'],
  ['uid=5&ctype=1', { uid: 2, user_group: 5 }, '当前身份禁止向经纪人发起微聊'],
])('a chat that may not be (%s) isn\'t opened', async (query, user, why) => {
  const page = await openChat(query, {}, user)
  expect(page.toasts()).toEqual([why])
  expect(page.asked('/chat.php getChat')).toEqual([])
  expect(socket.messageCallback).toBeUndefined()
  await settle(600)
  expect(page.address()).toBe('/pages/index/index')
})

// The same user and the same ctype as in the refused case above, but without a uid. That goes to
// the portal as receiveuid 0.
test('an agent may ask for whoever is on duty', async () => {
  const page = await openChat('ctype=1', {}, { uid: 2, user_group: 5 })
  expect(page.asked('/chat.php getChat')).toMatchObject([{ act: 'getChat', startuid: '2', receiveuid: '0' }])
})

test('without a login the chat comes after it, in place of this copy', async () => {
  const page = await openChat('uid=5&ctype=2&text=首付50%25%26月供', {}, { uid: 0 })
  expect(phone.questions).toMatchObject([{ content: '立即登录开启微聊?', cancelText: '放弃', confirmText: '立即登录' }])
  const [, gourl = ''] = page.address().split('gourl=')
  // After one decoding the text still carries its own: %25%26 stands for a percent sign and an
  // ampersand. Decoded once too often, the ampersand would cut the text off in the address.
  expect(decodeURIComponent(gourl)).toBe('/pagesE/chat/chats?ctype=2&obj_id=0&uid=5&hid=0&text=首付50%25%26月供&chatid=0')

  phone.confirms = false
  // Coming back without a login raises the question again, and declining it leads out of the chat.
  back()
  await settle(500)
  expect([phone.questions.length, page.address()]).toEqual([2, '/pages/index/index'])
})

test('a new chat shows what was said, then sends its card and text once, and its address names it', async () => {
  const page = await openChat('uid=5&ctype=2&hid=101&obj_type=newhouse&obj_id=101&text=还有房吗')
  expect(page.text()).toContain('您好')
  expect(socket.config.heartbeat.pingData).toMatchObject({ ac: 'micro_chat_keeps', keeptype: 'chat', chatid: 9, cid: 90, utype: 1, version: 2 })
  expect(said()).toMatchObject([
    { chatid: 9, cid: 90, uid: 1, type: 'user', mtype: 'card', content: 'newhouse|101', iwidth: 0 },
    { mtype: 'text', content: '还有房吗', hid: 101 },
  ])
  // The address has lost obj_type, obj_id and text and gained the chatid. Opened again from it,
  // the chat has nothing left to send by itself.
  expect(page.address()).toBe('/pagesE/chat/chats?uid=5&ctype=2&hid=101&chatid=9')
})

// The opening has two steps, and a new try repeats just what failed. The first tap asks getChat
// again and then gets no messages; the second asks only for the messages, which makes two
// questions of each kind.
test('a chat that can\'t be opened keeps the text and can be tried again', async () => {
  const page = await openChat(undefined, { '/chat.php getChat': noNetwork })
  expect(page.toasts()).toEqual(['网络异常,请稍后重试'])
  await write(page, '在吗')
  expect([said(), written(page)]).toEqual([[], '在吗'])
  phone.replies['/chat.php getChat'] = { status: 'success', data: opened }
  phone.replies['/chat.php latestMsg'] = errorPage
  await page.tap('重新加载')
  await page.tap('重新加载')
  expect(page.asked('/chat.php getChat')).toHaveLength(2)
  expect(page.asked('/chat.php latestMsg')).toHaveLength(2)
  // The chat is known now but not yet what has been said in it. The text leaves the field and
  // waits, and goes out once latestMsg has been answered.
  await write(page, '在吗')
  phone.replies['/chat.php latestMsg'] = { data: [] }
  await settle(5000)
  expect([said().map(({ content }) => content), written(page)]).toEqual([['在吗'], ''])
})

// An answer from the portal is final, unlike a lost one. There is no button to try again, and a
// network that comes back sets off no new question, so the toast stays the only one.
test('a chat that the portal doesn\'t know says so, and not that the network is down', async () => {
  const page = await openChat('chatid=5', { '/chat.php getChat': { message: '该聊天不存在' } })
  expect(page.text()).toContain('该聊天不存在')
  expect(page.text()).not.toContain('重新加载')
  window.dispatchEvent(new Event('online'))
  await page.settle()
  expect(page.toasts()).toEqual(['该聊天不存在'])
})

test('messages come in once each, are read, and read marks follow the portal', async () => {
  const page = await openChat()
  await hear(text(2, '明天见'), 200)
  // The same number again, as when a message comes both over the line and in an answer. It is
  // neither shown nor reported as read a second time.
  await hear(text(2, '明天见'), 200)
  // The line carries other chats as well, so chatid decides. Number 3 doesn't appear among the
  // readids either.
  await hear(text(3, '别处', { chatid: 8 }), 200)
  expect(page.all('.said')).toHaveLength(2)
  expect(said('micro_chat_reads')).toMatchObject([{ chatid: 9, cid: 90, readids: '2' }])
  expect(page.all('[aria-label=未读]')).toHaveLength(1)
  // mySelf tells whose reading is confirmed: true means the user has read number 2 of the other
  // side, and false, below, that the other side has read the user's number 4.
  await hear({ ac: 'micro_chat_reads', chatid: 9, readid: [2], mySelf: true })
  expect(page.all('[aria-label=未读]')).toHaveLength(0)

  await hear(text(4, '好的', { mySelf: true, uid: 1 }))
  await hear({ ac: 'micro_chat_reads', chatid: 9, readid: [4], mySelf: false })
  expect(page.all('[aria-label=已读]')).toHaveLength(1)

  // A tip for another user is passed over. The one for this user shows, and has gone after 45
  // seconds.
  await hear({ ac: 'sysTips', chatid: 9, to_uid: 5, content: '给别人' })
  await hear({ ac: 'sysTips', chatid: 9, to_uid: 1, content: '对方正忙' })
  expect(page.find('.tip')?.textContent).toBe('对方正忙')
  await settle(45_000)
  expect(page.find('.tip')).toBeNull()
})

// The number decides the place and not the arrival: 3, 2, 4 come in and 2, 3, 4 are shown.
test('messages that overtake one another stand in their order', async () => {
  const page = await openChat()
  for (const [id, words] of [[3, '三'], [2, '二'], [4, '四']] as const) await hear(text(id, words))
  expect(page.all('.said .bubble').map(bubble => bubble.textContent?.trim())).toEqual(['您好', '二', '三', '四'])
})

test('the chat in front has the line, and catches up when it has it again', async () => {
  const page = await openChat()
  // The page registers its own listener, so the chat hears nothing while it is covered. Number 2
  // can reach it only by the question it asks on its return, and number 3 shows that it has the
  // line again.
  ownPages.set('pagesD/index/topic_index', { setup: () => (socket.onMessage(() => {}), () => '') })
  push('/pagesD/index/topic_index')
  await settle()
  phone.replies['/chat.php latestMsg'] = { total: 2, data: [text(1, '您好'), text(2, '错过的话')] }
  back()
  await settle(500)
  expect(page.text()).toContain('错过的话')
  await hear(text(3, '还在吗'))
  expect(page.text()).toContain('还在吗')
})

test('whoever has been logged out meanwhile says nothing, and is asked for the login', async () => {
  const page = await openChat()
  removeStorage('loginUser')
  phone.confirms = false
  await write(page, '还在吗')
  await page.tap('大家都在问')
  await page.tap('有优惠吗？')
  await page.tap('更多')
  await page.tap('相册')
  await page.tap('语音')
  // The touch below is made by hand, so there is no real pointer to capture, and the call is
  // replaced by one that does nothing.
  page.find('按住 说话')!.setPointerCapture = () => {}
  page.find('按住 说话')!.dispatchEvent(new PointerEvent('pointerdown', { pointerId: 1, isPrimary: true, bubbles: true }))
  await settle(1000)
  // Four ways to say something ask for the login each time: the typed text, the suggested
  // question, the album and the voice button.
  expect(phone.questions.map(({ content }) => content)).toEqual(Array(4).fill('立即登录开启微聊?'))
  // The voice button has taken the place of the field, and the typed text has to be there still
  // when it returns.
  await page.tap('键盘')
  expect([said(), written(page)]).toEqual([[], '还在吗'])
})

// When it is shown, the chat compares the login with the one it was opened for. It opens anew for
// the new user, and the draft of the former one goes.
test('who has logged in elsewhere meanwhile doesn\'t speak in somebody else\'s chat', async () => {
  const page = await openChat()
  await page.type('textarea', '还在吗')
  localStorage.loginUser = JSON.stringify({ uid: 2, user_group: 3 })
  topPage()?.events.emit('show')
  await settle(1000)
  expect([page.asked('/chat.php getChat').length, written(page)]).toEqual([2, ''])
})

// A price of 0 means that none is known. A project then says 售价待定 and a used house 面议, while the
// price of a floor plan is marked as approximate.
test('a card tells what a project costs, as far as that is known', async () => {
  const cards = [{ type: 'newhouse', price: 0 }, { type: 'newhouse', price: 12000 }, { type: 'units', price: 12000 }, { type: 'usedhouse', price: 0 }]
  const data = cards.map((card, index) => text(index + 1, '', { mtype: 'card', card }))
  const page = await openChat(undefined, { '/chat.php latestMsg': { total: 4, data } })
  expect(page.all('.shared strong').map(({ textContent }) => textContent)).toEqual(['售价待定', '12000元/㎡', '约12000元/㎡', '面议'])
})

test('the same text is sent once within three seconds', async () => {
  const page = await openChat()
  await write(page, '在吗')
  await write(page, '在吗')
  expect(said()).toHaveLength(1)
  await settle(3000)
  await write(page, '在吗')
  expect(said()).toHaveLength(2)
})

// After 400 seconds the line is no longer tried by itself. The text has to open it again and then
// go out once, not be lost with the attempt.
test('what the line gave up on goes out when something is to be sent', async () => {
  const page = await openChat()
  vi.spyOn(console, 'error').mockReturnValue()
  line.dead = true
  line.task?.onClose?.()
  await settle(400_000)
  line.dead = false
  await write(page, '在吗')
  await settle()
  expect(said().map(({ content }) => content)).toEqual(['在吗'])
})

test('a number is asked for before it is sent', async () => {
  const page = await openChat(undefined, { '/chat.php latestMsg': { total: 1, data: [text(1, '', { mtype: 'card', card: { type: 'authphone' } })] } }, { uid: 1, user_group: 3 })
  await page.tap('自己填写')
  expect(written(page)).toBe('我的电话：')
  // Both have ten digits where a number needs eleven. The second would reach eleven if the 3 of
  // the address were counted in, so digits beyond other characters don't complete a number. Spaces
  // inside one, as below, are allowed.
  for (const text of ['我的电话：1380000000', '我的电话：1380000000，3栋']) await write(page, text)
  expect(page.toasts()).toEqual(Array(2).fill('请输入您的手机号码,放弃清除内容即可'))
  await write(page, '我的电话：13800000001')
  await write(page, '我的电话：138 0000 0001')
  expect(said()).toMatchObject([{ content: '我的电话：13800000001', reply_type: '' }, { content: '我的电话：138 0000 0001' }])
})

test('the assistant answers for whoever is away, one question at a time', async () => {
  const page = await openChat(undefined, { '/ai_chat_agent.php chat': { code: 0, data: text(50, '**我是AI**', { type: 'ai_agent', mtype: 'ai_text' }) } })
  // These fields together call the assistant. The loop below changes one of them at a time, and
  // each change alone keeps it silent, even the group as a string in place of a number.
  const away = { mySelf: true, uid: 1, toUserAgentReply: 1, toUserOnline: 0, toUserGroup: 9, toUserHid: 101, toCid: 9, toUid: 5, toUtype: 2 }
  for (const [id, more] of [[10, { toUserOnline: 1 }], [11, { toUserGroup: '9' }], [12, { toUserAgentReply: 0 }]] as const) await hear(text(id, '在吗', { ...away, ...more }))
  expect(page.asked('/ai_chat_agent.php chat')).toEqual([])
  await hear(text(13, '这套多少钱', { ...away, card: { type: 'usedhouse', id: 7 } }), 1000)
  // Asked one second after the question before, so it is passed over. Number 15 comes three
  // seconds later and is asked again.
  await hear(text(14, '在吗', away), 3000)
  expect(page.asked('/ai_chat_agent.php chat')).toMatchObject([{ chatid: '9', user_group: '9', cuid: '5', user_query: '这套多少钱', used_id: '7' }])
  await hear(text(15, '人呢', away))
  expect(page.asked('/ai_chat_agent.php chat')).toHaveLength(2)
  // Both answers carry the number 50, so they are one message in the list.
  expect(page.all('.rich-text')).toHaveLength(1)
})

test('a suggested answer can be taken, and is told as one', async () => {
  const asks = text(2, '能便宜吗', { ai_propose: true, cuid: 5 })
  const page = await openChat(undefined, { '/chat.php latestMsg': { total: 1, data: [asks] }, '/chat.php replyPropose': { reply_propose: [] } }, { uid: 3, user_group: 9 })
  await page.tap('Zorvi回复建议')
  expect(page.text()).toContain('Zorvi出错了，请稍后重试...')
  // An empty list of proposals counts as a failure, and its message has to pass before the next
  // try is made.
  await settle(3500)
  phone.replies['/chat.php replyPropose'] = { reply_propose: ['可以谈'] }
  await page.tap('Zorvi回复建议')
  await page.tap('展开')
  await page.tap('使用')
  await write(page, written(page))
  await write(page, '您哪天有空')
  // The mark belongs to the text that was taken over. The next one, typed by the user, goes out
  // without it.
  expect(said()).toMatchObject([{ content: '可以谈', reply_type: 'ai_propose' }, { reply_type: '' }])
})

// The total of 3 against the one message shown tells that there are older ones. The first scroll
// brings two, which makes three, so the second scroll asks nothing more and a single question is
// recorded.
test('older messages come in above, as long as there are some', async () => {
  const page = await openChat(undefined, { '/chat.php latestMsg': { total: 3, data: [text(3, '三')] }, '/chat.php hisList': [text(1, '一'), text(2, '二')] })
  const list = page.find('.list')!
  Object.defineProperties(list, { clientHeight: { value: 600 }, scrollHeight: { value: 900 }, scrollTop: { value: -300, writable: true } })
  for (let times = 0; times < 2; times++) {
    list.dispatchEvent(new Event('scroll'))
    await settle(200)
  }
  expect(page.asked('/chat.php hisList')).toMatchObject([{ viewid: '3', chatid: '9', utype: '1' }])
  expect(page.all('.said').map(said => said.querySelector('.bubble')?.textContent?.trim())).toEqual(['一', '二', '三'])
})

const groups = { 3: '居民', 5: '经纪人', 9: '顾问' }
// Each row gives the group of the user, the group of the other one, what the other one has to
// offer and the buttons that follow. The order counts: 3 with 9 gets other buttons than 9 with 3.
test.each([
  [3, 3, {}, []],
  [3, 5, {}, ['常用语']],
  [3, 9, { audioUnitsCount: 2, houseVideo: { total: 1, url: '/a' } }, ['大家都在问', '语音说户型', '视频看房']],
  [9, 3, {}, ['常用语', '我的户型', '申请查看对方手机']],
  [5, 9, { audioUnitsCount: 1 }, ['常用语', '语音说户型', '我的房源', '申请查看对方手机']],
] as const)('what is at hand depends on the two: %i with %i', async (user_group, other, more, buttons) => {
  const data = { ...opened, user_group, contact: { ...opened.contact, user_group: other, ...more } }
  const page = await openChat(undefined, { '/chat.php getChat': { status: 'success', data } }, { uid: 1, user_group })
  expect(page.all('nav button').map(button => button.textContent), groups[user_group]).toEqual(buttons)
})

test('one panel is open at a time; a strip has only its own floor plans', async () => {
  const plan = (id: number, unitsText: string) => ({ id, unitsText })
  const data = { ...opened, user_group: 9, contact: { ...opened.contact, audioUnitsCount: 1 } }
  const page = await openChat(undefined, { '/chat.php getChat': { status: 'success', data }, '/chat.php audioUnits': [plan(7, '两居')], '/chat.php allUnits': noNetwork }, { uid: 3, user_group: 9 })
  await page.tap('更多')
  await page.tap('语音说户型')
  await settle(200)
  expect(page.find('[aria-label=更多]')?.getAttribute('aria-expanded')).toBe('false')
  await page.tap('我的户型')
  // The second strip fails to load. It mustn't show the plans of the first in their place, and its
  // button doesn't stay pressed.
  expect(page.text()).not.toContain('两居')
  expect([page.toasts(), page.find('我的户型')?.closest('button')?.getAttribute('aria-pressed')]).toEqual([['网络异常,请稍后重试!'], 'false'])
  await page.tap('语音说户型')
  await page.tap('两居')
  // Choosing a plan sends its number as a card, here audiounits|7, and closes the strip.
  expect(said()).toMatchObject([{ type: 'robot', mtype: 'card', content: 'audiounits|7' }])
  expect(page.text()).not.toContain('两居')
})

test('the back key lowers the drawer before it leaves', async () => {
  const page = await openChat()
  await page.tap('表情')
  // True means that the press was used up, here by closing the drawer. False leaves it to the
  // caller to go back.
  expect([pressBack(), pressBack()]).toEqual([true, false])
})

test('blocking somebody asks first, and ends the list with it', async () => {
  const page = await openChat(undefined, { '/chat.php saveSetBlack': { status: 'success', message: '拉黑成功' } })
  await page.tap('拉黑')
  expect(phone.questions).toMatchObject([{ content: '拉黑后双方将不能再发送消息!' }])
  expect(page.text()).toContain('对方已被您拉黑')
  // The word stays on the page but can no longer be pressed, so the question can't be asked twice.
  expect(page.find('拉黑')?.tagName).not.toBe('BUTTON')
})

test('who leaves says so, with the read marks that never got through', async () => {
  const page = await openChat()
  line.dead = true
  const { task } = line
  task?.onClose?.()
  // The line is closed, so the message is handed to the chat directly. Its read mark can't go out
  // and has to wait for the request that is made on leaving.
  socket.messageCallback?.(JSON.stringify(text(2, '还在吗')))
  await settle(200)
  await page.back()
  expect(page.asked('/chat.php unChat')).toMatchObject([{ chatid: '9', cid: '90', hisid: '91', version: '2' }])
  expect(page.asked('/chat.php readChats')).toMatchObject([{ readids: '2' }])
})

// Vitest lifts this above the imports as well, so it holds for the tests before it too.
vi.mock('@/platform/phone', () => ({ vibrate: vi.fn(), dial: vi.fn() }))

test.each([
  ['at once', 'Google Inc.', true],
  ['on an iPhone once the finger has gone', 'Apple Computer, Inc.', false],
])('a long touch copies a message, %s', async (_, vendor, atOnce) => {
  const page = await openChat()
  vi.spyOn(navigator, 'vendor', 'get').mockReturnValue(vendor)
  let held = true
  // The clipboard refuses for as long as the finger is down, as the second case needs it. The chat
  // may not report success then, but has to try again when the touch ends.
  vi.spyOn(navigator.clipboard, 'writeText').mockImplementation(async () => { if (held && !atOnce) throw new DOMException('', 'NotAllowedError') })
  const touch = (type: string) => page.find('您好')!.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true }))
  touch('pointerdown')
  await settle(400)
  expect(page.toasts()).toEqual(atOnce ? ['内容已复制!'] : [])
  held = false
  touch('pointerup')
  touch('touchend')
  await settle(100)
  // One toast in both cases: where the copy succeeded at once, the end of the touch doesn't copy
  // again.
  expect(page.toasts()).toEqual(['内容已复制!'])
})
