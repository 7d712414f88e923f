/*
 * Stores new questions, answers and comments, tells the people concerned and grants the reward.
 * Questions and answers go through addOnce, whose last argument runs only when a row is really
 * added, so a repeated request brings no second notice.
 */
import { city } from '../../city'
import { askKinds } from '../../city/askKinds'
import { notify } from '../../city/notices'
import { link } from '../../links'
import { done, refused, type Ask } from '../../script'
import { publishComment } from '../../shared/comments'
import { thanks } from '../../shared/envelope'
import { award } from '../../shared/points'
import { addOnce } from '../../shared/sentBefore'
import { answerOf, isRewarded, questionOf } from './question'

export function pubAsk(ask: Ask) {
  const text = ask.text('content').trim()
  // Measured after trimming, so spaces don't count.
  if (text.length < 3) return refused('问题太短了')
  // The place may be a project or an estate; an id that is neither is stored as 0.
  const place = ask.number('hid')
  const { id: userId, nickname, headimg } = ask.member
  const isAnonymous = ask.text('isanon') === '1'
  const asked = city.users.get(ask.number('touid'))
  // Nobody is notified of their own question. For an anonymous one the notice leaves out the
  // picture and replaces the name.
  addOnce(
    ask,
    city.asks,
    {
      userId,
      projectId: city.projects.get(place) || city.estates.get(place) ? place : 0,
      saleId: city.sales.get(ask.number('esfid'))?.id ?? 0,
      text,
      hits: 0,
      time: Date.now(),
      kind: askKinds.flatMap(({ kinds }) => kinds).find(({ id }) => id === ask.number('category'))?.id,
      photos: ask.photos(),
      isAnonymous,
    },
    ({ id }) =>
      asked
      && asked.id !== userId
      && notify(asked.id, 5, {
        ...(!isAnonymous && { headimg }),
        text: `${isAnonymous ? '匿名用户' : nickname} 邀请您回答问题`,
        url: link.ask(id),
        about: { kind: 105, title: text, thumb: '' },
      }),
  )
  return done('提问成功', award(ask, 'pub_ask', 'ask', '发布提问', 5))
}

export function pubReply(ask: Ask) {
  // The parameter is aid, though it holds a question's id here and an answer's id in pubComment.
  const question = questionOf(ask, 'aid')
  const { id, text, userId } = question
  const content = ask.text('content').trim()
  if (content.length < 4) return refused('内容太短了')
  const { member } = ask
  addOnce(
    ask,
    city.answers,
    { askId: id, userId: member.id, text: content, time: Date.now() },
    () =>
      userId !== member.id
      && notify(userId, 5, {
        headimg: member.headimg,
        text: `${member.nickname} 回答了您的问题`,
        remark: content,
        url: link.ask(id),
        about: { kind: 105, title: text, thumb: '' },
      }),
  )
  // An answer earns either an envelope or points, not both.
  const pays = isRewarded(question, member.id)
  return done('回答成功', pays ? { redEnves: thanks(member.headimg, '感谢您的回答', text) } : award(ask, 'reply_ask', 'ask', '回答问题', 3))
}

export function pubComment(ask: Ask) {
  // answerOf throws when the answer is gone, so no comment is stored without one.
  publishComment(ask, 'ask_reply', answerOf(ask, 'aid').id)
  return done('评论成功', award(ask, 'comment_ask', 'ask', '评论回答', 1))
}
