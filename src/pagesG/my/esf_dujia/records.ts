import { saleLists } from '@/components/filter/saleTabs'
import { exclusiveItem } from '@/components/rows/records'

/** What is passed on: a home, a sheet of them or an agent's whole library. `path` is the page that it opens. */
export const passedOn = { ...shareData, id: '', path: '' }
export type PassedOn = typeof passedOn

/** A home in the library, as whoever looks at it may deal with it. */
export const home = {
  ...exclusiveItem,
  id: 0,
  room_info: '',
  imglabel: '',
  hid: 0,
  district: '',
  aver_price_desc: { text: '', percent: '' },
  price_diff: '',
  diff_price: 0,
  /** Its figures are told. */
  statis_show: false,
  collect_total: 0,
  share_total: 0,
  hits_total: 0,
  username: '',
  phone: '',
  headimg: '',
  company: '',
  uid: 0,
  time_desc: '',
  viewed: false,
  /** The user's own, or one that the user has collected and may pass on as well. */
  is_self: false,
  is_proxy: false,
  /** It is no longer shown to others. */
  is_expire: false,
  can_canceldujia: false,
  continue_btn: '',
  share_data: passedOn,
}
export type Home = typeof home

export const baseReply = {
  ...saleLists,
  err_msg: '',
  user_group: 0,
  total_msg: '',
  my_dujia_total: 0,
  my_share_data: passedOn,
  my_share_text: '',
  topTabs: [filterOption],
}

/** A count of the day's overview, which narrows the list. */
const category = { ...filterOption, total: 0 }

/** Something to follow: a "district", a "house" (an estate) or a "filter", whose value is a record. */
const attention = { show: false, type: '', name: '' }

export const overviewReply = {
  midTit: '',
  midTabs: [category],
  oftenViewGuide: { ...attention, value: '' },
  userAttentionNoView: { ...attention, count: 0, value: asCame },
  haveAttentions: '',
  latestViews: [''],
  threeGoodHouse: [home],
  threeGoodHouseVal: 0,
}

export const homesReply = {
  list: [home],
  total_page: 1,
  total_num: 0,
  mid_tabs: [category],
  /** What would find something. */
  recommend_search: [{ name: '', checked: false, data: [{ type: '', value: '', name: '', total: 0 }] }],
  filter_attention_name: '',
  filter_attention_vals: {},
  mydujia_total: asCame,
  mydujia_exposedpercent: 0,
  mydujia_share_total: 0,
  mydujia_hascollect_total: 0,
  mydujia_hasview_total: 0,
  collect_house_trends: { start: '你收藏的', total: 0, text: '' },
}

/** How often an agent has sent something, and how much of that was looked at. */
export const sentTotal = { myshare_total: 0, myshare_hasview: 0 }

/** What an agent has sent, with the customers who called because of it. */
export const sentItem = { url: '', thumb: '', title: '', share_count: 0, hits_total: 0, share_time: '', phones: [{ phone: '', time: '' }] }
