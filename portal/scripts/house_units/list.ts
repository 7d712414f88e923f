/*
 * Lists a project's floor plans and the filters for them. The base request derives the filter
 * options from the plans that exist, and the list request applies the chosen values through the
 * same `groups` functions, so an option and its filter agree on what a value means.
 */
import { guideOf, planStates, plansOf, unitPrice } from '../../city/floorplans'
import { consultantsOf } from '../../city/people'
import { share } from '../../links'
import type { Ask } from '../../script'
import { page, projectOf } from '../house/facts'
import { aiReview, report, type Plan } from './plans'

/** What plans are sorted out by. */
const groups = {
  room: ({ rooms }: Plan) => rooms,
  sale: ({ saleState }: Plan) => saleState,
  // Areas below 90㎡ are 1, from 90 to below 130 are 2, and from 130 are 3: 89 gives 1, 90 gives 2.
  // `names.type` relies on this numbering.
  type: ({ area }: Plan) => area < 90 ? 1 : area < 130 ? 2 : 3,
}

const names = {
  room: (value: number) => `${value}室`,
  sale: (value: number) => planStates[value as 1 | 3 | 4],
  type: (value: number) => ['紧凑型', '舒适型', '改善型'][value - 1] ?? '',
}

export function units_base(ask: Ask) {
  const project = projectOf(ask)
  const plans = plansOf(project.id)
  // The set drops repeated values, so each option appears once and fits at least one plan.
  const options = (group: keyof typeof groups) =>
    [...new Set(plans.map(groups[group]))].sort().map(value => ({ name: names[group](value), value, checked: false }))
  return {
    roomGroup: options('room'),
    saleGroup: options('sale'),
    typeGroup: options('type'),
    chat: { show: consultantsOf(project.id).length > 0, btn: '询底价', sendtext: '你好，这个户型的底价是多少？' },
    share: share(page('house_units', project), `${project.name}全部户型`, `${plans.length}个户型，总有一个适合你`, project.thumb),
  }
}

export function units_lists(ask: Ask) {
  const chosen = (Object.keys(groups) as (keyof typeof groups)[]).map(group => ({ of: groups[group], values: ask.numbers(group) }))
  // Values within a group are alternatives, while the groups must all match: rooms 2 or 3 together
  // with sale state 1. A group with nothing chosen lets every plan through.
  const plans = plansOf(projectOf(ask).id).filter(plan => chosen.every(({ of, values }) => !values.length || values.includes(of(plan))))
  return ask.page(plans, plan => ({
    id: plan.id,
    thumb: plan.small,
    haveVr: plan.vr,
    haveAudio: guideOf(plan) !== '',
    pingceurl: report(plan),
    saletext: planStates[plan.saleState],
    salestate: plan.saleState,
    unitstext: plan.layout,
    price: unitPrice(plan) || '待定',
    units_area: plan.area,
    title: plan.name,
    aipingce: aiReview(plan),
  }))
}
