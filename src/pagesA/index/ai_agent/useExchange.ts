/*
 * Sends a question to the server and lets the answer grow in the conversation it was asked in.
 * send puts question and answer into the list and starts run, which passes the lines of the stream
 * to take. An exchange ends through finish, breakOff or stop; whichever comes first clears running
 * through end, and the others then find nothing to do. state.busy changes along with running and
 * refuses a second question meanwhile.
 */
import { partReader, streamRequest } from '@/platform/stream'
import { settings } from '@/settings'
import { close, save, tellStop, type Exchange } from './exchange'
import { message, type introduction, type Mode } from './records'
import { readEvent } from './streamEvent'
import type { useTalk } from './useTalk'

const BUSY = '服务繁忙,请稍候再试!'
const STOPPED = '<span class="stop-ws" style="color: #60bda2">| 用户已停止</span>'

/** Asks the assistant, one question at a time, and writes the answer down while it comes. */
export function useExchange({ mode, info, talk, onSaved }: {
  mode: Ref<Mode>
  info: Ref<typeof introduction>
  talk: ReturnType<typeof useTalk>
  onSaved: () => void
}) {
  const state = reactive({ text: '', busy: false })
  let running: Exchange | undefined
  onPageUnload(() => running?.call.abort())

  function refusal(text: string) {
    if (state.busy) return '当前交流未完成,请稍候!'
    if (text.length < 2) return '请输入您的问题,最少2个字!'
    return ''
  }

  /** Asks what is typed, or something else, which leaves a text in the input alone. */
  function send(content = state.text) {
    const reason = refusal(content)
    if (reason) return showToastNone(reason, 3500)
    const uid = loginUid()
    if (!uid) return showToastNone('请登录之后使用!', 2500)

    const { shown } = talk
    // Question and answer share one request_id, by which useTalk leaves saved rows of the same
    // request out of its past.
    const both = { ...message, session_id: `user_${uid}`, request_id: getGuid(), pubtime: getNowStr(false), recomend_data: [] }
    const { robot_headimg: headimg, robot_nickname: nickname } = info.value
    shown.asked.push({ ...both, type: 'is_self', content }, { ...both, type: 'is_bot', headimg, nickname, thought: '思考中...', thought_show: true })
    const question = { type: mode.value, session_id: both.session_id, request_id: both.request_id, conversation_id: shown.id, content }
    // The answer is read back from the reactive list, because writes to the object literal that
    // was pushed would not update the screen.
    running = { question, answer: shown.asked.at(-1)!, talk: shown, call: new AbortController(), taskId: '' }
    state.busy = true
    if (content === state.text) state.text = ''
    talk.toLast++
    run(running)
  }

  async function run(exchange: Exchange) {
    const { question, call } = exchange
    const lines = partReader('\n', line => take(exchange, line))
    try {
      await streamRequest({
        url: `${settings.serverUrl}/ai_agent_chat.php`,
        body: question,
        header: { accept: 'text/event-stream' },
        signal: call.signal,
        onText: lines.add,
      })
      // Has to come before finish, since take drops whatever reaches it once running is cleared.
      lines.end()
      finish(exchange)
    } catch (error) {
      // After an abort there is nothing to report: stop ends the exchange itself, or the page is
      // being unloaded.
      if (call.signal.aborted) return
      console.warn('answer:', error)
      breakOff(exchange)
    }
  }

  function take(exchange: Exchange, line: string) {
    const event = readEvent(line)
    if (!event || exchange !== running) return
    const { answer, talk: own, question } = exchange
    // The first id that isn't empty stays; later events can't replace it.
    own.id ||= event.conversation_id
    exchange.taskId ||= event.task_id
    if (event.type === 'error') console.warn('服务出错！')
    if (event.type === 'reply' && event.session_id === question.session_id) {
      answer.markdown += event.content
      answer.thought_show = !answer.markdown
    }
    if (event.type === 'end') {
      answer.recomend_data = event.recomend_data
      finish(exchange)
    }
  }

  /** The input is free again. Tells whether the answer is still on the screen. */
  function end({ talk: own }: Exchange) {
    running = undefined
    state.busy = false
    return own === talk.shown
  }

  const keep = async (exchange: Exchange) => (await save(exchange)) && onSaved()

  async function finish(exchange: Exchange) {
    // Both an end event and the end of the stream lead here, and the second call returns at once.
    // If another conversation is shown by now, the input is freed but the answer is neither closed
    // nor saved.
    if (exchange !== running || !end(exchange)) return
    const { answer } = exchange
    answer.thought_show = false
    await close(answer, answer.markdown || answer.recomend_data.length ? '' : BUSY)
    keep(exchange)
  }

  /** What has come before the line broke can still be read. */
  function breakOff(exchange: Exchange) {
    if (exchange !== running) return
    // Stands before the check of the screen, so it also happens for a conversation that is no
    // longer shown.
    tellStop(exchange)
    if (!end(exchange)) return
    exchange.answer.thought_show = false
    close(exchange.answer, exchange.answer.markdown ? `<p>${BUSY}</p>` : BUSY)
  }

  async function stop() {
    const exchange = running
    if (!exchange) return
    exchange.call.abort()
    tellStop(exchange)
    if (!end(exchange)) return
    await close(exchange.answer, STOPPED)
    keep(exchange)
  }

  return { state, send, stop }
}
