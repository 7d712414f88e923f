/**
 * Default shapes for a list of land plots: the heading and four filter groups, and apart from them
 * the fields of one plot.
 */
export const baseReply = {
  toptitle: '土地交易信息',
  topdesc: 'Norvale市集中土拍',
  year_group: [filterOption],
  district_group: [filterOption],
  usetype_group: [filterOption],
  tradestatus_group: [filterOption],
}

/** A plot of land. */
export const tupaiItem = {
  url: '',
  number: '',
  status_text: '',
  status_no: false,
  disttext: '',
  address: '',
  area: '',
  usetype: '',
  deal_people: '',
  deal_price: '',
  lmj: '',
  deal_date: '',
  deal_date_show: false,
}
