import { ask } from '@/common/ask'
import { setCustomerDot, setTabBarBadge } from '@/common/badges'
import { onPageSeen } from './onPageSeen'

/** Keeps the number of unread messages on the tab bar: asked at every show of the page, and by the function it gives. */
export function useUnreadBadge() {
  async function refresh() {
    const counts = await ask('/user.php', { ac: 'my_message_num' }, { totalCount: 0, customerBadge: 0 })
    if (!counts) return
    setTabBarBadge(counts.totalCount)
    setCustomerDot(counts.customerBadge)
  }

  onPageSeen(refresh)
  return refresh
}
