import { watch } from 'vue'
import { column } from './column'
import { frontOf, type Layer } from './layers'
import { onceDrawn } from './onceDrawn'
import { topPage } from './stackPage'

interface Cover extends Layer {
  /** What can still be reached. */
  area: HTMLElement
  /** The same for others that it doesn't cover, by selector. */
  beside?: string
}

const covers: Cover[] = []
const outOfReach = new Set<HTMLElement>()

/** The frame keeps pages apart, and messages are for everybody. */
const APART = '.page, .van-toast, [role="status"], [role="alert"]'

function reachTopOnly() {
  for (const element of outOfReach) element.inert = false
  outOfReach.clear()
  const top = frontOf(covers)
  for (let element = top?.area; element?.parentElement && element !== column(); element = element.parentElement) {
    for (const other of element.parentElement.children) {
      if (other === element || !(other instanceof HTMLElement) || other.inert || other.matches(APART) || (top?.beside && other.matches(top.beside))) continue
      other.inert = true
      outOfReach.add(other)
    }
  }
}

// What lies over a page covers nothing else while another one is in front.
watch(topPage, () => covers.length && onceDrawn(reachTopOnly))

/** Safari doesn't focus the buttons that are touched. */
let touched: HTMLElement | undefined
window.addEventListener('click', ({ target }) => (touched = (target instanceof Element && target.closest<HTMLElement>('button, a')) || undefined), true)

/** The button that has led to what opens now. */
export function openedBy() {
  const focused = document.activeElement
  return focused instanceof HTMLElement && focused !== document.body ? focused : touched
}

/** Without the frame that is for keyboards on a desk: phones would draw it after a key of theirs, or where a page opens with a question. */
function focus(element: HTMLElement) {
  element.focus({ preventScroll: true, focusVisible: matchMedia('(pointer: coarse)').matches ? false : undefined })
}

/** Gives the focus, unless the phone would open its keyboard for it. */
export const focusAgain = (element?: HTMLElement) => element?.isConnected && !element.matches('input, textarea') && focus(element)

/**
 * Something lies over the page from now on. It takes the focus, and what it covers can't be reached. The end, which is the
 * function given back, returns the focus to the button that opened it.
 */
export function cover(box: HTMLElement, { area = box, beside, page }: Partial<Cover> = {}) {
  const opener = openedBy()
  const layer = { area, beside, page }
  covers.push(layer)
  onceDrawn(reachTopOnly)
  if (!box.hasAttribute('tabindex')) box.tabIndex = -1
  if (frontOf(covers) === layer && !box.contains(document.activeElement)) focus(box.querySelector<HTMLElement>('[autofocus]') ?? box)
  return () => {
    covers.splice(covers.indexOf(layer), 1)
    onceDrawn(() => {
      reachTopOnly()
      if (document.activeElement === document.body || box.contains(document.activeElement)) focusAgain(opener)
    })
  }
}
