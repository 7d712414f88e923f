/*
 * Checks which page hears the messages of the one line to the server, and what goes out on it. The
 * store runs over a false socket that opens by itself and records what is sent. Messages from the
 * server go straight into the handler that the store holds at that moment.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { logIn } from '@/common/login'
import { noUser } from '@/common/loginUser'
import { logOut } from '@/common/logOut'
import { setLoginUser } from '@/common/ownTexts'
import type { SocketTask } from '@/platform/socket'
import { push, back } from '@/frame/stack'
import { tabBar } from '@/frame/tabBar'
import { socket } from '@/store/socket'
import { openWith, settle } from '@/testing/page'
import { phone } from '@/testing/phone'

/** The one line, and what has gone out on it. */
const line = vi.hoisted(() => ({ sent: [] as string[] }))
vi.mock('@/platform/socket', () => ({
  openSocket() {
    const task: SocketTask = { send: async text => void line.sent.push(text), close() {} }
    // The line opens after the return, so that the caller can first put its onOpen on the task.
    queueMicrotask(() => task.onOpen?.())
    return task
  },
}))

const say = (notice: unknown) => socket.messageCallback?.(typeof notice === 'string' ? notice : JSON.stringify(notice))

beforeEach(() => {
  line.sent = []
  tabBar.badges = {}
  localStorage.loginUser = JSON.stringify({ uid: 7 })
})

test('unread messages of this user, and of nobody else, are counted on the message tab', async () => {
  await openWith(() => (useTabSocket('index'), {}))
  expect(socket.config.heartbeat.pingData).toMatchObject({ ac: 'micro_chat_keeps', keeptype: '', page: 'index', uid: 7, version: 2 })

  // The rows build on each other: the 5 of the first has to survive the next three, which are for
  // another user, of another kind or unreadable.
  for (const [notice, badge] of [
    [{ ac: 'micro_chats', toUid: 7, unRead: 5 }, '5'],
    [{ ac: 'micro_chats', toUid: 8, unRead: 6 }, '5'],
    [{ ac: 'live_danmu', toUid: 7, unRead: 6 }, '5'],
    ['no json', '5'],
    [{ ac: 'micro_chats', toUid: '7', unRead: '120' }, '99+'],
    [{ ac: 'micro_chats', toUid: '7', unRead: 0 }, undefined],
  ] as const) {
    say(notice)
    expect(tabBar.badges[2], JSON.stringify(notice)).toBe(badge)
  }

  localStorage.removeItem('loginUser')
  // With nobody logged in the uid is 0 and would equal this toUid, so the handler has to refuse a
  // uid of 0 by itself.
  say({ ac: 'micro_chats', toUid: 0, unRead: 4 })
  expect(tabBar.badges[2]).toBeUndefined()
})

test('a page listens while it shows, or until it closes, and leaves the handler of the next page alone', async () => {
  const onNotice = vi.fn()
  const notice = { ac: 'micro_chats', toUid: 7, chatListNew: 1 }
  // A shown page gives up its handler when covered and binds again on return: 0 calls, then 1. An
  // open one keeps it: 1, then 2.
  for (const [during, heardWhileCovered, heardAfter] of [['shown', 0, 1], ['open', 1, 2]] as const) {
    onNotice.mockClear()
    await openWith(() => (useTabSocket('message', { keeptype: 'list', during, onNotice }), {}))
    push('/pagesD/index/news_index')
    await settle()
    say(notice)
    expect(onNotice, during).toHaveBeenCalledTimes(heardWhileCovered)
    back()
    await settle()
    say(notice)
    expect(onNotice, during).toHaveBeenCalledTimes(heardAfter)
  }

  const next = vi.fn()
  socket.onMessage(next)
  push('/pagesD/index/news_index')
  say(notice)
  expect(next).toHaveBeenCalledOnce()
})

test('the server learns at once who has logged in on the way to a page without a line, who has logged out, and whose login it has ended', async () => {
  localStorage.removeItem('loginUser')
  await openWith(() => (useTabSocket('index'), {}))
  push('/pagesD/index/news_index')
  await settle()
  phone.replies['/login.php loginByPs'] = { status: 'success', data: { uid: 7 } }
  await logIn({ act: 'loginByPs' }, { gourl: '/pagesD/index/news_index' })
  await settle()
  logOut()
  await settle()
  setLoginUser({ ...noUser, uid: 8 })
  setLoginUser()
  // The last two changes aren't waited for, so their messages must go out in the same turn. The
  // arrays have to match in length too: exactly these five.
  expect(line.sent.map(text => JSON.parse(text))).toMatchObject([0, 7, 0, 8, 0].map(uid => ({ page: 'index', uid })))
})
