/** What has happened to the listing: put on sale, reduced … */
export const events = { list: [{ title: '', desc: '', pub_date: '', iscurrent: false }], total: 0 }

export const questions = { list: [{ content: '', reply: '', url: '' }], count: 0, url: '' }

export const comments = {
  list: [commentItem],
  count: 0,
  url: '',
  /** A note that stands above all comments. */
  topComment: { show: false, nickname: '', headimg: '', tags: '', content: '', smalltext: '', chat: false, chatbtn: '', chaturl: '' },
}
