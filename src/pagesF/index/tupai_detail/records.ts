const view = { url: '', thumb: '', title: '' }

/** A plot of land. */
export const tupaiInfo = {
  pagetitle: '土拍详情',
  number: '',
  topinfos: [{ name: '', value: '', dw: '' }],
  status_img: '',
  disttext: '',
  address: '',
  area: '',
  area_mu: '',
  usetype: '',
  use_year: '',
  density: '',
  volume_rate: '',
  green_rate: '',
  start_price: '',
  deposit: '',
  start_date: '',
  end_date: '',
  deal_people: '',
  deal_date: '',
  deal_price: '',
  vr_title: '地块航拍',
  vr_list: [view],
  vd_title: '地块视频',
  vd_list: [view],
  photos_title: '地块图片',
  photos_list: [''],
  /** What the calculator begins with: land price, floor price and premium. */
  dj1: '',
  lmj: '',
  yjl: '',
  share: shareData,
  message: '',
}

export type TupaiInfo = typeof tupaiInfo
