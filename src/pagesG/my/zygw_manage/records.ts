const options = [filterOption]

/** What the page begins with: its tabs, what customers can be asked for, and what belongs to a follow-up. */
export const baseReply = {
  tabList: [{ name: '', value: '', checked: false, badge: 0 }],
  /** Levels, progress, layouts, areas and prices; the last are the ways by which a deal is made. */
  optionData1: options,
  optionData2: options,
  optionData3: options,
  optionData4: options,
  optionData5: options,
  optionData6: options,
  assignStoreDesc: '',
  follow_content_number: 20,
  follow_content_place: '请输入跟踪结果,最多20个字',
  follow_max_pic: 2,
}

/** A customer: one who has written, one who was entrusted to the consultant, or one of the pool. Each tab has fields of its own. */
export const customerItem = {
  id: 0,
  cid: 0,
  nickname: '',
  create_time: '',
  phone: '',
  levelText: '',
  jinduText: '',
  needText: [''],

  headimg: '',
  url: '',

  receive_status: 0,
  /** The number before the consultant has received the customer, and after. */
  phone_0: '',
  phone_1: '',
  tiptext: '',
  sources: '',
  follow_url: '',

  needid: '',
  cuid: '',
  user_state: 0,
  expire_time: '',
  title: '',
  desc: '',
  needs: [''],
  chat_url: '',
}

export type CustomerItem = typeof customerItem

/** How somebody in the pool stands: with this consultant, or to be grabbed. What comes after that is out of reach. */
export const GRABBED = 1
export const OPEN = 2
