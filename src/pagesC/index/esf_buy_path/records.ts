import { agentItem, esfItem } from '@/components/rows/records'

const step = { title: '', value: 0 }

/** A call from here isn't recorded, as one to an agent would be. */
const guideAgent = { ...agentItem, user_group: 0, rzimg: '/static/img/sfrzi.png' }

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
