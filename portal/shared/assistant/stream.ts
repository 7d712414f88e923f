import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { withOrigin } from '../../server/answer'
import { advise, modeOf } from '.'
import { exchanges } from './talks'
import { sum } from './wish'

/** The homes that went out with an answer; the client saves only its text. */
export const recommended = new Map<string, object[]>()
/** Answers that are being written. */
const running = new Set<string>()
export const stopTask = (task: string) => running.delete(task)

/** A piece every 50 ms, as long as a writer would make it. */
const PACE = 50
const pieces = (text: string) => text.match(/[^]{1,9}/gu) ?? []

/** A delivery ends wherever the network likes, also within a character. */
function cut(text: string) {
  const bytes = new TextEncoder().encode(text)
  const at = Math.floor(Math.random() * bytes.length)
  return [bytes.slice(0, at), bytes.slice(at)]
}

/** A question with the sum that its conversation named last, where it names none itself. */
function inContext(question: string, conversation: string) {
  const earlier = sum.test(question)
    ? undefined
    : exchanges.where(({ talk }) => talk === conversation).sort((a, b) => a.time - b.time).findLast(exchange => sum.test(exchange.question))
  return earlier ? `${sum.exec(earlier.question)?.[0]}，${question}` : question
}

async function* write(asked: Record<string, unknown>, origin: string) {
  const text = (name: string) => String(asked[name] ?? '')
  const names = { session_id: text('session_id'), conversation_id: text('conversation_id') || randomUUID(), task_id: randomUUID() }
  const { text: answer, homes } = advise(modeOf(text('type')), inContext(text('content'), names.conversation_id), origin)
  const event = (fields: object) => cut(`data: ${JSON.stringify({ ...fields, ...names }, withOrigin(origin))}\n\n`)

  running.add(names.task_id)
  let held = new Uint8Array()
  yield new TextEncoder().encode(': 已收到\n\n')
  await wait(600)
  for (const content of pieces(answer)) {
    if (!running.has(names.task_id)) return
    const [head = held, tail = held] = event({ type: 'reply', content })
    yield Buffer.concat([held, head])
    held = tail
    await wait(PACE)
  }
  recommended.set(text('request_id'), homes)
  yield Buffer.concat([held, ...event({ type: 'end', recomend_data: homes })])
  running.delete(names.task_id)
}

/** Answers a question to the assistant while it is written. */
export async function answerStream(request: Request, { origin }: URL) {
  const asked: unknown = await request.json().catch(() => undefined)
  if (typeof asked !== 'object' || !asked) return new Response('没有问题', { status: 400 })
  const written = write({ ...asked }, origin)
  const body = new ReadableStream<Uint8Array>({
    async pull(reply) {
      const { done, value } = await written.next()
      if (done) reply.close()
      else reply.enqueue(value)
    },
  })
  return new Response(body, { headers: { 'content-type': 'text/event-stream; charset=utf-8', 'cache-control': 'no-store' } })
}
