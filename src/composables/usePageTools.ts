import { address as makeAddress } from '@/common/address'
import { doUpdateVisits, setUserVisits, type VisitFields } from '@/common/visits'
import { isInView, pageAddress } from '@/frame/stack'
import { onceInFront, onPageHide, onPageUnload, usePageOfStack } from './pageEvents'
import { useLeave } from './useLeave'
import { usePageTimers } from './usePageTimers'
import { useQuery } from './useQuery'

/** What a page and its sections work with: the page's query, its timers, its address and its visit. The page itself takes `usePage`. */
export function usePageTools() {
  const page = usePageOfStack()

  let visited = false
  const endVisit = () => visited && doUpdateVisits()
  onPageHide(endVisit)
  onPageUnload(endVisit)

  return {
    ...useQuery(),
    ...usePageTimers(),
    leave: useLeave(),
    get address() {
      return pageAddress(page)
    },
    route: page.route,
    title: page.title,
    isInView: () => isInView(page),
    /** Opens a visit, which ends when the page is covered or closed. A page that is covered already is visited when the user comes back to it. */
    visit(what?: VisitFields) {
      onceInFront(page, () => {
        visited = true
        setUserVisits(what)
      })
    },
    /** Gives the page that stays another address, since it shows something else: a login, a reload and later visits go by it. */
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
