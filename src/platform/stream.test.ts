/*
 * Cuts one reply at each of its bytes and reads it in two ways, line by line through
 * `streamRequest` with `partReader`, and as events through `EventStreamReader`. Where the cut
 * falls must make no difference to either.
 */
import { expect, test, vi } from 'vitest'
import { EventStreamReader } from '@/pagesA/lib/EventStreamReader'
import { partReader, streamRequest } from './stream'

const bytes = new TextEncoder().encode(': 在\n\ndata: {"a":"江景🏠"}\r\n\r\nevent: x\n\ndata: {"a":2}')

/** The reply arrives in two deliveries. */
const deliver = (at: number) => vi.stubGlobal('fetch', async () => new Response(new ReadableStream({
  start(stream) {
    for (const part of [bytes.slice(0, at), bytes.slice(at)]) stream.enqueue(part)
    stream.close()
  },
})))

test('a reply that is cut at any byte reads the same', async () => {
  // Some cuts fall within the bytes of 在 or 🏠 or between `\r` and `\n`; the first and the last
  // leave one delivery empty.
  for (let at = 0; at <= bytes.length; at++) {
    deliver(at)
    const lines: string[] = []
    const reader = partReader('\n', line => lines.push(line.trim()))
    const { text } = await streamRequest({ url: '/a', body: {}, onText: reader.add })
    reader.end()
    expect(lines.filter(Boolean)).toEqual([': 在', 'data: {"a":"江景🏠"}', 'event: x', 'data: {"a":2}'])
    expect(text).toHaveLength(new TextDecoder().decode(bytes).length)

    const told: unknown[] = []
    const events = new EventStreamReader('/a')
    events.addEventListener('message', ({ data }) => told.push(data))
    await new Promise<unknown>(resolve => events.addEventListener('success', resolve))
    // The event without data tells nothing, and the last one counts although no blank line follows
    // it.
    expect(told).toEqual(['{"a":"江景🏠"}', '{"a":2}'])
  }
})
