import { floorplans } from './floorplans'
import { sales } from './listings'
import { Marks } from './marks'
import { posts } from './media'
import { articles } from './news'
import { collects } from './notices'
import { projects } from './projects'
import { random } from './random'
import { HOUR } from './time'
import { AGENT, CONSULTANT, RESIDENT, inGroup, trialUsers } from './users'

/** What users have looked at, by the words that their history has for it. */
export const visits = new Marks()

const { some } = random(15)

/** What the history and the collections call a kind of thing. */
const kinds = [
  ['house', 2, projects.rows.slice(20)],
  ['usedhouse', 3, sales.rows],
  ['article', 1, articles.rows],
  ['units', 20, floorplans.rows],
  ['video', 15, posts.rows.filter(({ kind }) => kind === 'video')],
] as const

/** Those who try the client out have looked around, and kept some of what they saw. */
for (const userId of trialUsers) {
  kinds.forEach(([kind, type, rows], at) => some<{ id: number }>(rows, 13).forEach(({ id }, place) => {
    const time = Date.now() - (place * 7 + at + userId) * HOUR
    visits.set(userId, kind, id, time)
    if (place % 2) collects.set(userId, type, id, time)
  }))
  const people = [...some(inGroup(CONSULTANT), 3), ...some(inGroup(AGENT), 2), ...some(inGroup(RESIDENT), 2)]
  people.forEach(({ id }, place) => id !== userId && collects.set(userId, 14, id, Date.now() - place * 20 * HOUR))
}
