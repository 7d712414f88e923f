import { esfItem } from '@/components/rows/records'

const step = { title: '', value: 0 }

export const guideAgent = { uid: 0, url: '', headimg: '', username: '', ecount: 0, zcount: 0, chaturl: '', phone: '', company_name: '', havecollect: false }

export const guideSection = {
  value: 0,
  name: '',
  /** Paragraphs ("text") and pictures ("img"). */
  content: [{ type: '', value: '', class: '' }],
  houses: [esfItem],
  agents: [guideAgent],
}

export const guide = {
  pagetitle: '二手房购房流程',
  /** The steps in columns, and in one line. */
  topcate: [[step]],
  botcate: [alsoNamed({ name: '', value: '' }, { name: ['title'] })],
  content: [guideSection],
  maxnum: 9,
  footerbtn: '在线咨询更多信息',
  footerurl: '',
  share: shareData,
}
