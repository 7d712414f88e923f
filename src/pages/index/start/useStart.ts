import { loadPage } from '@/pages'
import { anywhere } from '@/frame/errand'
import { isLeft } from '@/frame/outside'

const HOME = '/pages/index/index'

/** The way on from a page that stands before the home tab. */
export function useStart() {
  const page = usePageOfStack()
  const { after } = usePageTimers()
  let left = false

  const leave = () => void (left = true)
  function goHome() {
    leave()
    // Also from a page that the user has opened above.
    anywhere(() => switchTab(HOME))
  }

  /** Goes on by itself, unless the user has gone or a link has opened something above. */
  const goOn = () => void (left || isLeft(page) || goHome())

  // The home is ready by the time that the user gets there.
  page.ready.then(() => loadPage(HOME.slice(1)))

  /** Without an answer by then, the start goes on as after a failed request. */
  const waitFor = (state: { loaded: boolean }) => void after(5000, () => state.loaded || goOn())

  return { goHome, goOn, goOnIn: (ms: number) => void (ms > 0 && after(ms, goOn)), waitFor, leave }
}
