import { dealBar, dealHome, dealtPlace } from '@/components/deals/records'

export const dealsBase = {
  ...dealBar,
  show_footer: false,
  title: '二手房成交信息',
  desc: '平台经纪人上传真实成交信息',
  pub_total: 0,
  pub_desc: '位用户上传',
  visit_total: 0,
  visit_desc: '位房友查看',
  msglist: [{ text: '' }],
  morebtn: '更多主题',
  morelist: [{ name: '', imgs: [''], url: '' }],
  share: shareData,
}

/** An estate in which homes were sold; prices in 万 yuan. */
export const dealtEstate = {
  ...dealtPlace,
  price_section: '',
  latest: [{ url: '', area: '', total_price: '', btn: '', deal_time: '' }],
  houses: [dealHome],
}
