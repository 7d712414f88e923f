import { ask } from '@/common/ask'
import { onPageSeen } from './onPageSeen'

/** How many messages are unread, for pages that have a message button of their own: asked at every show, and by `refresh`. */
export function useMessageCount() {
  const state = reactive({ count: 0 })

  async function refresh() {
    const reply = await ask('/user.php', { ac: 'my_message_num' }, { totalCount: 0 })
    if (reply) state.count = Math.trunc(reply.totalCount)
  }

  onPageSeen(refresh)
  return reactive({ ...toRefs(state), refresh })
}
