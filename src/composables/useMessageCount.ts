import { onPageSeen } from './onPageSeen'
import { useReply } from './useReply'

/** How many messages are unread, for pages that have a message button of their own: asked at every show, and by `refresh`. */
export function useMessageCount() {
  const { reply, refresh } = useReply('/user.php', { ac: 'my_message_num' }, { totalCount: 0 }, { auto: false })
  onPageSeen(refresh)
  return reactive({ count: computed(() => Math.trunc(reply.value.totalCount)), refresh })
}
