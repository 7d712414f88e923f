/*
 * Holds the blank reply of the character game, from which its type is derived too, so a field
 * added here is known to whatever uses `Campaign`.
 */
import { gameEstate } from '@/pagesI/components/games/records'
import { couponItem } from '@/components/rows/records'

const person = { headimg: '', nickname: '', desc: '' }

/**
 * Some blanks carry meaning in `useCollecting`: an empty `name` is a game not found, and a
 * `refreshtime` of 0 becomes 30 seconds. `msgList` is a list of groups, each a list of persons.
 */
export const campaign = {
  statusbarbg: '#c88931', pagebg: '#fafafa', title: '', name: '', topimg: '', botimg: '', popbg: '', endtime: '',
  /** "nostart", "end", "giftno" when everything has been given away; anything else is running. */
  stating: '',
  success: false, lotterycount: 0, sharelotteryadd: 1,
  words: [{ type: '', value: '', have: 0 }],
  successUser: 0, remainGift: 0, successPercent: 0,
  refreshauto: false, refreshtime: 0,
  share: { ...shareData, wxapp: false, helpurl: '' },

  showdata: false, userfield: '参与人数', usercount: '', sharefield: '分享人次', sharecount: '', hitsfield: '总访问量', hits: '',
  successMsg: [{ headimg: '', text: '' }], msgList: [[person]], interval: 2000, duration: 500, rules: '',
  saleCard: [{ ...couponItem, id: '' }],
  house: gameEstate,
  consultantList: [{ id: 0, uid: 0, homeurl: '', headimg: '', rzico: '', nickname: '', showchat: false, phone: '' }],
  video_thumb: '', video_url: '', adcontent: '', adurl: '',
  editorInfo: { show: false, img: '', name: '', desc: '', btn: '', title: '', code: '', wxid: '' },
}
export type Campaign = typeof campaign
