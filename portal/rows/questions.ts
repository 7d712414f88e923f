import { city } from '../city'
import { kindName } from '../city/askKinds'
import { answersTo, type Question } from '../city/talk'
import { link } from '../links'
import { author } from './stories'

/** Whoever asks without a name isn't told to others. */
export const asker = ({ userId, isAnonymous }: Question) => isAnonymous ? { headimg: '', nickname: '匿名用户' } : author(userId)

/** The project or the estate that a question is about; empty when it is about none. */
export const subjectOf = ({ projectId, saleId }: Question) =>
  (city.projects.get(projectId) ?? city.estates.get(projectId) ?? city.estates.get(city.sales.get(saleId)?.estateId ?? 0))?.name ?? ''

/** A question in search results. */
export const askItem = (question: Question) => ({ url: link.ask(question.id), content: question.text })

/** A question in lists of them, with its newest answer. */
export function answeredAsk(question: Question) {
  const answers = answersTo(question.id)
  const [newest] = answers
  const { headimg, nickname } = newest ? author(newest.userId) : {}
  return {
    id: question.id,
    ...askItem(question),
    cateText: kindName(question),
    hname: subjectOf(question),
    replyCount: answers.length,
    latestReply: newest ? { photo: headimg, nickname, reply: newest.text } : '',
  }
}
