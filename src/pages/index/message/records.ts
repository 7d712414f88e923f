/** A conversation in the list. */
export const chatItem = {
  id: 0,
  /** The contact as the agent's customer, and the conversation: what the customer's pages are asked for. */
  cid: 0,
  chatid: 0,
  userEdit: false,
  headimg: '',
  headurl: '',
  nickname: '',
  customerHome: '',
  usertext: '',
  customerLevel: '',
  phone_tags: '',
  lastDate: '',
  lastText: '',
  url: '',
  unread: 0,
}

const nothingUnread = { chatUnRead: 0, sysUnRead: 0, stcUnRead: 0, askUnRead: 0, activityUnRead: 0, msgUnRead: 0, totalUnRead: 0 }
export const messageCounts = { ...nothingUnread, activityLatest: '', customerBadge: 0 }
export const markAllRead = (counts: typeof messageCounts) => void Object.assign(counts, nothingUnread)

/** A followed project with its latest message. */
export const followedHouse = { hid: 0, thumb: '', hname: '', tag: '', latestmsg: '', msg_unread: 0, url: '' }
