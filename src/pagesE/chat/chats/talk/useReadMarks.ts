import { placeOf } from '@/platform/column'
import type { useLine } from './useLine'

/** Tells the portal which messages of the other side the user has seen. They stay unread on the screen until it says so. */
export function useReadMarks(line: Pick<ReturnType<typeof useLine>, 'tellRead' | 'isBroken'>) {
  const waiting = new Set<number>()

  function tell() {
    const ids = [...waiting]
    // While the line is broken they wait here, and leave its queue to messages. While the client is hidden nobody reads.
    if (ids.length && !line.isBroken() && !document.hidden) line.tellRead(ids, () => ids.forEach(id => waiting.delete(id)))
  }

  function add(ids: number[]) {
    const before = waiting.size
    ids.forEach(id => waiting.add(id))
    if (waiting.size > before) tell()
  }

  onPageShow(tell)

  return {
    add,
    tell,
    /** What never got through. */
    left: () => [...waiting],
    /** Adds the rows that are marked `data-unread` with their id and stand on the screen with their upper edge. */
    scan(list: HTMLElement) {
      const { sysInfo, navBarHeight } = getSystemBase()
      const floor = sysInfo.windowHeight - sysInfo.statusBarHeight - navBarHeight - 58
      const rows = [...list.querySelectorAll<HTMLElement>('[data-unread]')]
      const seen = rows.filter(row => {
        const { top } = placeOf(row)
        return top > 30 && top < floor
      })
      add(seen.map(row => Number(row.dataset.unread)))
    },
  }
}
