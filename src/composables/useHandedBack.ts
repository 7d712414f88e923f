import { appEvents, type AppEvents } from '@/frame/events'
import { stack } from '@/frame/stack'
import { onPageShow, onPageUnload, usePageOfStack } from './pageEvents'

/**
 * Lets a page take what another one hands back by an event just before it closes: gives the function that opens the other. A page
 * further below that waits for the same gets nothing.
 */
export function useHandedBack<Name extends keyof AppEvents>(event: Name, take: (given: AppEvents[Name]) => void) {
  const page = usePageOfStack()
  let stop = () => {}
  onPageShow(() => stop())
  onPageUnload(() => stop())

  return (open: () => void) => {
    stop()
    stop = appEvents.on(event, given => stack.at(-2) === page && take(given))
    open()
  }
}
