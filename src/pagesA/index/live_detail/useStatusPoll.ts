import { isInView } from '@/frame/stack'
import { hideToast } from '@/platform/toast'
import type { openRoom } from './useRoom'

/** Asks how a room on air stands, until it has ended. The picture stays as it is. */
export function useStatusPoll({ id, info, page, ended }: ReturnType<typeof openRoom>) {
  const own = usePageOfStack()
  /** There as long as it asks. */
  let stop: (() => void) | undefined
  let onClose = () => {}

  function end() {
    stop?.()
    stop = undefined
  }

  async function poll() {
    const reply = await ask('/live.php', { ac: 'liveStatus', id, stream: info.value.name }, { ...outcome, hots: 0 }, polled)
    if (!stop || !reply || reply.status === 'error') return
    info.value.hots = reply.hots
    ended.value = reply.status === 'over'
    // Nobody would read the message over another page, or on a locked phone.
    if (!['no_source', 'over'].includes(reply.status) || !isInView(own)) return
    end()
    showToastNone(reply.message, 6000)
    onClose = hideToast
  }

  onPageShow(() => stop && poll())
  onPageUnload(() => onClose())
  watch(
    () => info.value.liveStatus,
    status => { if (status === 'liveing') stop = page.every(15_000, 'unload', poll) },
  )
}
