import { address as makeAddress } from '@/common/address'
import { doUpdateVisits, setUserVisits, type VisitFields } from '@/common/visits'
import { setHistory } from '@/common/history'
import { isEmptys } from '@/common/rules'
import { pageAddress, topPage } from '@/platform/stack'
import { onPageHide, onPageUnload, usePageOfStack } from './pageEvents'
import { useLeave } from './useLeave'
import { usePageTimers } from './usePageTimers'
import { useQuery } from './useQuery'

export interface PageOptions {
  /**
   * Fields of the visit that is reported when the page loads, or what makes them of the query; false reports none: the page
   * then calls `visit()` itself, if at all.
   */
  visit?: VisitFields | ((query: Record<string, string>) => VisitFields) | false
  /** What goes into the history list: the page's address, or its bare route. */
  history?: 'url' | 'route'
  /** The fields of the query that make up the page's address in visits, history and links, in this order; by default all as they came. */
  fields?: string[]
  /** Without this field the page is nothing: it leaves at once, and nothing is reported. */
  needs?: string
}

/** A page of the stack: its query, its timers, its visit. Sections that only read the address take `useQuery`. */
export function usePage({ visit, history, fields, needs }: PageOptions = {}) {
  const page = usePageOfStack()
  const asked = useQuery()
  const { query } = asked
  const ownAddress = fields && `/${page.route}?${fields.map(name => `${name}=${query[name] ?? ''}`).join('&')}`
  const { after, every, onceDrawn } = usePageTimers()
  const leave = useLeave()

  let visited = false
  /** Opens a visit, which ends when the page is covered or closed. */
  function openVisit(what?: VisitFields) {
    visited = true
    setUserVisits(what)
  }
  const endVisit = () => visited && doUpdateVisits()
  onPageHide(endVisit)
  onPageUnload(endVisit)

  const whole = !needs || !isEmptys(query[needs], true)
  if (!whole) leave()
  if (whole && visit !== false) {
    const what = typeof visit === 'function' ? visit(query) : visit
    openVisit(ownAddress ? { ...what, page_url: ownAddress } : what)
  }
  if (whole && history) setHistory('url', history === 'route' ? `/${page.route}` : (ownAddress ?? pageAddress(page)))

  return {
    ...asked,
    get address() {
      return ownAddress ?? pageAddress(page)
    },
    /** False on a page that lacks what it needs: it has nothing to ask for. */
    whole,
    route: page.route,
    title: page.title,
    isOnTop: () => topPage() === page,
    after,
    every,
    onceDrawn,
    leave,
    visit: openVisit,
    /** Gives the page that stays another address: a login, a reload and later visits go by it. */
    rename: (fields: Record<string, string | number | undefined>) => void (page.query = makeAddress('', fields).slice(1)),
    /** Ends the circle of a pull-down refresh. */
    stopPullDown: () => (page.refreshing.value = false),
    /** Switches the page's pull-down refresh off and on again. */
    setPullDown: (on: boolean) => (page.pullDownOn.value = on),
    scrollTo: (top: number, behavior: ScrollBehavior = 'smooth') => page.scroller?.scrollTo({ top, behavior }),
    get scroller() {
      return page.scroller
    },
  }
}
