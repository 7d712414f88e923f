import { couponItem, esfItem, newHouseItem } from '@/components/rows/records'

/** A code that floats over a page: `bottom` is its distance from the screen's foot, in percent. What is left out stands here. */
export const campaignCode = { show: false, bottom: 20, icon: '/static/fxzy2024/fixed_icon.png', img: '/static/fxzy2024/ewm_det.jpg' }

/** What every reply of a campaign has for the page around it. */
export const campaignHead = alsoNamed({ title: '', topimg: [''], fixed: campaignCode, share: shareData }, { topimg: ['banner', 'topImg'] })

/** How long a campaign lasts, and the words before that. */
export const campaignEnd = { timefix: '', endtime: '' }

/** What the replies of a list have for it; one of homes at a special price also has their project, and how many there are. */
export const listHead = { ...campaignHead, ...campaignEnd, hname: '', total: '' }

/** Somebody who has claimed something. */
export const claimNotice = { headimg: '', text: '' }

/** A project's coupon. */
export const campaignCard = { ...couponItem, hname: '', url: '', getcount: '' }

/** A project that sells homes at a special price. */
export const specialProject = { url: '', thumb: '', hname: '', text: '', btn: '', havevr: false }

/** A chip that narrows these projects. Its value is compared as it came. */
export const campaignChip = alsoNamed({ name: '', val: asCame }, { val: ['value', 'type'] })

/** What the homes of most festivals offer. */
export const festivalReply = {
  ...campaignHead,
  ...campaignEnd,
  usergetlist: [claimNotice],
  salecard: [campaignCard],
  zonetype: [campaignChip],
  pricetype: [campaignChip],
  speciallist: [specialProject],
}

/** Something else that goes on meanwhile, such as a red envelope. */
export const sideActivity = { show: false, url: '', title: '', desc: '', thumb: '', butimg: '' }

/** A home at a special price; with `udata` it is asked for by a sign-up. */
export const specialUnit = {
  id: '',
  url: '',
  thumb: '',
  fanghao: '',
  units: '',
  areas: '',
  buyprice: '',
  price: '',
  danwei: '',
  isover: false,
  havevr: false,
  udata: optional(udata),
}

/** A project that can be looked at from inside (`type` 1), from above (2) or in a film (4). */
export const vrItem = alsoNamed(
  { types: '', thumb: '', url: '', type: 0, houseurl: '', hname: '', saleText: '', saleState: '', areaText: '', price: '', chaturl: '', phone: '' },
  { saleText: ['saletext'], saleState: ['salestate'], areaText: ['areatext'] },
)

/** A project with ways to reach it: their words where the reply has them, and a sign-up for its group buy (`databtn`) or for anything else (`udata`). */
export const campaignHouse = alsoNamed(
  { ...newHouseItem, phone: '', chaturl: '', chatbtn: '', phonebtn: '', databtn: '', udata: optional(udata) },
  { url: ['houseurl'] },
)

/** A home for sale with its agent. */
export const campaignSale = { ...esfItem, homeurl: '', headimg: '', username: '', company_name: '', chaturl: '', phone: '' }

/** A news row opens the address that it brings; one about a project may lead there as well. */
export const campaignNews = { url: '', thumb: '', title: '', nickname: '', pub_date: '', hname: '', houseurl: '' }

/** A picture at the foot of a home that leads somewhere. */
export const campaignEntry = { img: '', url: '' }
