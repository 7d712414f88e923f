/*
 * Builds the review report of a floor plan and a picture guide to reading one. The report combines
 * the plan's own data with a list of the project's other plans; the detailed review is added only
 * when the project is not a bare one. Its explanations of tags and its room sizes come from two
 * exported helpers, which the AI analysis uses too, so both texts give the same reasons and
 * measurements.
 */
import { planPoints, planStates, plansOf, unitPrice } from '../../city/floorplans'
import { link, share } from '../../links'
import { photo } from '../../photo'
import { roomsOnPlan } from '../../pictures/kit/homes'
import { lessons } from '../../pictures/lesson'
import type { Ask } from '../../script'
import { isKnown, planOf, projectOf, type Plan } from './plans'

/**
 * Tags are matched by their exact name; one without an entry gives empty text, so joined
 * explanations simply skip it.
 */
export const why = (tag: string) => planPoints.find(({ name }) => name === tag)?.why ?? ''

/** The rooms that one lives in, as the plan's picture shows them, in metres. */
export const rooms = (plan: Plan) => roomsOnPlan(plan.thumb).filter(({ name }) => !['过道', '玄关'].includes(name))
  .map(({ name, area, width, depth }) => ({ quyu: name, mianji: area.toFixed(1), kaijian: width.toFixed(1), jinshen: depth.toFixed(1) }))

/**
 * Room sizes arrive as text with one decimal, so 12 reads "12.0". The daylight text has one
 * wording for plans facing both north and south, and another that names the direction.
 */
const review = (plan: Plan) => ({
  tagstext: plan.tags,
  spaceimg: photo('floorplan', plan.id, { w: 1200, h: 900, text: `${plan.layout} ${plan.area}㎡` }),
  spaceimg_tags: [{ color: '#fbe9d6', text: '休息区' }, { color: '#fff6e8', text: '会客区' }, { color: '#e2eef5', text: '用水区' }, { color: '#e6f2e4', text: '阳台' }],
  fangxtd: plan.tags.map(why).join(''),
  hx_jiexi: rooms(plan),
  caiguangtf: plan.facing === '南北' ? '南北两面采光，全屋无暗间；冬季正午阳光可以照进客厅约四米。' : `主要房间朝${plan.facing}，冬季日照充足；建议入住后常开北侧小窗换气。`,
})

export function units_pingce(ask: Ask) {
  const plan = planOf(ask)
  const project = projectOf(plan)
  // Compares objects, not ids, so it relies on `plansOf` handing out the same object that `planOf`
  // found. The count and the list below both use this result and cannot disagree.
  const others = plansOf(project.id).filter(other => other !== plan)
  return {
    pagetitle: '户型评测报告',
    topimg: photo('sample', `${plan.id}-2`, { w: 750, h: 500 }),
    hid: project.id,
    hname: project.name,
    houseurl: link.project(project.id),
    unitsurl: link.floorplan(plan.id),
    thumb: plan.thumb,
    unitsText: plan.layout,
    price: unitPrice(plan),
    areaText: `建面约${plan.area}㎡`,
    title: plan.name,
    saleState: plan.saleState,
    saleText: planStates[plan.saleState],
    ...isKnown(plan) && review(plan),
    otherUnitsCount: others.length,
    otherUnitsList: others.map(other => ({
      url: link.floorplan(other.id),
      thumb: other.small,
      saleText: planStates[other.saleState],
      saleState: other.saleState,
      unitsText: other.layout,
      units_area: other.area,
      price: unitPrice(other),
    })),
    share: share(`/pagesB/index/house_units_pingce?id=${plan.id}`, `${project.name}${plan.name}评测报告`, plan.tags.join('、'), plan.thumb),
  }
}

/** How to read a floor plan, as pictures. */
export const gonglue = () => ({
  pagetitle: '户型攻略',
  imgs: lessons.map((_, index) => photo('lesson', index + 1, { w: 750, h: 1000 })),
  chaturl: '/pagesE/chat/chats?uid=3&ctype=2',
  share: share('/pagesB/index/house_units_method', '户型攻略', '五分钟学会看户型图'),
})
