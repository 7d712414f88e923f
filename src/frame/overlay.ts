import { createApp, h, shallowRef, type Component } from 'vue'
import { column } from './column'
import { forPage, mayOpen, servedPage } from './errand'
import { holdBack } from './layers'

interface OverlayOptions {
  /** What lies there without being in the way leaves the back key to the page. */
  inTheWay?: boolean
  /** It is about the client, not about the page that happens to be in front. */
  ofClient?: boolean
  allowed?: boolean
}

/**
 * Draws a sheet over the page and waits for its answer. The sheet emits `done` once it has gone, with its answer if it hasn't
 * emitted that as `answer` before; a sheet that ends without one gives `none`. `close()` of the promise takes it down from
 * outside, as the back key does: a sheet that exposes a `close` of its own leaves by that. It goes with the page that has opened it, unless it
 * is `ofClient`, and what follows the answer is for that page, which another one may have covered meanwhile.
 */
export function openOverlay<T>(
  sheet: Component,
  props: Record<string, unknown>,
  none: T,
  { inTheWay = true, ofClient = false, allowed = !inTheWay || mayOpen() }: OverlayOptions = {},
): Promise<T> & { close: () => void } {
  if (!allowed) return Object.assign(Promise.resolve(none), { close: () => {} })
  const place = column().appendChild(document.createElement('div'))
  if (!inTheWay) place.role = 'status'
  const drawn = shallowRef<{ close?: () => void }>()
  let close = () => {}
  let stands = true
  const answer = new Promise<T>(resolve => {
    const letBack = inTheWay ? holdBack(() => close()) : undefined
    function tell(value: T) {
      letBack?.()
      resolve(value)
    }
    const letPage = inTheWay && !ofClient ? servedPage()?.events.on('unload', () => end()) : undefined
    function end(value: T = none) {
      letPage?.()
      tell(value)
      if (!stands) return
      stands = false
      app.unmount()
      place.remove()
    }
    const app = createApp({ render: () => h(sheet, { ...props, ref: drawn, onAnswer: tell, onDone: end }) })
    close = () => (drawn.value?.close ?? end)()
    app.mount(place)
  })
  return Object.assign(inTheWay ? forPage(answer) : answer, { close: () => close() })
}
