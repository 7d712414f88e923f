import { cover } from '@/platform/cover'

/**
 * A sheet, a panel or a menu covers the page as long as it is drawn: see `cover`. `within` is what can still be reached with
 * it, and `beside` finds what isn't covered either.
 */
export const useCover = (box: () => HTMLElement | null | undefined, { within = box, beside }: { within?: typeof box; beside?: string } = {}) =>
  void watch(
    box,
    (element, _, cleanup) => {
      if (element) cleanup(cover(element, { area: within() ?? element, beside }))
    },
    { flush: 'post', immediate: true },
  )
