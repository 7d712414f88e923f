import { beforeEach, expect, test, vi } from 'vitest'
import { push, back } from '@/platform/stack'
import { tabBar } from '@/platform/tabBar'
import { socket } from '@/store/socket'
import { openWith, settle } from '@/testing/page'

vi.mock('@/platform/socket', () => ({ openSocket: () => ({ send: async () => {}, close() {} }) }))

const say = (notice: unknown) => socket.messageCallback?.(typeof notice === 'string' ? notice : JSON.stringify(notice))

beforeEach(() => {
  tabBar.badges = {}
  localStorage.loginUser = JSON.stringify({ uid: 7 })
})

test('unread messages of this user, and of nobody else, are counted on the message tab', async () => {
  await openWith(() => (useTabSocket('index'), {}))
  expect(socket.config.heartbeat.pingData).toMatchObject({ ac: 'micro_chat_keeps', keeptype: '', page: 'index', uid: 7, version: 2 })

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
  say({ ac: 'micro_chats', toUid: 0, unRead: 4 })
  expect(tabBar.badges[2]).toBeUndefined()
})

test('a page listens while it shows, or until it closes, and leaves the handler of the next page alone', async () => {
  const onNotice = vi.fn()
  const notice = { ac: 'micro_chats', toUid: 7, chatListNew: 1 }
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
