/*
 * Builds the page of one floor plan. The plan is found by its id or by a project and a number of
 * rooms, and small helpers then each turn it into a part of the answer, which `units_detail`
 * spreads into one flat object. Plans of bare projects go through the same path but lose the phone
 * number, the extras and some facts. Drawing the poster is a separate request, whose result later
 * page loads pick up.
 */
import { city } from '../../city'
import { guideOf, planStates, plansOf, unitPrice } from '../../city/floorplans'
import { consultantsOf } from '../../city/people'
import { commentsOn } from '../../city/talk'
import { link, share } from '../../links'
import { photo } from '../../photo'
import { unitsItem } from '../../rows'
import { done, Refusal, type Ask } from '../../script'
import { footButtons } from '../../shared/projectFooter'
import { page } from '../house/facts'
import { aiDesign } from './aiDesign'
import { designCases, isBought } from './designCases'
import { aiReview, hasAll, heightOf, isKnown, letterOf, planOf, projectOf, report, roofsOf, type Plan } from './plans'
import { drawPoster, posterOf } from './posters'

const state = ({ saleState }: Plan) => ({ saleState, saleText: planStates[saleState] })
/**
 * Includes the plan itself, so the row of plans with as many rooms is never empty for a plan that
 * its project lists.
 */
const sameRooms = (plan: Plan) => plansOf(plan.projectId).filter(({ rooms }) => rooms === plan.rooms)

function tabs(plan: Plan) {
  // Tabs count over all the project's plans, while `unitsAll` holds only those with as many rooms
  // as this one. The plain `sort()` compares as text, which equals numeric order while room counts
  // have one digit.
  const plans = plansOf(plan.projectId)
  return {
    roomTab: [...new Set(plans.map(({ rooms }) => rooms))]
      .sort()
      .map(rooms => ({ name: `${rooms}室`, count: plans.filter(plan => plan.rooms === rooms).length, val: rooms })),
    unitsAll: sameRooms(plan).map(plan => ({ id: plan.id, ...state(plan), unitsText: plan.layout, areaText: `${plan.area}㎡` })),
  }
}

/**
 * Spreading `false` adds nothing, so a plan of a bare project lacks the inner fields altogether
 * instead of having them empty. Above 100㎡, `units_area_not` runs from 3 to 7: plan 3001 would get
 * 3001 % 5 + 3 = 4.
 */
const facts = (plan: Plan) => ({
  unitsArr: [{ num: plan.rooms, fix: '室' }, { num: plan.halls, fix: '厅' }, { num: plan.baths, fix: '卫' }],
  units_area: plan.area,
  hface: plan.facing,
  roofs: roofsOf(plan),
  ...isKnown(plan) && {
    units_area_not: plan.area > 100 ? plan.id % 5 + 3 : '',
    protypes: projectOf(plan).kind,
    lutaicx: plan.id % 3 ? '' : '南',
    floor_height: `${heightOf(plan)}米`,
  },
  pingcetext: report(plan) ? '专业测评，看优缺点' : '',
  pingceurl: report(plan),
})

/** Somebody to ask, where there is anybody. */
function chats(plan: Plan) {
  const project = projectOf(plan)
  // Each opening message ends with the project and plan in brackets, so the consultant sees which
  // plan is meant. Without consultants the button stays in the answer with `show` false.
  const chat = (btn: string, sendtext: string) => ({
    show: consultantsOf(project.id).length > 0,
    text: '',
    btn,
    sendtext: `${sendtext}（${project.name}${plan.name}）`,
  })
  // The footer's own chat button is kept, but its message is replaced by one that names this plan.
  const { leftBtn, bottomChat } = footButtons(project)
  return {
    leftBtn,
    topChat: chat('询底价', '你好，这个户型的底价是多少？'),
    middleChat: chat('咨询贷款月供', '你好，这个户型首付和月供大概多少？'),
    otherChat: chat('询底价', '你好，这个户型现在有什么优惠？'),
    bottomChat: { ...bottomChat, sendtext: `你好，我想了解${project.name}${plan.name}` },
  }
}

