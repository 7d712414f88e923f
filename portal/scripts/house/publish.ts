/*
 * Takes in what members write about a project: replies, reviews and wishes. Each handler resolves
 * the project first, so nothing is stored for an unknown id.
 */
import { city } from '../../city'
import { claimedToday } from '../../city/activity'
import { done, refused, type Ask } from '../../script'
import { publishComment } from '../../shared/comments'
import { thanks } from '../../shared/envelope'
import { award } from '../../shared/points'
import { addOnce } from '../../shared/sentBefore'
import { hasEnvelope } from './comments'
import { projectOf } from './facts'

export function replyComment(ask: Ask) {
  publishComment(ask, 'house', projectOf(ask).id)
  return done('评论成功')
}

export function pubComment(ask: Ask) {
  const project = projectOf(ask)
  publishComment(ask, 'house', project.id)
  const { id } = ask.member
  // A review earns either the envelope or the points, never both. The claim key has the same form
  // as in prompts, so both places look at the same claim.
  if (hasEnvelope(project) && !claimedToday(id, `house ${project.id}`)) {
    return done('点评成功', { redEnves: thanks(project.thumb, project.name, '感谢您的点评') })
  }
  return done('点评成功', award(ask, 'set_comment', 'house', '发布点评', 5))
}

export function wantSeeSave(ask: Ask) {
  const project = projectOf(ask)
  const text = ask.text('content').trim()
  // Spaces at the ends don't count, and exactly six characters pass.
  if (text.length < 6) return refused('问题不能少于6个字!')
  addOnce(ask, city.wishes, { projectId: project.id, userId: ask.member.id, text })
  return done('提交成功，有新内容会第一时间通知您')
}
