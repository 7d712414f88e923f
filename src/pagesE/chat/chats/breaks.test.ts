// First, since it puts the line to the server aside.
import { hear, line, lineDies, newLine, openChat, opened, said, serverSays, text } from './playedChat'
import { beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { back, push, switchTab } from '@/frame/stack'
import { socket } from '@/store/socket'
import { lockPhone, settle } from '@/testing/page'
import { late, noNetwork, ownPages, phone, silence } from '@/testing/phone'

vi.mock('@/platform/phone', () => ({ vibrate: vi.fn(), dial: vi.fn() }))
// The original module is spread first, so just the choice and the measuring of pictures are
// replaced. Each choice yields one picture of 100 by 60, and the upload itself stays with the
// reply to uploadImg.
vi.mock('@/platform/media', async original => ({ ...(await original<object>()), chooseImages: async () => ['blob:photo'], imageSize: async () => ({ width: 100, height: 60 }) }))

/** All that the two have said, as the portal has it. */
let talk: ReturnType<typeof text>[] = []

// This plays the portal. The talk is emptied before the greeting is written, so the greeting is
// number 1 and what a test says first becomes number 2. A test that puts another onSaid in its
// place takes the echo away, or changes it.
beforeEach(() => {
  newLine()
  vi.spyOn(console, 'error').mockReturnValue()
  talk = []
  write('您好')
  line.onSaid = ({ ac, ...message }) => {
    // What the user says is stored under a number of its own and comes back over the line with
    // mySelf set. That echo is how the chat learns that its text has arrived.
    if (ac === 'micro_chats') write(String(message.content), { ...message, mySelf: true })
    // The chat names the messages it has read in one string, as '2,3', and gets them confirmed as
    // a list, ['2', '3'].
    if (ac === 'micro_chat_reads') serverSays({ ac, chatid: 9, readid: String(message.readids).split(','), mySelf: true })
  }
})

/** Somebody has said something; who is on the line hears it. */
function write(content: string, more: object = {}) {
  // The number is the place in the talk, so the numbers run without gaps and order by number is
  // order of arrival. The fields of more are spread last and win over isread: 2; tests about read
  // marks rely on that when they pass isread: 0.
  const message = text(talk.length + 1, content, { isread: 2, ...more })
  talk.push(message)
  serverSays(message)
}
/**
 * others(2) writes 第1条 and 第2条. Without mySelf they come from the other side.
 */
const others = (count: number) => Array.from({ length: count }, (_, index) => write(`第${index + 1}条`))

/**
 * As the portal does it here, one answer holds at most twenty messages. With 32 in the talk,
 * latestMsg gives 13 to 32, and hisList with viewid 13 gives the twelve before. The replies of a
 * test are spread last and replace these.
 */
async function open(replies: typeof phone.replies = {}) {
  const page = await openChat(undefined, {
    '/chat.php latestMsg': () => ({ total: talk.length, data: talk.slice(-20) }),
    '/chat.php hisList': ({ viewid }: Record<string, unknown>) => talk.filter(({ id }) => id < Number(viewid)).slice(-20),
    ...replies,
  })
  return {
    ...page,
    async say(...texts: string[]) {
      // One after the other, since each text has to leave the field before the next is typed into
      // it.
      for (const words of texts) {
        await page.type('textarea', words)
        await page.enter('textarea')
      }
    },
    written: () => (page.find('textarea') as HTMLTextAreaElement).value,
    // In the order of the page, so that comparing with contents() also finds a message that stands
    // in the wrong place or twice.
    shown: () => page.all('.said .bubble').map(bubble => bubble.textContent?.trim()),
    /** Reads back to the first message. */
    async readBack() {
      const list = page.find('.list')!
      // Nothing is laid out in a test, so the sizes are given by hand. With 900 of content in a
      // window of 600, -300 is the far end of a list that counts its scrolling from the bottom. It
      // is writable because the page may set it while older messages come in.
      Object.defineProperties(list, { clientHeight: { value: 600 }, scrollHeight: { value: 900 }, scrollTop: { value: -300, writable: true } })
      // Each round can bring twenty older messages, so four are enough for the talks of these
      // tests.
      for (let times = 0; times < 4; times++) {
        list.dispatchEvent(new Event('scroll'))
        await settle(200)
      }
    },
  }
}

const contents = () => talk.map(({ content }) => content)
/** A silent line is found out after a minute, and opened anew soon after. */
const HEALED = 70_000

// The thirty exceed the twenty of one answer, so the latest messages alone leave a gap behind the
// greeting. The chat has to keep that gap reachable for readBack, although a text of the user's
// own comes in on the near side of it.
test('of thirty messages that came during a sleep none is missing, whatever the user says on waking', async () => {
  const page = await open()
  lineDies()
  others(30)
  phone.replies['/chat.php latestMsg'] = async () => {
    await new Promise(resolve => setTimeout(resolve, 2000))
    // The talk is read after the two seconds, so the answer also holds what was written while it
    // was on its way.
    return { total: talk.length, data: talk.slice(-20) }
  }
  await settle(61_000)
  await page.say('我醒了')
  await settle(9000)
  await page.readBack()
  expect(page.shown()).toEqual(contents())
  // One greeting, thirty messages and one text of the user's own make 32, so nothing was sent
  // twice either.
  expect(talk).toHaveLength(32)
})

// 在吗 is said twice on purpose: equal words are two texts, and neither may be dropped as a
// repetition of the other. Four typed texts and one suggested question make the five that are on
// their way.
test('what a dying line has swallowed goes out again over the next one, each once and in its order', async () => {
  const page = await open({ '/chat.php uploadImg': { status: 'success', url: '/a.jpg' } })
  lineDies()
  await page.say('在吗', '周六有空吗', '在吗', '好的')
  await page.tap('大家都在问')
  await page.tap('有优惠吗？')
  others(2)
  expect(page.shown()).toEqual(['您好', '在吗', '周六有空吗', '在吗', '好的', '有优惠吗？'])
  expect(page.all('[aria-label="发送中"]')).toHaveLength(5)
  await settle(HEALED)
  expect(page.all('[aria-label="发送中"]')).toHaveLength(0)
  // The portal got the two messages of the other side while the line was dead, so they stand
  // before the five that reached it later.
  expect(contents()).toEqual(['您好', '第1条', '第2条', '在吗', '周六有空吗', '在吗', '好的', '有优惠吗？'])
  expect([page.shown(), page.written(), page.toasts()]).toEqual([contents(), '', []])
})

// The first 在吗 is number 2 and the 45 others are 3 to 47, so the latest twenty begin at 28. The
// next older answers hold 8 to 27 and then 1 to 7: the chat must look further back than one answer
// before it may say a text again.
test('what has arrived isn\'t said twice, although its echo was lost and much has come since', async () => {
  const page = await open()
  const { onSaid } = line
  line.onSaid = message => {
    // The line dies before the portal writes. So the text is in the talk, but its echo finds
    // nobody.
    lineDies()
    onSaid(message)
  }
  await page.say('在吗')
  line.onSaid = onSaid
  await page.say('在吗？', '在吗')
  others(45)
  await settle(HEALED)
  expect(contents().filter(words => words.startsWith('在吗'))).toEqual(['在吗', '在吗？', '在吗'])
  expect([page.shown(), page.written()]).toEqual([contents(), ''])
})

// The portal already has a 在吗 of the user's own from before. As the chat hasn't seen it when the
// new one is said, it has to tell the two apart once the portal answers, and say the new one all
// the same.
test.each(['late', 'lost'])('what is said while the portal\'s first answer is %s isn\'t taken for the same words of an earlier day', async fate => {
  write('在吗', { mySelf: true })
  const answer = late()
  const page = await open({ '/chat.php latestMsg': answer.due })
  lineDies()
  await page.say('在吗')
  phone.replies['/chat.php latestMsg'] = () => ({ total: talk.length, data: talk })
  // The copy holds the talk as it is now, so what is written later doesn't slip into this answer.
  answer(fate === 'late' ? { total: talk.length, data: [...talk] } : noNetwork)
  await settle(HEALED)
  expect([contents(), page.shown()]).toEqual([['您好', '在吗', '在吗'], ['您好', '在吗', '在吗']])
})

// The queue gives one answer per question, and once it is empty the portal answers properly.
test('the portal is asked until it tells what is there, and an answer that never comes is given up', async () => {
  const answers: unknown[] = [noNetwork]
  const page = await open({ '/chat.php latestMsg': () => answers.shift() ?? { total: talk.length, data: talk.slice(-20) } })
  expect(page.text()).toContain('重新加载')
  await settle(5000)
  expect(page.shown()).toEqual(['您好'])
  expect(page.text()).not.toContain('重新加载')

  answers.push(noNetwork, { status: 'error', message: '系统繁忙' }, silence)
  // The line is dead while the three messages come, so they can be learned from the portal's
  // answer alone. Then it is let live again, before the chat tries to reopen it.
  line.dead = true
  line.task?.onClose?.()
  others(3)
  line.dead = false
  // The sum follows the course: 2.5 seconds until the line is back, five after the lost answer,
  // five after the refusal, fifteen until the silent one is given up and five before the last
  // question, 32.5 seconds in all.
  await settle(2500 + 5000 + 5000 + 15_000 + 5000)
  expect(page.shown()).toEqual(contents())
  await hear(text(9, '还在吗'))
  expect(page.shown().at(-1)).toBe('还在吗')
})

// While the portal can't tell what it has, nobody knows whether the text arrived. So it may
// neither be said again nor be handed back as failed, although the line was there for a moment.
test('a line that comes back for a moment gives nothing up', async () => {
  const page = await open()
  const latest = phone.replies['/chat.php latestMsg']
  lineDies()
  await page.say('在地铁上')
  phone.replies['/chat.php latestMsg'] = noNetwork
  line.task?.onClose?.()
  await settle(3000)
  line.dead = true
  line.task?.onClose?.()
  await settle(90_000)
  expect([page.written(), page.toasts()]).toEqual(['', []])
  line.dead = false
  phone.replies['/chat.php latestMsg'] = latest
  await settle(40_000)
  expect([contents(), page.written()]).toEqual([['您好', '在地铁上'], ''])
})

// The three texts come back one to a line, in the order they were said, and before the draft 四,
// which mustn't be overwritten. One toast tells of all three.
test('what can\'t go out comes back, all of it', async () => {
  const page = await open()
  lineDies()
  await page.say('一', '二')
  line.dead = true
  await settle(HEALED)
  await page.say('三')
  await page.type('textarea', '四')
  await settle(400_000)
  expect([page.written(), page.toasts()]).toEqual(['一\n二\n三\n四', ['消息发送失败,请稍后重试!']])

  await page.type('textarea', '')
  // Twenty texts, 第0句 to 第19句, may wait at a time. The one after them isn't taken, so it stays in
  // the field.
  for (let n = 0; n < 21; n++) await page.say(`第${n}句`)
  expect(page.written()).toBe('第20句')
})

// Changing the field during a composition would disturb the keyboard. The text that failed
// meanwhile is therefore held back until compositionend and then put in front of the new word.
test('what comes back while the keyboard puts a word together stands before that word', async () => {
  const page = await open()
  line.dead = true
  line.task?.onClose?.()
  await page.say('一')
  const field = page.find('textarea') as HTMLTextAreaElement
  const compose = (event: string) => field.dispatchEvent(new Event(event, { bubbles: true }))
  compose('compositionstart')
  await settle(400_000)
  field.value = '二'
  compose('compositionend')
  await settle()
  expect(page.written()).toBe('一\n二')
})

test('what comes back doesn\'t wait for a word that was left with its field on another page', async () => {
  const page = await open()
  ownPages.set('pagesD/index/topic_index', { render: () => h('input') })
  push('/pagesD/index/topic_index')
  await settle()
  // This composition gets no end, because its field goes with the page. If the chat waited for
  // one, the text would stay away for good.
  page.find('input')?.dispatchEvent(new Event('compositionstart', { bubbles: true }))
  await page.back()
  line.dead = true
  line.task?.onClose?.()
  await page.say('一')
  await settle(400_000)
  expect(page.written()).toBe('一')
})

/** Over the chat comes a page that takes the line over. */
async function cover() {
  // A function of its own for each call, so that hasLine can tell by identity whether this page
  // still receives what comes over the line.
  const next = vi.fn()
  ownPages.set('pagesD/index/topic_index', { setup: () => (socket.onMessage(next), () => '') })
  push('/pagesD/index/topic_index')
  await settle()
  return { hasLine: () => socket.messageCallback === next }
}

/** The user leaves the chat for such a page. */
async function leave(page: Awaited<ReturnType<typeof open>>) {
  // The chat is closed first and the page opened after that. With cover() alone the chat stays in
  // the stack below.
  await page.back()
  return cover()
}

test('what is said on a broken line goes out as soon as that is back, also while another chat has it', async () => {
  const page = await open()
  line.dead = true
  line.task?.onClose?.()
  await page.say('明天见')
  const { hasLine } = await cover()
  line.dead = false
  await settle(10_000)
  // The text went out although the chat is covered, and sending it didn't take the line from the
  // page in front.
  expect([contents(), hasLine()]).toEqual([['您好', '明天见'], true])
  // Thirty more messages push 明天见, number 2, out of the latest twenty, which begin at 13. Back on
  // the page, the chat must still know that it has arrived and neither hand it back nor show it as
  // on its way.
  others(30)
  const latest = phone.replies['/chat.php latestMsg']
  phone.replies['/chat.php latestMsg'] = noNetwork
  back()
  await settle(40_000)
  phone.replies['/chat.php latestMsg'] = latest
  await settle(40_000)
  expect([page.written(), page.all('[aria-label="发送中"]')]).toEqual(['', []])
})

test('who leaves the chat too early has said it all the same, although the portal doesn\'t answer at once', async () => {
  const page = await open()
  lineDies()
  await page.say('那就周六见')
  await leave(page)
  const answers: unknown[] = [noNetwork]
  const latest = phone.replies['/chat.php latestMsg']
  phone.replies['/chat.php latestMsg'] = () => answers.shift() ?? (latest as () => unknown)()
  await settle(HEALED)
  expect(contents()).toEqual(['您好', '那就周六见'])
  // Another break after the delivery: what has been settled once mustn't go out a second time.
  line.task?.onClose?.()
  await settle(5000)
  expect(talk).toHaveLength(2)
})

// Unlike in the test before, the line has already come back when the user leaves, and it is the
// portal's answer that is outstanding. No new line will set the work going again, so the asking
// has to go on without the page.
test('who leaves the chat while the line is back and the portal doesn\'t answer yet has said it all the same', async () => {
  const page = await open()
  const latest = phone.replies['/chat.php latestMsg']
  lineDies()
  await page.say('到楼下了')
  phone.replies['/chat.php latestMsg'] = noNetwork
  await settle(HEALED)
  await leave(page)
  phone.replies['/chat.php latestMsg'] = latest
  await settle(10_000)
  expect(contents()).toEqual(['您好', '到楼下了'])
})

// What hangs on the line outlives the page. The next page of the same chat takes it over, shows it
// as on its way, and is the one that gets it back if it fails.
test('who leaves the chat while a text hangs on a dead line and opens it again sees it there, also if it comes back', async () => {
  const page = await open()
  lineDies()
  await page.say('那就周六见', '几点？')
  await page.back()
  const again = await open()
  expect(again.shown()).toEqual(['您好', '那就周六见', '几点？'])
  await settle(HEALED)
  expect([contents(), again.shown()]).toEqual([['您好', '那就周六见', '几点？'], ['您好', '那就周六见', '几点？']])
  expect(again.all('[aria-label="发送中"]')).toEqual([])

  // Without a network, and back from another copy of the chat.
  push('/pagesE/chat/chats?uid=5&ctype=2&hid=101')
  await settle(1000)
  line.dead = true
  line.task?.onClose?.()
  back()
  await settle()
  await again.say('在吗')
  await again.back()
  const last = await open()
  expect(last.shown().at(-1)).toBe('在吗')
  await settle(400_000)
  expect([last.written(), last.toasts()]).toEqual(['在吗', ['消息发送失败,请稍后重试!']])
})

// The question of the upper copy stays without an answer to the end. The copy below therefore has
// to ask for itself and deliver a text that was said in the other one.
test('what a line has swallowed arrives also when the user goes back to an earlier copy of the chat before the portal tells what it has', async () => {
  const page = await open()
  push('/pagesE/chat/chats?uid=5&ctype=2&hid=101')
  await settle(1000)
  lineDies()
  await page.say('那就周六见')
  const answer = late()
  const latest = phone.replies['/chat.php latestMsg']
  phone.replies['/chat.php latestMsg'] = answer.due
  line.task?.onClose?.()
  await settle(3000)
  phone.replies['/chat.php latestMsg'] = latest
  back()
  await settle(3000)
  expect([contents(), page.shown(), page.all('[aria-label="发送中"]')]).toEqual([['您好', '那就周六见'], ['您好', '那就周六见'], []])
})

// The chat has had no answer at all yet, so there is nothing to compare with when the text is to
// go out later.
test('what is said into a minute without a network arrives, also when the chat had only just been opened', async () => {
  const page = await open({ '/chat.php latestMsg': noNetwork })
  lineDies()
  await page.say('进电梯了')
  await leave(page)
  await settle(60_000)
  phone.replies['/chat.php latestMsg'] = () => ({ total: talk.length, data: talk })
  await settle(10_000)
  expect([contents(), page.toasts()]).toEqual([['您好', '进电梯了'], []])
})

test('what waits for a portal that never tells what it has comes back in the end', async () => {
  const page = await open({ '/chat.php latestMsg': noNetwork })
  await page.say('在吗')
  await settle(150_000)
  expect([page.written(), page.toasts()]).toEqual(['在吗', ['消息发送失败,请稍后重试!']])
})

test('what a chat that was left has still to say arrives also when the next line dies with it', async () => {
  const page = await open()
  lineDies()
  await page.say('那就周六见')
  await leave(page)
  const { onSaid } = line
  // The next text that reaches the line is swallowed and kills it, and the portal is put back for
  // the one after that. Two dead lines have to be found out in turn, hence twice the time.
  line.onSaid = () => {
    line.onSaid = onSaid
    lineDies()
  }
  await settle(2 * HEALED)
  expect(contents()).toEqual(['您好', '那就周六见'])
})

// The chat does its work without its page twice, with a return in between. The first time mustn't
// leave anything behind that keeps the second from starting.
test('what is said on a dead line by somebody who then leaves arrives also when the chat has had to go on without its page before', async () => {
  const page = await open()
  line.dead = true
  line.task?.onClose?.()
  await page.say('明天见')
  await cover()
  line.dead = false
  await settle(10_000)
  back()
  await settle(1000)
  lineDies()
  await page.say('几点？')
  await leave(page)
  await settle(2 * HEALED)
  expect(contents()).toEqual(['您好', '明天见', '几点？'])
})

test('a picture that is uploaded after its chat was left goes out over the next line, which belongs to the page in front', async () => {
  // The upload hangs until the test answers it, so it ends after the chat has been left and the
  // line has been renewed.
  const upload = late()
  const page = await open({ '/chat.php uploadImg': upload.due })
  phone.chooses = 1
  await page.tap('更多')
  await page.tap('相册')
  const { hasLine } = await leave(page)
  line.task?.onClose?.()
  upload({ status: 'success', url: '/a.jpg' })
  await settle(10_000)
  expect([contents(), hasLine()]).toEqual([['您好', '/a.jpg'], true])
})

test('a picture that is uploaded after its sender has logged out isn\'t said by whoever is logged in then', async () => {
  const upload = late()
  const page = await open({ '/chat.php uploadImg': upload.due })
  phone.chooses = 1
  await page.tap('更多')
  await page.tap('相册')
  await leave(page)
  // The line is in order, so the picture would go out under the new user if the chat didn't notice
  // the change.
  localStorage.loginUser = JSON.stringify({ uid: 2, user_group: 3 })
  upload({ status: 'success', url: '/a.jpg' })
  await settle(10_000)
  expect(said()).toEqual([])
})

// The answer to getChat comes when the page is gone. The opening has to stop there, or it would
// take the line from the page in front and ask for messages nobody sees.
test('a chat that was left before it has opened leaves the line alone', async () => {
  const answer = late()
  const page = await open({ '/chat.php getChat': answer.due })
  const { hasLine } = await leave(page)
  answer({ status: 'success', data: opened })
  await settle(1000)
  expect([hasLine(), page.asked('/chat.php latestMsg')]).toEqual([true, []])
})

test('what the portal has refused isn\'t said again after each break', async () => {
  const page = await open()
  // The portal hears the text and says nothing, which is how a refusal looks. It isn't lost, so a
  // new line is no reason to repeat it.
  line.onSaid = () => {}
  await page.say('加我微信')
  await settle(40_000)
  line.task?.onClose?.()
  await settle(5000)
  expect(said()).toHaveLength(1)
})

// Either way the text stands in the field again, and no toast is shown.
test.each([
  ['with a word', [{ ac: 'sysTips', chatid: 9, to_uid: 1, content: '消息太长，请分开发送' }]],
  ['without one', []],
])('a text that the portal refuses %s comes back', async (_, tips) => {
  const page = await open()
  line.onSaid = () => {}
  await page.say('很长的话')
  for (const tip of tips) await hear(tip)
  await settle(40_000)
  expect([page.written(), page.toasts()]).toEqual(['很长的话', []])
})

test('heartbeats that a line has held up for a while tell nothing of what is said behind them', async () => {
  const page = await open()
  const { onSaid } = line
  line.onSaid = () => {}
  await page.say('出隧道了')
  // The same old heartbeat comes back three times before the echo of the text does. An echo proves
  // something about a text only if its heartbeat was sent after it; otherwise this one would be
  // handed back and then arrive as well.
  for (const heartbeat of Array(3).fill(said('micro_chat_keeps').at(-1))) await hear(heartbeat, 3000)
  onSaid(said()[0]!)
  await settle()
  expect([page.shown(), page.written()]).toEqual([contents(), ''])
})

// The echo may differ by a masked word, a missing space at the end or a completed address, so
// equal words can't be the test for arrival. The text between two that arrived has to be
// recognised as the one refused.
test('what the portal says back in other words has arrived, and what it refuses meanwhile comes back', async () => {
  const page = await open({ '/chat.php uploadImg': { status: 'success', url: '/a.jpg' } })
  line.onSaid = ({ ac, ...message }) => {
    const content = String(message.content).replace('笨蛋', '**').replace('/a', 'https://pictures.example/a').trim()
    if (ac === 'micro_chats' && content !== '加我微信') write(content, { ...message, content, mySelf: true })
  }
  await page.say('你这个笨蛋', '加我微信', '好的 ')
  phone.chooses = 1
  await page.tap('更多')
  await page.tap('相册')
  await settle(40_000)
  expect([contents(), page.written(), page.toasts()]).toEqual([['您好', '你这个**', '好的', 'https://pictures.example/a.jpg'], '加我微信', []])
})

// A picture can't go back into the field as a text does. So the user needs one message about it:
// the portal's if there is one, otherwise the client's.
test.each([
  ['with a word, which stands there', [{ ac: 'sysTips', chatid: 9, to_uid: 1, content: '对方已将您拉黑，消息未发送' }], []],
  ['without one, which the client tells', [], ['消息发送失败,请稍后重试!']],
])('a picture is refused %s', async (_, tips, toasts) => {
  const page = await open({ '/chat.php uploadImg': { status: 'success', url: '/a.jpg' } })
  line.onSaid = () => {}
  phone.chooses = 1
  await page.tap('更多')
  await page.tap('相册')
  for (const tip of tips) await hear(tip)
  await settle(40_000)
  expect([said().length, page.toasts()]).toEqual([1, toasts])
})

// The chat sends the number of a plan and gets back a card, for a resident even without mySelf.
// Such an answer has to count as the arrival, or a toast would report a failure.
test.each([
  ['the consultant to a resident', 3, { type: 'robot' }],
  ['the agent who sends it', 5, { type: 'user', mySelf: true }],
])('a plan that explains itself has arrived, also when it comes from %s', async (_, user_group, echo) => {
  const data = { ...opened, user_group, contact: { ...opened.contact, audioUnitsCount: 1 } }
  const page = await open({ '/chat.php getChat': { status: 'success', data }, '/chat.php audioUnits': [{ id: 7, unitsText: '两居' }] })
  line.onSaid = ({ ac, content }) => ac === 'micro_chats' && write(String(content), { mtype: 'card', ...echo })
  await page.tap('语音说户型')
  await page.tap('两居')
  await settle(40_000)
  expect([said().length, page.toasts()]).toEqual([1, []])
})

test('nobody misses a card that the chat has sent by itself', async () => {
  // Set before the chat is opened, since the card goes out during the opening. The user hasn't
  // sent it, so its failure isn't reported.
  line.onSaid = () => {}
  const page = await openChat('uid=5&ctype=2&hid=101&obj_type=newhouse&obj_id=101')
  await settle(40_000)
  expect([said().length, page.toasts()]).toEqual([1, []])
})

test('the heartbeat names the chat also without a consultant\'s number', async () => {
  await open({ '/chat.php getChat': { status: 'success', data: { ...opened, cid: 0 } } })
  expect(said('micro_chat_keeps').at(-1)).toMatchObject({ keeptype: 'chat', chatid: 9, cid: 0 })
})

test('a line begins with one heartbeat: the echo of another would tell that what is said next has been heard', async () => {
  await open()
  // Emptied here, so that the heartbeats counted below belong to the new line.
  line.sent = []
  line.task?.onClose?.()
  await settle(2500)
  expect(said('micro_chat_keeps')).toHaveLength(1)
})

// Three messages, numbers 2 to 4, for three cases: behind a locked screen, under another page, and
// under a page after which the chat isn't shown again. The first two are marked when the chat
// comes back, the third not at all.
test('what arrives while nobody sees the chat is read once it is shown again, and never when it isn\'t', async () => {
  const page = await open()
  const unlock = lockPhone()
  write('还在吗', { isread: 0 })
  await settle(1000)
  expect(said('micro_chat_reads')).toEqual([])
  await unlock()
  expect(said('micro_chat_reads')).toMatchObject([{ readids: '2' }])

  ownPages.set('pagesD/index/topic_index', { setup: () => () => '' })
  push('/pagesD/index/topic_index')
  await settle()
  write('看到了吗', { isread: 0 })
  await settle(1000)
  expect(said('micro_chat_reads')).toHaveLength(1)
  back()
  await settle()
  expect(said('micro_chat_reads')).toMatchObject([{}, { readids: '3' }])

  push('/pagesD/index/topic_index')
  await settle()
  write('明天来吗', { isread: 0 })
  await settle(1000)
  // This drops the chat without showing it. Its leaving mustn't report number 4 as read through
  // readChats either.
  switchTab('/pages/index/index')
  await settle()
  expect([said('micro_chat_reads').length, page.asked('/chat.php readChats')]).toEqual([2, []])
})

// The mark went into the dead line without a confirmation, so it is kept and handed in by request
// on leaving.
test('what was read on a dead line doesn\'t stay unread when the chat is left', async () => {
  const page = await open()
  write('还在吗', { isread: 0 })
  lineDies()
  await settle(1000)
  await page.back()
  expect(page.asked('/chat.php readChats')).toMatchObject([{ readids: '2' }])
})
