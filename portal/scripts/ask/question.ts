/*
 * Reads one question with its answers and their comments, and supplies the lookups that publishing
 * shares. Those lookups throw a Refusal for a missing row, so callers can use the result without a
 * check.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { claimedToday } from '../../city/activity'
import { kindName } from '../../city/askKinds'
import { consultantOf } from '../../city/people'
import { saleStates } from '../../city/projects'
import { answersTo, commentsOn, type Question } from '../../city/talk'
import { ago, minute } from '../../city/time'
import { RESIDENT, professions } from '../../city/users'
import { homeOf, link, share } from '../../links'
import { photo } from '../../photo'
import { asker, author, badgeOf, distText, replyItem } from '../../rows'
import { Refusal, type Ask } from '../../script'
import { commentTotal, saidOn } from '../../shared/comments'
import { task } from '../../shared/points'

type Answer = typeof city.answers.rows[number]

/**
 * The name is that of the request parameter, since publishing sends the id as aid.
 */
export function questionOf(ask: Ask, name = 'id') {
  const question = city.asks.get(ask.number(name))
  if (!question) throw new Refusal('该问题已删除')
  return question
}

export function answerOf(ask: Ask, name = 'id') {
  const answer = city.answers.get(ask.number(name))
  if (!answer) throw new Refusal('该回答已删除')
  return answer
}

/** The first answers to a question are worth an envelope, one a day for each user. */
export const isRewarded = (question: Question, userId: number) => answersTo(question.id).length < 20 && !claimedToday(userId, `ask ${question.id}`)

/** The project, or the home for sale, that a question is about. */
function about({ projectId, saleId }: Question) {
  // Either lookup may find nothing: a projectId that belongs to an estate leaves hid at 0 and
  // house empty.
  const [project, sale] = [city.projects.get(projectId), city.sales.get(saleId)]
  return {
    hid: project?.id ?? 0,
    house: project
      ? { hname: project.name, thumb: project.thumb, saleState: project.saleState, saleText: saleStates[project.saleState], haddress: project.address }
      : {},
    usedhouse: sale ? { url: link.sale(sale.id), thumb: sale.thumb, title: sale.title, address: `${distText(sale)} ${estateOf(sale).name}` } : {},
  }
}

export function info(ask: Ask) {
  const question = questionOf(ask)
  const { id, text, time, photos = [], isAnonymous = false } = question
  // Counts a view on the stored row itself, but not when the asker opens the question.
  if (question.userId !== ask.number('uid')) question.hits++
  return {
    content: text,
    photos,
    cateText: kindName(question),
    isanon: isAnonymous ? 1 : 0,
    nickname: asker(question).nickname,
    pub_date: minute(time),
    replyCount: answersTo(question.id).length,
    ...about(question),
    redEnve: { open: isRewarded(question, ask.number('uid')), second: 8, text: '回答问题，有机会得红包', icon: photo('popup', 1, { text: '领红包' }), icons: '' },
    share: { ...share(link.ask(id), text, '来看看大家怎么说'), jifenTask: task(ask.number('uid'), 'share_ask', 'ask', '分享问答', 3) },
  }
}

/** Who answers may be called and written to, unless it is a neighbour. */
function answerItem({ id, askId, userId, text, time }: Answer) {
  const user = city.users.must(userId)
  // Residents get an empty phone and chat link, so that a neighbour's number isn't given out.
  const serves = user.group !== RESIDENT
  // The asker's tag is withheld on an anonymous question, as it would show who asked.
  const { isAnonymous, userId: askedBy } = city.asks.must(askId)
  // Only the first two comments go along as a preview; commentCount gives the total.
  const comments = commentsOn('ask_reply', id)
  return {
    id,
    uid: userId,
    user_group: user.group,
    consultantid: consultantOf(userId)?.id ?? 0,
    ...author(userId),
    rz_img: badgeOf(user),
    usertag: professions[user.group] ?? '',
    spectag: userId === askedBy && !isAnonymous ? '提问者' : '',
    url: homeOf(user),
    phone: serves ? user.phone : '',
    chaturl: serves ? link.chat(userId) : '',
    content: text,
    pub_date: ago(time),
    commentCount: commentTotal('ask_reply', id),
    supportCount: city.likes.count('ask_reply', id, time > opened ? 0 : id * 7 % 40),
    commentList: comments.slice(0, 2).map(comment => ({ nickname: author(comment.userId).nickname, content: comment.text })),
  }
}

/**
 * Answers from before this moment start with id * 7 % 40 likes, between 0 and 39: an id of 9 gives
 * 23. Later ones start at 0. Standing below its use is fine, as answerItem runs only after
 * loading.
 */
const opened = Date.now()

/**
 * The question is looked up first, so a deleted one is refused instead of giving an empty list.
 */
export const info_reply_list = (ask: Ask) => ask.page(answersTo(questionOf(ask).id), answerItem)

export const info_reply_comment_list = (ask: Ask) => {
  // The id here is an answer's, not a question's. Setting comment_id to undefined after the spread
  // drops it from the JSON.
  const { id } = answerOf(ask)
  // They name the answer in place of a comment that they stand under.
  return ask.page(saidOn('ask_reply', id), said => ({ ...replyItem(said), comment_id: undefined, answerid: id, ctype: 1 }))
}
