import { defineAsyncComponent, type Component } from 'vue'

/**
 * A part of a page whose code is fetched right after the page's own, so that it is there before its content. Called when
 * the page's code loads, not when it is drawn.
 */
export function fetchAhead(load: () => Promise<{ default: Component }>) {
  // Without a network it is fetched again when it is drawn.
  load().catch(() => {})
  return defineAsyncComponent(load)
}
