import { city } from '../city'
import { aboutProject } from '../city/about'
import { choose, fill } from '../city/cast'
import type { Project } from '../city/projects'
import { recommendations } from '../city/written/editors'

const words = new Map<number, string>()
for (const project of city.projects.where(({ saleState }) => saleState !== 3)) {
  const about = aboutProject(project)
  for (const { text } of choose(recommendations, about, 1, project.id)) words.set(project.id, fill(text, about))
}

/** Why the editors recommend a project: a word of its own, as far as there are enough of them. */
export const recommendationOf = ({ id }: Pick<Project & { id: number }, 'id'>) => words.get(id) ?? ''
