import { vi } from 'vitest'
import { emitter } from '@/frame/emitter'
import type { SocketTask } from '@/platform/socket'
import { socket } from '@/store/socket'
import { openPage, settle } from '@/testing/page'
import { phone } from '@/testing/phone'
import { unsaid } from './talk/useOutbox'

/** The line to the server, as a test plays it. */
export const line = {
  task: undefined as SocketTask | undefined,
  sent: [] as Record<string, unknown>[],
  /** The network is gone: no line opens. */
  dead: false,
  /** What the server does with a message. */
  onSaid: (_: Record<string, unknown>) => {},
}

const swallowing = new WeakSet<SocketTask>()
/** The line dies without a sign: it still takes everything, and nothing comes through. */
export const lineDies = () => void (line.task && swallowing.add(line.task))

vi.mock('@/platform/socket', () => ({
  openSocket() {
    const task: SocketTask = {
      async send(text) {
        if (swallowing.has(task)) return
        const message = JSON.parse(text)
        line.sent.push(message)
        // The server answers heartbeats, and only they come back as they are.
        if (message.ac === 'micro_chat_keeps') task.onMessage?.(text)
        else line.onSaid(message)
      },
      close: () => task.onClose?.(),
    }
    line.task = task
    queueMicrotask(() => (line.dead ? task.onClose?.() : task.onOpen?.()))
    return task
  },
}))

export function newLine() {
  Object.assign(line, { sent: [], dead: false, onSaid: () => {} })
  if (socket.getConnectStatus()) line.task?.onClose?.()
  socket.offMessage()
  socket.messageQueue = []
  // Chats of earlier tests may still have something to say.
  socket.events = emitter()
  unsaid.clear()
  socket.retryCount = 0
}

/** What has gone out, heartbeats aside. */
export const said = (ac = 'micro_chats') => line.sent.filter(message => message.ac === ac)

/** The server says something. */
export function serverSays(message: object) {
  if (line.task && !swallowing.has(line.task) && socket.getConnectStatus()) line.task.onMessage?.(JSON.stringify(message))
}

/** The same, with all that follows from it. */
export async function hear(message: object, ms = 0) {
  serverSays(message)
  await settle(ms)
}

export const text = (id: number, content: string, more: object = {}) => ({
  ac: 'micro_chats',
  id,
  chatid: 9,
  type: 'user',
  mtype: 'text',
  content,
  uid: 5,
  isread: 0,
  ai_reply_propose: [],
  ...more,
})

export const opened = {
  chatid: 9, cid: 90, hisid: 91, utype: 1, ctype: 2, user_group: 3, hid: 101, commonUseList: ['有优惠吗？'],
  contact: { uid: 5, nickname: '林雨桐', user_group: 9, cid: 501, hid: 101, phone: '139', url: '/pagesD/index/zygw_home?zygwuid=5' },
}

export async function openChat(
  query = 'uid=5&ctype=2&hid=101',
  replies: typeof phone.replies = {},
  user: object = { uid: 1, user_group: 3, phone: '13800000001' },
) {
  localStorage.loginUser = JSON.stringify(user)
  const page = await openPage(`/pagesE/chat/chats?${query}`, {
    '/chat.php getChat': ({ act }: Record<string, unknown>) => (act ? { status: 'success', data: opened } : opened),
    '/chat.php latestMsg': { total: 1, data: [text(1, '您好', { isread: 2 })] },
    ...replies,
  })
  await settle(1000)
  return page
}
