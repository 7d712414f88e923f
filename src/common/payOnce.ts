import { forPage } from '@/frame/errand'
import { showLoading } from '@/platform/toast'

/** How long the portal may take to tell whether something is paid for, in ms. */
const PATIENCE = 10_000

/**
 * Gives the function that pays for a thing, and makes sure that nobody pays twice without knowing. When no answer comes, `isPaid` tells
 * whether the payment went through; as long as it can't (`undefined`), it is asked again in place of another payment. What comes back is
 * `true` for what turns out to be paid for, else what `pay` has brought.
 */
export function payOnce() {
  const unsure = new Set<unknown>()

  return async function <Reply>(thing: unknown, pay: () => Promise<Reply | undefined>, isPaid: () => Promise<boolean | undefined>) {
    async function look() {
      const hide = showLoading('...')
      const late = new Promise<undefined>(resolve => setTimeout(resolve, PATIENCE, undefined))
      const paid = await forPage(Promise.race([isPaid(), late]), { ofWrite: true })
      hide()
      if (paid === undefined) unsure.add(thing)
      else unsure.delete(thing)
      return paid
    }

    if (unsure.has(thing)) {
      const paid = await look()
      if (paid !== false) return paid
    }
    const reply = await pay()
    return reply === undefined ? (await look()) || undefined : reply
  }
}
