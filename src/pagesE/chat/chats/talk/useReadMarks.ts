import { placeOf } from '@/frame/column'
import { isInView } from '@/frame/stack'
import type { useLine } from './useLine'

/** Tells the portal which messages of the other side the user has seen. They stay unread on the screen until it says so. */
export function useReadMarks(line: Pick<ReturnType<typeof useLine>, 'tellRead' | 'isBroken'>) {
  const page = usePageOfStack()
  const waiting = new Set<number>()
  /** What the portal hasn't said back yet: a dead line takes everything. */
  const unsure = new Set<number>()
  /** What has come in while another page lay over the chat, or the client was hidden: nobody has read it yet. */
  const unseen: number[] = []

  function tell() {
    const ids = [...waiting]
    ids.forEach(id => unsure.add(id))
    // While the line is broken they wait here, and leave its queue to messages.
    if (ids.length && !line.isBroken()) line.tellRead(ids, () => ids.forEach(id => waiting.delete(id)))
  }

  function add(ids: number[]) {
    if (!isInView(page)) return void unseen.push(...ids)
    const before = waiting.size
    ids.forEach(id => waiting.add(id))
    if (waiting.size > before) tell()
  }

  onPageShow(() => {
    unseen.splice(0).forEach(id => waiting.add(id))
    tell()
  })

  return {
    add,
    tell,
    /** The portal says that these are read. */
    confirm: (ids: number[]) => ids.forEach(id => unsure.delete(id)),
    /** What may never have got through. */
    left: () => [...unsure],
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
