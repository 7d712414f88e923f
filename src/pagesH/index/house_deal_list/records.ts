import { dealBar } from '@/components/deals/records'
import { projectOffer } from '@/components/project/offers'
import { newHouseItem } from '@/components/rows/records'

/** A project of which prices are known, what a look at one costs, and how rows name their values. */
export const projectPrices = {
  info: {
    ...dealBar,
    pageTitle: '',
    hname: '',
    img: '',
    total_num: '',
    top_des: '',
    visit_house: '',
    top_des2: '',
    cateList: [{ name: '', value: '', checked: false }],
    specialTips: '',
    chengjiao_units_dsc: '',
    chengjiao_sharing: '',
    chengjiao_aver_price_dsc: '',
    chengjiao_time_dec: '',
    jifen_url: '',
  },
  pay: { /** In yuan; 0 when it can't be had for money. */ money: 0, pay_money_msg: '', pay_jifen_msg: '', pay_assets_msg: '' },
  share: shareData,
}
export type ProjectPrices = typeof projectPrices

/** The price of a home by its contract (`pricetype` 1), one at a special price (2), or an offer in `data`. */
export const priceRow = {
  datatype: '',
  id: 0,
  pricetype: 0,
  loudong: '',
  remark: '',
  /** The user may see the price. */
  check: false,

  chengjiao_units: '',
  chengjiao_sharing: '',
  chengjiao_aver_price: '',
  chengjiao_time: '',
  visit_pay: '',
  btn: '',

  typename: '',
  units_area_field: '',
  units_area: '',
  original_price_field: '',
  original_price: '',
  sale_price_field: '',
  sale_price: '',
  total_price_field: '',
  total_price: '',
  youxiaoqi_field: '',
  youxiaoqi: '',
  desc_arr: [{ text: '', color: '' }],

  data: projectOffer,
}
export type PriceRow = typeof priceRow

export const hotProject = { ...newHouseItem, phone: '', chaturl: '' }
