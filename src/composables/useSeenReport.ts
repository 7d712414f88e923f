import { getStatusBarHeight } from '@/common/device'
import { getSystemInfo } from '@/platform/device'
import { placeOf } from '@/platform/column'
import { topPage } from '@/platform/stack'
import { onPageScroll, onPageUnload, usePageOfStack, useScrollingArea } from './pageEvents'
import { usePageTimers } from './usePageTimers'

export interface SeenReportOptions {
  /** Milliseconds that scrolling has to pause. */
  pause?: number
  /** How much of a row has to show: all of it, or its top edge. A row that reaches up under the header always counts. */
  show?: 'whole' | 'top'
  /** Heights of the bands under the status bar and at the bottom in which a row isn't seen, in px. */
  header?: number
  footer?: number
  /** False: rows aren't looked at now. */
  active?: () => boolean
  /** What is left is reported when the page is closed. */
  atEnd?: boolean
}

/**
 * Reports the rows that the user has seen. Rows are marked in the page by `data-seen`, which holds their id. `send` reports
 * ids and tells whether that succeeded; ids that weren't taken go along with the next ones. The page calls `measure()` when
 * new rows have been drawn.
 */
export function useSeenReport(send: (ids: string[]) => Promise<unknown>, options: SeenReportOptions = {}) {
  const { pause = 150, show = 'whole', header = 45, footer = 50, active = () => true, atEnd = false } = options
  const page = usePageOfStack()
  const area = useScrollingArea()
  const { after } = usePageTimers()
  const seen = new Set<string>()
  let stop = () => {}

  async function report() {
    const ids = [...seen]
    if (ids.length && (await send(ids))) ids.forEach(id => seen.delete(id))
  }

  function measure() {
    if (page !== topPage() || !active()) return
    const floor = getSystemInfo().windowHeight - footer
    const ceiling = getStatusBarHeight() + header
    const before = seen.size
    for (const row of area.scroller?.querySelectorAll<HTMLElement>('[data-seen]') ?? []) {
      const { top, bottom, height } = placeOf(row)
      if (!height) continue
      const inside = show === 'whole' ? Math.trunc(top) >= 0 && Math.trunc(bottom) <= floor : Math.trunc(top) > 0 && Math.trunc(top) < floor
      if (inside || (Math.trunc(top) < 0 && Math.trunc(bottom) > ceiling)) seen.add(row.dataset.seen ?? '')
    }
    if (seen.size > before) report()
  }

  onPageScroll(() => {
    stop()
    stop = after(pause, measure)
  })
  if (atEnd) onPageUnload(report)

  return { measure }
}
