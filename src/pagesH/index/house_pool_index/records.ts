import { namedLink } from '@/pagesH/components/sharedAreas/records'

/** What stands around the projects whose shared areas can be looked up, and the points that this takes. */
export const poolHome = {
  topimg: '',
  pooltotal: 0,
  visittotal: 0,
  /** 0 lets everybody in who is logged in. */
  jifenlimit: 0,
  userjifen: 0,
  jifenbtn: '',
  jifenurl: '',
  msglist: [{ text: '' }],
  button1: namedLink,
  button2: namedLink,
  morebtn: '更多主题',
  moreList: [{ name: '', imgs: [''], url: '' }],
  share: shareData,
}

export const pooledProject = { hname: '', thumb: '', isnew: false, desc: '', btn: '', url: '' }
