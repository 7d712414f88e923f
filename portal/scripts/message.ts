/*
 * Serves the message pages: it hands out unread counts, followed projects and lists of notices,
 * and marks things as read. The counts come from `unreadOf`, and the writes set `read` on the
 * notices they look up. Reads go by the `uid` that is sent, while writes go by `ask.member`.
 */
import { city } from '../city'
import { chatsOf, readAll } from '../city/chats'
import { noticesOf } from '../city/notices'
import { followedHouse, noticeItem } from '../rows'
import { done, script } from '../script'
import { unreadOf } from '../shared/unread'

function markRead(notices: { read: boolean }[]) {
  for (const notice of notices) notice.read = true
}

export default script({
  read: {
    // The latest text is that of the first notice of type 6, or an empty string if there is none.
    myMessageBase: ask => ({ ...unreadOf(ask.number('uid')), activityLatest: noticesOf(ask.number('uid'), 6)[0]?.text ?? '' }),
    myMessageHouse: ask => ask.page(city.projects.some(city.collects.by(ask.number('uid'), 2)), followedHouse(ask.number('uid'))),
    myMessageSys: ask => ask.page(noticesOf(ask.number('uid'), ask.number('type', 1), ask.number('hid')), noticeItem),
  },
  write: {
    readMessage(ask) {
      // Ids of somebody else's notices are dropped without an error. The answer lists in `susId`
      // the ones that were marked, so the caller can tell.
      const read = city.notices.some(ask.numbers('ids')).filter(notice => notice.userId === ask.member.id)
      markRead(read)
      return done('操作成功', { susId: read.map(({ id }) => id) })
    },
    clearAllMsgs(ask) {
      // Type 1 means the chats. Whatever else is sent clears the member's notices of all types.
      if (ask.number('type') === 1) chatsOf(ask.member.id).forEach(readAll)
      else markRead(city.notices.where(({ userId }) => userId === ask.member.id))
      return done()
    },
    clearHouseMsg(ask) {
      markRead(noticesOf(ask.member.id, 1, ask.number('hid')))
      return done()
    },
  },
})
