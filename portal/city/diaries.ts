import { post, projectFor } from './media'
import { consultantsOf } from './people'
import { FAMOUS_PROJECT, projects } from './projects'
import { daysAgo } from './time'
import { TRIAL_CONSULTANT } from './users'
import type { Written } from './written/parse'
import { professionalRenovations, renovations, siteReports } from './written/reports'

/** What a renovation diary is about, in the order of the work. */
export const renovationTags = Object.keys(renovations)

/** Those who renovate for others, by user. */
export const renovators = new Map([[21, '和光装饰设计'], [22, '半亩空间设计'], [23, '拾木整装']])

/** Consultants tell from the site, and people of their renovation: the first project has the most of it. */
const busy = projects.rows.slice(0, 12)
const [famous] = busy
const at = (index: number) => daysAgo(index * 3 + 2, 8 + index * 5 % 12, index * 23 % 60)

Object.entries(siteReports).flatMap(([tag, texts]) => texts.map(text => ({ tag, text }))).forEach(({ tag, text }, index) => {
  const project = projectFor(text, index % 2 && famous ? [famous, ...busy] : busy.slice(1)) ?? projectFor(text)
  const team = project ? consultantsOf(project.id) : []
  // The one who tries the client out as a consultant has written enough.
  const author = team.filter(({ userId }) => userId !== TRIAL_CONSULTANT)[index % Math.max(1, team.length - 1)] ?? team[0]
  if (project && author) post(text, { userId: author.userId, tag, project, time: at(index) })
})

/** Nobody renovates a home before it is handed over. */
const finished = projects.where(({ id, delivered }) => id !== FAMOUS_PROJECT && delivered < daysAgo(60))

const diariesOf = (texts: Record<string, Written[]>, isProfessional: boolean) =>
  Object.entries(texts).flatMap(([tag, all]) => all.map(text => ({ tag, text, isProfessional })))
const diaries = [...diariesOf(renovations, false), ...diariesOf(professionalRenovations, true)]
diaries.forEach(({ tag, text, isProfessional }, index) => {
  const project = index % 3 === 2 ? finished[index % finished.length] : famous
  post(text, { userId: isProfessional ? [...renovators.keys()][index % 3] : undefined, tag, project, own: true, time: at(index * 2) })
})
