import { photo } from '../photo'
import { buildingsOn } from '../pictures/siteplan'
import { guideClips } from './clips'
import { isBare, projects } from './projects'
import { random } from './random'
import { table, times } from './table'
import { userPhotos } from './userPhotos'

const dice = random(4)
const { pick, int, chance, some } = dice

/** Sale states of floor plans have codes of their own. */
export const planStates = { 1: '在售', 3: '待售', 4: '售罄' } as const

/** A layout in words; what a home doesn't have isn't named. */
export const layoutText = (rooms: number | string, halls: number | string, baths: number | string) =>
  `${rooms}室${Number(halls) ? `${halls}厅` : ''}${Number(baths) ? `${baths}卫` : ''}`

/** The layout that homes of a size usually have. */
export function layout(area: number) {
  const [rooms, halls, baths]: [number, number, number] = area < 60 ? [1, 1, 1] : area < 88 ? [2, 2, 1] : area < 112 ? [3, 2, 1]
    : area < 138 ? [3, 2, 2] : area < 180 ? [4, 2, 2] : [5, 3, 3]
  return { rooms, halls, baths, text: layoutText(rooms, halls, baths) }
}

const wanted = projects.rows.flatMap(project => times(int(3, 5)).map(index => ({ project, index })))

/** The floor plans of the new projects. */
export const floorplans = table(3001, wanted, (id, { project, index }) => {
  const { from, to } = project.areas
  const area = Math.min(to, from + Math.round(index * (to - from) / 3))
  const { text, ...rooms } = layout(area)
  return {
    projectId: project.id,
    name: `${'ABCDEF'[index]}户型`,
    area,
    ...rooms,
    layout: text,
    facing: pick(['南', '南北', '东南', '南']),
    saleState: project.saleState === 1 ? pick([1, 1, 1, 4] as const) : project.saleState === 2 ? 3 as const : 4 as const,
    /** Total in 万 yuan; 0 while the project has no price. */
    total: Math.round(project.price * area / 10000),
    thumb: photo('floorplan', id, { text: `${text} ${area}㎡` }),
    audio: project.has.audio && index < 2,
    vr: project.has.vr && chance(0.6),
    buildings: [] as number[],
    tags: some(['南北通透', '主卧套房', '双阳台', 'U型厨房', '餐客一体', '干湿分离', '动静分区', '大飘窗'], 3),
    hits: int(80, 6000),
  }
})

/** There is one to show everything that a plan can have. */
Object.assign(floorplans.must(3001), { vr: true, audio: true, saleState: 1 })

export type Floorplan = typeof floorplans.rows[number]

/** Yuan per square metre; empty while the project has no price. */
export const unitPrice = ({ projectId }: Floorplan) => projects.must(projectId).price || ''

/** The spoken guide through a floor plan; empty when there is none. */
export const guideOf = ({ id, projectId, audio }: Floorplan) => audio && !isBare({ id: projectId }) ? guideClips[id % 2 ? 0 : 1]?.url ?? '' : ''

export const plansOf = (projectId: number) => floorplans.where(plan => plan.projectId === projectId)

const blocks = projects.rows.flatMap(project => buildingsOn(project.id).map(place => ({ project, place })))

/** Buildings with their place on the project's site plan, which is 1600 by 1200. */
export const buildings = table(7001, blocks, (_, { project, place }) => {
  const floors = project.kind === '别墅' ? 3 : project.kind === '洋房' ? int(7, 11) : int(17, 33)
  const perFloor = int(2, 4)
  return {
    projectId: project.id,
    number: place.number,
    floors,
    perFloor,
    households: floors * perFloor,
    units: int(1, 3),
    saleState: project.saleState === 1 ? pick([1, 1, 2, 3] as const) : project.saleState,
    x: Math.round(place.x),
    y: Math.round(place.y),
    floorplans: some(plansOf(project.id), 2).map(({ id }) => id),
  }
})

export type Building = typeof buildings.rows[number]

buildings.rows.forEach(building => floorplans.some(building.floorplans).forEach(plan => plan.buildings.push(building.id)))

/** The categories of a project's album, with the kind of picture that the portal draws for each. */
export const albums = [
  { key: 'virtual', name: '效果图', kind: 'facade', count: 8 },
  { key: 'actual', name: '实景图', kind: 'aerial', count: 6 },
  { key: 'decor', name: '样板间', kind: 'sample', count: 8 },
  { key: 'units', name: '户型图', kind: 'floorplan', count: 4 },
  { key: 'circum', name: '配套图', kind: 'estate', count: 5 },
  { key: 'traffic', name: '交通图', kind: 'siteplan', count: 1 },
  { key: 'zhiye', name: '置业卡', kind: 'floorplan', count: 0 },
]

/** What belongs to the album of a project from the start. */
const drawn = (projectId: number, { key, name, kind, count }: typeof albums[number]) => key === 'units'
  ? plansOf(projectId).map(plan => ({ id: plan.id, key, title: `${plan.name} ${plan.layout}`, url: plan.thumb }))
  : times(count).map(index => ({
      id: projectId * 100 + albums.findIndex(album => album.key === key) * 10 + index,
      key,
      title: name,
      url: photo(kind, index ? `${projectId}-${index}` : projectId, { w: 1280, h: 960 }),
    }))

/** The photos of one category, or of all of them; what users have added comes last. */
export const albumPhotos = (projectId: number, key = '') => albums
  .filter(album => !key || album.key === key)
  .flatMap(album => [
    ...isBare({ id: projectId }) ? drawn(projectId, album).slice(0, album === albums[0] ? 1 : 0) : drawn(projectId, album),
    ...userPhotos.where(row => row.projectId === projectId && row.key === album.key).map(({ id, url, text }) => ({ id, key: album.key, title: text || `${album.name}（网友上传）`, url })),
  ])
