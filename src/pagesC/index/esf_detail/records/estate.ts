import { homeEstate } from '@/components/listing/records'

/** The estate that the home is in. */
export const estate = {
  ...homeEstate,
  hid: 0,
  thumb: '',
  chaturl: '',
  district_name: '',
  area_section: '',
  aver_price: '',
  percent1: 0,
  percent1_desc: '',
  percent1_more: '',
  percent1_moreurl: '',
  /** The user is told of new listings. */
  collect: false,
  ecount: 0,
  zcount: 0,
  emoreurl: '',
  zmoreurl: '',
  school: [{ level: '', schools: [{ name: '', tidui: 0, tidui_name: '' }] }],
  mapUrl: '',
  traffic: '',
  around_bank: '',
  around_market: '',
  around_edu: '',
  around_hospital: '',
}

/** What the sheet of schools shows, by level. */
export const schoolLevel = {
  level_name: '',
  level_total: 0,
  schools: [{ url: '', photo: '', tidui: 0, tidui_name: '', name: '', address: '', district: '', type_name: '', aver_price: '', house_total: 0 }],
}
