import { campaignHouse, specialUnit } from './records'

/** A project's coupon with all that there is to know of it. */
export const estateCoupon = { id: '', ititle: '', morebtn: '', mtext: '', content: '', hname: '', getbtn: '' }

/** A project with its coupons and homes at a special price. */
export const estateOffer = { ...campaignHouse, salecard: [estateCoupon], special: [specialUnit], specialgo: '', specialurl: '' }

/** A question with its answer. */
export const answeredQuestion = { url: '', ask: '', answer: '', content: '' }

/** A project in a ranking. */
export const rankedHouse = { ...campaignHouse, num: '' }

/** A project to take as a model; its coupons are asked for by a sign-up. */
export const modelHouse = { ...campaignHouse, salecard: [{ title: '', desc: '', udata: optional(udata) }], gotext: '', gourl: '' }

/** A film about a project. */
export const projectFilm = { url: '', thumb: '', title: '', hname: '', houseurl: '' }

/** What somebody has written and photographed at a project. */
export const checkIn = {
  tagsimg: '',
  headimg: '',
  nickname: '',
  pub_date: '',
  content: '',
  photos: [{ thumb: '', big: '' }],
  houseurl: '',
  houseimg: '',
  hname: '',
  housephone: '',
  housechat: '',
}
