import { planStates, plansOf, unitPrice } from '../../city/floorplans'
import { link, share } from '../../links'
import { photo } from '../../photo'
import { lessons } from '../../pictures/lesson'
import type { Ask } from '../../script'
import { isKnown, planOf, projectOf, type Plan } from './plans'

export const why: Record<string, string> = {
  南北通透: '客厅与餐厅同轴，南北两端开窗，过堂风自然形成。',
  主卧套房: '主卧自带卫生间和衣柜区，作息不同也互不打扰。',
  双阳台: '景观阳台与生活阳台分开，晾晒不占客厅视线。',
  U型厨房: '洗、切、炒一气呵成，台面长度超过五米。',
  餐客一体: '餐厅和客厅连成一个大空间，采光面更宽。',
  干湿分离: '洗漱区外置，早高峰两个人也能同时用。',
  动静分区: '会客区与卧室分列两侧，看电视不影响休息。',
  大飘窗: '卧室飘窗可坐可卧，实际使用面积更大。',
}

/** Rooms with their share of the area, their width and their depth. */
export const rooms = (plan: Plan) => ([['客厅', 0.24, 3.9], ['主卧', 0.17, 3.6], ['次卧', 0.11, 3], ['餐厅', 0.09, 2.8], ['厨房', 0.06, 1.9], ['卫生间', 0.045, 1.8], ['阳台', 0.05, 3.9]] as const)
  .filter(([room]) => room !== '次卧' || plan.rooms > 1)
  .map(([quyu, part, width]) => ({ quyu, mianji: (plan.area * part).toFixed(1), kaijian: width.toFixed(1), jinshen: (plan.area * part / width).toFixed(1) }))

const review = (plan: Plan) => ({
  tagstext: plan.tags,
  spaceimg: photo('floorplan', plan.id, { w: 1200, h: 900, text: `${plan.layout} ${plan.area}㎡` }),
  spaceimg_tags: [{ color: '#fbe9d6', text: '休息区' }, { color: '#fff6e8', text: '会客区' }, { color: '#e2eef5', text: '用水区' }, { color: '#e6f2e4', text: '阳台' }],
  fangxtd: plan.tags.map(tag => why[tag] ?? '').join(''),
  hx_jiexi: rooms(plan),
  caiguangtf: plan.facing === '南北' ? '南北两面采光，全屋无暗间；冬季正午阳光可以照进客厅约四米。' : `主要房间朝${plan.facing}，冬季日照充足；建议入住后常开北侧小窗换气。`,
})

export function units_pingce(ask: Ask) {
  const plan = planOf(ask)
  const project = projectOf(plan)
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
      thumb: other.thumb,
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
