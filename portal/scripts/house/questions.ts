/*
 * Serves the questions asked about a project, suggested questions for the assistant, and visitors'
 * wishes. The suggestions and wishes rotate through turn, a counter in module memory that all
 * requests share, so the same request can get a different selection next time.
 */
import { city } from '../../city'
import { isBare, type Project } from '../../city/projects'
import { answersTo } from '../../city/talk'
import { link, share } from '../../links'
import { answeredAsk } from '../../rows'
import type { Ask } from '../../script'
import { page, projectOf } from './facts'

const questionsOf = (project: Project) => city.asks.where(({ projectId }) => projectId === project.id).sort((a, b) => b.time - a.time)

export function detail_ask(ask: Ask) {
  const questions = questionsOf(projectOf(ask))
  // The count covers all questions, while the list holds the four newest.
  return {
    count: questions.length,
    list: questions.slice(0, 4).map(question => ({ id: question.id, content: question.text, reply_count: answersTo(question.id).length })),
  }
}

export function detail_ask_list(ask: Ask) {
  const project = projectOf(ask)
  return { ...ask.page(questionsOf(project), answeredAsk), share: share(page('house_ask', project), `关于${project.name}，大家都在问什么`, '', project.thumb) }
}

const hot = ['现在首付最低多少？', '有没有样板间视频？', '公积金能贷多少？', '小区人车分流吗？', '周末有看房专车吗？', '得房率大概多少？', '开发商资金怎么样？', '楼下有没有商业？']
/** Each asking goes on with the next ones. */
let turn = 0
/**
 * Reads count items from position turn on and wraps round at the end. With eight items and a count
 * of 3, turn 6 gives positions 6, 7 and 0. Capping the count at the length prevents repeats, and
 * an empty list gives an empty result.
 */
const some = <T>(all: readonly T[], count: number) =>
  Array.from({ length: Math.min(count, all.length) }, (_, index) => all[(turn + index) % all.length]).filter(item => item !== undefined)

export function detail_hotask_chat(ask: Ask) {
  const project = projectOf(ask)
  // The step equals the number of suggestions taken below, so the next call begins where this one
  // stopped, unless another request has moved turn in between.
  turn += 3
  return isBare(project) ? [] : some(hot, 3).map(title => ({ title, url: link.assistant(project.id, title) }))
}

/** What others want to see, in columns of two; the user's own wishes stand first. */
export function house_wantsee(ask: Ask) {
  const project = projectOf(ask)
  const uid = ask.number('uid')
  turn += 3
  const all = city.wishes.where(({ projectId }) => projectId === project.id)
  // A uid of 0 matches nobody, so a visitor without one has no own wishes.
  const own = all.filter(({ userId }) => uid && userId === uid)
  // Own wishes are kept out of the rotation so that none appears twice. Three of them leave room
  // for seven others under the limit of ten. For supports, another user's wish with id 5 passes 35
  // as the last argument; an own wish, or an id divisible by 4, passes 0.
  const items = [...own, ...some(all.filter(wish => !own.includes(wish)), 10)].slice(0, 10).map(({ id, userId, text }) => ({
    title: text,
    url: `${page('house_wantsee', project)}&seeid=${id}&keys=${text}`,
    issee: Boolean(uid) && (userId === uid || city.likes.has(uid, 'wantsee', id)),
    supports: city.likes.count('wantsee', id, userId === uid ? 0 : id % 4 ? id * 7 % 60 : 0),
  }))
  // Five wishes make three columns, the last with a single entry; no wishes make no columns.
  return Array.from({ length: Math.ceil(items.length / 2) }, (_, column) => items.slice(column * 2, column * 2 + 2))
}
