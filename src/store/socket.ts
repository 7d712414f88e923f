import { getNowStr } from '@/common/format'
import { loginUid } from '@/common/loginUser'
import { osName } from '@/platform/device'
import { emitter } from '@/frame/emitter'
import { appEvents } from '@/frame/events'
import { network } from '@/platform/http'
import { onAppShow } from '@/platform/launch'
import { openSocket, type SocketTask } from '@/platform/socket'
import { settings } from '@/settings'

export const socketStates = { idle: 'idle', connecting: 'connecting', connected: 'connected', closing: 'closing' } as const
type State = (typeof socketStates)[keyof typeof socketStates]

type Message = string | Record<string, unknown>

export interface Heartbeat {
  /** Milliseconds between two heartbeats, and of silence after which the line counts as lost. */
  interval: number
  timeout: number
  pingData: Message
}

export const socketConfig = {
  wsUrl: settings.socketUrl,
  /** Milliseconds before the first new attempt, doubling up to the longest, and the number of attempts. */
  reconnect: { baseDelay: 2500, maxDelay: 30_000, maxRetry: 10 },
  heartbeat: {
    interval: 15_000,
    timeout: 60_000,
    pingData: { ac: 'micro_chat_keeps', keeptype: '', source: osName.toLowerCase() },
  } as Heartbeat,
  /** The most messages that wait for a line. */
  queueMax: 20,
  debug: false,
}

/** A line on which something comes in after so many ms has healed for good. */
const HEALED = 60_000
/** How long a line has for a sign of life that may have died in a break, in ms. */
const PROBE = 10_000
/** How long a line that somebody listens to rests after its last attempt, in ms. */
const REST = 30_000

interface Waiting {
  message: Message
  success?: () => void
  failure?: (error: unknown) => void
}

type Timer = ReturnType<typeof setTimeout> | undefined

const textOf = (message: Message) => (typeof message === 'string' ? message : JSON.stringify(message))
const complain = (...what: unknown[]) => console.error(getNowStr(), ...what)

/**
 * One line to the server: with a heartbeat, a queue for what is sent too early, and new attempts after a loss. As long as
 * somebody listens they don't end, and the phone's return to its network or to the client brings the next one at once.
 */
export class SocketClient {
  status: State = socketStates.idle
  socketTask: SocketTask | undefined
  config = structuredClone(socketConfig)
  reconnectTimer: Timer
  /** Attempts since a page connected or a line has healed; an attempt that succeeds doesn't set it back yet. */
  retryCount = 0
  heartbeatTimer: Timer
  heartbeatFailTimer: Timer
  messageQueue: Waiting[] = []
  messageCallback: ((text: string) => void) | undefined
  /** A line has been opened: the first one, or one after a break. Or all attempts in a row have failed. */
  events = emitter<{ open: void; giveUp: void }>()
  private alarms = [network.on('back', () => this.wake()), onAppShow(() => this.wake())]

  /** Fulfilled once opening has begun, not when the line is open; rejected with a text. */
  async connect(url: string, heartbeat: Partial<Heartbeat> = {}) {
    if (!url) throw 'socket地址不能为空'
    if (url === this.config.wsUrl && this.getConnectStatus()) return
    if (this.isBusy()) throw 'socket正在执行连接/关闭操作，请稍后重试'
    this.config.wsUrl = url
    this.retryCount = 0
    this.setHeartbeat(heartbeat)
    await this.open()
  }

  getConnectStatus() {
    return this.status === socketStates.connected
  }

  /** A heartbeat that is running goes on as it is until it is started again. */
  setHeartbeat(heartbeat: Partial<Heartbeat>) {
    if (heartbeat && typeof heartbeat === 'object') Object.assign(this.config.heartbeat, heartbeat)
  }

  /** The wait for a sign of life goes on as it is: however often pages take the line over, a dead one is found out. */
  startHeartbeat() {
    clearInterval(this.heartbeatTimer)
    const { interval, pingData } = this.config.heartbeat
    const beat = () => {
      if (!this.getConnectStatus()) return
      this.socketTask?.send(textOf(pingData)).then(() => this.tell('socket心跳成功'), error => this.tell('socket心跳失败', error))
    }
    // Nothing comes in for a user before the server knows whose line this is.
    beat()
    this.heartbeatTimer = setInterval(beat, interval)
  }

  /** There is one handler: a page that shows takes it over from the page before. */
  onMessage(handler?: (text: string) => void) {
    this.messageCallback = typeof handler === 'function' ? handler : undefined
  }

  offMessage() {
    this.messageCallback = undefined
  }

  send(message: Message, success?: () => void, failure?: (error: unknown) => void) {
    if (this.getConnectStatus()) return void this.sendNow({ message, success, failure })
    if (this.messageQueue.length >= this.config.queueMax) return failure?.('socket消息队列已满')
    this.messageQueue.push({ message, success, failure })
  }

