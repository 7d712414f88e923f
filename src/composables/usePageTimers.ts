import { errand } from '@/frame/errand'
import { onceDrawn } from '@/frame/onceDrawn'
import { onPageHide, onPageUnload, usePageOfStack } from './pageEvents'

/** When a page timer ends at the latest: when another page covers the page, or only when the page is closed. */
export type Until = 'hide' | 'unload'

/** Timers that end with their page. */
export function usePageTimers() {
  const page = usePageOfStack()
  const running: Record<Until, Set<() => void>> = { hide: new Set(), unload: new Set() }
  const end = (until: Until) => running[until].forEach(stop => stop())
  let closed = false
  onPageHide(() => end('hide'))
  onPageUnload(() => {
    closed = true
    end('unload')
  })
  let gone = false
  onUnmounted(() => {
    gone = true
    end('hide')
    end('unload')
  })

  function keep(until: Until, cancel: () => void) {
    const stop = () => {
      cancel()
      running[until].delete(stop)
    }
    // What comes late starts nothing on a page that has gone.
    if (closed) stop()
    else running[until].add(stop)
    return stop
  }

  return {
    /** Whether the page has been closed: for what comes late. */
    isClosed: () => closed,
    /** Runs once in `ms`, unless the page has ended before. Gives the function that stops it. */
    after(ms: number, run: () => void, until: Until = 'unload') {
      const goOn = errand({ page })
      const id = setTimeout(() => {
        stop()
        goOn()
        run()
      }, ms)
      const stop = keep(until, () => clearTimeout(id))
      return stop
    },
    /** Runs once what changes now is on the screen. */
    onceDrawn(run: () => void) {
      const goOn = errand({ page })
      onceDrawn(() => {
        if (!closed) {
          goOn()
          run()
        }
      })
    },
    /** Runs every `ms` until the page is covered ("hide") or closed ("unload"), or the section that has begun it has gone. */
    every(ms: number, until: Until, run: () => void) {
      const goOn = errand({ page, ofWrite: false })
      const id = setInterval(() => {
        goOn()
        run()
      }, ms)
      const stop = keep(until, () => clearInterval(id))
      if (gone) stop()
      return stop
    },
  }
}
