const gift = { id: 0, img: '', name: '' }
const consultant = { uid: 0, nickname: '', headimg: '', url: '', showchat: false, showphone: false, phone: '' }

/** The card of whoever sells something in a room: a project, an agent or a company. */
const seller = {
  hid: 0, thumb: '', hname: '', price: '', distText: '', areaText: '',
  headimg: '', realname: '', company: '', houseCount: 0,
  corporate_logo: '', corporate_name: '', corporate_add: '', alCount: 0, proCount: 0,
  call_phone: '',
}

/** A live room as its viewers see it. */
export const liveInfo = {
  id: 0,
  nickname: '',
  headimg: '',
  /** "ready" before it is on air, "liveing", or "over". */
  liveStatus: '',
  url: '',
  thumb: '',
  name: '',
  hots: 0,
  supportCount: tally,
  haveSupport: false,
  commentCount: 0,
  haveCollect: false,
  /** What it sells: 2 a project, 3 an agent, 4 or 5 a company. */
  type: 0,
  obj_id: 0,
  hid: 0,
  saleInfo: { show: false, info: optional(seller), consultant: [consultant], gourl: '' },
  saleCard: { show: false, data: [{ id: 0, prefix: '', mtext: '', desc: '', time: '', relation: '' }] },
  giftInfo: { show: false, data1: [gift], data2: [gift] },
  giftReward: [{ img: '', name: '', count: 0 }],
  userInfo: { show: false, code: '', text: '' },
  activityInfo: { show: false, id: 0, title: '', photo: '', content: '', time: '', address: '', desc: '', money: 0, getlimit: 0, gethave: 0, url: '', btn: '' },
  enveInfo: { envebg: '', envebgno: '', enveimg: '', envedesc: '', envebless: '' },
  envecount: 0,
  enveuser: 0,
  enveid: 0,
  jifenTask: optional(jifenTask),
  share: shareData,
}

/** What stands there until the record has come. */
export const beforeRecord = {
  liveStatus: 'ready',
  thumb: '/static/img/vposter.png',
  enveInfo: {
    envebg: '/static/enve/hb_bg.jpg',
    envebgno: '/static/enve/hb_bg_no.jpg',
    enveimg: '/static/enve/logo_o.png',
    envedesc: 'Veranto',
    envebless: '恭喜发财，大吉大利',
  },
}
