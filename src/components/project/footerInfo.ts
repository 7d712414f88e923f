/** What `<project-footer>` reads of a page's record. */
export const footerInfo = {
  hname: '',
  /** Signs up for the project's group buy. */
  leftBtn: { name: '免费专车', desc: '千人团购有力量', type: 'bus', ordertit: '活动报名', orderbtn: '报名团购' },
  /** The chat that takes the place of the sign-up. */
  bottomChat: { show: false, btn: '', text: '' },
  haveCollect: false,
  call_phone: '',
  /** Stands under the call in place of the usual line. */
  show_phone: '',
}
