/*
 * Finds a topic and lists what was written about it. Posts and remarks come from two tables, are
 * merged by `contentsOf` and leave through `contentItem` in one shape. Comments and likes of both
 * are kept under 'user_content' by id alone, so a post and a remark must not have the same id.
 */
import { city } from '../../city'
import type { Post } from '../../city/media'
import { commentsOn } from '../../city/talk'
import { ago } from '../../city/time'
import { viewId, type TopicRow } from '../../city/topics'
import { link } from '../../links'
import { author } from '../../rows'
import { Refusal, type Ask } from '../../script'
import { commentTotal } from '../../shared/comments'

type Remark = typeof city.remarks.rows[number]
type Content = Post | Remark

/**
 * `name` says which parameter holds the id. A missing topic ends the request by throwing, so
 * callers needn't check the result.
 */
export function topicOf(ask: Ask, name = 'id') {
  const topic = city.topics.get(ask.number(name))
  if (!topic) throw new Refusal('该话题已删除')
  return topic
}

/** Posts with the topic's hashtag, and what was written into it. */
export const contentsOf = (topic: TopicRow): Content[] =>
  [...city.posts.where(post => post.tag === topic.name), ...city.remarks.where(({ topicId }) => topicId === topic.id)].sort((a, b) => b.time - a.time)

/**
 * Follows the contents, so whoever wrote last comes first.
 */
export const writersOf = (topic: TopicRow) => [...new Set(contentsOf(topic).map(({ userId }) => userId))]

const likesOf = ({ id }: Content) => city.likes.count('user_content', id)
/**
 * A comment weighs as much as thirty likes: 4 comments and 37 likes give 12 + 3 = 15.
 */
const heat = (content: Content) => commentsOn('user_content', content.id).length * 3 + Math.floor(likesOf(content) / 10)

function contentItem(content: Content) {
  // Remarks have no `photos`, and that is how the two are told apart.
  const isPost = 'photos' in content
  const comments = commentsOn('user_content', content.id)
  // The faces below don't belong to the likers: they are picked by the content's id and are the
  // same each time. Id 85 starts at row 85 % 40 + 3 = 8 and shows five users, or fewer with fewer
  // likes.
  const likers = likesOf(content)
  return {
    id: content.id,
    ...author(content.userId),
    pub_date: ago(content.time),
    hot: heat(content),
    title: isPost ? content.title : content.text,
    content: content.text,
    type: isPost && content.kind === 'video' ? 4 : 1,
    photo_list: !isPost ? [] : content.kind === 'video' ? [content.thumb] : content.photos,
    url: isPost && content.kind === 'video' ? link.post(content.id) : '',
    commentCount: String(commentTotal('user_content', content.id)),
    supportCount: String(likers),
    supportUser: city.users.rows.slice(content.id % 40 + 3).slice(0, Math.min(5, likers)).map(({ headimg }) => ({ headimg })),
    comment: comments.slice(0, 3).map(comment => ({ nickname: author(comment.userId).nickname, content: comment.text })),
  }
}

const NEWEST = 2

export function detail_list(ask: Ask) {
  const contents = contentsOf(topicOf(ask))
  // The contents arrive newest first, and stable sorting keeps that order among equal heat.
  // Sorting in place is fine, as `contentsOf` makes a new array for each call.
  return { data: ask.page(ask.number('order') === NEWEST ? contents : contents.sort((a, b) => heat(b) - heat(a)), contentItem) }
}

export function detail_pk_list(ask: Ask) {
  const topic = topicOf(ask)
  // An id that belongs to neither view leaves no side, and the list comes out empty.
  const side = [1, 2].find(side => viewId(topic, side) === ask.number('vid'))
  // Remarks are stored with a side and posts aren't, so tagged posts stay out of these lists.
  return { data: ask.page(city.remarks.where(remark => remark.topicId === topic.id && remark.side === side).sort((a, b) => b.time - a.time), contentItem) }
}
