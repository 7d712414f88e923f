import { city } from '../city'
import type { Live, Post, Video } from '../city/media'
import type { Article } from '../city/news'
import { ago, day, minute } from '../city/time'
import { homeOf, link } from '../links'

/** Picture and name of whoever made something. */
export const author = (userId: number) => {
  const { headimg, nickname } = city.users.must(userId)
  return { headimg, nickname }
}

/** With one picture `thumb` is its address, with more it is their list. */
export const articleItem = (article: Article) => ({
  aid: article.id,
  url: link.article(article.id),
  title: article.title,
  photocount: article.photos.length,
  thumb: article.photos.length > 1 ? article.photos : article.thumb,
  nickname: article.author,
  hits: article.hits,
  time_diff: ago(article.time),
})

/** An article among what belongs to another one, or to a project. */
export const newsItem = ({ id, title, author, time, thumb, hits }: Article) => ({ aid: id, title, nickname: author, pub_date: day(time), thumb, hits })

/** A project's video in search results. */
export const videoItem = (video: Video) => ({ url: link.video(video.id), thumb: video.thumb, title: video.title, tags: '视频' })

/** A project's video in the home feed. */
export const feedVideo = (video: Video) => ({
  url: link.video(video.id),
  thumb: video.thumb,
  title: video.title,
  desc: city.projects.must(video.projectId).name,
  ...author(video.userId),
  supports: city.likes.count('article_video', video.id),
})

export const liveTexts = { ready: '预告', living: '直播中', over: '回放' }

/** A live room in search results. */
export const liveItem = (live: Live) => ({
  url: link.live(live.id),
  thumb: live.thumb,
  title: live.title,
  livestatus: live.state === 'living' ? 'liveing' : live.state,
  livestatustext: liveTexts[live.state],
  livetime: minute(live.start),
  plays: live.plays,
  headimg: author(live.userId).headimg,
  labels: live.tags,
})

/** Live rooms and videos stand side by side in the strip of the home page. */
const onStrip = ({ id, userId, projectId, thumb, title }: Live | Video) => ({
  id,
  thumb,
  title,
  objname: city.projects.must(projectId).name,
  ...author(userId),
  userhome: homeOf(city.users.must(userId)),
  chaturl: link.chat(userId, projectId),
  chatbtn: '微聊',
  towxapp: 0,
})

export const stripLive = (live: Live) => ({
  ...onStrip(live),
  url: link.live(live.id),
  type: 'live',
  status: live.state,
  statustext: liveTexts[live.state],
  live_time: minute(live.start).slice(5),
})

export const stripVideo = (video: Video) =>
  ({ ...onStrip(video), url: link.video(video.id), type: 'video', status: '', statustext: '', live_time: '' })

export const userContent = (post: Post) => ({
  thumb: post.thumb,
  type: post.kind,
  title: post.title,
  ...author(post.userId),
  userhome: homeOf(city.users.must(post.userId)),
})
