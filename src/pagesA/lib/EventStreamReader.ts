/*
 * Turns a growing reply into events for listeners. `connect` passes the incoming text to a part
 * reader that cuts it at empty lines, and `handleBlock` makes a `message` or an `error` of each
 * block; `success` follows with the whole reply. Events aren't kept for later, so listeners belong
 * right after the constructor, which already starts the request.
 */
import { parsed } from '@/platform/json'
import { partReader, streamRequest } from '@/platform/stream'

interface Events {
  open: Headers
  message: { data: string }
  error: string
  success: { statusCode: number; data: unknown }
}

type Listeners = { [Type in keyof Events]: ((payload: Events[Type]) => void)[] }

/**
 * Limits a whole request, reading included, to 300,000 ms, which is five minutes.
 */
const PATIENCE = 300_000

/** Reads the events of a reply while it grows, and with a `retry` in ms asks again that long after each end. It begins at once. */
export class EventStreamReader {
  private readonly listeners: Listeners = { open: [], message: [], error: [], success: [] }
  private running?: AbortController
  private waiting?: ReturnType<typeof setTimeout>

  constructor(readonly url: string, readonly retry = 0, body?: unknown) {
    this.connect(body)
  }

  async connect(body?: unknown) {
    const running = (this.running = new AbortController())
    const patience = setTimeout(() => running.abort(), PATIENCE)
    const blocks = partReader('\n\n', block => this.handleBlock(block))
    try {
      const { statusCode, text } = await streamRequest({
        url: this.url,
        body,
        signal: running.signal,
        onOpen: headers => this.emit('open', headers),
        // Without the carriage returns, an empty line written as `\r\n\r\n` becomes the `\n\n`
        // that separates blocks.
        onText: piece => blocks.add(piece.replaceAll('\r', '')),
      })
      blocks.end()
      this.emit('success', { statusCode, data: parsed(text) })
      // A `success` listener may have called `close` just before, when there was no timer to
      // clear; the check keeps a new round from being planned.
      if (this.retry > 0 && !running.signal.aborted) this.waiting = setTimeout(() => this.connect(body), this.retry)
    } catch (error) {
      console.warn('event stream:', error)
    } finally {
      clearTimeout(patience)
    }
  }

  private handleBlock(block: string) {
    const text = block.trim()
    if (!text) return
    if (text.split(':', 1)[0] !== 'data') return this.emit('error', `无法解析的内容：${text}`)
    let data: string
    try {
      // Parsed and written again, so listeners get compact, valid JSON: `data: {"a": 1}` arrives
      // as `{"a":1}`.
      data = JSON.stringify(JSON.parse(text.slice('data:'.length)))
    } catch (error) {
      return this.emit('error', `解析JSON时出错：${String(error)}`)
    }
    this.emit('message', { data })
  }

  addEventListener<Type extends keyof Events>(type: Type, listener: (payload: Events[Type]) => void) {
    this.listeners[type].push(listener)
  }

  emit<Type extends keyof Events>(type: Type, payload: Events[Type]) {
    for (const listener of this.listeners[type]) listener(payload)
  }

  /**
   * Covers both states: the pause before the next round and a request under way.
   */
  close() {
    clearTimeout(this.waiting)
    this.running?.abort()
  }
}
