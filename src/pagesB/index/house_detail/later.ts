import type { Component } from 'vue'

/** A part of the page whose code is fetched right after the page's own, so that it is there before its content. */
function later(load: () => Promise<{ default: Component }>) {
  // Without a network it is fetched again when it is drawn.
  load().catch(() => {})
  return defineAsyncComponent(load)
}

export const Sections = later(() => import('./Sections.vue'))
export const Overlays = later(() => import('./over/Overlays.vue'))
