import { city } from '../city'
import type { Post } from '../city/media'
import type { TopicRow } from '../city/topics'
import { link } from '../links'

type Posted = Post & { id: number }

export const topicPage = ({ id, views }: TopicRow) => views.length ? link.debate(id) : link.topic(id)

/** What somebody has written into a topic is a post, too, if one without a picture. */
const asPost = ({ id, userId, topicId, text, time }: typeof city.remarks.rows[number]): Posted =>
  ({ id, userId, time, projectId: 0, kind: 'photos', title: text, text: `#${city.topics.must(topicId).name}`, thumb: '', photos: [], seconds: 0, film: '', plays: 0 })

export const postOf = (id: number) => city.posts.get(id) ?? city.remarks.some([id]).map(asPost)[0]

/** Everything that somebody has posted, newest first. */
export const postsBy = (userId: number) => {
  const own = (row: { userId: number }) => row.userId === userId
  return [...city.posts.where(own), ...city.remarks.where(own).map(asPost)].sort((a, b) => b.time - a.time)
}

/** Where a post can be read. */
export function postPage({ id, kind }: Posted) {
  const remark = city.remarks.get(id)
  if (remark) return topicPage(city.topics.must(remark.topicId))
  return kind === 'video' ? link.post(id) : link.moment(id)
}

/** What was written before today's start has found friends. */
for (const { id } of city.remarks.rows) city.users.rows.slice(4, 4 + id * 7 % 23).forEach(user => city.likes.set(user.id, 'user_content', id))
