import { agentItem, esfItem, estateItem } from '@/components/rows/records'

/** How a price has moved in a month: the percent, and the words for it. */
const change = { price_percent: 0, price_percent_desc: '' }

/** A school and the homes around it, as `/school.php` tells of them. */
export const schoolRecord = {
  ...change,
  /** Why there is nothing to tell. */
  err_msg: '',
  name: '',
  label: '',
  mapx: '',
  mapy: '',
  lng: 0,
  lat: 0,
  address: '',
  photos: [''],
  tags: [''],
  detail: '',
  chat: { text: '', chaturl: '' },
  aver_price: '',
  cs_total: 0,
  cz_total: 0,
  chart_data: [{ month: '', total: 0, aver_price: 0 }],
  house_max: 0,
  /** How many of the estates are listed at first. */
  house_show: 0,
  school_tips: '',
  house_desc: '',
  agent_total: 0,
  agent_more: '',
  agent_top: [agentItem],
  hot_house: [estateItem],
  good_house: [{ ...esfItem, headimg: '', username: '', company_name: '' }],
  rand_agent: { uid: 0, username: '', headimg: '', homeurl: '', phone: '', chaturl: '', tags: '' },
  share: { ...shareData, path: '' },
}

/** An estate whose children go to the school. */
export const estate = { ...change, url: '', no: 0, hname: '', aver_price: '', total: 0 }
