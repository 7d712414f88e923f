import { setCustomerDot, setTabBarBadge } from '@/common/badges'
import { appEvents } from '@/frame/events'
import { onPageSeen } from './onPageSeen'
import { useReply } from './useReply'

/** The tabs that ask share one tab bar: only the newest answer counts. */
let newest = 0

// Nobody sees what the user before them has to read.
appEvents.on('user-change', () => {
  newest++
  setTabBarBadge(0)
  setCustomerDot(0)
})

/** Keeps the number of unread messages on the tab bar: asked at every show of the page, and by the function it gives. */
export function useUnreadBadge() {
  let mine = 0
  const { refresh: load } = useReply('/user.php', { ac: 'my_message_num' }, { totalCount: 0, customerBadge: 0 }, {
    auto: false,
    onReply({ totalCount, customerBadge }) {
      if (mine !== newest) return
      setTabBarBadge(totalCount)
      setCustomerDot(customerBadge)
    },
  })

  function refresh() {
    mine = ++newest
    return load()
  }

  onPageSeen(refresh)
  return refresh
}
