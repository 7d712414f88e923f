/*
 * Builds two fixed lists of menu entries on top of the defaults in menu, so an entry names just
 * what differs. The entries made by kind lead to the list of new homes with another stype and open
 * by redirect.
 */
import { menu } from './records'

/**
 * The extras are spread last and so win over the defaults.
 */
const entry = (name: string, icon: string, url: string, more: Partial<typeof menu> = {}) => ({ ...menu, name, img: `/static/img/${icon}.png`, url, ...more })
const kind = (name: string, icon: string, stype: string) => entry(name, icon, `/pagesA/index/house_index?stype=${stype}`, { open_type: 'redirect' })

/** The menus until the portal has sent its own. */
export const topMenus = [
  kind('全部楼盘', 'qblp', 'all'),
  kind('在售楼盘', 'used_icon/wymf', 'onsale'),
  kind('近期开盘', 'jqkp', 'nearopen'),
  kind('即将交房', 'jjjf', 'beinit'),
]

export const midMenus = [
  entry('AI找房', 'aizf', '/pagesA/index/ai_agent?type=new_house', { tags: 'NEW', app2wx: true, havelogin: true, loginalert: '立即登录体验AI找房?' }),
  entry('VR看房', 'vrzf', '/pagesH/index/house_vr_index?cate=hpvr'),
  entry('地图找房', 'used_icon/map_findhi', '/pagesA/index/map', { app2wx: true }),
  entry('房贷计算', 'used_icon/syg_bt', '/pagesI/fdjsq/index'),
]
