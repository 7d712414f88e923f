/*
 * Plays both ends of a chat against the server without a network: a fake socket is handed to
 * greet, messages are pushed into the listeners it registers, and whatever is sent back is
 * collected for the assertions. Chats are opened and unread counts fetched through the scripts, so
 * lines and pages are checked against each other. The tests share one city and leave their
 * messages in it, which is why counts are compared with a value taken beforehand rather than with
 * fixed numbers. Time is faked, and an answer comes only when a test advances the clock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { WebSocket } from 'ws'
import { city } from '../city'
import { register } from '../city/users'
import { greet } from '../server'
import { ask } from '../testing'
import { speak } from './conversation'

beforeEach(() => void vi.useFakeTimers())

/** A client's line: what it has heard, and a way to speak. */
function lineOf(uid: number, chatid: number) {
  // Whatever the server sends lands here parsed and in order, so a test can look at it as soon as
  // the call that caused it returns.
  const heard: { ac: string; id: number }[] = []
  const listeners: Record<string, (data: string) => void> = {}
  // Holds one listener for each event, enough for a test to raise "message" and "close" by itself;
  // the cast below is needed because a real WebSocket has far more than these two methods.
  const socket = { on: (event: string, listener: () => void) => (listeners[event] = listener), send: (text: string) => heard.push(JSON.parse(text)) }
  greet(socket as unknown as WebSocket)
  // The message is spread last, so it could replace the uid and chatid of the line.
  const tell = (message: object) => listeners.message?.(JSON.stringify({ uid, chatid, ...message }))
  tell({ ac: 'micro_chat_keeps' })
  return {
    // Sends the text as it stands, which lets a test send what JSON.stringify would never produce.
    send: (text: string) => listeners.message?.(text),
    heard: (ac: string) => heard.filter(message => message.ac === ac),
    // What is in "more" comes last and wins: say('', { content: 'newhouse|1' }) sends the card,
    // not the empty text.
    say: (content: string, more: object = {}) => tell({ ac: 'micro_chats', type: 'user', mtype: 'text', content, ...more }),
    read: (id = 0) => tell({ ac: 'micro_chat_reads', readids: String(id) }),
    close: () => listeners.close?.(''),
  }
}

const open = async (startuid: number, receiveuid: number) => (await ask('/chat.php', { act: 'getChat', startuid, receiveuid, ctype: 1, hid: 0 })).body
const unread = async (uid: number) => (await ask('/message.php', { ac: 'myMessageBase', uid })).body.chatUnRead

test('both sides hear what is said and what has been read; the list counts it until then', async () => {
  const { data } = await open(1, 3)
  // Opening from the other side has to find the same chat, not start a second one.
  expect((await open(3, 1)).data.chatid).toBe(data.chatid)
  const [one, three] = [lineOf(1, data.chatid), lineOf(3, data.chatid)]
  const before = await unread(3)
  one.say('周末有空吗')
  const [message] = three.heard('micro_chats')
  // toUid names the listener, so both sides get 3 here: for the speaker it is the other one, for
  // the listener it is themselves.
  expect(message).toMatchObject({ mySelf: false, content: '周末有空吗', isread: 0, toUid: 3, ai_propose: true })
  // Matching a whole array also proves that the speaker hears the message once; toUserOnline is 1
  // because the line of 3 is open.
  expect(one.heard('micro_chats')).toMatchObject([{ id: message?.id, mySelf: true, toUserOnline: 1 }])
  expect(await unread(3)).toBe(before + 1)
  three.read(message?.id)
  expect(one.heard('micro_chat_reads')).toMatchObject([{ readid: [message?.id], mySelf: false }])
  expect(await unread(3)).toBe(before)
  one.close()
  three.close()
})

test('what the portal says is new to each side until that side has read it', async () => {
  const { data: { chatid } } = await open(1, 3)
  const [one, three] = [lineOf(1, chatid), lineOf(3, chatid)]
  const before = [await unread(1), await unread(3)] as const
  // With userId 0 the portal speaks, which is neither side, so the message is unread for both.
  speak({ chatid, userId: 0, type: 'sys', mtype: 'people_service', content: '' })
  const [message] = one.heard('micro_chats')
  one.read(message?.id)
  // One has read it and is back at the old count, while three still has it to read and isn't told:
  // read() passes on to the other side only messages with a userId above 0.
  expect([await unread(1), await unread(3), three.heard('micro_chat_reads')]).toEqual([before[0], before[1] + 1, []])
  three.read(message?.id)
  expect(await unread(3)).toBe(before[1])
  one.close()
  three.close()
})

