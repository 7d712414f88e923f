import { locationBacks, locationBackUrl } from '@/common/navigation'
import { onPageUnload } from './pageEvents'
import { useLeave } from './useLeave'
import { usePageTimers } from './usePageTimers'

/**
 * After a save: gives the function that goes back in `ms`, to the page of this route if one is named. Others learn of the change
 * by `tell` just before, or as soon as the user has left, be it during the save.
 */
export function useReturn(tell: () => void, route?: string) {
  const leave = useLeave(() => (route ? locationBackUrl(route) : locationBacks()))
  const { after, isClosed } = usePageTimers()
  let untold = false
  function tellOnce() {
    if (untold) tell()
    untold = false
  }
  onPageUnload(tellOnce)

  return (ms: number) => {
    untold = true
    if (isClosed()) tellOnce()
    else after(ms, () => (tellOnce(), leave()))
  }
}
