import { focusAgain, openedBy } from '@/platform/cover'
import { pressBack, topPage, type StackPage } from '@/platform/stack'

/**
 * A page that opens takes the focus, and gives it back to the button that opened it. On a keyboard Escape closes what lies
 * over a page, as the back key does; it leaves no page.
 */
export function followFocus() {
  const openers = new WeakMap<StackPage, HTMLElement>()

  watch(topPage, async (now, before) => {
    const opener = openedBy()
    if (before && opener) openers.set(before, opener)
    await nextTick()
    const scroller = now?.scroller
    if (!scroller || now !== topPage() || scroller.contains(document.activeElement)) return
    scroller.focus({ preventScroll: true })
    const last = openers.get(now)
    if (scroller.closest('.page')?.contains(last ?? null)) focusAgain(last)
  })

  function onKey(event: KeyboardEvent) {
    if (event.key === 'Escape' && !event.isComposing && !event.defaultPrevented) pressBack(true)
  }
  window.addEventListener('keydown', onKey)
  onUnmounted(() => window.removeEventListener('keydown', onKey))
}
