import type { Message, Mode } from './records'
import type { Talk } from './useTalk'

/** A question on its way, with the answer that is written to it. */
export interface Exchange {
  question: { type: Mode; session_id: string; request_id: string; conversation_id: string; content: string }
  answer: Message
  talk: Talk
  call: AbortController
  /** The portal's name for the running answer. */
  taskId: string
}

/** The answer is complete: from now on it is HTML. */
export async function close(answer: Message, last = '') {
  const { fromMarkdown } = await import('@/components/richText/richText')
  const content = answer.markdown && (await fromMarkdown(answer.markdown))
  Object.assign(answer, { content: content + last, markdown: '' })
}

/** Puts a question and its answer into the history; tells whether there is one. */
export async function save({ question, answer, talk: own }: Exchange) {
  const { content: ask_text, type, session_id, request_id } = question
  const { pubtime, thought, content } = answer
  const fields = { act: 'saveChat', type, ask_text, session_id, request_id, pubtime, thought, content, conversation_id: own.id }
  const reply = await ask('/ai_agent.php', fields, { chat_total: 0 })
  return Boolean(reply?.chat_total)
}

export function tellStop({ question: { type, session_id }, taskId: task_id }: Exchange) {
  if (task_id) ask('/ai_agent_stop.php', { act: 'chat_stop', type, session_id, task_id }, {})
}
