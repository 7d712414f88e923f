import { photo } from '../../photo'
import { projectOf, type Plan } from './plans'

const posters = new Map<number, string>()

/** The poster of a floor plan; empty until somebody has wanted it. */
export const posterOf = ({ id }: Plan) => posters.get(id) ?? ''

export function drawPoster(plan: Plan) {
  posters.set(plan.id, photo('poster', plan.id, { w: 750, h: 1200, text: `${projectOf(plan).name} ${plan.layout} ${plan.area}㎡` }))
  return posterOf(plan)
}
