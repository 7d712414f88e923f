import { shareData } from '@/common/share'

/** The review of a floor plan. */
export const unitsPingce = {
  pagetitle: '',
  topimg: '',
  hid: '',
  hname: '',
  houseurl: '',
  unitsurl: '',
  thumb: '',
  unitsText: '',
  price: '',
  areaText: '',
  title: '',
  saleState: '',
  saleText: '',
  tagstext: [''],
  spaceimg: '',
  spaceimg_tags: [{ color: '', text: '' }],
  fangxtd: '',
  /** A line for each room: its name, area, width and depth. */
  hx_jiexi: [{ quyu: '', mianji: '', kaijian: '', jinshen: '' }],
  caiguangtf: '',
  otherUnitsCount: 0,
  otherUnitsList: [{ url: '', thumb: '', saleText: '', saleState: '', unitsText: '', units_area: '', price: '' }],
  share: shareData,
}
