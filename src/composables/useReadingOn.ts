import { onPageScroll, usePageOfStack } from './pageEvents'

/** Whether the user is on the way down: the page, or a part of it that scrolls by itself. */
export function useReadingOn(first = false) {
  const down = ref(first)
  let last = 0
  function hear({ scrollTop }: { scrollTop: number }) {
    if (Math.abs(scrollTop - last) < 8) return
    down.value = scrollTop > last
    last = scrollTop
  }
  onPageScroll(hear)
  onUnmounted(usePageOfStack().events.on('partScroll', hear))
  return down
}
