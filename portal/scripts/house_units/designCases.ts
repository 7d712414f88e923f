/*
 * Sells drawings of a floor plan. The list of cases gives ids and prices, the goods object checks
 * an order against that list, and delivery records the purchase that `isBought` reads later.
 */
import { Marks } from '../../city/marks'
import { photo } from '../../photo'
import { Refusal, type Ask } from '../../script'
import type { Goods } from '../../shared/goods'
import { hasAll, isKnown, planOf, type Plan } from './plans'

const bought = new Marks()

/** Drawings of a plan by an interior designer, which users buy. */
export const designCases = (plan: Plan) => !isKnown(plan) ? [] : [
  { id: plan.id * 10 + 1, name: '装修设计方案', money: 9.9 },
  ...hasAll(plan) ? [{ id: plan.id * 10 + 2, name: '水电施工图', money: 19.9 }] : [],
]

export const isBought = (userId: number, caseId: number) => bought.has(userId, 'design_case', caseId)

/**
 * Searches only the cases of the plan in the order. Case ids derive from the plan's, so plan 3001
 * has 30011 and 30012.
 */
const caseOf = (order: Ask) => designCases(planOf(order, 'units_id')).find(({ id }) => id === order.number('design_case_id'))

const fileOf = (order: Ask) => {
  const plan = planOf(order, 'units_id')
  return { info: { case_url: photo('floorplan', plan.id, { w: 2400, h: 1800, text: `${plan.layout} ${plan.area}㎡` }) } }
}

export const designCase: Goods = {
  price(order) {
    const wanted = caseOf(order)
    if (!wanted) throw new Refusal('该方案已下架')
    // The refusal carries the file, so a buyer who comes back gets the drawing without paying
    // again.
    if (isBought(order.member.id, wanted.id)) throw new Refusal('您已购买过该方案', fileOf(order))
    return wanted.money
  },
  deliver: ({ userId, order }) => void bought.set(userId, 'design_case', order.number('design_case_id')),
  tell: ({ order }) => fileOf(order),
}
