import { locationBackUrl } from '@/common/navigation'
import { topPage } from '@/platform/stack'
import { onPageUnload, usePageOfStack } from './pageEvents'
import { usePageTimers } from './usePageTimers'

/**
 * After a save: gives the function that goes back to the page which lists what was saved, in `ms`. Others learn of the
 * change by `tell` just before, or when the user leaves earlier.
 */
export function useReturn(route: string, tell: () => void) {
  const page = usePageOfStack()
  const { after } = usePageTimers()
  let untold = false
  function tellOnce() {
    if (untold) tell()
    untold = false
  }
  onPageUnload(tellOnce)

  function go() {
    tellOnce()
    if (topPage() === page) return locationBackUrl(route)
    const off = page.events.on('show', () => (off(), locationBackUrl(route)))
  }

  return (ms: number) => {
    untold = true
    after(ms, go)
  }
}
