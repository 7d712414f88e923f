import { homeSearch, urgentSales } from '@/components/home/records'
import { liveItem, menuItem, newHouseItem } from '@/components/rows/records'
import { popups } from './Popups/shape'

/** A tab of the feed. `page_max` is the last page that is asked, however many there are. */
export const feedTab = { name: '', val: '', page_max: Infinity, moreurl: '' }

/** Header, menus, ads, the feed's tabs and the popups. */
export const topReply = {
  openGray: false,
  /** Seconds after which a return to the home asks for its news again. */
  refreshTime: 0,
  tabItems: [feedTab],
  ...homeSearch,
  focusSlide: [menuItem],
  topMenus: [menuItem],
  midMenus: [menuItem],
  middleAds: [menuItem],
  ...popups,
}

const specialHouse = {
  url: '',
  thumb: '',
  sdesc: '',
  saletext: '',
  salestate: '',
  hname: '',
  /** "price" shows the price, "dongtai" the news. */
  type: '',
  price: '',
  danwei: '',
  desc: '',
  disttext: '',
  dongtai: { name: '', desc: '' },
}

const trend = { price: '', percent: 0 }

/** News, prices, live rooms and projects. */
export const middleReply = {
  latestNews: [{ url: '', thumb: '', title: '' }],
  specialHouses: [{ titimg: '', data: [specialHouse] }],
  newHouseTrend: trend,
  usedHouseTrend: trend,
  houseMonthPrice: { url: '', title: '', desc: '', data: [{ url: '', hname: '', desc: '' }] },
  videoliveMore: '',
  videoliveLatest: [{ ...liveItem, id: 0, type: '', objname: '', userhome: '', chaturl: '', chatbtn: '', towxapp: 0 }],
  hotHouseOne: [newHouseItem],
  hotHouseSwi: [[newHouseItem]],
  subjectMore: '',
  subjectList: [{ url: '', img: '', title: '', desc: '', icon: '' }],
}

/** Homes that must be sold soon, and consultants. */
export const bottomReply = {
  ...urgentSales,
  recomConsultantTit: '',
  recomConsultantMore: '',
  recomConsultantData: [{ homeurl: '', headimg: '', rzico: '', nickname: '', hname: '', chaturl: '', chatbtn: '' }],
  recomConsultantLabels: [{ icon: '', text: '' }],
}

export type TopReply = typeof topReply
export type MiddleReply = typeof middleReply
export type BottomReply = typeof bottomReply
