import { ask } from '@/common/ask'
import { fill } from '@/common/fill'
import { forPage } from '@/frame/errand'
import { network, type Fields } from '@/platform/http'
import { showToast } from '@/platform/toast'
import { onceInFront, onPageUnload, usePageOfStack } from './pageEvents'
import { useLeave } from './useLeave'
import { usePageTimers } from './usePageTimers'

/** For how long a page waits for the record that tells how a write went, in ms. */
const PATIENCE = 10_000

export interface ReplyOptions<Reply> {
  /** A busy mark with this text until the answer or the failure. */
  busy?: string
  /** The page can't be touched under the busy mark, but for its way back. */
  mask?: boolean
  /** False: nothing is asked before the first `reload()`. "drawn": first comes the page, which works without the answer. */
  auto?: boolean | 'drawn'
  /**
   * Whether an answer is the record that the page is about. Any other one shows its `message`, and the page leaves. By default a
   * refusal reads as a failure that says why.
   */
  found?: (reply: Reply) => unknown
  /** What such an answer says, where that isn't its `message`. */
  refusal?: (reply: Reply) => string
  /** How long that can be read, and its icon. */
  toast?: Parameters<typeof showToast>[1]
  /** Where the page leaves for then; by default back. */
  leaveTo?: () => void
  onReply?: (reply: Reply) => void
  onFail?: () => void
}

/** How a reply stands: on its way, there, or failed. `<reply-state>` draws it. */
export interface ReplyState {
  /** An answer has come; it stays when a renewal fails. */
  loaded: boolean
  /** How many answers have come and been dealt with: what waits for them follows this. */
  answers: number
  /** The last request brought no answer, or only a refusal. */
  failed: boolean
  asking: boolean
  /** The last answer came by itself once the line was back. */
  late?: boolean
  /** A busy mark over the page tells that it is on its way. */
  marked?: boolean
  /** What the portal says in place of a record. */
  refusal: string
  /** What it says of a failure that may pass. */
  reason?: string
  again: () => void
}

/** What got no answer is asked for again once the line is back. */
function askOnceBack(state: ReplyState, askAgain: () => unknown) {
  onUnmounted(network.on('back', () => void (state.failed && !state.reason && !state.refusal && !state.asking && askAgain())))
}

/** Follows the requests of a page that keeps the answers itself: how it stands is told by the newest. None comes once the page has been closed. */
export function useReplyState(again: () => void) {
  let run = 0
  let closed = false
  onPageUnload(() => (closed = true))
  const state = reactive<ReplyState>({ loaded: false, answers: 0, failed: false, asking: false, refusal: '', again })
  askOnceBack(state, again)

  async function follow<Reply>(request: Promise<Reply | undefined>) {
    const mine = ++run
    state.asking = true
    const reply = await request
    if (closed) return
    if (mine === run) Object.assign(state, { asking: false, failed: !reply, loaded: state.loaded || Boolean(reply) })
    return reply
  }

  return { state, follow }
}

/**
 * What a page shows of one operation, asked when it loads. Until the answer comes, and when none comes, the reply reads
 * as its defaults. Only the newest answer counts, and none once the page has been closed.
 */
export function useReply<Reply extends object>(url: string, data: Fields | (() => Fields), shape: Reply, options: ReplyOptions<Reply> = {}) {
  const { found } = options
  const reply = ref(fill(shape, {})) as Ref<Reply>
  const state = reactive<ReplyState>({
    loaded: false,
    answers: 0,
    failed: false,
    asking: false,
    refusal: '',
    marked: options.busy !== undefined,
    again: () => void load(options.busy),
  })
  const page = usePageOfStack()
  const leave = useLeave(options.leaveTo)
  let run = 0
  onPageUnload(() => run++)

  function refuse(answer: Reply) {
    state.refusal = String(options.refusal?.(answer) || Reflect.get(answer, 'message') || '内容不存在或已删除')
    onceInFront(page, () => {
      void showToast(state.refusal, options.toast)
      leave(1500)
    })
  }

  /** It says that something is wrong and brings nothing else. Pages that read the `status` themselves know better. */
  function isRefusal(answer: Reply) {
    if (found || 'status' in shape || Reflect.get(answer, 'status') !== 'error') return false
    const blank = fill(shape, {})
    return Object.keys(shape).every(name => name === 'message' || JSON.stringify(Reflect.get(answer, name)) === JSON.stringify(Reflect.get(blank, name)))
  }

  /** Who asks `quietly` has already told that nothing came. */
  async function load(busy?: string, quietly = false) {
    const mine = ++run
    const wasLost = state.failed
    Object.assign(state, { asking: true, marked: busy !== undefined })
    const answer = await ask(url, typeof data === 'function' ? data() : data, shape, { busy, mask: options.mask })
    if (mine !== run) return
    const refused = answer && isRefusal(answer)
    Object.assign(state, { asking: false, late: quietly, failed: !answer || refused, reason: refused ? String(Reflect.get(answer, 'message') ?? '') : '' })
    if (!answer || refused) return void (quietly || options.onFail?.())
    if (found && !found(answer)) return refuse(answer)
    reply.value = answer
    state.loaded = true
    options.onReply?.(answer)
    state.answers++
    // So may come what failed with it. Who asks quietly does so because everything is asked for again.
    if (wasLost && !quietly) network.emit('back')
  }

  askOnceBack(state, () => load(undefined, true))

  const reload = () => load(options.busy)
  if (options.auto === 'drawn') usePageTimers().onceDrawn(reload)
  else if (options.auto !== false) reload()
  return {
    reply,
    state,
    reload,
    /** The same without the busy mark, where there is already something to look at. */
    refresh: () => load(state.loaded ? undefined : options.busy),
    /** A write has changed the record, or may have, if it got no answer. */
    makeSure: () => forPage(Promise.race([load(), new Promise<void>(end => setTimeout(end, PATIENCE))]), { ofWrite: true }),
    /** A write is about to change the record: one that was asked for before doesn't know of it, and no longer counts. */
    outdate() {
      run++
      Object.assign(state, { asking: false, failed: false })
    },
    /** For another question: what stands there doesn't answer it, also when nothing comes. */
    restart() {
      reply.value = fill(shape, {})
      Object.assign(state, { loaded: false, failed: false })
      return reload()
    },
  }
}
