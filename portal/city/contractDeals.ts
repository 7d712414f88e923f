import { layout } from './floorplans'
import { isBare, projects } from './projects'
import { random } from './random'
import { surveyed, surveyOf } from './sharedAreas'
import { table, times } from './table'
import { daysAgo, day } from './time'
import { RESIDENT, inGroup } from './users'

const { pick, int, chance } = random(31)

const remarks = ['', '', '', '合同含精装修，标准见附件。', '全款购买，另有团购优惠。', '顶楼，单价低一些。', '首付三成，贷款已放。']

const sold = projects.where(project => project.price > 0 && !isBare(project) && surveyed(project.id).length > 0)
const homes = sold.flatMap((project, index) => times(index ? int(0, 9) : 26).map(place => ({ project, place })))

/** Homes that projects have sold, as their buyers have told it with the contract. They may leave out what they like. */
export const contractDeals = table(51001, homes, (id, { project, place }) => {
  const building = pick(surveyed(project.id))
  const home = pick(surveyOf(building))
  const told = !place || chance(0.9)
  // Nobody signs before the sale begins.
  const signed = Math.max(project.opened, daysAgo(int(3, 400)))
  return {
    projectId: project.id,
    userId: pick(inGroup(RESIDENT).slice(1)).id,
    building: told ? `${building.number}号楼` : '',
    home: `${layout(home.area).text} ${home.area}㎡`,
    shared: told ? `${home.shared}㎡` : '',
    /** Of a square metre, with its unit. */
    price: `${Math.round(project.price * int(930, 1010) / 10000) * 10}元/㎡`,
    signed: told ? day(signed) : '',
    remark: pick(remarks),
    photos: [] as string[],
    looks: int(6, 240),
    time: Math.max(signed, daysAgo(int(1, 60), 8 + id % 13, id * 7 % 60)),
  }
})
contractDeals.rows.sort((a, b) => b.time - a.time)

export type ContractDeal = typeof contractDeals.rows[number]

export const contractDealsOf = (id: number) => contractDeals.where(({ projectId }) => projectId === id)
