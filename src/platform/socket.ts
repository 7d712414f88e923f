import { appConfig } from '../appConfig'

export interface SocketTask {
  onOpen?: () => void
  onMessage?: (text: string) => void
  onClose?: () => void
  onError?: (error: unknown) => void
  /** Rejected when the line isn't open. */
  send: (text: string) => Promise<void>
  close: () => void
}

/** How long a browser may take to agree with the other end on closing. On a dead line it would wait for minutes. */
const FAREWELL = 3000

/**
 * Opens a line to the server. Every opening ends with open, error or close within the configured time,
 * and `close()` is followed by one close event within seconds. A browser lets nobody set the request header.
 */
export const openSocket: (url: string, header: Record<string, string>) => SocketTask = url => {
  let line: WebSocket | undefined
  let over = false
  let timer = setTimeout(() => fail(new Error('socket opening timed out')), appConfig.networkTimeout.connectSocket)

  const task: SocketTask = {
    async send(text) {
      if (line?.readyState !== WebSocket.OPEN) throw new Error('socket is not open')
      line.send(text)
    },
    close() {
      if (over) return
      clearTimeout(timer)
      timer = setTimeout(end, FAREWELL)
      line?.close()
    },
  }

  function end() {
    if (over) return
    over = true
    clearTimeout(timer)
    task.onClose?.()
  }

  function fail(error: unknown) {
    if (over) return
    task.onError?.(error)
    end()
    line?.close()
  }

  try {
    line = new WebSocket(url)
    line.onopen = () => {
      clearTimeout(timer)
      task.onOpen?.()
    }
    line.onmessage = ({ data }) => !over && task.onMessage?.(String(data))
    line.onerror = event => !over && task.onError?.(event)
    line.onclose = end
  } catch (error) {
    // A refused address is told like any other failure, once the caller has put its handlers on.
    setTimeout(fail, 0, error)
  }
  return task
}
