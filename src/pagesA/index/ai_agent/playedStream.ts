/*
 * Stands in for the streaming end of the assistant, so that a test decides when each piece of an
 * answer arrives. `openAssistant` replaces `fetch`: each call parses the question, makes an answer
 * with an open stream and adds it to `asked`. Through that answer the test then sends events, ends
 * the stream or breaks it.
 */
import { vi } from 'vitest'
import { openPage, settle } from '@/testing/page'
import { phone } from '@/testing/phone'

// The test's document is too simple for the sanitiser, which has its own test in a browser.
vi.mock('dompurify', () => ({ default: { sanitize: (html: string) => document.createRange().createContextualFragment(html) } }))

/** The answers that are asked for, as a test writes them. */
export const asked: ReturnType<typeof newAnswer>[] = []

function newAnswer(question: { session_id: string; request_id: string; conversation_id: string; content: string; type: string }, signal?: AbortSignal | null) {
  let stream: ReadableStreamDefaultController<Uint8Array>
  const body = new ReadableStream<Uint8Array>({ start: controller => void (stream = controller) })
  // A real request fails its body on abort; here that has to be done by hand.
  signal?.addEventListener('abort', () => stream.error(new Error('aborted')))
  return {
    question,
    signal,
    response: new Response(body),
    async say(event: object) {
      // The newline ends the event's line. An event may carry its own `session_id`, which replaces
      // the question's.
      stream.enqueue(new TextEncoder().encode(`data: ${JSON.stringify({ session_id: question.session_id, ...event })}\n`))
      await settle(50)
    },
    async close() {
      stream.close()
      await settle(50)
    },
    async breakOff() {
      stream.error(new Error('no network'))
      await settle(50)
    },
  }
}

export async function openAssistant(query = '', replies: typeof phone.replies = {}) {
  // Emptied in place, because the tests hold this very array.
  asked.splice(0)
  vi.stubGlobal('fetch', async (_: string, { body, signal }: RequestInit) => {
    const answer = newAnswer(JSON.parse(String(body)), signal)
    asked.push(answer)
    return answer.response
  })
  // The login has to be stored before the page opens and checks it.
  localStorage.loginUser = JSON.stringify({ uid: 1, user_group: 3 })
  const page = await openPage(`/pagesA/index/ai_agent?${query}`, {
    '/ai_agent.php info': { ask_list: ['江景房'] },
    '/ai_agent.php saveChat': { chat_total: 1 },
    ...replies,
  })
  return {
    ...page,
    async ask(text: string) {
      await page.type('textarea', text)
      await page.tap('发送')
      return asked.at(-1)!
    },
    answers: () => page.all('.answer .card').map(card => card.textContent?.trim()),
    saved: () => page.asked('/ai_agent.php saveChat'),
  }
}
