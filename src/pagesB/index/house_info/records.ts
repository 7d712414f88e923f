/*
 * Gives the empty record of a project's detail page and turns a filled one into the lines to be
 * shown. `groups` takes such a record and returns titled groups in their order, each line a label
 * with either plain text or HTML; `price` makes the one text that draws on two fields. Nothing is
 * dropped here: lines without content stay in the result, and `kept` tells whoever draws them
 * which of those must stand all the same.
 */
import { footerInfo } from '@/components/project/footerInfo'

/**
 * `Info` takes its types from these empty values, so a field has to stand here before `groups` can
 * read it. `hname`, used in the first title, comes in with the footer's fields. Order matters in
 * the spread: a name listed below it wins over the footer's, while the footer's would win over
 * `status`.
 */
export const houseDetailInfo = {
  status: '',
  ...footerInfo,
  distText: '',
  plateText: '',
  haddress: '',
  price: '',
  /** What homes around cost, while the project has no price. */
  aroundPrice: '',
  phone: '',
  company_name: '',
  sell_address: '',
  /** HTML: dates with the buildings that they are for. */
  openTable: '',
  initTable: '',
  traffic: '',
  proper_type_text: '',
  build_type_text: '',
  build_struct_text: '',
  decoration_text: '',
  ladder: '',
  units_main: '',
  sell_permit: '',
  pro_years: '',
  qq_group: '',
  pro_area: '',
  build_area: '',
  total_units: '',
  parking_space: '',
  greening_rate: '',
  volume_rate: '',
  proper_fee: '',
  proper_company: '',
  property_tel: '',
  hot_heater_text: '',
  around_edu: '',
  around_hospital: '',
  around_bank: '',
  around_market: '',
  base_intro: '',
  share: shareData,
}

type Info = typeof houseDetailInfo

/** What stands in place of the facts that have not come yet. */
export const untilKnown = { distText: '-', plateText: '-', haddress: '-', price: '-元/㎡', phone: '-', company_name: '-', sell_address: '-' }

/** One line of the page. `html` stands below the label; a line that isn't `kept` goes when there is nothing to say. */
export interface Fact {
  label: string
  text?: string
  /**
   * Used in place of `text`, here for the opening and the handover dates.
   */
  html?: string
  kept?: boolean
}

/** Without any price the label stands alone. */
function price({ price, aroundPrice }: Info) {
  const [own, around] = [price, aroundPrice].map(value => withUnit(value, '元/㎡'))
  // Empty pieces go before the join, so no stray space is left. Without an own price and with 9800
  // around, the line reads "售价待定 周边 9800元/㎡"; with neither it is empty.
  return [own, around && `售价待定 周边 ${around}`].filter(Boolean).join(' ')
}

/** The groups of facts, in the page's order. */
export const groups = (info: Info): { title: string; facts: Fact[] }[] => [
  {
    title: `${info.hname}基本信息`,
    facts: [
      { label: '区域板块：', text: `${info.distText} -- ${info.plateText}`, kept: true },
      { label: '楼盘地址：', text: info.haddress, kept: true },
      { label: '价格：', text: price(info), kept: true },
      { label: '售楼电话：', text: info.phone, kept: true },
      { label: '开发商：', text: info.company_name, kept: true },
      { label: '售楼地址：', text: info.sell_address, kept: true },
      { label: '开盘时间：', html: info.openTable, kept: true },
      { label: '交房时间：', html: info.initTable, kept: true },
      { label: '交通状况：', text: info.traffic, kept: true },
      { label: '物业类型：', text: info.proper_type_text },
      { label: '建筑类别：', text: info.build_type_text },
      { label: '建筑结构：', text: info.build_struct_text },
      { label: '装修情况：', text: info.decoration_text },
      { label: '梯户：', text: info.ladder },
      { label: '主力户型：', text: info.units_main },
      { label: '预售证：', text: info.sell_permit },
      { label: '产权年限：', text: withUnit(info.pro_years, '年') },
      { label: '业主QQ群：', text: info.qq_group },
    ],
  },
  {
    title: '建筑规划',
    facts: [
      { label: '占地面积：', text: `${info.pro_area}平方米`, kept: true },
      { label: '建筑面积：', text: `${info.build_area}平方米`, kept: true },
      { label: '总户数：', text: `${info.total_units}户`, kept: true },
      { label: '车位：', text: `${info.parking_space}个`, kept: true },
      { label: '绿化率：', text: info.greening_rate, kept: true },
      { label: '容积率：', text: info.volume_rate, kept: true },
    ],
  },
  {
    title: '物业信息',
    facts: [
      { label: '物业费：', text: withUnit(info.proper_fee, '元/月/平方米') },
      { label: '物业公司：', text: info.proper_company },
      { label: '物业电话：', text: info.property_tel },
    ],
  },
  {
    title: '配套信息',
    facts: [
      { label: '热暖：', text: info.hot_heater_text },
      { label: '教育：', text: info.around_edu },
      { label: '医院：', text: info.around_hospital },
      { label: '银行：', text: info.around_bank },
      { label: '商超：', text: info.around_market },
    ],
  },
]
