import { points } from '../city/activity'
import { isToday } from '../city/time'

interface Errand {
  /** The kinds of tasks that count for it, as `earn` notes them; each is paid once a day. */
  types: string[]
  name: string
  account: number
  desc: string
  btn: string
  url: string
}

/** What brings points, as the points centre offers it; each is paid where it is done. */
const groups: { name: string; list: Errand[] }[] = [
  { name: '看一看', list: [
    { types: ['view_house'], name: '浏览楼盘', account: 2, desc: '在楼盘页停留15秒', btn: '去看看', url: '/pagesA/index/house_index' },
    { types: ['view_news'], name: '阅读资讯', account: 2, desc: '读一篇资讯，停留10秒', btn: '去阅读', url: '/pagesD/index/news_index' },
    { types: ['view_video'], name: '观看视频', account: 2, desc: '看完一段楼盘视频', btn: '去观看', url: '/pagesD/index/video_index' },
    { types: ['view_live'], name: '观看直播', account: 3, desc: '在直播间停留一会儿', btn: '去观看', url: '/pagesA/index/live_index' },
  ] },
  { name: '说一说', list: [
    { types: ['set_comment'], name: '点评楼盘', account: 5, desc: '说说您去过的楼盘', btn: '去点评', url: '/pagesA/index/house_index' },
    { types: ['pub_ask'], name: '提一个问题', account: 5, desc: '买房有疑问，请大家解答', btn: '去提问', url: '/pagesD/index/ask_input' },
    { types: ['reply_ask'], name: '回答问题', account: 3, desc: '帮别人少走弯路', btn: '去回答', url: '/pagesD/index/ask_index' },
  ] },
  { name: '分享', list: [
    { types: ['share_news', 'share_ask'], name: '分享资讯和问答', account: 3, desc: '把有用的内容发给家人', btn: '去分享', url: '/pagesD/index/news_index' },
    { types: ['share_video', 'share_live'], name: '分享视频和直播', account: 3, desc: '约上朋友一起看房', btn: '去分享', url: '/pagesD/index/video_index' },
  ] },
]

/** The tasks with how far a user has come with them today. */
export function taskList(userId: number) {
  const done = new Set(points.where(record => record.userId === userId && isToday(record.time)).map(({ task }) => task.split(' ')[0]))
  return groups.map(({ name, list }) => ({
    name,
    list: list.map(({ types, ...errand }) => {
      const have = types.filter(type => done.has(type)).length
      return { ...errand, show: true, total: types.length, have, percent: Math.round(have / types.length * 100) }
    }),
  }))
}
