import { vi } from 'vitest'
import { settle } from './page'

interface Line {
  onOpen?: () => void
  onMessage?: (text: string) => void
  onClose?: () => void
  said: Record<string, unknown>[]
  closed: boolean
}

/** Every line to the server that was opened, the newest last. */
export const lines: Line[] = []

vi.mock('@/platform/socket', () => ({
  openSocket() {
    const line: Line & { send: (text: string) => Promise<void>; close: () => void } = {
      said: [],
      closed: false,
      send: async text => void line.said.push(JSON.parse(text)),
      close: () => (line.closed = true),
    }
    lines.push(line)
    return line
  },
}))

/** The line of a live room's page, which is open from now on. */
export async function openLine() {
  const line = lines.at(-1)!
  line.onOpen?.()
  await settle()
  return {
    line,
    /** What others do in the room. */
    async hear(message: object | string, ms = 0) {
      line.onMessage?.(typeof message === 'string' ? message : JSON.stringify({ lid: '25', ...message }))
      await settle(ms)
    },
    said: (ac: string) => line.said.filter(message => message.ac === ac),
  }
}
