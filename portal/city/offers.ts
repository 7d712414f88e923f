import { photo } from '../photo'
import { buildings, layout, plansOf, type Floorplan } from './floorplans'
import { projects } from './projects'
import { random } from './random'
import { holdBack, isFree, roomsOf } from './selections'
import { table, times } from './table'
import { daysAgo } from './time'

const { pick, int } = random(12)
const onSale = projects.rows.filter(project => project.saleState === 1)

/** Coupons of projects that a user can claim. */
export const coupons = table(97001, onSale.slice(0, 24), (_, project) => ({
  projectId: project.id,
  title: pick(['购房抵用券', '团购优惠券', '家电礼包券', '物业费减免券']),
  amount: int(1, 10) * 2000,
  left: int(3, 60),
  total: 100,
  until: daysAgo(-int(5, 40), 23, 59),
}))

/** The homes with a floor plan that can still be chosen. */
const freeRooms = (plan: Floorplan) => buildings.some(plan.buildings).filter(({ saleState }) => saleState === 1)
  .flatMap(building => roomsOf(building, 1).flat().filter(room => isFree(room) && room.area === plan.area).map(room => ({ building, room })))
const plansOnSale = (project: { id: number }) => plansOf(project.id).filter(plan => plan.saleState === 1 && freeRooms(plan).length)
/** The best-known projects have more of them, the first one some pages full. */
const further = onSale.slice(0, 12).flatMap((project, index) =>
  times(index ? 7 - index % 5 : 23).flatMap(turn => plansOnSale(project)[turn % plansOnSale(project).length] ?? []))

/** One of them, as "2#501"; from now on it is sold at its special price alone. */
function nextRoom(plan: Floorplan) {
  const { building, room } = pick(freeRooms(plan))
  holdBack(room)
  return `${building.number}#${room.number}`
}

/** Single homes that a project sells below its list price, each to one buyer. */
export const specials = table(98001, [...onSale.flatMap(project => plansOnSale(project).slice(0, 1)), ...further], (id, plan) => {
  const before = plan.total || 100
  return {
    projectId: plan.projectId,
    floorplanId: plan.id,
    room: nextRoom(plan),
    area: plan.area,
    layout: layout(plan.area).text,
    before,
    price: Math.round(before * int(86, 95) / 100),
    thumb: photo('sample', id, { w: 640, h: 480 }),
    until: daysAgo(-int(2, 20), 23, 59),
    left: id % 7 === 5 ? 0 : 1,
  }
})

/** Those of a project that can still be had. */
export const specialsLeft = (projectId: number) => specials.where(special => special.projectId === projectId && special.left > 0)
