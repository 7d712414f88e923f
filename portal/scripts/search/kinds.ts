import { city } from '../../city'
import { plansOf } from '../../city/floorplans'
import type { Live } from '../../city/media'
import { districtOf, plateOf } from '../../city/places'
import type { Project } from '../../city/projects'
import { day, daysAgo } from '../../city/time'
import { offeredSales } from '../../city/tops'
import { link } from '../../links'
import { photo } from '../../photo'
import { articleItem, askItem, esfItem, liveItem, newHouseItem, videoItem } from '../../rows'
import type { Ask } from '../../script'
import { finds, roomWords } from '../../shared/finds'
import { aboutSale } from '../../shared/sales'
import type { PictureKind } from '../../pictures'

const aboutProject = (project: Project) => [
  project.name, districtOf(project), plateOf(project), project.kind, ...project.tags,
  ...plansOf(project.id).flatMap(roomWords),
]

/** Whether a project is meant by the words that somebody searches for. */
export const isMeant = (keys: string) => (project: Project) => finds(keys, aboutProject(project))

/** A kind of results: where they come from, what their words are, and how a row looks. */
const kind = <T>(name: string, rows: () => T[], words: (row: T) => string[], row: (item: T) => object) => {
  const find = (keys: string) => rows().filter(item => finds(keys, words(item)))
  return {
    name,
    page: (ask: Ask) => ask.page(find(ask.keys), row),
    first(keys: string, count: number) {
      const found = find(keys)
      return { total: found.length, search: found.slice(0, count).map(row) }
    },
  }
}

/** A view of a project from above or from inside. */
const view = (picture: PictureKind, title: string) => (project: Project) => ({
  url: link.project(project.id),
  thumb: photo(picture, project.id, { w: 640, h: 480 }),
  // Projects that open later have been filmed already.
  pub_date: day(Math.min(project.opened, daysAgo(2))),
  title: `${project.name}${title}`,
})

const states = ['living', 'ready', 'over']
const byState = (a: Live, b: Live) => states.indexOf(a.state) - states.indexOf(b.state)
const nameOf = (projectId: number) => city.projects.get(projectId)?.name ?? ''

/** The kinds of results by their codes, as the tabs show them. */
export const kinds = {
  xf: kind('新房', () => city.projects.rows, aboutProject, newHouseItem),
  esf: kind('二手房', offeredSales, aboutSale, esfItem),
  sp: kind('视频', () => city.videos.rows, video => [video.title, ...aboutProject(city.projects.must(video.projectId))], videoItem),
  zx: kind('资讯', () => city.articles.rows, article => [article.title, article.kind], articleItem),
  hp: kind('航拍', () => city.projects.where(({ has }) => has.aerial), aboutProject, view('aerial', '航拍')),
  vr: kind('VR', () => city.projects.where(({ has }) => has.vr), aboutProject, view('sample', '全景样板间')),
  zb: kind('直播', () => [...city.lives.rows].sort(byState), live => [live.title, nameOf(live.projectId), ...live.tags], liveItem),
  wd: kind('问答', () => city.asks.rows, ask => [ask.text, nameOf(ask.projectId)], askItem),
}
