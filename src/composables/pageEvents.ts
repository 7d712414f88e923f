import { inject, onMounted, onUnmounted, watch, type InjectionKey } from 'vue'
import { onceInFront, pageKey } from '@/frame/errand'
import { topPage, type PageEvents, type StackPage } from '@/frame/stack'

export { onceInFront, pageKey }

/** What scrolls: the page, or a `<scroll-area>` on it. */
export type ScrollingArea = Pick<StackPage, 'events' | 'scroller'>

export const areaKey: InjectionKey<ScrollingArea> = Symbol('area')

/** The page of the stack that the component stands on. */
export function usePageOfStack() {
  const page = inject(pageKey)
  if (!page) throw new Error('There is no page of the stack around this component')
  return page
}

/** What scrolls around the component. */
export const useScrollingArea = (): ScrollingArea => inject(areaKey, undefined) ?? usePageOfStack()

const placeIn = ({ scroller }: ScrollingArea) => {
  const { scrollTop = 0, scrollHeight = 0, clientHeight = 0 } = scroller ?? {}
  return { scrollTop, scrollHeight, clientHeight, isNear: scrollHeight - scrollTop - clientHeight < 50 }
}

/** Whether an area is on the screen with its bottom, or nearly. */
export function isAtEnd(area: ScrollingArea) {
  const { clientHeight, isNear } = placeIn(area)
  return clientHeight > 0 && isNear
}

/** Tells the listeners of an area how far it is scrolled, and that its bottom is near: once for each height that it has. */
export function scrollTeller(area: ScrollingArea) {
  let bottomSeen = 0
  return () => {
    const { scrollTop, scrollHeight, isNear } = placeIn(area)
    area.events.emit('scroll', { scrollTop })
    if (isNear && bottomSeen !== scrollHeight) area.events.emit('bottom')
    bottomSeen = isNear ? scrollHeight : 0
  }
}

function on<K extends keyof PageEvents>(event: K, listener: (value: PageEvents[K]) => void) {
  const page = usePageOfStack()
  const off = page.events.on(event, listener)
  onUnmounted(off)
  return page
}

/** Called when the page comes to the front, the first time right after it has loaded. */
export function onPageShow(listener: () => void) {
  const page = on('show', listener)
  onMounted(() => page === topPage() && listener())
}

/** Called when the page is back in front: what it shows may have changed on others. */
export const onPageAgain = (listener: () => void) => void on('show', listener)
/** Called when another page covers this one. */
export const onPageHide = (listener: () => void) => void on('hide', listener)
/** Called when the page is closed. */
export const onPageUnload = (listener: () => void) => void on('unload', listener)
/** The area around the component has been scrolled: the page, or its part. */
export const onPageScroll = (listener: (scroll: { scrollTop: number }) => void) => onUnmounted(useScrollingArea().events.on('scroll', listener))
/** The area has come to the front: the page, or its part in `<swipe-tabs>`. */
export const onAreaShow = (listener: () => void) => onUnmounted(useScrollingArea().events.on('show', listener))
/** The area has been in front before, and is there again. */
export const onAreaAgain = (listener: () => void) => onUnmounted(useScrollingArea().events.on('again', listener))
/** The bottom of the area is near: time for the next page of a list. */
export const onReachBottom = (listener: () => void) => onUnmounted(useScrollingArea().events.on('bottom', listener))
/** The user has pulled the page down to renew it. */
export const onPullDown = (listener: () => void) => void on('pullDown', listener)
/** A button of the page's title bar was touched. */
export const onTitleButton = (listener: (button: PageEvents['titleButton']) => void) => void on('titleButton', listener)
/** The user's back key ends something on the page, while there is something, before it closes the page: first what has opened last. */
export function onBackPress(isOpen: () => boolean, end: () => void) {
  const { events } = usePageOfStack()
  watch(isOpen, (_open, _before, cleanup) => cleanup(events.on('back', take => {
    if (isOpen()) {
      take()
      end()
    }
  })), { immediate: true, flush: 'sync' })
}
