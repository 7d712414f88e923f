import { placeOf } from '@/frame/column'
import { onPageScroll, useScrollingArea } from './pageEvents'

/**
 * Keeps what is read where it is while something above it comes late or is unfolded. Most browsers do so by themselves;
 * this is for the others. `content` holds the parts of the page, one below the other.
 */
export function useSteadyPlace(content: Readonly<Ref<HTMLElement | null>>) {
  if (CSS.supports('overflow-anchor', 'auto')) return
  const area = useScrollingArea()
  /** The part on the upper half of the screen, and how far below the top of the whole page it begins: a finger doesn't change that. */
  let read: Element | undefined
  let depth = 0
  /** Where the page was left, and how much further it would be if it were long enough by now. */
  let left = 0
  let owed = 0

  function keep() {
    const { scroller } = area
    if (!scroller) return
    const depthOf = (part: Element) => placeOf(part).top + scroller.scrollTop
    const place = scroller.scrollTop
    if (place !== left) owed = 0
    if (read?.isConnected) owed += depthOf(read) - depth
    if (place && Math.abs(owed) >= 1) {
      scroller.scrollTop += owed
      owed -= scroller.scrollTop - place
    }
    left = scroller.scrollTop
    if (!read?.isConnected || Math.abs(owed) < 1) read = [...(content.value?.children ?? [])].find(part => placeOf(part).bottom > 200)
    depth = read ? depthOf(read) : 0
  }

  const resized = new ResizeObserver(keep)
  // What has come since the last frame is seen here first.
  onPageScroll(keep)
  onMounted(() => content.value && resized.observe(content.value))
  onBeforeUnmount(() => resized.disconnect())
}
