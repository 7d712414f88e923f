/** The button that signs up for a project's group buy. */
export const leftBtn = { name: '免费专车', desc: '千人团购有力量', type: 'bus', ordertit: '活动报名', orderbtn: '报名团购' }

/** What `<project-footer>` reads of a page's record. */
export const footerInfo = {
  hname: '',
  leftBtn,
  /** The chat that takes the place of the sign-up, and the text that it begins with. */
  bottomChat: { show: false, btn: '', text: '', sendtext: '' },
  haveCollect: false,
  call_phone: '',
  /** Stands under the call in place of the usual line. */
  show_phone: '',
}
