import { locationBacks } from '@/common/navigation'
import { topPage } from '@/frame/stack'
import { onceInFront, usePageOfStack } from './pageEvents'
import { usePageTimers } from './usePageTimers'

/**
 * Gives the function that leaves the page, now or in `ms`; `go` says where to, by default one page back. A page that is covered
 * by then leaves once it is in front again.
 */
export function useLeave(go: () => void = locationBacks) {
  const page = usePageOfStack()
  const { after } = usePageTimers()
  const leave = () => onceInFront(page, go)

  return (ms = 0) => {
    if (!ms) return leave()
    const wait = () => void after(ms, leave)
    // What the page says meanwhile is read only once the phone is unlocked.
    if (page === topPage()) onceInFront(page, wait)
    else wait()
  }
}
