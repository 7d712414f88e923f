/*
 * Lists the channels of notices with their state for one user, and stores a subscription to one of
 * them. `subList` and `subscribeMessage` must use the same key of user, channel and 0, or a new
 * subscription wouldn't show.
 */
import { city } from '../city'
import { noticesOf } from '../city/notices'
import { done, own, refused, script } from '../script'

/** What users can be told of, with the type of the notices that do so; chats are no notices. */
const channels: Record<string, { title: string; des: string; type: number }> = {
  chat: { title: '微聊提醒', des: '有人给您发微聊时提醒', type: 0 },
  system: { title: '系统通知', des: '积分到账、房源审核等', type: 1 },
  comment: { title: '赞与评论', des: '动态有新评论时提醒', type: 3 },
  ask: { title: '问答通知', des: '提问有新回答时提醒', type: 5 },
  activity: { title: '热门活动', des: '有新活动时提醒', type: 6 },
}

export default script({
  read: {
    subList: ask => ({
      title: '重要消息，第一时间知道',
      des: '订阅后享受优质推送，微聊提醒',
      list: Object.entries(channels).map(([channel, { title, des, type }]) => {
        const number = noticesOf(ask.number('uid'), type).length
        // The last part of the key names a single object, as a deal's id does for 'deal'
        // subscriptions; a whole channel has 0.
        const subscribed = city.subscriptions.has(ask.number('uid'), channel, 0)
        // The number goes out in its own field; the description just gains a remark when it isn't
        // 0.
        return { channel, title, des: number ? `${des}，已提醒` : des, number, subscribed, btn: subscribed ? '已订阅' : '订阅' }
      }),
    }),
  },
  write: {
    subscribeMessage: ask => {
      const channel = ask.text('channel')
      // Checked before storing, so a name that isn't among the channels leaves no subscription.
      if (!own(channels, channel)) return refused('没有这个订阅')
      city.subscriptions.set(ask.member.id, channel, 0)
      return done('订阅成功')
    },
  },
})
