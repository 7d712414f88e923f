import { buildings, floorplans, type Building } from './floorplans'
import { projects } from './projects'
import { random } from './random'
import { table, times } from './table'

/** The projects whose rooms are chosen online, in one of the portal's two systems for it. */
export const selections = table(301, projects.where(({ saleState }) => saleState === 1), (id, project) => ({
  projectId: project.id,
  system: id % 3 ? 'first' as const : 'second' as const,
}))

/** The buildings of a project that have come on sale. */
export const openBuildings = (projectId: number) => buildings.where(building => building.projectId === projectId && building.saleState !== 2)

const FREE = 0
const SOLD = 1
const NOT_FOR_SALE = 2

function draw({ id, floors, perFloor, saleState, floorplans: plans }: Building, unit: number) {
  const { chance } = random(id * 10 + unit)
  const its = floorplans.some(plans)
  return times(floors).map(below => times(perFloor).map(column => {
    const plan = its[column % its.length]!
    return {
      number: `${floors - below}${String(column + 1).padStart(2, '0')}`,
      area: plan.area,
      state: saleState === 3 || plan.saleState === 4 || chance(0.4) ? SOLD : chance(0.12) ? NOT_FOR_SALE : FREE,
    }
  }))
}

const units = new Map<string, ReturnType<typeof draw>>()

/** Whether a room can still be chosen. */
export const isFree = ({ state }: { state: number }) => state === FREE

/** The floors of a unit, the top one first, each with its rooms from left to right. */
export function roomsOf(building: Building, unit: number) {
  const key = `${building.id}-${unit}`
  const rooms = units.get(key) ?? draw(building, unit)
  units.set(key, rooms)
  return rooms
}

/** A floor plan is on sale as long as one of its homes can be chosen. */
for (const plan of floorplans.where(({ projectId }) => projects.must(projectId).saleState === 1)) {
  const its = buildings.some(plan.buildings)
  const isOnSale = its.some(building => building.saleState === 1
    && times(building.units).some(unit => roomsOf(building, unit + 1).flat().some(room => isFree(room) && room.area === plan.area)))
  plan.saleState = isOnSale ? 1 : its.some(({ saleState }) => saleState === 2) ? 3 : 4
}

/** Rooms that are sold in another way can't be chosen. */
export function holdBack(room: { state: number }) {
  room.state = NOT_FOR_SALE
}

const { chance, pick } = random(21)

/** A sale goes on while somebody watches: now and then a room finds its buyer. The last one of its size waits for whoever watches. */
export function sellSome(rooms: ReturnType<typeof draw>) {
  const free = rooms.flat().filter(isFree)
  const others = free.filter(room => free.some(other => other !== room && other.area === room.area))
  if (others.length && chance(0.3)) pick(others).state = SOLD
}
