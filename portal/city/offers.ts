import { photo } from '../photo'
import { layout, plansOf } from './floorplans'
import { projects } from './projects'
import { random } from './random'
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

const plansOnSale = (project: { id: number }) => plansOf(project.id).filter(({ saleState }) => saleState === 1)
/** The best-known projects have more of them, the first one some pages full. */
const further = onSale.slice(0, 12).flatMap((project, index) => times(index ? 7 - index % 5 : 23).flatMap(turn => plansOnSale(project)[turn % plansOnSale(project).length] ?? []))

/** Single homes that a project sells below its list price. */
export const specials = table(98001, [...onSale.flatMap(project => plansOnSale(project).slice(0, 1)), ...further], (id, plan) => {
  const before = plan.total || 100
  return {
    projectId: plan.projectId,
    floorplanId: plan.id,
    room: `${int(1, 9)}#${int(2, 26)}0${int(1, 4)}`,
    area: plan.area,
    layout: layout(plan.area).text,
    before,
    price: Math.round(before * int(86, 95) / 100),
    thumb: photo('sample', id, { w: 640, h: 480 }),
    until: daysAgo(-int(2, 20), 23, 59),
    left: id % 7 === 5 ? 0 : int(1, 3),
  }
})
