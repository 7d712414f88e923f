/*
 * Builds the first section of the home page: search, menus, slides, the tabs of the feed and the
 * popups. Much of it is fixed text and links, but the numbers on the menu are counted from the
 * city's tables on each call, so they follow the data. The tabs come from feeds and the overlays
 * from popups, whose fields are spread into the same answer.
 */
import { city } from '../../city'
import { contractDeals } from '../../city/contractDeals'
import { deals } from '../../city/deals'
import { FAMOUS_PROJECT } from '../../city/projects'
import { offeredRents, offeredSales } from '../../city/tops'
import { link } from '../../links'
import { banner } from '../../rows'
import type { Ask } from '../../script'
import { feedTabs } from './feeds'
import { popups } from './popups'

/**
 * The defaults give each entry the same keys, and more comes last so that it can replace them:
 * passing num 12 changes num and leaves icon empty.
 */
const entry = (name: string, url: string, more: { num?: number; icon?: string; des?: string; special?: boolean } = {}) =>
  ({ name, url, num: 0, icon: '', des: '', special: false, app2wx: false, ...more })

/** What the home page starts with: its header, menus, ads and popups. */
export const top = (ask: Ask) => {
  // One project serves twice, as a hot search word and as the target of the 购房节 slide, so both
  // follow a change of FAMOUS_PROJECT.
  const featured = city.projects.must(FAMOUS_PROJECT)
  // tabItems is the array from feeds itself, shared by all calls, so nothing may write into it
  // here. The number at 成交价 adds up two tables, contractDeals and deals. popups comes last, so a
  // key it shares with this object would take the popup's value.
  return {
    status: 'success',
    openGray: false,
    refreshTime: 600,
    tabItems: feedTabs,
    searchLeftEntry: { ...entry('', ''), img: '' },
    mapEntry: { ...entry('地图找房', '/pagesA/index/map'), img: '/static/img/map_tag.png' },
    searchRightEntry: { ...entry('AI助手', '/pagesA/index/ai_agent'), img: '/static/img/ai_top_w.png' },
    hotSearchKeys: ['江景房', featured.name, '学区房 两居', '东湖新区地铁口']
      .map(text => ({ text, img: '', url: `/pages/index/search?keys=${text}` })),
    focusSlide: [
      banner(1, '江畔好房 周末看房专车', '/pagesA/index/house_activity'),
      banner(8, '2026返乡置业 新春回家，安个新家', '/pagesI/fxzy2026/home'),
      banner(10, '2026Norvale房展会 百盘齐聚，一次看全', '/pagesI/fzh2026/home'),
      banner(2, '旧房换新 补贴最高3万', '/pagesC/index/esf_home'),
      banner(3, '购房节 抢专属优惠券', link.project(featured.id)),
    ],
    topMenus: [
      entry('新房', '/pagesA/index/house_index', { num: city.projects.rows.length }),
      entry('二手房', '/pagesC/index/esf_home', { num: offeredSales().length }),
      entry('成交价', '/pagesH/index/house_deal_index', { num: contractDeals.rows.length + deals.rows.length }),
      entry('找学区', '/pagesA/index/house_school', { num: city.schools.rows.length }),
      entry('租房', '/pagesC/index/cz_index', { num: offeredRents().length }),
      entry('楼盘热榜', '/pagesA/index/house_hot_list', { icon: '/static/img/used_icon/phb.png', des: '热' }),
      entry('航拍看房', '/pagesH/index/house_vr_index', { icon: '/static/img/used_icon/hpsj.png' }),
      entry('看视频', '/pagesD/index/video_index', { icon: '/static/img/used_icon/spkf.png' }),
      entry('3D看户型', '/pagesH/index/units_vr_index', { icon: '/static/img/used_icon/fygl.png' }),
      entry('头条', '/pagesD/index/news_index', { icon: '/static/img/used_icon/gflc.png' }),
    ],
    midMenus: [
      entry('帮你找房', '/pagesA/index/house_find', { icon: '/static/new_home/f6.png' }),
      entry('地图找房', '/pagesA/index/map', { icon: '/static/new_home/f7.png' }),
      entry('房贷计算', '/pagesI/fdjsq/index', { icon: '/static/jsq/tq_icon.png' }),
      entry('全部功能', '/pagesA/index/all_urls', { icon: '/static/new_home/f15.png' }),
    ],
    middleAds: [banner(4, '免费估价 看看您的房子值多少', '/pagesC/index/esf_gujia', 168)],
    ...popups(ask),
  }
}
