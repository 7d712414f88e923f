import type { WebSocket } from 'ws'

const online = new Map<WebSocket, number>()

/** Takes a new line of the socket endpoint: answers heartbeats, remembers whose line it is, and hands on what is said. */
export function greet(socket: WebSocket, hear: (message: Record<string, unknown>) => void) {
  online.set(socket, 0)
  socket.on('close', () => online.delete(socket))
  socket.on('error', () => socket.terminate())
  socket.on('message', data => {
    try {
      take(socket, { ...JSON.parse(String(data)) }, hear)
    } catch (error) {
      console.error('portal: a message on a line', error)
    }
  })
}

function take(socket: WebSocket, message: Record<string, unknown>, hear: (message: Record<string, unknown>) => void) {
  // Every message of a page names its user; notices for that user go out on this line from now on.
  if (message.uid !== undefined) online.set(socket, Number(message.uid) || 0)
  if (!message.ac || message.ac === 'micro_chat_keeps') socket.send(JSON.stringify(message))
  else hear(message)
}

export const isOnline = (uid: number) => [...online.values()].includes(uid)

/** Sends a message on every line of a user; how many lines that was. */
export function tell(uid: number, message: { ac: string } & Record<string, unknown>): number {
  const lines = [...online].filter(([, user]) => uid > 0 && user === uid)
  lines.forEach(([socket]) => socket.send(JSON.stringify(message)))
  return lines.length
}

/** Sends a message on every line; the pages know whether it is for them. */
export function tellAll(message: { ac: string } & Record<string, unknown>) {
  const text = JSON.stringify(message)
  for (const socket of online.keys()) socket.send(text)
}

/** The unread notice: the tab pages show `unRead` as the badge of the message tab. */
export const notice = (uid: number, unRead: number, more: Record<string, unknown> = {}) =>
  tell(uid, { ac: 'micro_chats', toUid: uid, unRead, ...more })
