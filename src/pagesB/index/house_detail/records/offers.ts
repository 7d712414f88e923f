import { newHouseItem, unitsItem } from '@/components/rows/records'

const person = { nickname: '', headimg: '', homeurl: '', chaturl: '' }

export const coupons = {
  title: '',
  more: '',
  moreurl: '',
  /** The campaign, which goes along with every claim. */
  acident: '',
  data: [{ id: '', prefix: '', mtext: '', lastfix: '', time_desc: '', desc: '', moretips: { text: '', btn: '', url: '' } }],
}

/** Single homes at a special price. */
export const specials = {
  title: '',
  more: '',
  moreurl: '',
  acident: '',
  data: [
    {
      id: '',
      url: '',
      fanghao: '',
      thumb: '',
      areas: '',
      buyprice: '',
      danwei: '',
      price: '',
      isover: false,
      consultant: { nickname: '', headimg: '', chat_url: '' },
    },
  ],
}

export const floorPlans = {
  unitsType: [{ name: '', url: '' }],
  unitsMain: [
    {
      ...unitsItem,
      // As a text, so that the tray finds what it holds.
      id: '',
      url: '',
      thumbs: [''],
      area: '',
      price: '',
      haveVr: false,
      haveAudio: false,
      pingceurl: '',
      pingcetext: '',
      aipingce: { text: '', url: '', img: '' },
      consultant: person,
    },
  ],
}

export const salesNews = { catename: '', pub_date: '', notes: '' }
/** `type` 3 is a live broadcast. */
export const video = { id: '', url: '', app2wx: false, thumb: '', imgtag: '', type: 0, title: '', consultant: person }

/** What consultants show of the site: pictures (1) and videos (4). */
export const sitePosts = {
  total: 0,
  url: '',
  interval: 1500,
  list: [{ type: 0, photos: [''], thumb: '', url: '', labels: '', title: '', homeurl: '', headimg: '', nickname: '', chat: { url: '', text: '' } }],
}

export const lovedProject = { ...newHouseItem }

/** Homes of the same estate on the second-hand market. */
export const usedHomes = { name: '', url: '', data: [{ url: '', photo: '', title: '', units: '', area: '', price: '', aver_price: '' }] }
