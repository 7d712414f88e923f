import { dealBar, dealtPlace } from '@/components/deals/records'

/** The projects, or estates, of which prices are known, and the page around them. */
export const pricesReply = {
  title: 'Norvale楼市成交',
  info: { ...dealBar, topimg: '', des: '', /** Figures, each with the words that follow it. */ sdata1: [''], sdata2: [''], show_footer: true },
  msgList: [{ text: '' }],
  morebtn: '更多主题',
  moreList: [{ name: '', imgs: [''], url: '' }],
  share: shareData,
  list: [dealtPlace],
  total_page: 0,
}
