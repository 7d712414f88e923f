import { saleLists } from '@/components/filter/saleTabs'
import { esfItem } from '@/components/rows/records'

export const hotKeyword = { skeys: '', url: '' }

export const baseReply = { navBarTitle: '二手房', navBarDescribe: '', hotSearchKeys: [hotKeyword], ...saleLists }

export const listedSale = {
  ...esfItem,
  /** A picture over the photo's corner. */
  recomicon: '',
  /** How the price compares with others. */
  aver_price_desc: { show: false, ico: '/static/img/w_pili.png', text: '', percent: '' },
  headimg: '',
  username: '',
  company_name: '',
}
