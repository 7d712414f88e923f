/*
 * Builds the two rows of menus that the hub shows before a reply has come. The small helpers lay a
 * name, a picture and an address over the blank menu records, so an entry has the same fields as
 * one from the portal. A reply replaces these lists, even with none.
 */
import { menuItem } from '@/components/rows/records'
import { settings } from '@/settings'
import { midMenu } from './records'

const icon = (name: string) => `/static/img/used_icon/${name}.png`
const top = (name: string, picture: string, url: string, des = '') => ({ ...menuItem, name, icon: icon(picture), url, des })
const mid = (name: string, picture: string, url: string) => ({ ...midMenu, name, icon: icon(picture), url })

/** The menus until the portal has sent its own. */
export const topMenus = [
  top('排行榜', 'phb', '/pagesC/index/esf_rank?type=jjjs', '降价'),
  top('找小区', 'zxq', '/pagesC/index/esf_house'),
  top('找中介', 'zjjr', '/pagesC/index/esf_agent'),
  top('航拍实景', 'hpsj', `/pagesA/index/zt_detail?id=${encodeURIComponent(new URL('/zt/2023esfvr/', settings.shareUrl).href)}`),
]

/**
 * Selling overrides the blank `login` and `alert` that `mid` has spread in, so its tap asks for a
 * login first.
 */
export const midMenus = [
  mid('购房流程', 'gflc_bt', '/pagesC/index/esf_buy_path'),
  mid('成交价', 'deal', '/pagesC/index/esf_deal_index'),
  mid('备案机构', 'agency', '/pagesC/index/esf_beian_companys'),
  mid('从业人员', 'agents', '/pagesC/index/esf_beian_agents'),
  mid('我要估价', 'wygj_bt', '/pagesC/index/esf_gujia'),
  { ...mid('我要卖房', 'wymf_bt', '/pagesC/index/esf_pub_house'), login: true, alert: '登录之后发布房源,是否立即登录?' },
]
