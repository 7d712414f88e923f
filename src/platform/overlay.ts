import { createApp, h, type Component } from 'vue'
import { column } from './column'

/**
 * Draws a sheet over the page and waits for its answer. The sheet emits `done` with the answer once it has gone;
 * a sheet that ends without one gives `none`. `close()` of the promise takes it down from outside.
 */
export function openOverlay<T>(sheet: Component, props: Record<string, unknown>, none: T): Promise<T> & { close: () => void } {
  const place = column().appendChild(document.createElement('div'))
  let close = () => {}
  const answer = new Promise<T>(resolve => {
    const app = createApp({ render: () => h(sheet, { ...props, onDone: (value: T = none) => end(value) }) })
    function end(value: T) {
      app.unmount()
      place.remove()
      resolve(value)
    }
    close = () => place.isConnected && end(none)
    app.mount(place)
  })
  return Object.assign(answer, { close: () => close() })
}
