import { personItem } from '@/components/rows/records'

const entry = { button: '', url: '' }

/** The project that an article is about. */
const house = { hname: '', thumb: '', saleText: '', saleState: 0, price: '', aroundPrice: '', url: '' }

export const articleInfo = {
  title: '',
  pub_date: '',
  nickname: '',
  /** The text in HTML, and the notice below it. */
  content: '',
  disclaimerTips: '',
  /** An article with photos is nothing else. */
  gallery: [{ bigimg: '', desc: '' }],
  supportCount: tally,
  haveSupport: false,
  haveCollect: false,
  commentCount: tally,
  hid: 0,
  hname: '',
  house,
  user_price_entry: entry,
  house_dongtai_entry: entry,
  buy_group_entry: { ...entry, urltype: '' },
  used_house_entry: entry,
  /** Who knows more of the project. */
  consult: [personItem],
  /** Where there is nobody, an editor helps: by a link, or by a chat group. */
  editorChat: { show: false, button: '微信咨询', url: '' },
  editorInfo: { code: '', wxid: '' },
  bottom_chaturl: '',
  share: shareData,
  jifenTask: optional(jifenTask),
  redEnves: optional(redEnves),
  ai_summary: false,
  ai_summary_tit: '智能Zorvi帮您一键总结',
}
