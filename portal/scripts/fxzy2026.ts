/*
 * Builds the home page and the list of specials for a campaign. Projects and specials come from
 * the shared campaign helper; the project groups are sorted out once at load, while the offers are
 * filtered again at each request. Both reads shape specials through offer, so home shows the start
 * of what special_list pages through.
 */
import { city } from '../city'
import type { Project } from '../city/projects'
import { byHits } from '../city/table'
import { link } from '../links'
import { photo } from '../photo'
import { script } from '../script'
import { campaign, reach } from '../shared/campaign'

const festival = campaign({ folder: 'fxzy2026', title: '2026返乡置业', slogan: '新春回家，安个新家', days: 30 })
const { projects, specials } = festival

/**
 * The spread comes first, so the keys written after it win over those of festival.house.
 */
const house = (project: Project) => ({
  ...festival.house(project),
  url: link.project(project.id),
  tags: project.tags,
  chatbtn: '在线微聊',
  phonebtn: '电话咨询',
  databtn: '报名团购',
})

/** The centre of the city is dear, and the districts around it are called its counties. */
const inCounty = ({ districtId }: Project) => districtId > 3
/**
 * The keys become the field names of the home answer. The copy before sort matters, because sort
 * works in place and would reorder the projects that festival shares.
 */
const kinds = {
  goodhouse: projects.filter(project => !inCounty(project) && project.price > 14000),
  hothouse: [...projects].sort(byHits),
  xqhouse: projects.filter(inCounty),
}

/**
 * A room '3#1201' reads as '3号楼1201'. Prices are in units of 10000 yuan: 120 for 100㎡ gives 120 *
 * 10000 / 100 = 12000 a square metre.
 */
const offer = ({ id, projectId, floorplanId, thumb, room, layout, area, price, before }: typeof specials[number]) => {
  const [building = '', number = ''] = room.split('#')
  return {
    id,
    url: link.floorplan(floorplanId),
    thumb,
    loudong: `${building}号楼${number}`,
    hname: city.projects.must(projectId).name,
    sale_price: Math.round((price * 10000) / area),
    original_price: Math.round((before * 10000) / area),
    remark: `${layout} ${area}㎡，总价${price}万`,
    phone: reach(city.projects.must(projectId)).phone,
  }
}
/**
 * Called anew for each answer, so a special whose left has fallen to 0 drops out.
 */
const offers = () => specials.filter(({ left }) => left).map(offer)

export default script({
  read: {
    home: ask => ({
      ...festival.head('home'),
      introduction: `回家过年，顺路把房看了。活动期间，全城${projects.length}个在售楼盘同时开放样板间，节假日不打烊；每个楼盘都留出了返乡专享的特价房，报名团购还能再省一笔。外地回来的朋友，可以先在线上看全景、问顾问，到家再约专车实地看房。`,
      newsfocus: festival.news().slice(0, 3),
      newslist: festival.news().slice(3, 6),
      ...Object.fromEntries(Object.entries(kinds).map(([name, rows]) => [name, rows.slice(0, 4).map(house)])),
      goodhouse_more: '/pagesA/index/house_index',
      hothouse_more: '/pagesA/index/house_hot_list',
      xqhouse_more: '/pagesA/index/house_index',
      special: [[0, 3], [3, 6], [6, 8]].map(part => offers().slice(...part)),
      special_inter: 4000,
      usedhouse: festival.homes().slice(0, 3).map(festival.home(ask)),
      usedhouse_more: '/pagesC/index/esf_index',
      footer_entry: [
        { img: photo('banner', 8, { w: 702, h: 180, text: '免费专车看房 周末出发 全程陪同' }), url: '/pagesA/index/house_activity' },
        { img: photo('banner', 9, { w: 702, h: 180, text: '首付月供算清楚 公积金商贷一键测算' }), url: '/pagesI/fdjsq/index' },
      ],
    }),
    special_list: ask => ({ ...festival.head('special', '特价房'), ...ask.page(offers(), row => row) }),
  },
  write: festival.claims,
})
