import { createApp, h, shallowRef, type Component } from 'vue'
import { column } from './column'
import { mayOpen } from './errand'
import { holdBack } from './stack'

/**
 * Draws a sheet over the page and waits for its answer. The sheet emits `done` with the answer once it has gone;
 * a sheet that ends without one gives `none`. `close()` of the promise takes it down from outside, as the back key does:
 * a sheet that exposes a `close` of its own leaves by that. What lies there without being in the way leaves the back key to the page.
 */
export function openOverlay<T>(sheet: Component, props: Record<string, unknown>, none: T, { inTheWay = true } = {}): Promise<T> & { close: () => void } {
  if (inTheWay && !mayOpen()) return Object.assign(Promise.resolve(none), { close: () => {} })
  const place = column().appendChild(document.createElement('div'))
  const drawn = shallowRef<{ close?: () => void }>()
  let close = () => {}
  const answer = new Promise<T>(resolve => {
    const app = createApp({ render: () => h(sheet, { ...props, ref: drawn, onDone: (value: T = none) => end(value) }) })
    const letBack = inTheWay ? holdBack(() => close()) : undefined
    function end(value: T) {
      if (!place.isConnected) return
      letBack?.()
      app.unmount()
      place.remove()
      resolve(value)
    }
    close = () => (drawn.value?.close ?? (() => end(none)))()
    app.mount(place)
  })
  return Object.assign(answer, { close: () => close() })
}
