/** How long a chat waits for what it reads, in ms: the line may have come back long before a dead connection is given up. */
export const PATIENCE = 15_000
/** Between two attempts to learn what is missing, in ms. */
export const PAUSE = 5000

/** Something that is shared in a chat; which fields it has depends on its `type`. */
const chatCard = {
  type: '',
  url: '',
  thumb: '',
  tags: '',
  id: 0,
  title: '',
  price: '',
  area: '',
  /** newhouse */
  hname: '',
  haddress: '',
  /** usedhouse */
  units: '',
  /** shop */
  desc: '',
  /** units */
  unitsText: '',
  areaText: '',
  /** news */
  time_diff: '',
  /** audiounits: the spoken guide, and how far it has been heard, in seconds. */
  audio: '',
  play: '',
  duration: 0,
  currentTime: 0,
  /** A project's report. */
  labels: [''],
  topimg: '',
  text1: '',
  text2: '',
  btn: '',
}

export const chatMessage = {
  id: 0,
  chatid: 0,
  /** Who speaks: "user", "ai_agent" in a person's name, "sys" or "robot". */
  type: '',
  mtype: '',
  mySelf: false,
  uid: 0,
  cuid: 0,
  content: '',
  contents: '',
  card: optional(chatCard),
  iwidth: 0,
  iheight: 0,
  vlength: '',
  /** 0 unread, 1 read by the other side, 2 read by the user. */
  isread: 0,
  pubtime: '',
  headimg: '',
  nickname: '',
  /** Answers can be suggested; those that have been. */
  ai_propose: false,
  ai_reply_propose: [''],
}

/** What a message tells of its receiver, in whose place the assistant may answer. */
export const receiver = {
  toUserAgentReply: 0,
  toUserOnline: -1,
  toUserGroup: asCame,
  toUserHid: 0,
  toCid: 0,
  toUid: 0,
  toUtype: 0,
}

export type ChatMessage = typeof chatMessage
export type ChatCard = typeof chatCard

/** The other side. */
export const contact = {
  uid: 0,
  nickname: '',
  user_group: 3,
  url: '',
  phone: '',
  cid: 0,
  hid: 0,
  company_name: '',
  hname: '',
  chatCount: 0,
  audioUnitsCount: 0,
  houseVideo: { total: 0, url: '' },
  response: { response: 0, wait: { type: 'text', value: '暂无', fix: '' } },
  is_black: false,
}

/** A conversation as the portal opens it. */
export const conversation = {
  chatid: 0,
  cid: 0,
  hisid: 0,
  /** The user's side, as the portal numbers it. */
  utype: 1,
  ctype: 1,
  user_group: 3,
  hid: 0,
  contact,
  commonUseList: [''],
}
