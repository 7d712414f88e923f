/*
 * Serves the comments on floor plans under the kind 'units': a preview of three, the paged list,
 * replies and posting. Reading takes the plan from `id`, posting from `mark`.
 */
import { commentsOn, repliesTo } from '../../city/talk'
import { commentItem, replyItem } from '../../rows'
import { done, type Ask } from '../../script'
import { publishComment } from '../../shared/comments'

export const comment = (ask: Ask) => commentsOn('units', ask.number('id')).slice(0, 3).map(commentItem)
export const comment_list = (ask: Ask) => ask.page(commentsOn('units', ask.number('id')), commentItem)
export const comment_reply = (ask: Ask) => ask.page(repliesTo(ask.number('pid')), replyItem)

export function pubComment(ask: Ask) {
  publishComment(ask, 'units', ask.number('mark'))
  return done('发布成功')
}
