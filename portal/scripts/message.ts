import { city } from '../city'
import { chatsOf, readAll } from '../city/chats'
import { noticesOf } from '../city/notices'
import { followedHouse, noticeItem } from '../rows'
import { done, script } from '../script'
import { unreadOf } from '../shared/unread'

const noticesFor = (uid: number) => city.notices.where(notice => notice.userId === uid)

export default script({
  read: {
    myMessageBase: ask => ({ ...unreadOf(ask.number('uid')), activityLatest: noticesOf(ask.number('uid'), 6)[0]?.text ?? '' }),
    myMessageHouse: ask => ask.page(city.projects.some(city.collects.by(ask.number('uid'), 2)), followedHouse(ask.number('uid'))),
    myMessageSys: ask => ask.page(noticesOf(ask.number('uid'), ask.number('type', 1), ask.number('hid')), noticeItem),
  },
  write: {
    readMessage(ask) {
      const read = city.notices.some(ask.numbers('ids')).filter(notice => notice.userId === ask.member.id)
      read.forEach(notice => (notice.read = true))
      return done('操作成功', { susId: read.map(({ id }) => id) })
    },
    clearAllMsgs(ask) {
      if (ask.number('type') === 1) chatsOf(ask.member.id).forEach(readAll)
      else noticesFor(ask.member.id).forEach(notice => (notice.read = true))
      return done()
    },
    clearHouseMsg(ask) {
      noticesOf(ask.member.id, 1, ask.number('hid')).forEach(notice => (notice.read = true))
      return done()
    },
  },
})
