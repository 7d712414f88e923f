import { clearView } from './layers'
import { stack, topPage, type StackPage } from './stackPage'

let outside = false

/** Whether somebody else than the client may have written the address of what opens now. */
export const isFromOutside = () => outside

/** Opens a page as another one has been opened, in whose place it comes or to which it leads back. */
export function openLike<T>({ fromOutside }: Pick<StackPage, 'fromOutside'>, open: () => T) {
  const before = outside
  outside = fromOutside
  try {
    return open()
  } finally {
    outside = before
  }
}

/** Start pages above which something else was opened from outside. */
const left = new WeakSet<StackPage>()

/** Whether a start page has been left: neither its timers nor a reply may go on to the home tab any more. */
export const isLeft = (page: StackPage) => left.has(page)

/**
 * Opens an address that reached the client from outside: the browser's, a link's, a code's. The pages below count as left.
 * A notification that this running client has `shown` is as good as its own buttons.
 */
export function openFromOutside<T>(open: () => T, { shown = false } = {}) {
  const below = [...stack]
  const opened = openLike({ fromOutside: !shown }, open)
  if (topPage() !== below.at(-1)) {
    clearView()
    below.forEach(page => left.add(page))
  }
  return opened
}
