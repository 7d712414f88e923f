import { AGENT, CONSULTANT, type User } from '../../city/users'
import { unreadOf } from '../../shared/unread'

const entry = (name: string, url: string, icon: string, badge = '') => ({ name, url, icon: `/static/${icon}.png`, login: true, badge })

/** What everybody has to do with homes and shops of their own. */
const own = [
  entry('出售管理', '/pagesG/my/esf_manage', 'my/chushou'),
  entry('出租管理', '/pagesG/my/cz_manage', 'my/chuzu'),
  entry('发布出售', '/pagesC/index/esf_pub_house', 'my/cs'),
  entry('发布出租', '/pagesC/index/cz_pub', 'my/cz'),
  entry('独家房源库', '/pagesG/my/esf_dujia', 'my/lmhz'),
  entry('我的商铺', '/pagesH/index/shop_manage', 'my/shop_icon'),
]

/** What somebody's profession adds, first of all. */
const professional: Partial<Record<User['group'], (user: User) => typeof own>> = {
  [AGENT]: () => [entry('管理中心', '/pagesF/my/agent_manage', 'img/used_icon/agency')],
  [CONSULTANT]: ({ id }) => [
    entry('客户管理', '/pagesG/my/zygw_manage', 'img/esf_khgl', String(unreadOf(id).customerBadge || '')),
    entry('我的直播', '/pagesF/my/my_live', 'img/bm_sp'),
  ],
}

/** The menu of a user's work. */
export const menuOf = (user: User) => [...professional[user.group]?.(user) ?? [], ...own]