/**
 * The common row is spread first, so the fields below win over any of the same name.
 */
const otherPlan = (plan: Plan) => ({
  ...unitsItem(plan),
  title: letterOf(plan),
  haveVr: plan.vr,
  haveAudio: guideOf(plan) !== '',
  price: unitPrice(plan) || '待定',
  aipingce: aiReview(plan),
})

function extras(plan: Plan) {
  const project = projectOf(plan)
  // Shared by both renovation entries; the banner sets its own `url` after the spread, which
  // replaces this one.
  const homes = { url: page('zx_contents', project), open_type: 'navigate', app2wx: 0 }
  return {
    ai_entry: [
      { button: 'AI装修效果图', badge: '新', type: 'units_design', url: '' },
      { button: 'AI户型评测', badge: '', type: 'units_ai', url: `/pagesA/index/units_ai?units_id=${plan.id}` },
      { button: '问问AI', badge: '', type: 'ai', url: link.assistant(project.id) },
    ],
    zx_topic_entry: { first: '装修', text: '同户型都是怎么装的？看看真实案例', btn: '去看看', ...homes },
    housezx2024: { img: photo('banner', plan.id, { w: 702, h: 180, text: '新房装修，先看报价 免费量房' }), ...homes, url: '/pagesG/index/house_zx' },
  }
}

const tourOf = (plan: Plan) =>
  plan.vr
    ? { id: plan.id, thumb: photo('sample', plan.id, { w: 750, h: 562 }), url: `/pagesB/index/house_vr_detail?id=${plan.id}&type=units` }
    : { id: 0, thumb: '', url: '' }

/** The plan with this id, or the project's first one with so many rooms. */
function wanted(ask: Ask) {
  // Without `room` the request must name a plan by id. With it, `hid` names the project, and the
  // first plan in the project's order that matches is taken.
  if (!ask.text('room')) return planOf(ask)
  const plan = plansOf(ask.number('hid')).find(({ rooms }) => rooms === ask.number('room'))
  if (!plan) throw new Refusal('该居室暂无户型')
  return plan
}

export function units_detail(ask: Ask) {
  const plan = wanted(ask)
  const project = projectOf(plan)
  return {
    id: plan.id,
    hid: project.id,
    hname: project.name,
    title: plan.name,
    ...state(plan),
    thumb: plan.thumb,
    big: `${plan.thumb}&w=2000&h=1500`,
    vr: tourOf(plan),
    ...tabs(plan),
    ...facts(plan),
    ...chats(plan),
    other: plansOf(project.id)
      .filter(other => other !== plan)
      .map(otherPlan),
    commentCount: commentsOn('units', plan.id).length,
    haveCollect: city.collects.has(ask.number('uid'), 20, plan.id),
    unitsAudio: { show: guideOf(plan) !== '', autoplay: hasAll(plan), url: guideOf(plan), id: plan.id },
    unitsPoster: posterOf(plan),
    call_phone: isKnown(plan) ? project.phone : '',
    show_phone: isKnown(plan) ? project.phone : '',
    design_case: designCases(plan).map(({ id, money, name }) => ({
      id,
      money,
      paytext: isBought(ask.number('uid'), id) ? '您已购买，再次下载' : `支付${money}元下载`,
      button: `下载${name}`,
    })),
    aidesign: aiDesign(plan),
    ...(isKnown(plan) && extras(plan)),
    share: share(link.floorplan(plan.id), `${project.name} ${plan.layout} ${plan.area}㎡`, plan.tags.join('、'), plan.thumb),
  }
}

/**
 * Stores the poster as well as returning it, so `posterOf` finds it on the next page load.
 */
export const setPoster = (ask: Ask) => ({ ...done(), unitsPoster: drawPoster(planOf(ask)) })
