import { marked } from 'marked'
import { table } from '../../city/table'
import { MINUTE, daysAgo } from '../../city/time'
import { TRIAL_RESIDENT } from '../../city/users'
import { advise, samples, type Mode } from '.'

/** One conversation in the morning, one in the afternoon, and the first one is long. */
const begun = (['new_house', 'used_house'] as const).flatMap(mode => samples[mode].concat(mode === 'new_house' ? samples[mode] : []).flatMap((first, index) => {
  const rest = samples[mode].filter(question => question !== first)
  return [first, ...rest.slice(0, index === 0 ? 5 : index % 3)].map((question, place) => ({
    mode,
    question,
    talk: `${mode}-${index + 1}`,
    time: daysAgo(index >> 1, index % 2 ? 9 : 15) + place * 2 * MINUTE,
  }))
}))

/** What has been saved of the assistant's conversations: questions with their answers. */
export const exchanges = table(1, begun, (id, { mode, question, talk, time }) => {
  const { text, homes } = advise(mode, question)
  return {
    userId: TRIAL_RESIDENT,
    mode: mode as Mode,
    talk,
    request: `u${id}`,
    question,
    answer: marked.parse(text, { async: false, breaks: true }),
    homes: homes as object[],
    time,
  }
})

/** The conversations of a user, the latest first: each as its exchanges. */
export function talksOf(userId: number, mode: Mode) {
  const talks = new Map<string, typeof exchanges.rows>()
  const own = exchanges.where(exchange => exchange.userId === userId && exchange.mode === mode).sort((a, b) => a.time - b.time)
  for (const exchange of own) talks.set(exchange.talk, [...talks.get(exchange.talk) ?? [], exchange])
  const last = (talk: typeof exchanges.rows) => talk.at(-1)?.time ?? 0
  return [...talks.values()].sort((a, b) => last(b) - last(a))
}
