import { guideOf, plansOf } from '../../city/floorplans'
import { salesBy } from '../../city/listings'
import type { Ask } from '../../script'
import { finds } from '../../shared/finds'

const plans = (ask: Ask) => plansOf(ask.number('hid')).map(plan => ({
  id: plan.id,
  thumb: plan.thumb,
  audio: guideOf(plan),
  unitsText: plan.layout,
  areaText: `${plan.area}㎡`,
  title: plan.name,
}))

/** A project's floor plans for a chat: all of them, or those that are explained by voice. */
export const allUnits = plans
export const audioUnits = (ask: Ask) => plans(ask).filter(({ audio }) => audio)

/** The homes that an agent has for sale. */
export function myEsf(ask: Ask) {
  const own = salesBy(ask.number('uid')).filter(({ title }) => finds(ask.keys, [title]))
  return ask.page(own, ({ id, thumb, exclusive, urgent, title, layout, area, price }) => ({
    id, photo: thumb, tags: exclusive ? '独家' : urgent ? '急售' : '', title, unitsText: layout, area, price,
  }))
}
