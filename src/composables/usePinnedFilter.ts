import { onPageShow, usePageOfStack } from './pageEvents'
import type { Filter } from './useFilter'

/**
 * A filter bar with something above it. From the first open panel the bar stands at the page's top and the rest is away,
 * until the user pulls the page down quickly, leaves a panel by the header's arrow, or comes back to the page; with `whileOpen`
 * only until the panel closes.
 */
export function usePinnedFilter(filter: Pick<Filter, 'open' | 'close'>, { whileOpen = false } = {}) {
  const page = usePageOfStack()
  const pinned = ref(false)
  let lastY = 0

  function free() {
    pinned.value = false
    filter.close()
  }

  watch(() => filter.open, open => (pinned.value = Boolean(open) || (pinned.value && !whileOpen)))
  /** The user comes back to the list, and may have been at its first row. */
  let isBack = false
  onPageShow(() => {
    isBack = pinned.value && !filter.open
    free()
  })

  // What is being read stays in its place, whatever comes and goes above it. Whoever pulls the page down at its top wants to see that.
  watch(pinned, async () => {
    const { scroller } = page
    if (!scroller || !(scroller.scrollTop || isBack)) return
    isBack = false
    // Some browsers would do the same once more.
    scroller.style.overflowAnchor = 'none'
    const before = scroller.scrollHeight
    await nextTick()
    scroller.scrollTop += scroller.scrollHeight - before
  })

  return reactive({
    pinned,
    /** For the start and the moves of every touch on the page. */
    touch({ type, touches }: TouchEvent) {
      const y = touches[0]?.clientY ?? 0
      if (type === 'touchmove' && y - lastY > 10 && !filter.open) free()
      lastY = y
    },
    /** The same with a mouse. */
    wheel: ({ deltaY }: WheelEvent) => void (deltaY < -10 && !filter.open && free()),
    /** The header's way back. */
    back: () => (filter.open ? free() : locationBacks()),
  })
}
