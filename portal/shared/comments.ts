import { city } from '../city'
import { commentsOn, repliesTo, type CommentAbout } from '../city/talk'
import { likeOf, replyItem } from '../rows'
import { done, Refusal, refused, type Ask } from '../script'
import { addOnce } from './sentBefore'
import { tellAuthor } from './tidings'

/** Keeps a comment, or a reply when the request names what it answers. Gives the comment that it stands under, if any. */
export function publishComment(ask: Ask, about: CommentAbout, objectId: number) {
  const under = ask.number('replyid')
  const content = ask.text('content').trim()
  if (content.length < 2) throw new Refusal('内容太短了')
  const answered = city.comments.get(under)
  if (under && (answered?.about !== about || answered.objectId !== objectId)) throw new Refusal('该评论已删除')
  const toUserId = ask.number('reply_uid') || ask.number('comment_reply_uid')
  const comment = {
    about,
    objectId,
    userId: ask.member.id,
    text: content,
    under,
    photos: ask.photos(),
    time: Date.now(),
    toUserId,
    activity: ask.text('activity'),
  }
  // In a live room people do say the same twice.
  if (about === 'user_live') city.comments.add(comment)
  else addOnce(ask, city.comments, comment, () => tellAuthor(ask, about, objectId, '评论', { remark: content, answered: toUserId || answered?.userId }))
  return answered
}

/** Comments on an object, each with its replies behind it. */
export const saidOn = (about: CommentAbout, objectId: number) => commentsOn(about, objectId).flatMap(comment => [comment, ...repliesTo(comment.id)])

export const commentTotal = (about: CommentAbout, objectId: number) => saidOn(about, objectId).length

/** All of them alike, for a sheet on which nobody is answered. */
export const commentSheet = (ask: Ask, about: CommentAbout) => ({
  data: ask.page(saidOn(about, ask.number('id')), row => ({ ...replyItem(row), comment_id: 0 })),
})

/** Likes something once. */
export function support(ask: Ask, kind: string, id: number) {
  if (city.likes.has(ask.member.id, kind, id)) return refused('您已经点过赞了')
  city.likes.set(ask.member.id, kind, id)
  tellAuthor(ask, kind, id, '赞', { icon: '/static/img/tz_zp.png' })
  return done('点赞成功', { support: city.likes.count(kind, id) })
}

export function supportComment(ask: Ask, id: number) {
  const comment = city.comments.get(id)
  if (!comment) throw new Refusal('该评论已删除')
  return support(ask, likeOf(comment), id)
}
