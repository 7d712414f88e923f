import { city } from '../city'
import type { Post } from '../city/media'
import type { TopicRow } from '../city/topics'
import { link } from '../links'
import { photo } from '../photo'
import { done, refused, type Ask } from '../script'
import { addOnce } from './sentBefore'

export const topicPage = ({ id, views }: TopicRow) => views.length ? link.debate(id) : link.topic(id)

type Posting = Pick<Post, 'userId' | 'title' | 'thumb'> & Partial<Omit<Post, 'id'>>

const whole = (post: Posting): Omit<Post, 'id'> =>
  ({ projectId: 0, kind: 'photos', text: post.title, tag: '', category: '', photos: [], seconds: 0, film: '', plays: 0, time: Date.now(), ...post })

/** Keeps what somebody posts. */
export const publish = (ask: Ask, post: Omit<Posting, 'userId'>) => addOnce(ask, city.posts, whole({ ...post, userId: ask.member.id }))

/** What somebody has written into a topic is a post, too, if one without a picture. */
const asPost = ({ id, userId, topicId, text, time }: typeof city.remarks.rows[number]): Post =>
  ({ ...whole({ userId, title: text, tag: city.topics.must(topicId).name, thumb: '', time }), id })

export const postOf = (id: number) => city.posts.get(id) ?? city.remarks.some([id]).map(asPost)[0]

/** Everything that somebody has posted, newest first. */
export const postsBy = (userId: number) => {
  const own = (row: { userId: number }) => row.userId === userId
  return [...city.posts.where(own), ...city.remarks.where(own).map(asPost)].sort((a, b) => b.time - a.time)
}

/** Where a post can be read. */
export function postPage({ id, kind }: Post) {
  const remark = city.remarks.get(id)
  if (remark) return topicPage(city.topics.must(remark.topicId))
  return kind === 'video' ? link.post(id) : link.moment(id)
}

export function publishFilm(ask: Ask, post: Omit<Posting, 'userId' | 'thumb'>) {
  const { file, number } = ask
  if (!file?.type.startsWith('video/')) return refused('请选择一段视频')
  publish(ask, {
    ...post,
    kind: 'video',
    film: file.url,
    thumb: photo('clip', file.id, { w: 600, h: 800, text: post.title.slice(0, 40) }),
    seconds: Math.round(number('duration')),
  })
  return done('发布成功')
}

/** The project or the estate that somebody writes about; 0 for none. */
export const placeIn = (ask: Ask) => (city.projects.get(ask.number('hid')) ?? city.estates.get(ask.number('hid')))?.id ?? 0

/** What was written before today's start has found friends. */
for (const { id } of city.remarks.rows) city.users.rows.slice(4, 4 + id * 7 % 23).forEach(user => city.likes.set(user.id, 'user_content', id))
