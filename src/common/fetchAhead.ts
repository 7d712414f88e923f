import { defineAsyncComponent, type Component } from 'vue'
import { loadCode, loadPart } from '@/platform/code'

/**
 * A part of a page whose code is fetched soon after the page's own, so that it is there before it is drawn. On a slow line the page's
 * record goes first. Called when the page's code loads.
 */
export function fetchAhead(load: () => Promise<{ default: Component }>) {
  // Without a network it is fetched again when it is drawn.
  setTimeout(() => loadCode(load).catch(() => {}), 1000)
  return defineAsyncComponent(() => loadPart(load))
}
