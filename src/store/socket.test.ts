/*
 * Drives a `SocketClient` through its whole life on lines that do nothing by themselves: a test
 * opens, breaks or silences a line by calling the handlers that the client has put on it. Each
 * opening is added to `lines`, so its length counts the attempts and its last entry is the current
 * line. Timers and clock are faked, which lets heartbeats, timeouts and pauses be checked to the
 * millisecond.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { network } from '@/platform/http'
import { showApp } from '@/platform/launch'
import type { SocketTask } from '@/platform/socket'
import { SocketClient } from './socket'

const lines: (SocketTask & { url: string; sent: string[]; closed: boolean })[] = []
const line = () => lines.at(-1)!

// Vitest moves this call above the imports. That works because `lines` is read only when a line is
// opened, not when the module is loaded.
vi.mock('@/platform/socket', () => ({
  openSocket(url: string) {
    const task = {
      url,
      sent: [] as string[],
      closed: false,
      send: async (text: string) => void task.sent.push(text),
      close: () => void (task.closed = true),
    }
    lines.push(task)
    return task
  },
}))

const address = 'wss://portal/socket'
let client: SocketClient
let complaints: string[]

beforeEach(() => {
  // A fixed start makes the time in a complaint predictable: 105 seconds after 08:09:07 it is
  // 08:10:52.
  vi.useFakeTimers({ now: new Date(2026, 0, 5, 8, 9, 7, 45) })
  lines.length = 0
  complaints = []
  vi.spyOn(console, 'error').mockImplementation((time, text) => void complaints.push(`${time} ${text}`))
  client = new SocketClient()
})

async function connected() {
  await client.connect(address)
  line().onOpen?.()
  return line()
}

/** Milliseconds until the client opens its next line; undefined when it doesn't within two minutes. */
async function nextAttempt() {
  const before = lines.length
  // Looks every 500 ms, so what it gives is a multiple of that. Two minutes are well beyond the
  // longest pause of 30 seconds.
  for (let ms = 0; ms <= 120_000; ms += 500) {
    if (lines.length > before) return ms
    await vi.advanceTimersByTimeAsync(500)
  }
}

test('refuses to connect without an address and while it is busy, and keeps a line that is open', async () => {
  await expect(client.connect('')).rejects.toBe('socket地址不能为空')
  await client.connect(address)
  await expect(client.connect(address)).rejects.toBe('socket正在执行连接/关闭操作，请稍后重试')
  line().onOpen?.()
  // An open line to the same address makes `connect` return before it takes over the heartbeat, so
  // the interval of 1 is ignored.
  await client.connect(address, { interval: 1 })
  expect([lines.length, client.config.heartbeat.interval]).toEqual([1, 15_000])
})

test('sends heartbeats at once and as they stood when started, and takes a minute of silence for a loss', async () => {
  client.setHeartbeat({ pingData: { page: 'index' } })
  const first = await connected()
  client.setHeartbeat({ pingData: { page: 'find' } })
  await vi.advanceTimersByTimeAsync(15_000)
  client.startHeartbeat()
  await vi.advanceTimersByTimeAsync(30_000)
  // 'index' goes out on opening and at 15 seconds, as the running heartbeat keeps its old data.
  // The restart sends 'find' at once, then at 30 and 45 seconds.
  expect(first.sent).toEqual(['index', 'index', 'find', 'find', 'find'].map(page => `{"page":"${page}"}`))

  first.onMessage?.('{}')
  await vi.advanceTimersByTimeAsync(59_999)
  expect(first.closed).toBe(false)
  await vi.advanceTimersByTimeAsync(1)
  expect(first.closed).toBe(true)
  expect(complaints).toEqual(['2026-01-05 08:10:52:45 socket心跳超时，强制断开'])
  // A line that was cut is still closing until its close event comes, and the client counts as
  // busy that long.
  await expect(client.connect(address)).rejects.toContain('请稍后重试')

  first.onClose?.()
  expect(await nextAttempt()).toBe(2500)
})

test('a dead line is found out, however often pages take it over meanwhile', async () => {
  const first = await connected()
  for (let page = 0; page < 3; page++) {
    await vi.advanceTimersByTimeAsync(20_000)
    client.startHeartbeat()
  }
  // Three times 20 seconds make the full minute. Had `startHeartbeat` set the timeout anew, the
  // line would still stand.
  expect(first.closed).toBe(true)
})

test('a line that died in a break is found out soon after the phone is back, and one that lives stays', async () => {
  client.onMessage(() => {})
  const first = await connected()
  // First the answer comes in time, then it stays out. The second 'back' after 9 seconds must not
  // put off the check that the first has begun, which is due at 10.
  for (const answers of [true, false]) {
    network.emit('back')
    if (answers) first.onMessage?.('{}')
    await vi.advanceTimersByTimeAsync(9000)
    // Where requests get lost now and then, this is said again and again.
    network.emit('back')
    await vi.advanceTimersByTimeAsync(1000)
    expect(first.closed).toBe(!answers)
    // In the first round this also settles the check begun at 9 seconds, which would otherwise cut
    // the line during the second.
    first.onMessage?.('{}')
  }
})

