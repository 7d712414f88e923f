import { doUpdateVisits, setUserVisits, type VisitFields } from '@/common/visits'
import { locationBacks } from '@/common/navigation'
import { setHistory } from '@/common/history'
import { decodeText } from '@/common/address'
import { isEmptys } from '@/common/rules'
import { pageAddress, topPage } from '@/platform/stack'
import { onPageHide, onPageUnload, usePageOfStack } from './pageEvents'
import { usePageTimers } from './usePageTimers'

export interface PageOptions {
  /** Fields of the visit that is reported when the page loads; false reports none. */
  visit?: VisitFields | false
  /** The history list that the page's address goes to. */
  history?: 'url'
  /** The fields of the query that make up the page's address in visits, history and links, in this order; by default all as they came. */
  fields?: string[]
  /** Without this field the page is nothing: it leaves at once, and nothing is reported. */
  needs?: string
}

/** Splits a query at "&" and the first "=" of each piece; the values stay as they stand in the address. */
export function readQuery(query: string): Record<string, string> {
  const pieces = query.split('&').filter(Boolean)
  return Object.fromEntries(pieces.map(piece => [piece.split('=', 1)[0], piece.slice(piece.indexOf('=') + 1 || piece.length)]))
}

/** The page that a component stands on: its query, its timers, its visit. */
export function usePage({ visit, history, fields, needs }: PageOptions = {}) {
  const page = usePageOfStack()
  const query = readQuery(page.query)
  const address = fields ? `/${page.route}?${fields.map(name => `${name}=${query[name] ?? ''}`).join('&')}` : pageAddress(page)
  const { after, every } = usePageTimers()
  const isOnTop = () => topPage() === page

  /** Goes back from this page, now or in `ms`; does nothing when another page is on top by then. */
  function leave(ms = 0) {
    if (ms) after(ms, () => leave())
    else if (isOnTop()) locationBacks()
  }

  const whole = !needs || !isEmptys(query[needs], true)
  if (!whole) leave()
  if (whole && visit !== false) {
    setUserVisits(fields ? { ...visit, page_url: address } : visit)
    onPageHide(doUpdateVisits)
    onPageUnload(doUpdateVisits)
  }
  if (whole && history) setHistory(history, address)

  return {
    /** The values as they stand in the address. */
    query,
    /** A value as a readable text. */
    text: (name: string, absent = '') => (name in query ? decodeText(query[name]) : absent),
    number: (name: string, absent = 0) => Number(query[name] || absent) || absent,
    address,
    /** False on a page that lacks what it needs: it has nothing to ask for. */
    whole,
    route: page.route,
    title: page.title,
    isOnTop,
    after,
    every,
    leave,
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
