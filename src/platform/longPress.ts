import type { Directive } from 'vue'

const HOLD = 350

const actions = new WeakMap<HTMLElement, () => void>()

/** The browser may make a click of the same touch; it reaches nobody. */
function dropClick() {
  const over = new AbortController()
  const listening = { capture: true, signal: over.signal }
  addEventListener('click', click => {
    click.stopPropagation()
    click.preventDefault()
  }, listening)
  for (const end of ['pointerup', 'pointercancel']) addEventListener(end, () => setTimeout(() => over.abort(), 50), listening)
}

function follow(element: HTMLElement) {
  let start = { clientX: 0, clientY: 0 }
  let timer = 0
  const end = () => clearTimeout(timer)

  element.addEventListener('pointerdown', touch => {
    end()
    if (!touch.isPrimary || touch.button) return
    start = touch
    timer = window.setTimeout(() => {
      if (element.isConnected) {
        dropClick()
        actions.get(element)?.()
      }
    }, HOLD)
  })
  element.addEventListener('pointermove', ({ clientX, clientY }) => {
    const [aside, along] = [Math.trunc(Math.abs(clientX - start.clientX)), Math.abs(clientY - start.clientY)]
    if (aside > along || along > 5) end()
  })
  for (const over of ['pointerup', 'pointercancel', 'pointerleave']) element.addEventListener(over, end)
  // The phone's own menu for pictures and texts.
  element.addEventListener('contextmenu', event => event.preventDefault())
  element.style.cssText += '-webkit-touch-callout: none; -webkit-user-select: none; user-select: none'
}

/** Until the finger has gone, an iPhone doesn't take the touch for the user's will, and puts nothing on the clipboard. */
export const fingerGone = () =>
  navigator.vendor.startsWith('Apple')
  && new Promise(gone => ['touchend', 'touchcancel', 'mouseup'].forEach(end => addEventListener(end, gone, { capture: true, once: true })))

/** `v-long-press="() => …"` runs while a finger rests on the element that hasn't moved; the touch is no tap then. */
export const vLongPress: Directive<HTMLElement, () => void> = {
  mounted(element, { value }) {
    actions.set(element, value)
    follow(element)
  },
  updated: (element, { value }) => void actions.set(element, value),
}
