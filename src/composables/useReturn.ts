import { locationBackUrl } from '@/common/navigation'
import { onPageUnload } from './pageEvents'
import { useLeave } from './useLeave'
import { usePageTimers } from './usePageTimers'

/**
 * After a save: gives the function that goes back to the page which lists what was saved, in `ms`. Others learn of the
 * change by `tell` just before, or when the user leaves earlier.
 */
export function useReturn(route: string, tell: () => void) {
  const leave = useLeave(() => locationBackUrl(route))
  const { after } = usePageTimers()
  let untold = false
  function tellOnce() {
    if (untold) tell()
    untold = false
  }
  onPageUnload(tellOnce)

  return (ms: number) => {
    untold = true
    after(ms, () => (tellOnce(), leave()))
  }
}
