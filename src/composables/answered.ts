import { watch } from 'vue'
import { forPage } from '@/frame/errand'
import type { ReplyState } from './useReply'

/** How long a touch waits at most, in ms. */
const PATIENCE = 5000

/**
 * Lets a touch wait for a reply that is on its way: for its newest request, whichever that is by then, and not for ever. One that
 * has failed is asked for again.
 */
export function answered(state: Pick<ReplyState, 'asking' | 'failed' | 'again'>) {
  if (state.failed && !state.asking) state.again()
  return forPage(new Promise<void>(resolve => {
    const end = () => {
      clearTimeout(timer)
      stop()
      resolve()
    }
    const timer = setTimeout(end, PATIENCE)
    const stop = watch(() => state.asking, asking => asking || end())
    if (!state.asking) end()
  }))
}
