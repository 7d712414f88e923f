/** What the bar at the foot of the pages about deals says. */
export const dealBar = { bottom_btn1: '晒成交价', bottom_desc1: '', bottom_btn2: '立即咨询', bottom_desc2: '', chat_url: '', show_footer: false }

/** A home for sale below a deal, on the agent's own or with whoever sells it. */
export const dealHome = { url: '', photo: '', title: '', units: '', area: '', price: '', homeurl: '', headimg: '', username: '', company_name: '' }
