import { city } from '../city'
import { chatsOf } from '../city/chats'
import { isNew } from '../city/customers'

/** How much a user has not read yet: the one count behind every badge and dot. */
export function unreadOf(uid: number) {
  const chatUnRead = chatsOf(uid).reduce((sum, chat) => sum + chat.unread, 0)
  // News of a project is read below it, as long as the user follows it.
  const news = city.notices.where(({ userId, read, projectId }) => userId === uid && !read && (!projectId || city.collects.has(uid, 2, projectId)))
  const of = (type: number) => news.filter(notice => notice.type === type && !notice.projectId).length
  return {
    chatUnRead,
    sysUnRead: of(1),
    stcUnRead: of(3),
    askUnRead: of(5),
    activityUnRead: of(6),
    msgUnRead: news.length,
    totalUnRead: chatUnRead + news.length,
    /** Customers whom nobody has looked at, or of whom nothing has been noted yet. */
    customerBadge: city.customers.where(note => note.userId === uid && isNew(note)).length,
  }
}
