import { city } from '../../city'
import { plansOf, type Floorplan } from '../../city/floorplans'
import { isBare } from '../../city/projects'
import { Refusal, type Ask } from '../../script'

export type Plan = Floorplan

/** The floor plan that a request names. */
export function planOf(ask: Ask, field = 'id') {
  const plan = city.floorplans.get(ask.number(field))
  if (!plan) throw new Refusal('户型不存在或已下架')
  return plan
}

export const projectOf = ({ projectId }: Plan) => city.projects.must(projectId)

/** Hardly anything is known of some plans, and there is one that has everything. */
export const isKnown = ({ projectId }: Plan) => !isBare({ id: projectId })
export const hasAll = ({ id }: Plan) => id === 3001

/** Some lists add the word "户型" themselves. */
export const letterOf = ({ name }: Plan) => name.replace('户型', '')

export const heightOf = ({ id }: Plan) => [2.8, 2.95, 3, 3.1][id % 4] ?? 3

/** The numbers of the buildings in which a plan occurs. */
export const roofsOf = ({ buildings }: Plan) => city.buildings.some(buildings).map(({ number }) => number).join('、')

/** The page with a plan's review; every known project has one of its first plan. */
export const report = (plan: Plan) => isKnown(plan) && plansOf(plan.projectId)[0] === plan ? `/pagesB/index/house_units_pingce?id=${plan.id}` : ''

/** What the assistant says about some plans. */
export const aiReview = (plan: Plan) => isKnown(plan) && plansOf(plan.projectId).indexOf(plan) < 2
  ? { text: 'AI户型评测', img: '/static/img/ai_user_head.png', url: `/pagesA/index/units_ai?units_id=${plan.id}` }
  : { text: '', img: '', url: '' }
