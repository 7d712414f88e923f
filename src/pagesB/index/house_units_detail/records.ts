import { footerInfo } from '@/components/project/footerInfo'
import { menuItem, planItem } from '@/components/rows/records'

/** A button that begins a chat with a first message. */
const chat = { show: false, btn: '', sendtext: '' }

const aidesign = {
  icon: '/static/img/zxxgt_ico.png',
  /** Without a title there is nothing to choose. */
  title: '',
  style_group: [{ name: '', value: '' }],
  phototitle: '其它网友生成的装修效果图',
  photos: [{ id: 0, url: '', style_name: '', headimg: '', nickname: '', date: '', text: '' }],
  ai_disclaimer: '',
}

/** A floor plan with all that its page shows. */
export const unitsDetail = {
  ...footerInfo,
  id: '',
  hid: '',
  title: '',
  saleState: '',
  saleText: '',
  thumb: '',
  big: '',
  /** The tour through the home; id 0 is none. */
  vr: { id: 0, thumb: '', url: '' },
  unitsArr: [{ num: '', fix: '' }],
  units_area: '',
  units_area_not: '',
  protypes: '',
  hface: '',
  lutaicx: '',
  floor_height: '',
  /** The buildings in which the plan occurs. */
  roofs: '',
  /** How many plans the project has with so many rooms, and those that have as many as this one. */
  roomTab: [{ name: '', count: 0, val: '' }],
  unitsAll: [{ id: '', saleState: '', saleText: '', unitsText: '', areaText: '' }],
  other: [planItem],
  commentCount: 0,
  unitsAudio: { show: false, autoplay: false, url: '', id: '' },
  unitsPoster: '',
  topChat: chat,
  middleChat: chat,
  otherChat: chat,
  bottomChat: { ...footerInfo.bottomChat, sendtext: '' },
  pingcetext: '',
  pingceurl: '',
  design_case: [{ id: '', money: '', paytext: '', button: '' }],
  aidesign,
  ai_entry: [{ button: '', badge: '', type: '', url: '' }],
  zx_topic_entry: { ...menuItem, first: '', text: '', btn: '' },
  housezx2024: menuItem,
  share: shareData,
}
