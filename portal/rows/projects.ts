/*
 * Builds project rows for search results, the home page, its feed and the list of new homes, and
 * rows for floor plans. The project rows spread the common fields of house, then add others in the
 * spelling that their own list reads, so one value goes out as saleText here and saletext there.
 * Ranking, coupon, news and recommended plan are looked up in the city tables on each call, and
 * nothing is kept between calls.
 */
import { city } from '../city'
import { albumPhotos, planStates, type Floorplan } from '../city/floorplans'
import { specialsLeft } from '../city/offers'
import { districtOf, plateOf } from '../city/places'
import { saleStates, type Project } from '../city/projects'
import { byHits } from '../city/table'
import { day } from '../city/time'
import { link } from '../links'
import { chatAbout } from './people'

/** Marks of a project's card: which media it has. */
export const houseIcons = ({ has, hits }: Project) => ({
  haveVr: has.vr,
  haveHp: has.aerial,
  haveVideo: has.video,
  haveUnitsAudio: has.audio,
  haveUnits: !has.audio,
  haveZongPing: has.review,
  haveAlbum: !has.video,
  have3dld: has.buildings3d,
  have3dsunlight: has.sunlight,
  totalHits: hits,
})

/**
 * A price of 0 goes out as an empty text. Rows that carry aroundPrice fill it in just that case,
 * so the two are not both set.
 */
const house = (project: Project) => ({
  url: link.project(project.id),
  thumb: project.thumb,
  hname: project.name,
  price: project.price || '',
  tags: project.tags,
})

/**
 * Areas from 89 to 143 give "89-143". The unit is left to the row: houseCard and feedHouse append
 * ㎡, the others don't.
 */
export const areaText = ({ areas }: Project) => `${areas.from}-${areas.to}`
/**
 * Needs no more than the two ids, so listings can pass through it as well as projects.
 */
export const distText = (row: { districtId: number; plateId: number }) => `${districtOf(row)}-${plateOf(row)}`

/** A project in search results. */
export const newHouseItem = (project: Project) => ({
  hid: project.id,
  ...house(project),
  saleState: project.saleState,
  saleText: saleStates[project.saleState],
  aroundPrice: project.price ? '' : project.aroundPrice,
  disttext: distText(project),
  areatext: areaText(project),
  haveVr: project.has.vr,
  haveHp: project.has.aerial,
  haveUnitsAudio: project.has.audio,
})

/** A project as a card of the home page and its recommendations. */
export const houseCard = (project: Project) => ({
  ...house(project),
  ...houseIcons(project),
  imgtags: '',
  danwei: '元/㎡',
  disttext: districtOf(project),
  areatext: `${areaText(project)}㎡`,
  salestate: project.saleState,
  saletext: saleStates[project.saleState],
  textlabel: project.hits > 80000 ? '热门' : '',
})

/** The place of a project among the most seen. */
export const hotPlace = (project: Project) => [...city.projects.rows].sort(byHits).indexOf(project) + 1

/** Ranking and offer of a project; without any the texts are empty. */
export const badges = (project: Project) => {
  // hotPlace sorts a copy of all projects and finds this one by identity, so the project must be
  // the table's own object. A copy of it would not be found and get place 0, which passes the test
  // below. Place 15 still gets a text, place 16 none.
  const rank = hotPlace(project)
  // With several coupons for a project, the first in table order is shown.
  const coupon = city.coupons.rows.find(coupon => coupon.projectId === project.id)
  return {
    bang: { name: '热榜', desc: rank <= 15 ? `Norvale热门楼盘第${rank}名` : '' },
    activity: { name: '优惠', desc: coupon ? `${coupon.title}，最高省${coupon.amount}元` : '' },
  }
}

/** The latest news of a project. */
export const newsOf = (project: Project) => city.articles.rows.find(({ projectId }) => projectId === project.id)?.title ?? ''

/** The floor plan that speaks for a project, with somebody to ask about it. */
function recommendedPlan(project: Project) {
  // The first plan in table order is taken. Without one the plan's fields are empty texts, but
  // chat and phone are still filled because they come from the project.
  const plan = city.floorplans.rows.find(plan => plan.projectId === project.id)
  return {
    units_text: plan?.layout ?? '',
    area_text: plan ? `${plan.area}㎡` : '',
    url: plan ? link.floorplan(plan.id) : '',
    thumb: plan?.small ?? '',
    roofs: plan ? city.buildings.some(plan.buildings).map(({ number }) => `${number}号楼`).join('、') : '',
    chaturl: chatAbout(project),
    phone: project.phone,
  }
}

/** A project in the home feed's project tab. */
export const feedHouse = (project: Project, uid: number) => ({
  hid: project.id,
  ...house(project),
  ...houseIcons(project),
  ...badges(project),
  imgtags: '',
  danwei: '元/㎡',
  aroundPrice: project.price ? '' : project.aroundPrice,
  disttext: districtOf(project),
  areatext: `${areaText(project)}㎡`,
  saleText: saleStates[project.saleState],
  saleState: project.saleState,
  user_collect: city.collects.has(uid, 2, project.id),
  recomend_units: recommendedPlan(project),
})

/** A project among the new homes; now and then one shows more of itself. */
export function hubHouse(project: Project, index: number) {
  const { activity, bang } = badges(project)
  // Rows 3, 10, 17 and so on are wide, which clients see as num 4, 11 and 18. Just these look up a
  // recommended plan; the others send an empty record.
  const wide = index % 7 === 3
  // The thumbs are the first three virtual pictures, with 1280 and 960 in their addresses swapped
  // for 480 and 360. The specials tag needs both a special that is left and a row index of 1, 5, 9
  // and so on. An opening day is told only in sale state 2, a delivery day only while it lies
  // ahead.
  return {
    showType: Number(wide),
    hid: project.id,
    ...house(project),
    ...houseIcons(project),
    thumbs: albumPhotos(project.id, 'virtual').slice(0, 3).map(({ url }) => url.replace('1280', '480').replace('960', '360')),
    imgLabel: [],
    imgTags: '',
    haveLiving: city.lives.rows.some(live => live.state === 'living' && live.projectId === project.id),
    num: index + 1,
    saleText: saleStates[project.saleState],
    saleState: project.saleState,
    spe_tag: specialsLeft(project.id).length && index % 4 === 1 ? '特价房源' : '',
    aroundPrice: project.price ? '' : project.aroundPrice,
    distText: distText(project),
    areaText: areaText(project),
    openStr: project.saleState === 2 ? `预计${day(project.opened)}开盘` : '',
    initStr: project.delivered > Date.now() ? `${day(project.delivered)}交房` : '',
    recomTags: { icon: '/static/img/used_icon/phb.png', text: bang.desc },
    dongtai: newsOf(project),
    activity,
    recomend_units: wide ? recommendedPlan(project) : {},
  }
}

/**
 * The state text comes from planStates, not from the saleStates that projects use.
 */
export const unitsItem = (plan: Floorplan) => ({
  id: plan.id,
  thumb: plan.small,
  unitsText: plan.layout,
  units_area: plan.area,
  title: plan.name,
  saleState: plan.saleState,
  saleText: planStates[plan.saleState],
})
