import { ask } from '@/common/ask'
import { fill } from '@/common/fill'
import type { Fields } from '@/platform/http'
import { onPageUnload } from './pageEvents'

export interface ReplyOptions<Reply> {
  /** A busy mark with this text, under which nothing can be touched, until the answer or the failure. */
  busy?: string
  /** False: the page can be used under the busy mark. */
  mask?: boolean
  /** False: nothing is asked before the first `reload()`. */
  auto?: boolean
  onReply?: (reply: Reply) => void
  onFail?: () => void
}

/**
 * What a page shows of one operation, asked when it loads. Until the answer comes, and when none comes, the reply reads
 * as its defaults. Only the newest answer counts, and none once the page has been closed.
 */
export function useReply<Reply extends object>(url: string, data: Fields | (() => Fields), shape: Reply, options: ReplyOptions<Reply> = {}) {
  const reply = ref(fill(shape, {})) as Ref<Reply>
  const state = reactive({ loaded: false, failed: false })
  let run = 0
  onPageUnload(() => run++)

  async function load(busy?: string) {
    const mine = ++run
    const answer = await ask(url, typeof data === 'function' ? data() : data, shape, { busy, mask: options.mask })
    if (mine !== run) return
    state.failed = !answer
    if (!answer) return options.onFail?.()
    reply.value = answer
    state.loaded = true
    options.onReply?.(answer)
  }

  const reload = () => load(options.busy)
  if (options.auto !== false) reload()
  return {
    reply,
    state,
    reload,
    /** The same without the busy mark, where there is already something to look at. */
    refresh: () => load(),
  }
}
