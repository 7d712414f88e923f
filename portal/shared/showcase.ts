/*
 * Builds the rows for lists of aerial views, sample rooms, floor plans and buildings, and the head
 * that stands around such a list. `matching` narrows the projects to those that have the thing in
 * question, by search words if there are any and otherwise by `hid`, where 0 lets all of them
 * through. The row builders spread the common fields of `item` first and then put their own over
 * them.
 */
import { city } from '../city'
import { plansOf } from '../city/floorplans'
import { districtOf, plateOf } from '../city/places'
import type { Project } from '../city/projects'
import { DAY, day } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { newHouseItem } from '../rows'
import type { Ask } from '../script'
import { finds } from './finds'
import { otherServices } from './services'

/** What stands around a list of what one can look at. */
export const head = (title: string, url: string) => ({
  visittotal: 18000 + city.leads.rows.length,
  msglist: city.projects.rows.slice(0, 6).map(({ name }) => ({ text: `${name}更新了${title}` })),
  morebtn: '更多主题',
  moreList: otherServices(url),
  share: share(url, `Norvale${title}`, '不出门，看遍全城新房'),
})

/** The projects that have it: those that somebody searches for, or the one whose page has led here. */
export const matching = (ask: Ask, has: (project: Project) => unknown) => city.projects.where(project =>
  Boolean(has(project)) && (ask.keys ? finds(ask.keys, [project.name, districtOf(project), plateOf(project)]) : [0, project.id].includes(ask.number('hid'))))

/**
 * `update_date` is worked out from the id: project 45 gives 45 % 40 = 5, so five days before
 * today, and the date never lies more than 39 days back. A price of 0 becomes an empty string.
 */
const item = (project: Project) => {
  const { disttext, areatext, saleText } = newHouseItem(project)
  return {
    hid: project.id, hname: project.name, thumb: project.thumb, houseurl: link.project(project.id), update_date: day(Date.now() - project.id % 40 * DAY),
    saletext: saleText, salestate: project.saleState, disttext, areatext: `${areatext}㎡`, price: project.price || '', btnshow: 1, btn1: '订阅动态',
  }
}

/**
 * `thumb` has to come after the spread, or the project's own picture would win.
 */
export const aerialItem = (project: Project, above: boolean) => ({
  ...item(project),
  id: project.id,
  title: `${project.name}${above ? '航拍全景' : '样板间全景'}`,
  url: link.tour(project.id, above ? 'hp' : 'vr'),
  thumb: above ? photo('aerial', project.id, { w: 690, h: 388 }) : photo('sample', project.id, { w: 690, h: 388 }),
  piccount: above ? 3 : 5,
  isvr: !above,
  isvideo: false,
  btn2: '查看全景',
})

/**
 * `id` becomes the plan's while `hid` stays the project's. A project gives two rows at most, and
 * none if it has no plans.
 */
export const planItems = (ask: Ask) =>
  matching(ask, ({ has }) => has.vr).flatMap(project =>
    plansOf(project.id)
      .slice(0, 2)
      .map(plan => ({
        ...item(project),
        id: plan.id,
        title: `${project.name} ${plan.layout} ${plan.area}㎡`,
        thumb: photo('sample', plan.id, { w: 690, h: 388 }),
        url: link.tour(plan.id),
        btn2: '3D看户型',
      })),
  )

export const buildingItem = (project: Project) => ({ ...item(project), url: link.tour(project.id, '3dld'), open_type: 'navigate', app2wx: false, btn2: '查看楼栋' })