test('a customer has one name in the list of chats and in the chat', async () => {
  const { list } = (await ask('/chat.php', { ac: 'chatList', uid: 2 })).body
  const names = list.map(({ nickname }: { nickname: string }) => nickname)
  // Promise.all keeps the order of the list, so the names can be compared place by place.
  const opened = await Promise.all(list.map(async ({ chatid }: { chatid: number }) => (await ask('/chat.php', { ac: 'getChat', uid: 2, chatid })).body.contact.nickname))
  // Two empty lists would be equal as well; this makes sure that there is something to compare.
  expect(names.length).toBeGreaterThan(3)
  expect(opened).toEqual(names)
})

test('somebody of the city answers after some seconds, but not who has been blocked', async () => {
  const { data } = await open(1, 24)
  const one = lineOf(1, data.chatid)
  one.say('价格还能谈吗')
  // The async variant also lets promises settle between timers, which an answer given in several
  // steps may need.
  await vi.advanceTimersByTimeAsync(5000)
  expect(one.heard('micro_chats')).toMatchObject([{ mySelf: true }, { mySelf: false, uid: 24 }])
  await ask('/chat.php', { act: 'saveSetBlack', uid: 1, chatid: data.chatid })
  one.say('还在吗')
  one.say('', { mtype: 'card', content: 'newhouse|1' })
  // Both attempts are refused before speak() is reached: each brings a tip to the sender, and the
  // two messages from before the block stay the only ones.
  expect(one.heard('sysTips')).toHaveLength(2)
  expect(one.heard('micro_chats')).toHaveLength(2)
  one.close()
})

test('whoever has registered answers for themselves', async () => {
  const { id } = register('13912345602')
  const { data: { chatid } } = await open(1, id)
  const one = lineOf(1, chatid)
  const before = await unread(id)
  one.say('房子还在吗')
  await vi.advanceTimersByTimeAsync(5000)
  // The five seconds that brought an answer from 24 bring none here: the speaker hears only the
  // own message, and it waits unread for the registered user.
  expect([one.heard('micro_chats').length, await unread(id)]).toEqual([1, before + 1])
  one.close()
})

test('a number that a customer gives stands in the record of whoever they give it to', async () => {
  // The latest chats come first.
  vi.setSystemTime(vi.getRealSystemTime())
  const customer = async (phone: string) => (await ask('/esf_customer.php', { ac: 'chatCustomer', uid: 2, keys: phone })).body.list.map(({ phone }: { phone: string }) => phone)
  const { data: { chatid } } = await open(9, 2)
  const nine = lineOf(9, chatid)
  // The number stands in the middle of a sentence, so it has to be picked out of the text.
  nine.say('我的电话：13912345603')
  nine.close()
  expect(await customer('13912345603')).toEqual(['13912345603'])
  expect((await ask('/chat.php', { ac: 'chatList', uid: 2 })).body.list[0]).toMatchObject({ chatid, phone_tags: '已留电话' })

  const { id } = city.sales.rows.find(({ userId, status }) => userId === 2 && status === 1)!
  // Nobody is logged in here, so the number typed into the form is all that the record can come
  // from.
  await ask('/esf.php', { act: 'orderLook', uid: 0, id, phone: '13912345604' })
  expect(await customer('13912345604')).toEqual(['13912345604'])
})

test('a message that nobody can read ends neither the line nor the server', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const one = lineOf(1, 0)
  const before = one.heard('micro_chat_keeps').length
  // The first four can't be handled: broken JSON, no object, and two values that throw when turned
  // into a number or a string, since their toString is no function. The last is sound and comes
  // last on purpose: its one answer proves that the line still works.
  for (const text of ['{', 'null', '{"uid":{"toString":1}}', '{"uid":1,"ac":{"toString":1}}', '{"ac":"micro_chat_keeps"}']) one.send(text)
  expect(one.heard('micro_chat_keeps')).toHaveLength(before + 1)
  one.close()
})

test('nobody reads or writes in the conversations of others', async () => {
  const stranger = lineOf(2, 1)
  stranger.say('你好')
  // Somebody who is no side of the chat gets no tip either, as sidesOf() finds nothing and the
  // message is dropped.
  expect(stranger.heard('micro_chats')).toEqual([])
  expect((await ask('/chat.php', { ac: 'latestMsg', uid: 2, chatid: 1 })).body.status).toBe('error')
  stranger.close()
})
