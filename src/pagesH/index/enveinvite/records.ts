/*
 * Gives the starting values of an invitation page, which stand until a reply brings its own.
 */
import { enveRankItem } from '@/pagesH/components/earnings/records'

/**
 * `share` is a copy with `wxapp` added, so the `shareData` that others use stays unchanged.
 */
export const inviteInfo = {
  title: '邀好友 得现金',
  topimg1: '/static/img/invite/ban01.jpg',
  topimg2: '/static/img/invite/ban02.jpg',
  getRecord: [{ headimg: '', nickname: '', money: '' }],
  noticeText: '',
  tipsTitle: '',
  tipsMoney: '',
  bgimg1: '',
  bgimg2: '',
  totalMoney: '0',
  totalUser: 0,
  cashbtn: '',
  cashurl: '',
  rules: '',
  totalInvite: 0,
  getTopList: [enveRankItem],
  bottombtn: '',
  sharename: '',
  sharedesc: '',
  /** The user's own code; empty until it is asked for. */
  sharecode: '',
  share: { ...shareData, wxapp: false },
}
