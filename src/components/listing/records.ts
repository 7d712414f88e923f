import { esfItem } from '@/components/rows/records'

/** Another home on a card; a price that is no number stands there as it came. */
export const stripHome = alsoNamed(
  { id: 0, thumb: '', title: '', address: '', labels: [''], price: asCame as string | number | undefined, area: '', price_tip: '' },
  { thumb: ['photo'], price: ['rprice'] },
)

/** Rooms, halls and baths for `<figure-row>`; a home has rooms in any case. */
export const roomParts = (rooms: number, halls: number, baths: number) =>
  [{ value: rooms, unit: '室' }, { value: halls, unit: '厅' }, { value: baths, unit: '卫' }].filter(({ value, unit }) => value || unit === '室')

/** What a listing's record says of its loan: reference figures, the sliders' ranges and starting pairs, yearly rates by term. */
export const loanRecord = {
  shoufu: 0,
  yuegong: 0,
  calculatorSfmm: [0],
  calculatorSfdef: [0],
  calculatorSjmm: [0],
  calculatorSjdef: [0],
  lilv1: 0,
  lilv2: 0,
  lilv3: 0,
  lilv4: 0,
  calculatorDesc: '',
  calculatorChat: '',
}

/** An explanation in HTML behind a fact, and a page that tells more. */
export const explained = { text: '', desc: '', more: '', moreurl: '' }

/** A text that opens a chat; without its address it isn't shown. */
export const chatLink = { text: '', chaturl: '' }

/** The estate of a home, as far as the home's facts need it. */
export const homeEstate = {
  hname: '',
  url: '',
  haddress: '',
  lat: 0,
  lng: 0,
  proper_fee: explained,
  parking_fees: explained,
  hot_heater_fees: explained,
  kindergarten_fees: explained,
}

/** What a home for sale is and costs. */
export const homeRecord = {
  ...loanRecord,
  title: '',
  labels_first: '',
  labels: [''],
  recommend_labels: esfItem.recommend_labels,
  /** In 万 yuan, and in yuan per square metre. */
  price: 0,
  mprice: 0,
  unitsShi: 0,
  unitsTing: 0,
  unitsWei: 0,
  area: 0,
  floorDesc: '',
  total_floor: 0,
  build_time: '',
  hface: '',
  hdec: '',
  htype: '',
  proType: '',
  pro_age: '',
  refresh: '',
  district_name: '',
  address: '',
  hname: '',
  storeyChat: chatLink,
  taxationChat: optional({ ...chatLink, more: '', moreurl: '' }),
}
