/*
 * Moves a page element into or out of place with the Web Animations API and calls `done` once, or
 * at once when there is nothing to animate. While the move lasts, clicks anywhere in the window
 * are swallowed.
 */
import type { Animation } from '@/frame/stack'

const shift: Record<Animation, string> = {
  'slide-in-right': 'translateX(100%)',
  'slide-in-bottom': 'translateY(100%)',
  none: '',
}

function slide(el: Element, done: () => void, from: 'in' | 'out') {
  const away = shift[(el.getAttribute('data-animation') ?? 'none') as Animation]
  if (!away || !el.animate || matchMedia('(prefers-reduced-motion: reduce)').matches) return done()
  const steps = [{ transform: away }, { transform: 'none' }]
  const duration = from === 'in' ? 260 : 200
  const animation = el.animate(from === 'in' ? steps : steps.reverse(), { duration, easing: 'cubic-bezier(0.22, 0.8, 0.3, 1)' })
  // A cancelled move must report its end too, or whoever waits for `done` would wait for ever.
  animation.onfinish = animation.oncancel = done
  // A second touch would hit what has just come under the finger: the next way back, for one.
  const over = new AbortController()
  // Capturing on the window gets the click before the handlers of elements do.
  addEventListener('click', click => {
    click.stopPropagation()
    click.preventDefault()
  }, { capture: true, signal: over.signal })
  setTimeout(() => over.abort(), duration)
}

export const enterPage = (el: Element, done: () => void) => slide(el, done, 'in')
export const leavePage = (el: Element, done: () => void) => slide(el, done, 'out')
