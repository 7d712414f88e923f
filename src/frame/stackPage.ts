import { shallowReactive, type Component, type Ref } from 'vue'
import type { Emitter } from './emitter'
import type { TitleButton, WindowOptions } from './window'

export interface PageEvents {
  show: void
  /** A part of the page that has been in front before is there again. */
  again: void
  hide: void
  unload: void
  scroll: { scrollTop: number }
  /** A part of the page that scrolls by itself has been scrolled. */
  partScroll: { scrollTop: number }
  bottom: void
  pullDown: void
  /** The user's back key; calling what comes along keeps the page. */
  back: () => void
  titleButton: TitleButton
}

/** Tells the user that something is on its way; with `mask` the page can't be touched meanwhile. */
export interface BusyMark {
  text: string
  mask: boolean
}

/** The points that have been earned on a page; they are told as long as `show` stays. */
export interface EarnedPoints {
  show: boolean
  text: string
  account: number
  /** In seconds. */
  time: number
}

/** A short text over a page; every flip of `show` shows it. */
export interface PopMessage {
  show: boolean
  type: 'success' | 'error'
  text: string
  /** In ms. */
  time: number
}

export type Animation = 'slide-in-right' | 'slide-in-bottom' | 'none'

export interface StackPage {
  id: number
  route: string
  /** The query as it stands in the address, without "?". */
  query: string
  /** The query of the link that has opened it, where the address keeps only a part: the page and its sections still read all of it. */
  broughtAlong?: string
  animation: Animation
  /** Something else than the client's own buttons, rows and cards has opened it: what its address says isn't the user's word. */
  fromOutside: boolean
  window: WindowOptions
  events: Emitter<PageEvents>
  title: Ref<string>
  /** The address of another origin's web page that this one shows. */
  webPage: Ref<string>
  pullDownOn: Ref<boolean>
  /** The circle of a pull-down refresh turns. It stops when the page is covered. */
  refreshing: Ref<boolean>
  /** The last one is drawn. They go when the page is covered. */
  busy: BusyMark[]
  points: Ref<EarnedPoints | undefined>
  message: Ref<PopMessage | undefined>
  component: Ref<Component | undefined>
  /** Settles once the page's code has arrived, or can't be had. */
  ready: Promise<boolean>
  /** Loads the code again. */
  load: () => Promise<boolean>
  scroller?: HTMLElement
  /** Holds what the user has filled in, and nothing that is loaded for one user: a login comes back to this very copy. */
  staysFilled?: boolean
}

/** The pages in order, the top one last. A tab page can only be the first. */
export const stack = shallowReactive<StackPage[]>([])
/** The tab pages that live, shown or not. */
export const tabs = shallowReactive<StackPage[]>([])

export const topPage = () => stack.at(-1)

/** Whether the user sees a page: it is on top, and neither is the phone locked nor another app in front. */
export const isInView = (page: StackPage) => page === topPage() && !document.hidden
