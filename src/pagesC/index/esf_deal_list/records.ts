import { dealBar, dealHome } from '@/components/deals/records'

export const estateDeals = {
  message: '',
  ...dealBar,
  show_footer: false,
  pagetitle: '二手房成交',
  hname: '',
  thumb: '',
  houseurl: '',
  visit_total: '',
  visit_desc: '正在关注中',
  bottom_desc1: '立得置顶币奖励',
  bottom_desc2: '获得优质房源',
  /** What a look at a price costs, in points. */
  jifen_assets: '',
  jifen_msg: '',
  jifen_url: '',
  share: shareData,
}

/** A home that was sold: the total in 万 yuan, and yuan per square metre. */
export const dealItem = {
  id: 0,
  loudong: '',
  floor_name: '',
  area: '',
  decorationtext: '',
  deal_time: '',
  total_price: '',
  aver_price: '',
  /** The user may see the price. */
  checked: false,
  username: '',
  homeurl: '',
  headimg: '',
  rzimg: '',
  agent_filings_text: '',
  company_name: '',
  chaturl: '',
  phone: '',
  esf_count: 0,
  service_house: '',
  houses: [dealHome],
}
export type Deal = typeof dealItem
