import type { Ref } from 'vue'

/** Runs at most every `ms` while it is called, and once more after the last call. */
function paced(run: () => void, ms: number) {
  const { after } = usePageTimers()
  let last = 0
  let stop = () => {}
  return () => {
    stop()
    if (Date.now() - last < ms) {
      stop = after(ms, run)
      return
    }
    last = Date.now()
    run()
  }
}

/** Whether the feed's titles have reached the header, so that its lists scroll in place of the page. */
export function usePinned(titles: Readonly<Ref<HTMLElement | null>>) {
  const page = usePageOfStack()
  const pinned = ref(false)

  onPageScroll(
    paced(() => {
      const header = page.scroller?.querySelector('.home-header')?.getBoundingClientRect().bottom ?? 0
      const top = titles.value?.getBoundingClientRect().top ?? Infinity
      // Once they stay, they don't let go for a trembling finger.
      pinned.value = top <= header + (pinned.value ? 8 : 2)
    }, 50),
  )
  return pinned
}
