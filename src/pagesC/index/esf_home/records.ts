import { saleLists } from '@/components/filter/saleTabs'
import { homeSearch, urgentSales } from '@/components/home/records'
import { menuItem } from '@/components/rows/records'

export const midMenu = { name: '', icon: '', tags: '', url: '', login: false, alert: '' }

/** The header, the menus, the filter, and how many seconds the recommendations leave the user alone. */
export const baseReply = { ...homeSearch, ...saleLists, focusSlide: [menuItem], topMenus: [menuItem], midMenus: [midMenu], loveTipsDelay: 0 }

export const agent = { uid: 0, url: '', headimg: '', rzimg: '', name: '', desc: '', chaturl: '', phone: '', havecollect: false }
export const topic = { img: '', name: '', badge: '', desc: '', button: '', url: '' }

const film = { url: '', thumb: '', cell: '', title: '', unitstext: '', area: '', headimg: '', nickname: '', chaturl: '', chatbtn: '' }

/** What stands between the menus and the listings. */
export const middleReply = {
  ...urgentSales,
  usedHouseTit: '房源急售',
  usedHouseMore: '/pagesC/index/esf_index',
  videoHouses: [film],
  recommendAgentTit: '优选经纪人推荐',
  recommendAgentMore: '/pagesC/index/esf_agent',
  recommendAgents: [[agent]],
  topicTit: '主题找房',
  topicMore: '/pagesC/index/esf_special?type=fdjs',
  topicItems: [topic],
}

export type MiddleReply = typeof middleReply

/** What the feed is made of, see `feed/kinds`. */
export const feedCard = { type: '', data: { id: 0 } }
