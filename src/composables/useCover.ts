import { cover } from '@/frame/cover'
import { pageKey } from '@/frame/errand'
import { holdBack } from '@/frame/layers'

type Box = () => HTMLElement | null | undefined

/**
 * A sheet, a panel or a menu covers the page as long as it is drawn: see `cover`. The back key and Escape call `close` of what
 * has opened last; without one they are for the page. `within` is what can still be reached with it, and `beside` finds what
 * isn't covered either.
 */
export function useCover(box: Box, { within = box, beside, close }: { within?: Box; beside?: string; close?: () => void } = {}) {
  const page = inject(pageKey, undefined)
  watch(
    box,
    (element, _, cleanup) => {
      if (!element) return
      cleanup(cover(element, { area: within() ?? element, beside, page }))
      if (page || close) cleanup(holdBack(close, page))
    },
    { flush: 'post', immediate: true },
  )
}
