import type { Component } from 'vue'
import { loadCode } from './platform/code'

// Route files are written in lower case, the sections beside them in PascalCase.
const files = import.meta.glob<{ default: Component }>(['./pages/**/[a-z0-9]*.vue', './pages?/**/[a-z0-9]*.vue'])
const loaded = new Map<string, Component>()

export const builtRoutes = Object.keys(files).map(file => file.slice(2, -4))

/** The component of a registered route: at once when it has been opened before. */
export function loadPage(route: string): Component | Promise<Component> {
  const known = loaded.get(route)
  if (known) return known
  const load = files[`./${route}.vue`] ?? (() => import('./components/PageToCome.vue'))
  return loadCode(load).then(({ default: page }) => {
    loaded.set(route, page)
    return page
  })
}

/** What users open most, beside what they see first. */
const often = ['find', 'find_detail', 'message', 'my', 'pub', 'search', 'search_result'].map(name => `pages/index/${name}`).concat('pagesB/index/house_detail')

/** Loads the code of these pages, and of messages, while the phone has nothing else to do, so that a tap opens them at once. */
export async function warmPages() {
  const idle = () => new Promise(resolve => ('requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 200)))
  await idle()
  // A phone that has lost its network couldn't fetch what says so.
  await loadCode(() => import('./platform/vant/toast'))
  for (const route of often) {
    await idle()
    await loadPage(route)
  }
}
