import { jifenGoodsItem } from '@/components/points/records'

export const signInfo = { get_jf: 0, tom_jf: 0 }
/** What somebody gets who signs in on so many days in a row. */
export const streakReward = { date: 0, name: '', jf: 0, current: false, title: '', desc: '' }

export const signInReply = {
  topimg: '',
  date: '',
  qianDaoList: [''],
  lianxuQianDao: [streakReward],
  signInfo,
  qiandaoRule: { title: '签到规则', content: '', url: '', opentype: 'navigate' },
  sign: false,
  freeGoods: [jifenGoodsItem],
}
