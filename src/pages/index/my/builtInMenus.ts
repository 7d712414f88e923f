/**
 * Holds the menus that the me tab can show without an answer from the portal. menuEntry gives the
 * fields and their defaults, the lists below fill them in, and useInfos hands both to standingList
 * for its built-in record.
 */
export const menuEntry = { name: '', icon: '', url: '', badge: '', login: false, open_type: '', app2wx: false }

/**
 * The spread stands first, so the values after it replace the defaults. As login is true, goItem
 * sends a user who isn't logged in to the login page.
 */
const entry = (name: string, url: string, icon: string) => ({ ...menuEntry, name, url, icon: `/static/my/${icon}.png`, login: true })

/** The menus until the portal has sent its own. */
export const topmenu = [
  entry('我的点评', '/pagesF/my/my_comment', 'my_cmt'),
  entry('我的问答', '/pagesF/my/my_ask', 'my_ask'),
  entry('我的收藏', '/pagesF/my/my_collect', 'my_sc'),
  entry('浏览记录', '/pagesF/my/my_record', 'my_jl'),
]

export const menu1 = [
  entry('出售管理', '/pagesG/my/esf_manage', 'chushou'),
  entry('出租管理', '/pagesG/my/cz_manage', 'chuzu'),
  entry('发布出售', '/pagesC/index/esf_pub_house', 'cs'),
  entry('发布出租', '/pagesC/index/cz_pub', 'cz'),
  entry('独家房源库', '/pagesG/my/esf_dujia', 'lmhz'),
  entry('我的商铺', '/pagesH/index/shop_manage', 'shop_icon'),
]

export const menu2 = [
  entry('身份认证', '/pagesG/my/renzheng', 'rz'),
  entry('资料库', '/pagesF/index/toolsummary', 'alk'),
  entry('房贷计算器', '/pagesI/fdjsq/index', 'jsq'),
]
