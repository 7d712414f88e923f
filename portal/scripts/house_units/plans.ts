import { city } from '../../city'
import type { Floorplan } from '../../city/floorplans'

type Plan = Floorplan & { id: number }

/** A project that is hardly known yet has plans and little else. */
export const isBare = ({ projectId }: Plan) => projectId === 160

export const projectOf = ({ projectId }: Plan) => city.projects.must(projectId)

/** Yuan per square metre; empty while the project has no price. */
export const unitPrice = (plan: Plan) => projectOf(plan).price || ''

export const heightOf = ({ id }: Plan) => [2.8, 2.95, 3, 3.1][id % 4] ?? 3

/** The numbers of the buildings in which a plan occurs. */
export const roofsOf = ({ buildings }: Plan) => city.buildings.some(buildings).map(({ number }) => number).join('、')

/** The page with a plan's review; many have none. */
export const report = (plan: Plan) => isBare(plan) || plan.id % 3 === 2 ? '' : `/pagesB/index/house_units_pingce?id=${plan.id}`
