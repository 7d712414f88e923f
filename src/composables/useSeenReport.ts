import { getStatusBarHeight } from '@/common/device'
import { getSystemInfo } from '@/platform/device'
import { placeOf } from '@/frame/column'
import { isInView } from '@/frame/stack'
import { onPageAgain, onPageHide, onPageScroll, onPageUnload, usePageOfStack, useScrollingArea } from './pageEvents'
import { usePageTimers } from './usePageTimers'

export interface SeenReportOptions {
  /** Milliseconds that scrolling has to pause. */
  pause?: number
  /** How long a row has to rest there after that, in ms. */
  rest?: number
  /**
   * How much of a row has to show: all of it, or its top edge, and a row that reaches up under the header always counts;
   * 'between' is all of it between the bands.
   */
  show?: 'whole' | 'top' | 'between'
  /** Heights of the bands under the status bar and at the bottom in which a row isn't seen, in px. As long as one isn't known (`NaN`), nothing is. */
  header?: MaybeRefOrGetter<number>
  footer?: MaybeRefOrGetter<number>
  /** False: rows aren't looked at now. */
  active?: () => boolean
  /** What is left is reported when the page is closed. */
  atEnd?: boolean
  /** Ids are gathered until no other has come for so long, in ms, or the page is covered. */
  gather?: number
  /** Called with those that have just been seen. */
  onSeen?: (ids: string[]) => void
}

/**
 * Reports the rows that the user has seen. Rows are marked in the page by `data-seen`, which holds their id. `send` reports
 * ids and tells whether that succeeded; ids that weren't taken go along with the next ones. The page calls `measure()` when
 * new rows have been drawn.
 */
export function useSeenReport(send: (ids: string[]) => Promise<unknown>, options: SeenReportOptions = {}) {
  const { pause = 150, rest = 0, show = 'whole', header = 45, footer = 50, active = () => true, atEnd = false, gather = 0, onSeen } = options
  const page = usePageOfStack()
  const area = useScrollingArea()
  const { after } = usePageTimers()
  const seen = new Set<string>()
  let stop = () => {}
  let stopGathering = () => {}
  /** Rows have come while nobody saw the page. */
  let missed = false

  async function report() {
    stopGathering()
    const ids = [...seen]
    if (ids.length && (await send(ids))) ids.forEach(id => seen.delete(id))
  }

  /** The ids of the rows that can be seen now. */
  function look() {
    missed = !isInView(page)
    if (missed || !active()) return []
    const floor = getSystemInfo().windowHeight - toValue(footer)
    const ceiling = getStatusBarHeight() + toValue(header)
    return [...(area.scroller?.querySelectorAll<HTMLElement>('[data-seen]') ?? [])].flatMap(row => {
      const place = placeOf(row)
      const [top, bottom] = [Math.trunc(place.top), Math.trunc(place.bottom)]
      const reachesUp = top < 0 && bottom > ceiling
      const shows = {
        whole: (top >= 0 && bottom <= floor) || reachesUp,
        top: (top > 0 && top < floor) || reachesUp,
        between: top >= ceiling && bottom <= floor,
      }
      return place.height && shows[show] ? (row.dataset.seen ?? '') : []
    })
  }

  function note(ids: string[]) {
    const fresh = ids.filter(id => !seen.has(id))
    if (!fresh.length) return
    fresh.forEach(id => seen.add(id))
    onSeen?.(fresh)
    stopGathering()
    if (gather) stopGathering = after(gather, report)
    else report()
  }

  function measure() {
    const ids = look()
    if (!rest) return note(ids)
    stop()
    // What comes late above them may have pushed them away.
    stop = after(rest, () => note(look().filter(id => ids.includes(id))))
  }

  onPageScroll(() => {
    stop()
    stop = after(pause, measure)
  })
  onPageAgain(() => missed && measure())
  if (gather) onPageHide(report)
  if (atEnd || gather) onPageUnload(report)

  return { measure, report }
}
