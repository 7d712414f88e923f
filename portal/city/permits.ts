import { isBare, projects } from './projects'
import { times } from './table'

const year = (time: number) => new Date(time).getFullYear()
const four = (number: number) => String(number).padStart(4, '0')

/** A project is sold in up to three phases, each with a permit of its own. */
const phases = ({ id }: { id: number }) => times(id % 3 + 1)

/** The certificates of all projects: permits to sell, titles of finished homes, and rights to the land. */
export const permits = [
  projects
    .where(({ saleState }) => saleState !== 2)
    .flatMap(project =>
      phases(project).map(phase => ({
        projectId: project.id,
        text: phase ? `诺房预售证第${year(project.opened)}${four(project.id + phase * 60)}号（${'一二三'[phase]}期）` : project.licence,
      })),
    ),
  projects
    .where(({ delivered }) => delivered < Date.now())
    .map(({ id, delivered }) => ({ projectId: id, text: `诺（${year(delivered)}）不动产权第00${four(id * 7)}号` })),
  projects.where(project => !isBare(project)).map(({ id, opened }) => ({ projectId: id, text: `诺国用（${year(opened) - 2}）第0${four(id * 3)}号` })),
]
