import { locationBacks } from '@/common/navigation'
import { topPage } from '@/platform/stack'
import { usePageOfStack } from './pageEvents'
import { usePageTimers } from './usePageTimers'

/** Gives the function that goes back from the page, now or in `ms`. A page that is covered by then leaves once it is in front again. */
export function useLeave() {
  const page = usePageOfStack()
  const { after } = usePageTimers()

  function go() {
    if (topPage() === page) return locationBacks()
    const off = page.events.on('show', () => (off(), locationBacks()))
  }

  return (ms = 0) => (ms ? void after(ms, go) : go())
}
