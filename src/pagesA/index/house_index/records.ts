import { adItem, esfItem, menuItem, newHouseItem } from '@/components/rows/records'

/** What may need a login, and what it says then. */
export const gated = { havelogin: false, loginalert: '' }

export const menu = { ...menuItem, ...gated, checked: false }

/** A theme with some of its projects. */
export const subject = { name: '', checked: false, bgimg: '', title: '', desc: '', url: '', counts: 0, lists: [{ url: '', thumb: '', hname: '', price: '' }] }

const options = [filterOption]

/** What the page begins with: the lists of its filter, and what stands above the projects. */
export const baseReply = {
  districtItem: options,
  distanceItem: options,
  priceItem: options,
  totalPriceItem: options,
  unitsItem: options,
  orderItem: options,
  topPicItem: options,
  featuresItem: options,
  budTypeItem: options,
  proTypeItem: options,
  openTimeItem: options,
  specialLookItem: options,
  areaItem: options,
  hotItem: options,
  saleItem: options,
  buildItem: options,
  decorateItem: options,
  hotLabel: options,
  topMenus: [menu],
  midMenus: [menu],
  subjectList: [subject],
  houseEntry: [{ ...gated, title: '', desc: '', url: '' }],
  adSlide: [adItem],
}

/** A project; `showType` 1 is a wide card with several photos. */
export const house = {
  ...newHouseItem,
  showType: 0,
  thumbs: [''],
  /** Pictures along the photo's foot. */
  imgLabel: [''],
  haveLiving: false,
  num: 0,
  spe_tag: '',
  openStr: '',
  initStr: '',
  recomTags: { icon: '', text: '' },
}

/** A home at second hand, with whoever sells it. */
export const sale = { ...esfItem, type_badge: '', headimg: '', username: '', company_name: '' }

/** The list mixes "newhouse" and "usedhouse". */
export const rowItem = { type: '', data: { hid: 0, id: 0 } }
export const rowId = ({ type, data }: typeof rowItem) => `${type}-${type === 'newhouse' ? data.hid : data.id}`
