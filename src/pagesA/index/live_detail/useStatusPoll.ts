import { hideToast } from '@/platform/toast'
import type { openRoom } from './useRoom'

/** Asks how a room on air stands, until it has ended or doesn't answer. The picture stays as it is. */
export function useStatusPoll({ id, info, page, ended }: ReturnType<typeof openRoom>) {
  let stop = () => {}

  async function poll() {
    const reply = await ask('/live.php', { ac: 'liveStatus', id, uid: loginUid(), stream: info.value.name }, { ...outcome, hots: 0 })
    if (!reply) return stop()
    info.value.hots = reply.hots
    if (!['no_source', 'over'].includes(reply.status)) return
    stop()
    ended.value = reply.status === 'over'
    showToastNone(reply.message, 6000)
    onClose = hideToast
  }

  let onClose = () => {}
  onPageUnload(() => onClose())
  watch(
    () => info.value.liveStatus,
    status => status === 'liveing' && (stop = page.every(15_000, 'unload', poll)),
  )
}
