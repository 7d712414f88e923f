/** What the bar at the foot of the pages about deals says. */
export const dealBar = alsoNamed(
  { bottom_btn0: '关注', bottom_btn1: '晒成交价', bottom_desc1: '', bottom_btn2: '立即咨询', bottom_desc2: '', chat_url: '' },
  { bottom_btn0: ['bom_des0'], bottom_btn1: ['pub'], bottom_desc1: ['bom_des'], bottom_btn2: ['pub2'], bottom_desc2: ['bom_des2'], chat_url: ['pub_wx_url'] },
)

/** A project, or an estate, where homes were sold. */
export const dealtPlace = alsoNamed(
  { url: '', thumb: '', new: false, /** What its picture says. */ sdesc: '', hname: '', desc: '', aver_price: '', btn: '' },
  { btn: ['gobtn'] },
)

/** A home for sale below a deal, on the agent's own or with whoever sells it. */
export const dealHome = { url: '', photo: '', title: '', units: '', area: '', price: '', homeurl: '', headimg: '', username: '', company_name: '' }
