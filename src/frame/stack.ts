import { markRaw, ref, shallowReactive, shallowRef, type Component } from 'vue'
import { appConfig } from '../appConfig'
import { loadPage } from '../pages'
import { findRoute } from '../routes'
import { emitter } from './emitter'
import { inFront } from './errand'
import { closeFront } from './layers'
import { isFromOutside, openLike } from './outside'
import { stack, tabs, topPage, type Animation, type StackPage } from './stackPage'
import type { WindowOptions } from './window'

export * from './stackPage'

const tabRoutes = appConfig.tabBar.list.map(tab => tab.pagePath)

let lastId = 0

export const pageAddress = (page: StackPage) => `/${page.route}${page.query && `?${page.query}`}`
export const isTabRoute = (route: string) => tabRoutes.includes(route)

function parse(url: string) {
  const [path = '', ...query] = url.split('?')
  const route = path.replace(/^\//, '')
  return { route, query: query.join('?'), entry: findRoute(route) }
}

function createPage(route: string, query: string, window: WindowOptions, animation: Animation, fromOutside = false): StackPage {
  const component = shallowRef<Component>()
  const arrived = (page: Component) => {
    component.value = markRaw(page)
    return true
  }
  function load() {
    const page = loadPage(route)
    return page instanceof Promise ? page.then(arrived, () => false) : Promise.resolve(arrived(page))
  }
  /** The browser's address follows it. */
  const asked = ref(query)
  return {
    id: ++lastId,
    route,
    get query() {
      return asked.value
    },
    set query(changed) {
      asked.value = changed
    },
    animation,
    fromOutside,
    window,
    events: emitter(),
    title: ref(window.navigationBarTitleText ?? ''),
    webPage: ref(''),
    pullDownOn: ref(true),
    refreshing: ref(false),
    busy: shallowReactive([]),
    points: ref(),
    message: ref(),
    component,
    ready: load(),
    load,
  }
}

/** Makes `next` the stack and tells every page what that means for it. */
function change(next: StackPage[], keepTabs = true) {
  const before = topPage()
  const closed = [...new Set([...stack, ...tabs])].filter(page => !next.includes(page) && !(keepTabs && tabs.includes(page)))
  if (!keepTabs) tabs.splice(0, tabs.length, ...tabs.filter(page => next.includes(page)))
  const after = next.at(-1)
  if (before && before !== after) {
    before.busy.splice(0)
    before.refreshing.value = false
    if (!closed.includes(before)) before.events.emit('hide')
  }
  stack.splice(0, stack.length, ...next)
  for (const page of closed.reverse()) page.events.emit('unload')
  // While the phone is locked, or another app in front, nobody sees it: it shows when the client does.
  if (after && after !== before && !document.hidden) after.events.emit('show')
  return true
}

function open(url: string, below: () => StackPage[], animation: Animation, { keepTabs = true, opens = false } = {}) {
  const { route, query, entry } = parse(url)
  if (!entry || entry.meta.isTabBar) return false
  const fromOutside = isFromOutside()
  return inFront(() => change([...below(), createPage(route, query, entry.window, animation, fromOutside)], keepTabs), { opens, to: url })
}

/** Opens a page on top. Like every step here it tells whether it leads anywhere: a route that isn't registered and a tab open nothing. */
export const push = (url: string, animation: Animation = 'slide-in-right') => open(url, () => [...stack], animation, { opens: true })

/** Replaces the top page; above a tab, which lives on, it opens the page on top. */
export const redirect = (url: string) => open(url, () => (isTabRoute(topPage()?.route ?? '') ? [...stack] : stack.slice(0, -1)), 'none')

/** Loads a page on top once more, such as for another user. A tab, which lives on, renews itself. */
export const openAnew = (page: StackPage) => openLike(page, () => redirect(pageAddress(page)))

/** Closes every page, the tabs too, and opens one. */
export function relaunch(url: string) {
  const { route, query, entry } = parse(url)
  if (!entry) return false
  if (!entry.meta.isTabBar) return open(url, () => [], 'none', { keepTabs: false })
  return inFront(() => change([openTab(route, query, entry.window, true)], false))
}

function openTab(route: string, query: string, window: WindowOptions, anew = false) {
  const living = anew ? undefined : tabs.find(page => page.route === route)
  const page = living ?? createPage(route, query, window, 'none')
  if (!living) tabs.push(page)
  return page
}

/** Shows a tab and closes every page above the tabs. */
export function switchTab(url: string) {
  const { route, query, entry } = parse(url)
  if (!entry?.meta.isTabBar) return false
  return inFront(() => change([openTab(route, query, entry.window)]))
}

/** Closes the top pages, never the last one. */
export const back = (delta = 1) => inFront(() => stack.length > 1 && change(stack.slice(0, Math.max(1, stack.length - delta))))

/** Closes every page but the one on top, the tabs too. */
export const closeOthers = () => change(stack.slice(-1), false)

/** Offers the user's step back to what lies over the top page, then to that page; true when it has been taken. */
export function pressBack() {
  if (closeFront()) return true
  let taken = false
  return (topPage()?.events.listeners('back') ?? []).reverse().some(offer => {
    offer(() => void (taken = true))
    return taken
  })
}
