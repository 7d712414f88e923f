/*
 * Builds the two menu lists that the home shows until the portal's reply brings its own. Entries
 * take the shape of `menuItem`, so they can stand in for those of a reply.
 */
import { menuItem } from '@/components/rows/records'

const entry = (name: string, url: string, more: Partial<typeof menuItem> = {}) => ({ ...menuItem, name, url, ...more })
/**
 * Takes the bare name of a picture: 'phb' becomes '/static/img/used_icon/phb.png'.
 */
const pictured = (name: string, url: string, icon: string) => entry(name, url, { icon: `/static/img/used_icon/${icon}.png` })

/** The menus until the portal has sent its own. */
export const topMenus = [
  entry('新房', '/pagesA/index/house_index', { num: 100 }),
  entry('二手房', '/pagesC/index/esf_home', { num: 5000 }),
  entry('成交价', '/pagesH/index/house_deal_index', { num: 400 }),
  entry('找学区', '/pagesA/index/house_school', { num: 50 }),
  entry('租房', '/pagesC/index/cz_index', { num: 100 }),
  pictured('楼盘热榜', '/pagesA/index/house_hot_list', 'phb'),
  pictured('航拍看房', '/pagesH/index/house_vr_index', 'hpsj'),
  pictured('vu', '/pagesD/index/video_index', 'spkf'),
  pictured('3D看户型', '/pagesH/index/units_vr_index', 'fygl'),
  pictured('头条', '/pagesD/index/news_index', 'gflc'),
]

/**
 * These 4 and the 10 of `topMenus` make the 14 buttons that the home's test counts, which changes
 * with them.
 */
export const midMenus = [
  entry('帮你找房', '/pagesA/index/house_find', { icon: '/static/new_home/f6.png' }),
  entry('地图找房', '/pagesA/index/map', { icon: '/static/new_home/f7.png', app2wx: true }),
  entry('房贷计算', '/pagesI/fdjsq/index', { icon: '/static/jsq/tq_icon.png' }),
  entry('全部功能', '/pagesA/index/all_urls', { icon: '/static/new_home/f15.png' }),
]
