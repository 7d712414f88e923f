import { onPageUnload } from './pageEvents'
import { usePageTimers } from './usePageTimers'

/**
 * Gives the function that tells other pages of a change in `ms`, and goes on with the page's own `then`. Whoever has left by
 * then, be it before the change was made, lets them know at once.
 */
export function useNews(tell: () => void) {
  const { after, isClosed } = usePageTimers()
  let untold = false
  function tellOnce() {
    if (untold) tell()
    untold = false
  }
  onPageUnload(tellOnce)

  return (ms: number, then: () => void) => {
    untold = true
    if (isClosed()) tellOnce()
    else after(ms, () => {
      tellOnce()
      then()
    })
  }
}
