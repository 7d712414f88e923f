import type { VisitFields } from '@/common/visits'
import { setHistory } from '@/common/history'
import { isEmptys } from '@/common/rules'
import { usePageOfStack } from './pageEvents'
import { usePageTools } from './usePageTools'

type Query = Record<string, string>

export interface PageOptions {
  /**
   * Fields of the visit that is reported when the page loads, or what makes them of the query; false reports none: the page
   * then calls `visit()` itself, if at all.
   */
  visit?: VisitFields | ((query: Query) => VisitFields) | false
  /** What goes into the history list: the page's address, or its bare route. */
  history?: 'url' | 'route'
  /**
   * The fields that make up the page's address, in this order, with the values as they stand in it; by default all as they came.
   * Links bring more along. Visits, history and the way back from a login go by it.
   */
  address?: (query: Query) => Record<string, string | undefined>
  /** Without this field the page is nothing: it leaves at once, and nothing is reported. */
  needs?: string
}

/** Registers a page of the stack and gives its tools. Its sections take `usePageTools`, or `useQuery` where they only read the address. */
export function usePage({ visit, history, address, needs }: PageOptions = {}) {
  const own = usePageOfStack()
  const page = usePageTools()
  const { query } = page
  if (address) {
    own.broughtAlong = own.query
    own.query = Object.entries(address(query)).flatMap(([name, value]) => (value === undefined ? [] : `${name}=${value}`)).join('&')
  }

  const whole = !needs || !isEmptys(query[needs], true)
  if (!whole) page.leave()
  if (whole && visit !== false) page.visit(typeof visit === 'function' ? visit(query) : visit)
  if (whole && history) setHistory('url', history === 'route' ? `/${page.route}` : page.address)

  // A page that isn't `whole` has nothing to ask for.
  return Object.assign(page, { whole })
}
