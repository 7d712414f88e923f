/*
 * Answers the pages on which people look up how much shared area a home carries. The path leads
 * from the projects with surveyed buildings to the buildings of one project, and then to the homes
 * of one building. Both project pages take their common part from about, and detail_base and
 * detail_list find the building through buildingOf, so they agree on which one is meant. What a
 * user tells of a home's free area goes to tellFree, which decides whether it is accepted.
 */
import { city } from '../city'
import { surveyed, surveyOf, tellFree } from '../city/sharedAreas'
import { districtOf, plateOf } from '../city/places'
import type { Project } from '../city/projects'
import { DAY } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { chatAbout } from '../rows'
import { done, refused, script, type Ask } from '../script'
import { finds } from '../shared/finds'
import { withOffers } from '../shared/offerRow'
import { otherServices } from '../shared/services'
import { projectOf } from './house/facts'

/** The points that somebody needs to look up a project. They aren't taken. */
const LIMIT = 50

const listOf = ({ id }: Project) => `/pagesH/index/house_pool_list?hid=${id}`
/**
 * Counts homes over the surveyed buildings alone, so it can be less than the project's total.
 */
const homesOf = ({ id }: Project) => surveyed(id).reduce((sum, { households }) => sum + households, 0)
/**
 * A steady base from the hits, between 12 and 311, plus the real follow requests. With 1250 hits
 * the base is 50 + 12 = 62, and two requests make it 64. The lead's kind has to match the text
 * under which follows are stored.
 */
const followers = ({ id, hits }: Project) =>
  (hits % 300) + 12 + city.leads.where(({ about, objectId }) => about === 'house_pool_collect' && objectId === id).length

/**
 * Projects without a surveyed building stay out of the totals, the messages and the index, as
 * there would be nothing to open.
 */
const lookedUp = () => city.projects.where(project => surveyed(project.id).length > 0)

/**
 * A visitor who isn't signed in has no user and sees 0 points.
 */
function index_base({ user }: Ask) {
  return {
    topimg: '/static/img/gt.jpg',
    pooltotal: lookedUp().reduce((sum, project) => sum + homesOf(project), 0),
    visittotal: 5600 + city.leads.rows.length,
    jifenlimit: LIMIT,
    userjifen: user?.points ?? 0,
    jifenbtn: '去赚积分',
    jifenurl: '/pagesG/my/jifen_index',
    msglist: lookedUp().slice(0, 6).map(project => ({ text: `${project.name}${surveyed(project.id).length}栋楼的公摊可以查了` })),
    button1: { name: '查成交价', desc: '合同价都在这', url: '/pagesH/index/house_deal_index' },
    button2: { name: '帮我找房', desc: '一分钟说清需求', url: '/pagesA/index/house_find' },
    morebtn: '更多主题',
    moreList: otherServices('/pagesH/index/house_pool_index'),
    share: share('/pagesH/index/house_pool_index', 'Norvale新房公摊查询', '得房率多少，一查就知道'),
  }
}

/**
 * Search words are matched against the project's name, district and plate. A project counts as new
 * for 200 days after its opening, and also before it.
 */
const index = (ask: Ask) => ask.page(lookedUp().filter(project => finds(ask.keys, [project.name, districtOf(project), plateOf(project)])), project => ({
  hname: project.name,
  thumb: photo('facade', project.id, { w: 690, h: 240 }),
  isnew: project.opened > Date.now() - 200 * DAY,
  desc: `${surveyed(project.id).length}栋楼，${homesOf(project)}条公摊信息`,
  btn: '查公摊',
  url: listOf(project),
}))

/** What the two pages about a project have in common. */
const about = (project: Project, url: string) => ({
  house: { hid: project.id, hname: project.name, thumb: project.thumb, url: link.project(project.id) },
  attentiontotal: followers(project),
  button0: { name: '关注' },
  button1: { name: '查成交价', desc: '看看合同价', url: `/pagesH/index/house_deal_list?hid=${project.id}` },
  button2: { name: '立即咨询', desc: '置业顾问在线', url: chatAbout(project) },
  share: share(url, `${project.name}公摊查询`, '得房率多少，一查就知道', project.thumb),
})

/**
 * Works for a project with no surveyed building too: the count turns blank, the text says that the
 * survey is still going on, and the list is empty.
 */
function loudong(ask: Ask) {
  const project = projectOf(ask)
  const buildings = surveyed(project.id)
  return {
    pagetitle: '查公摊',
    ...about(project, listOf(project)),
    loudongtotal: buildings.length || '',
    loudongdesc: buildings.length ? '栋楼可以查公摊' : '楼栋还在测绘',
    attentiondesc: '人正在关注',
    dataList: buildings.map(building => ({ name: `${building.number}号楼`, url: link.areas(building) })),
  }
}

/**
 * The building arrives as its label, not its number, so 3 is compared as 3号楼. The label must be
 * written as in loudong's dataList; otherwise nothing is found.
 */
const buildingOf = (ask: Ask) => surveyed(projectOf(ask).id).find(({ number }) => `${number}号楼` === ask.text('loudong'))

/**
 * An unknown building still gets its page, with a total of 0.
 */
function detail_base(ask: Ask) {
  const project = projectOf(ask)
  return {
    pagetitle: `${ask.text('loudong')}公摊详情`,
    ...about(project, `/pagesH/index/house_pool_detail?hid=${project.id}&loudong=${ask.text('loudong')}`),
    pooltotal: buildingOf(ask)?.households ?? 0,
    datatips: '数据来自预售测绘报告，最终以不动产证为准',
  }
}

/** The homes of a building, with offers between them. */
function detail_list(ask: Ask) {
  // Without a building the rows start out empty instead of failing. The rate is shared by total
  // area: 22 of 100 gives 22.0%. An unknown free area is shown as a blank, not as 0㎡.
  const building = buildingOf(ask)
  const rows = (building ? surveyOf(building) : []).map(({ id, room, area, inner, shared, free }) => ({
    type: 'data',
    data: {
      id,
      fanghao: room,
      area_tit: '建筑面积',
      area: `${area}㎡`,
      btn: '查看公摊',
      areain_tit: '套内面积',
      areain: `${inner}㎡`,
      pool_tit: '公摊面积',
      pool: `${shared}㎡`,
      poolrate_tit: '公摊率',
      poolrate: `${(shared / area * 100).toFixed(1)}%`,
      nopricearea_tit: '不计价面积',
      nopricearea: free ? `${free}㎡` : '',
    },
  }))
  // The offers are put in before paging, so they count as rows of a page. The same 20 goes to both
  // calls, which keeps the two in step.
  return ask.page(withOffers(rows, projectOf(ask), 20), row => row, 20)
}

export default script({
  read: { index_base, index, loudong, detail_base, detail_list },
  write: {
    // Confirms the visit without storing anything.
    saveVisit: () => done(),
    saveArea: ask => tellFree(ask.number('pid'), ask.number('area')) ? done('提交成功，感谢您的补充') : refused('面积有误，请核对后再提交'),
  },
})