  /** Gives the line up for good, with all that still waits for it. */
  end() {
    this.alarms.forEach(off => off())
    this.offMessage()
    this.messageQueue = []
    this.closeSocket()
    this.status = socketStates.idle
  }

  /** A new row of attempts for whoever listens. One that has begun without a network would hang for a while, and so may a line. */
  private wake() {
    if (!this.messageCallback) return
    if (this.getConnectStatus()) return this.probe()
    if (this.status === socketStates.connecting) this.status = socketStates.idle
    this.connect(this.config.wsUrl).catch(() => {})
  }

  private async sendNow({ message, success, failure }: Waiting) {
    try {
      await this.socketTask?.send(textOf(message))
    } catch (error) {
      complain('socket消息发送失败', error)
      return failure?.(error)
    }
    success?.()
  }

  private isBusy() {
    return this.status === socketStates.connecting || this.status === socketStates.closing
  }

  private async open() {
    this.status = socketStates.connecting
    try {
      this.closeSocket()
    } catch (error) {
      this.status = socketStates.idle
      throw `socket关闭旧连接失败：${error}`
    }
    const task = openSocket(this.config.wsUrl, { 'content-type': 'application/json' })
    this.socketTask = task
    // A line that was given up still reports its end. That means nothing once another one has replaced it, or nobody wants one.
    const lost = () => this.status !== socketStates.idle && (this.socketTask ?? task) === task && this.handleDisconnect()
    let opened = 0

    task.onOpen = () => {
      this.tell('socket连接建立成功')
      this.status = socketStates.connected
      opened = Date.now()
      clearTimeout(this.reconnectTimer)
      this.startHeartbeat()
      this.resetHeartbeatTimeout()
      for (const waiting of this.messageQueue.splice(0)) void this.sendNow(waiting)
      this.events.emit('open')
    }
    task.onMessage = text => {
      this.resetHeartbeatTimeout()
      if (Date.now() - opened >= HEALED) this.retryCount = 0
      this.messageCallback?.(text)
    }
    task.onClose = lost
    task.onError = error => {
      complain('socket连接异常', error)
      lost()
    }
  }

  private closeSocket() {
    clearTimeout(this.reconnectTimer)
    this.stopHeartbeat()
    const task = this.socketTask
    this.socketTask = undefined
    if (!task) return
    // Its close must not be taken for a loss.
    task.onOpen = task.onMessage = task.onClose = task.onError = undefined
    task.close()
  }

  private stopHeartbeat() {
    clearInterval(this.heartbeatTimer)
    clearTimeout(this.heartbeatFailTimer)
  }

  /** Only what comes in proves that the line lives. */
  private resetHeartbeatTimeout() {
    clearTimeout(this.heartbeatFailTimer)
    this.heartbeatFailTimer = setTimeout(() => this.cut(), this.config.heartbeat.timeout)
  }

  private probe() {
    this.startHeartbeat()
    const { heartbeatFailTimer } = this
    // Whatever comes in has set another one.
    setTimeout(() => heartbeatFailTimer === this.heartbeatFailTimer && this.cut(), PROBE)
  }

  private cut() {
    if (!this.getConnectStatus()) return
    complain('socket心跳超时，强制断开')
    const task = this.socketTask
    this.status = socketStates.closing
    this.socketTask = undefined
    task?.close()
  }

  private handleDisconnect() {
    this.status = socketStates.idle
    this.socketTask = undefined
    this.stopHeartbeat()
    this.startReconnect()
  }

  private startReconnect() {
    clearTimeout(this.reconnectTimer)
    const { baseDelay, maxDelay, maxRetry } = this.config.reconnect
    if (this.retryCount >= maxRetry) {
      complain('socket已达最大重连次数，终止重试')
      this.reconnectTimer = setTimeout(() => this.wake(), REST)
      return this.events.emit('giveUp')
    }
    this.reconnectTimer = setTimeout(() => {
      if (this.isBusy()) return
      this.retryCount++
      this.tell('socket重新连接', this.retryCount)
      this.open().catch(() => {})
    }, Math.min(baseDelay * 2 ** this.retryCount, maxDelay))
  }

  private tell(...what: unknown[]) {
    if (this.config.debug) console.info(getNowStr(), ...what)
  }
}

/** The line that all pages share. */
export const socket = new SocketClient()

/** The server hears at once whose line this is now, also when the page that had it last is covered. */
appEvents.on('user-change', () => {
  const { pingData } = socket.config.heartbeat
  const uid = loginUid()
  if (typeof pingData === 'string' || pingData.uid === uid) return
  socket.setHeartbeat({ pingData: { ...pingData, uid } })
  if (socket.getConnectStatus()) socket.startHeartbeat()
})
