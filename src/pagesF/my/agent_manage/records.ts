/** An entry of the centre's menus: what it opens, or what it says instead. */
export const entry = { name: '', desc: '', icon: '', url: '', alert: '', badge: '', btn: '' }

const built = (name: string, url: string, icon: string, desc = '') => ({ ...entry, name, url, icon: `/static/img/${icon}.png`, desc })

/** An agent at work, as the portal tells; its menus are there without it, too. */
export const centre = {
  uid: 0,
  username: '',
  headimg: '',
  agent_home: '',
  agent_score: 0,
  agent_score_url: '',
  headmenu: standingList(entry, [
    built('客户管理', '/pagesG/my/esf_customer_manage', 'esf_khgl', '全部客户'),
    built('房源管理', '/pagesG/my/esf_manage', 'esf_csgl', '全部出售房源'),
  ]),
  topmenu: standingList(entry, [
    built('描述模板', '/pagesG/my/esf_desc_temp', 'used_icon/desc_temp'),
    built('预约刷新', '/pagesG/my/esf_order_record', 'used_icon/refresh_house'),
    built('置顶记录', '/pagesG/my/esf_top_record', 'used_icon/top_record'),
    built('发布出售', '/pagesC/index/esf_pub_house', 'used_icon/wymf_bt'),
    built('独家房源库', '/pagesG/my/esf_dujia', 'used_icon/dujia_house'),
  ]),
  staticmenu: [entry],
  houses: [{ thumb: '', cell: '', unitstext: '', price: '', url: '', alert: '' }],
  houses_tips: '',
  houses_more: '/pagesG/my/esf_manage',
  cs_total: 0,
  cz_total: 0,
  actives: [entry],
  actives_tips: '',
  share_data: { ...shareData, path: '' },
}

export type Centre = typeof centre

export function open({ url, alert }: Pick<typeof entry, 'url' | 'alert'>) {
  if (url) push(url)
  else if (alert) showToastNone(alert)
}
