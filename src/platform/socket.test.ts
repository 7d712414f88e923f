/*
 * Drives openSocket with a fake WebSocket and fake timers, and records in `events` which callbacks
 * the task calls, and in what order.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openSocket } from './socket'

/** A browser's socket whose other end never answers. */
class DeadSocket {
  static OPEN = 1
  readyState = 0
  onopen?: () => void
  onclose?: () => void
  close = vi.fn()
}

let events: string[]
function open(url = 'wss://portal/socket') {
  events = []
  const task = openSocket(url, {})
  task.onOpen = () => events.push('open')
  task.onClose = () => events.push('close')
  task.onError = () => events.push('error')
  return task
}

let dead: DeadSocket
beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', Object.assign(function () {
    // A constructor that returns an object makes `new` give that object, so `dead` is the socket
    // the code under test holds.
    return (dead = new DeadSocket())
  }, { OPEN: 1 }))
})

test('gives up an opening that nobody answers after a minute', async () => {
  open()
  await vi.advanceTimersByTimeAsync(59_999)
  expect(events).toEqual([])
  await vi.advanceTimersByTimeAsync(1)
  expect(events).toEqual(['error', 'close'])
  // The browser's own close comes late and must not be reported a second time.
  dead.onclose?.()
  expect(events).toEqual(['error', 'close'])
  expect(dead.close).toHaveBeenCalled()
})

test('reports the close of a dead line within seconds, and once', async () => {
  const task = open()
  dead.onopen?.()
  // Well past the minute allowed for opening, which must no longer count once the line is open.
  await vi.advanceTimersByTimeAsync(100_000)
  task.close()
  await vi.advanceTimersByTimeAsync(3000)
  dead.onclose?.()
  expect(events).toEqual(['open', 'close'])
})

test('tells an address that the browser refuses as an error, and refuses to send without a line', async () => {
  vi.stubGlobal('WebSocket', function () {
    throw new SyntaxError('bad address')
  })
  const task = open('nonsense')
  await expect(task.send('text')).rejects.toThrow()
  // The callbacks are set only after openSocket has returned, so the error has to be told later,
  // not during the call.
  await vi.advanceTimersByTimeAsync(0)
  expect(events).toEqual(['error', 'close'])
})
