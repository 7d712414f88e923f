import { focusAgain, openedBy } from '@/frame/cover'
import { pressBack, topPage, type StackPage } from '@/frame/stack'

/**
 * A page that opens takes the focus, and gives it back to the button that opened it. On a keyboard Escape closes what lies
 * over a page, as the back key does; it leaves no page.
 */
export function followFocus() {
  const openers = new WeakMap<StackPage, HTMLElement>()

  function focus(page?: StackPage) {
    const scroller = page?.scroller
    if (!scroller || page !== topPage() || scroller.contains(document.activeElement)) return
    scroller.focus({ preventScroll: true })
    const last = openers.get(page)
    if (scroller.closest('.page')?.contains(last ?? null)) focusAgain(last)
  }

  watch(topPage, (now, before) => {
    const opener = openedBy()
    if (before && opener) openers.set(before, opener)
    // By then it has its place, so that the browser reckons once.
    requestAnimationFrame(() => focus(now))
  })

  function onKey(event: KeyboardEvent) {
    if (event.key === 'Escape' && !event.isComposing && !event.defaultPrevented) pressBack()
  }
  window.addEventListener('keydown', onKey)
  onUnmounted(() => window.removeEventListener('keydown', onKey))
}
