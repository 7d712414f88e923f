import { city } from '../city'
import type { Project } from '../city/projects'
import { commentsOn } from '../city/talk'

/** What counts on each hot list of projects. */
export const scores = {
  seen: ({ hits }: Project) => hits,
  searched: ({ hits }: Project) => hits % 9973,
  discussed: ({ id }: Project) => commentsOn('house', id).length,
}

/** Each list is so long. */
const LENGTH = 30

export const ranked = (name: keyof typeof scores) =>
  city.projects.rows.map(project => ({ project, score: scores[name](project) })).sort((a, b) => b.score - a.score).slice(0, LENGTH)
