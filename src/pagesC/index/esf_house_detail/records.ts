import { agentItem, czItem, esfItem, estateItem } from '@/components/rows/records'

/** What a home costs beside its price, with an explanation in HTML and a page that tells more. */
const fee = { text: '', desc: '', more: '', moreurl: '' }

const facts = {
  hname: '',
  haddress: '',
  lng: 0,
  lat: 0,
  tags: [''],
  aver_price: '',
  proper_fees: fee,
  parking_fees: fee,
  hot_heater_fees: fee,
  kindergarten_fees: fee,
  total_units: '',
  parking_space: '',
  open_date: '',
  build_type_text: '',
  build_struct_text: '',
  greening_rate: '',
  volume_rate: '',
  pro_years: '',
  proper_type_text: '',
  proper_company: '',
  property_tel: '',
  company_name: '',
  dist_text: '',
  plate_text: '',
}

const buildings = {
  loud_img: '',
  loud_img_width: 0,
  loud_img_height: 0,
  /** Where the site plan is placed at first, beside 80 and 40 px. */
  minleft: 0,
  mintop: 0,
  loudong_point: [{ ld_num: '', pos_x: 0, pos_y: 0 }],
  loudong: [{ roofs: '', ladder: '', ecount: 0, url: '' }],
}

/** An estate, as `/esf.php` tells of it. */
export const estateRecord = {
  ...facts,
  ...buildings,
  photoAlbum: [{ type: '', thumb: '', big: '', url: '', needlogin: 0, total: 0 }],
  focusBtn: [{ type: '', name: '' }],
  used_deal_price: { title: '', desc: '', area: '', price: '', url: '' },
  csList: { total: 0, list: [esfItem], moreurl: '' },
  czList: { total: 0, list: [czItem], moreurl: '' },
  loveList: [esfItem],
  agentNews: [{ agentUrl: '', headimg: '', nickname: '', desc: '', pubdesc: '', housedesc: '', houseimg: '', esfUrl: '' }],
  agentList: { total: 0, list: [agentItem] },
  unitsTabs: [{ name: '', total: 0, url: '' }],
  unitsList: [{ thumb: '', unit_text: '', area_text: '', url: '' }],
  photoList: [{ url: '', thumb: '', name: '', total: 0 }],
  askList: [{ url: '', title: '', reply: '' }],
  mapUrl: '',
  aroundHouse: [estateItem],
  rand_agent: { uid: 0, username: '', headimg: '', phone: '', homeurl: '', chaturl: '' },
  bottom_housecount: 0,
  bottom_righturl: '',
  haveCollect: false,
  share: shareData,
}

/** A home for sale that an agent has filmed. */
export const filmedHome = { url: '', thumb: '', headimg: '', username: '', title: '', price: '', units: '', area: '' }
export const estateFilm = { url: '', thumb: '', title: '', headimg: '', nickname: '' }
