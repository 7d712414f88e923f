import { stack, topPage, type StackPage } from '@/platform/stack'

/** Start pages above which something else was opened from outside. */
const left = new WeakSet<StackPage>()

/** Whether a start page has been left: neither its timers nor a reply may go on to the home tab any more. */
export const isLeft = (page: StackPage) => left.has(page)

/** Opens an address that reached the client from outside; the pages below count as left. */
export function openFromOutside(open: () => unknown) {
  const below = [...stack]
  open()
  if (topPage() !== below.at(-1)) below.forEach(page => left.add(page))
}
