import { photo } from '../photo'
import { roomsOnPlan } from '../pictures/kit/homes'
import { buildingsOn } from '../pictures/siteplan'
import { guideClips } from './clips'
import { isBare, projects } from './projects'
import { random } from './random'
import { table, times } from './table'
import { userPhotos } from './userPhotos'
import type { PictureKind } from '../pictures'
import { DAY } from './time'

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

type Room = ReturnType<typeof roomsOnPlan>[number]
const has = (name: string) => (rooms: Room[]) => rooms.some(room => room.name === name)
const sunny = (rooms: Room[]) => rooms.filter(({ name, windows }) => !/[厨卫阳]/.test(name) && windows.includes('南'))

/** What speaks for a plan, and why. It is said only of plans whose picture shows it. */
export const planPoints: { name: string; fits: (rooms: Room[], facing: string) => boolean; why: string }[] = [
  { name: '南北通透', fits: (_, facing) => facing === '南北', why: '客厅朝南、餐厅朝北，两头开窗就有过堂风。' },
  { name: '主卧套房', fits: has('主卫'), why: '主卧自带卫生间，作息不同也互不打扰。' },
  { name: '独立书房', fits: has('书房'), why: '书房有门有窗，在家上班、孩子写作业都能关上门。' },
  { name: '三开间朝南', fits: rooms => sunny(rooms).length > 2, why: '客厅和两间卧室都朝南，冬天白天不用开灯。' },
  { name: '餐客一体', fits: rooms => has('餐厅')(rooms) && has('客厅')(rooms), why: '餐厅和客厅之间没有墙，来客人多摆一张桌子也坐得开。' },
  { name: '全明户型', fits: rooms => rooms.every(({ name, windows }) => windows.length > 0 || /过道|餐厅|玄关/.test(name)), why: '厨房和卫生间都有外窗，做饭洗澡散气快。' },
  { name: '动静分区', fits: rooms => rooms.filter(({ name }) => name.includes('卧')).length === 2, why: '两间卧室在同一侧，客厅看电视不影响休息。' },
  { name: '客厅带阳台', fits: has('阳台'), why: '阳台和客厅一样宽，晾晒以外还放得下两把椅子。' },
]

/** Three of the points that fit a plan; those that were drawn for it come first. */
const pointsOf = (rooms: Room[], facing: string, drawn: typeof planPoints) =>
  [...drawn, ...planPoints.filter(point => !drawn.includes(point))].filter(({ fits }) => fits(rooms, facing)).slice(0, 3).map(({ name }) => name)

const wanted = projects.rows.flatMap(project => times(int(3, 5)).map((index, _, all) => ({ project, index, part: index / (all.length - 1) })))

/** The floor plans of the new projects. */
export const floorplans = table(3001, wanted, (id, { project, index, part }) => {
  const { from, to } = project.areas
  const area = from + Math.round(part * (to - from))
  const { text, ...rooms } = layout(area)
  const drawn = pick(['南', '南北', '东南', '南'])
  const thumb = photo('floorplan', id, { text: `${text} ${area}㎡` })
  // What is said of the project holds for its first plan.
  const facing = index || !project.tags.includes('南北通透') ? drawn : '南北'
  return {
    projectId: project.id,
    name: `${'ABCDEF'[index]}户型`,
    area,
    ...rooms,
    layout: text,
    facing,
    saleState: project.saleState === 1 ? pick([1, 1, 1, 4] as const) : project.saleState === 2 ? 3 as const : 4 as const,
    /** Total in 万 yuan; 0 while the project has no price. */
    total: Math.round(project.price * area / 10000),
    thumb,
    /** The same for lists. */
    small: photo('miniplan', id, { w: 320, h: 240, text: `${text} ${area}㎡` }),
    audio: project.has.audio && index < 2,
    vr: project.has.vr && chance(0.6),
    buildings: [] as number[],
    tags: pointsOf(roomsOnPlan(thumb), facing, some(planPoints, 3)),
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

/** Everything that speaks for a plan. */
export const allPointsOf = ({ thumb, facing }: Floorplan) => planPoints.filter(({ fits }) => fits(roomsOnPlan(thumb), facing)).map(({ name }) => name)

export const plansOf = (projectId: number) => floorplans.where(plan => plan.projectId === projectId)

/** A project goes on sale in two parts, of which the second opens, and is handed over, so many days after the first. */
export const BETWEEN_PARTS = 45

const blocks = projects.rows.flatMap(project => buildingsOn(project.id).map((place, index, all) =>
  ({ project, place, later: index < all.length / 2 ? 0 : BETWEEN_PARTS * DAY })))

/** Buildings with their place on the project's site plan, which is 1600 by 1200. */
export const buildings = table(7001, blocks, (_, { project, place, later }) => {
  const floors = project.kind === '别墅' ? 3 : project.kind === '洋房' ? int(7, 11) : int(17, 33)
  const perFloor = int(2, 4)
  const units = int(1, 3)
  const plans = plansOf(project.id)
  return {
    projectId: project.id,
    number: place.number,
    floors,
    perFloor,
    households: floors * perFloor * units,
    units,
    opened: project.opened + later,
    delivered: project.delivered + later,
    saleState: project.saleState !== 1 ? project.saleState : project.opened + later > Date.now() ? 2 as const : pick([1, 1, 1, 3] as const),
    x: Math.round(place.x),
    y: Math.round(place.y),
    // Each has two, so that all plans are built.
    floorplans: [0, 1].map(side => plans[(place.number * 2 + side) % plans.length]!.id),
  }
})

export type Building = typeof buildings.rows[number]

/** How many lifts, or stairs, there are for the homes of a floor. */
export const liftsFor = (homes: number) => `${homes > 2 ? '两' : '一'}梯${'零一两三四'[homes]}户`
export const liftsOf = ({ projectId, perFloor }: Building) => projects.must(projectId).kind === '别墅' ? '独门独院' : liftsFor(perFloor)

/** A project has as many homes as its buildings, and as many parking spaces for each as was planned. */
for (const project of projects.rows) {
  const households = buildings.where(({ projectId }) => projectId === project.id).reduce((sum, building) => sum + building.households, 0)
  project.parking = Math.round(Math.min(1.5, Math.max(0.6, project.parking / project.households)) * households)
  project.households = households
}

buildings.rows.forEach(building => floorplans.some(building.floorplans).forEach(plan => plan.buildings.push(building.id)))

/** The categories of a project's album, with the kind of picture that the portal draws for each. */
export const albums: { key: string; name: string; kind: PictureKind; count: number }[] = [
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
export const albumPhotos = (projectId: number, key = '') =>
  albums
    .filter(album => !key || album.key === key)
    .flatMap(album => [
      ...(isBare({ id: projectId }) ? drawn(projectId, album).slice(0, album === albums[0] ? 1 : 0) : drawn(projectId, album)),
      ...userPhotos
        .where(row => row.projectId === projectId && row.key === album.key)
        .map(({ id, url, text }) => ({ id, key: album.key, title: text || `${album.name}（网友上传）`, url })),
    ])
