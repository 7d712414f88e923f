import { placeOf } from '@/frame/column'
import { getSystemInfo } from '@/platform/device'
import { onPageScroll, onPageUnload, useScrollingArea } from './pageEvents'

export interface SeenAtEndOptions {
  /** Whether a scroll makes the page look, by the time since the last look and since the last scroll, in ms. */
  due?: (since: { look: number; scroll: number }) => boolean
  /** Whether the rows are in front when the page closes; otherwise nothing is told. */
  told?: () => boolean
  /** What is on the screen at the end counts, too. */
  last?: boolean
  /** How long after the end it is told, in ms. */
  later?: number
}

/** Tells once, when the page closes, which rows were on the screen, be it in part. Rows are marked by `data-seen`, which holds their id. */
export function useSeenAtEnd(send: (ids: string[]) => unknown, { due = () => true, told = () => true, last = false, later = 0 }: SeenAtEndOptions = {}) {
  const area = useScrollingArea()
  const seen = new Set<string>()
  const before = { look: -Infinity, scroll: -Infinity }

  function look() {
    const floor = getSystemInfo().windowHeight
    for (const row of area.scroller?.querySelectorAll<HTMLElement>('[data-seen]') ?? []) {
      const id = row.dataset.seen ?? ''
      if (seen.has(id)) continue
      const { top, bottom, height } = placeOf(row)
      if (height && top < floor && bottom > 0) seen.add(id)
    }
  }

  onPageScroll(() => {
    const now = Date.now()
    if (due({ look: now - before.look, scroll: now - before.scroll })) {
      look()
      before.look = now
    }
    before.scroll = now
  })

  onPageUnload(() => {
    if (!told()) return
    if (last) look()
    const tell = () => void (seen.size && send([...seen]))
    if (later) setTimeout(tell, later)
    else tell()
  })
}