/** No line can be opened: the pauses before new attempts, as many as there are, or as asked. */
async function pausesOf(most = Infinity) {
  const pauses = []
  // The push comes after the body, so the 0 only starts the loop and never gets into the list,
  // while a closing undefined does.
  for (let pause: number | undefined = 0; pause !== undefined && pauses.length < most; pauses.push(pause)) {
    // A browser tells a failed opening by both events.
    line().onError?.('unreachable')
    // The error has already made the client idle, so this close is passed over and one failure
    // costs one attempt.
    line().onClose?.()
    pause = await nextAttempt()
  }
  return pauses
}
/**
 * The pause is 2500 doubled per attempt: the fourth is 20,000, and the fifth would be 40,000 but
 * is held at 30,000.
 */
const tenPauses = [2500, 5000, 10_000, 20_000, ...Array<number>(6).fill(30_000)]

test('tries ten times with growing pauses, then waits for a page to connect', async () => {
  await client.connect(address)
  expect(await pausesOf()).toEqual([...tenPauses, undefined])
  expect(complaints.at(-1)).toContain('socket已达最大重连次数，终止重试')

  // A page that connects sets the count back to 0, so the pauses begin at 2500 again.
  await connected()
  line().onClose?.()
  expect(await nextAttempt()).toBe(2500)
  line().onOpen?.()
  line().onClose?.()
  // A new attempt that succeeded doesn't start the count again.
  expect(await nextAttempt()).toBe(5000)
})

test('whoever listens gets ten more attempts after a rest, or as soon as the phone is back, until the line is given up', async () => {
  client.onMessage(() => {})
  await client.connect(address)
  // After the tenth failure comes the rest of 30 seconds, then a new row from 2500 on: 10, 1 and 3
  // make the 14 asked for.
  expect(await pausesOf(14)).toEqual([...tenPauses, 30_000, ...tenPauses.slice(0, 3)])

  for (const isBack of [() => network.emit('back'), showApp]) {
    line().onClose?.()
    const before = lines.length
    isBack()
    // `connect` gets as far as opening the line without waiting for anything, so it is there as
    // soon as the event has been told.
    expect(lines).toHaveLength(before + 1)
  }
  // An attempt from before the phone was back may hang.
  const hanging = line()
  network.emit('back')
  expect([hanging.closed, lines.at(-2)]).toEqual([true, hanging])

  line().onOpen?.()
  await vi.advanceTimersByTimeAsync(60_000)
  const silent = line()
  // The minute of silence has cut the line, but its handlers are still on. Its late close starts
  // no attempt only because `end` has left the client idle.
  client.end()
  silent.onClose?.()
  network.emit('back')
  expect([line(), await nextAttempt()]).toEqual([silent, undefined])
})

test('a line that has healed for a minute may break ten times again, a silent one may not', async () => {
  await connected()
  // Eleven breaks are one more than the attempts allowed, so the count must be set back between
  // them. The message at 30 seconds keeps the line from being cut; the one at 60 proves it healed.
  for (let breaks = 0; breaks < 11; breaks++) {
    line().onClose?.()
    expect(await nextAttempt()).toBe(2500)
    line().onOpen?.()
    for (let half = 0; half < 2; half++) {
      await vi.advanceTimersByTimeAsync(30_000)
      line().onMessage?.('{}')
    }
  }
  line().onClose?.()
  await nextAttempt()
  line().onOpen?.()
  await vi.advanceTimersByTimeAsync(60_000)
  line().onClose?.()
  // Only an incoming message sets the count back. This line was open for a minute but silent, so
  // the count is still 1 and the pause doubles.
  expect(await nextAttempt()).toBe(5000)
})

test('holds 20 messages until the line is open, and sends them in order', async () => {
  const failure = vi.fn()
  const success = vi.fn()
  for (let n = 1; n <= 21; n++) client.send(n % 2 ? `${n}` : { n }, success, failure)
  expect(failure.mock.calls).toEqual([['socket消息队列已满']])
  const { sent } = await connected()
  await vi.advanceTimersByTimeAsync(0)
  // The first text is the heartbeat, which goes out on opening before the queue does. Odd numbers
  // were sent as texts, even ones as objects that become JSON.
  expect(sent.slice(1)).toEqual(Array.from({ length: 20 }, (_, at) => ((at + 1) % 2 ? `${at + 1}` : `{"n":${at + 1}}`)))
  expect(success).toHaveBeenCalledTimes(20)

  line().send = () => Promise.reject('broken')
  client.send('late', success, failure)
  await vi.advanceTimersByTimeAsync(0)
  expect(failure).toHaveBeenLastCalledWith('broken')
  expect(complaints).toEqual([expect.stringContaining('socket消息发送失败')])
})

test('another address replaces the line, whose end then means nothing', async () => {
  const first = await connected()
  // Taken beforehand, because the client removes the handlers of a line that it replaces. Called
  // later, it stands for a close that was already on its way.
  const { onClose } = first
  await client.connect('wss://portal/live')
  expect([first.closed, line().url]).toEqual([true, 'wss://portal/live'])
  line().onOpen?.()
  onClose?.()
  expect(client.getConnectStatus()).toBe(true)
})

test('hands messages to the handler that was installed last', async () => {
  const [one, other] = [vi.fn(), vi.fn()]
  const { onMessage } = await connected()
  client.onMessage(one)
  client.onMessage(other)
  // The line's handler looks up the receiver for each message, so a change takes effect without a
  // new line.
  onMessage?.('text')
  client.offMessage()
  onMessage?.('lost')
  expect([one.mock.calls, other.mock.calls]).toEqual([[], [['text']]])
})
