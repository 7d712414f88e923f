import { placeOf } from '@/platform/column'
import { onPageScroll, useScrollingArea } from './pageEvents'

/**
 * Keeps what is read where it is while something above it comes late or is unfolded. Most browsers do so by themselves;
 * this is for the others. `content` holds the parts of the page, one below the other.
 */
export function useSteadyPlace(content: Readonly<Ref<HTMLElement | null>>) {
  if (CSS.supports('overflow-anchor', 'auto')) return
  const area = useScrollingArea()
  /** The part on the upper half of the screen, and where it was last. */
  let read: Element | undefined
  let top = 0

  function note() {
    read = [...(content.value?.children ?? [])].find(part => placeOf(part).bottom > 200)
    top = read ? placeOf(read).top : 0
  }

  const resized = new ResizeObserver(() => {
    if (read?.isConnected && area.scroller?.scrollTop) area.scroller.scrollTop += placeOf(read).top - top
    note()
  })
  onPageScroll(note)
  onMounted(() => content.value && resized.observe(content.value))
  onBeforeUnmount(() => resized.disconnect())
}
