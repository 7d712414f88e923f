import { loginUid } from '@/common/loginUser'
import { onRefresh } from './onRefresh'
import { onPageAgain, usePageOfStack } from './pageEvents'
import type { PagedList } from './usePagedList'

/**
 * Whoever logs in to collect a row finds it where it was. The rows come anew, with what this user has collected before, unless that
 * would take the place away to which somebody has scrolled.
 */
export function useListAtLogin(list: Pick<PagedList, 'isRenewing' | 'refresh' | 'renewLate'>) {
  const page = usePageOfStack()
  page.staysFilled = true
  let uid = loginUid()
  onPageAgain(() => {
    if (uid !== loginUid() && !page.scroller?.scrollTop) list.renewLate()
    uid = loginUid()
  })
  // Rows on their way may not know yet what has just been collected.
  onRefresh('collect_update', () => list.isRenewing() && list.refresh())
}
