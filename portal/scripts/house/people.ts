/*
 * Lists the people who serve a project, each in the form that server gives them. zygwuserList puts
 * the project's consultants before the agents of its area, turns both into users, and has ask.page
 * convert the rows it needs.
 */
import { city } from '../../city'
import { agentOf, consultantOf, consultantsOf } from '../../city/people'
import type { User } from '../../city/users'
import { homeOf, link, share } from '../../links'
import type { Ask } from '../../script'
import { page, projectOf } from './facts'

/** Somebody who serves a project, as the project's pages show it. */
export function server(user: User, hid: number, uid: number) {
  // Being a consultant takes precedence: a user who is an agent too gets the consultant's id,
  // title and texts. One who is neither gets id 0 and is still titled as an agent.
  const consultant = consultantOf(user.id)
  return {
    id: consultant?.id ?? agentOf(user.id)?.id ?? 0,
    uid: user.id,
    user_group: user.group,
    nickname: user.nickname,
    headimg: user.headimg,
    usertype: consultant ? '置业顾问' : '经纪人',
    hottext: consultant ? consultant.tags[0] : agentOf(user.id)?.hottag,
    usertext: consultant ? `从业${consultant.years}年 服务${consultant.served}人` : agentOf(user.id)?.shop,
    phone: user.phone,
    chaturl: link.chat(user.id, hid),
    url: homeOf(user),
    havecollect: city.collects.has(uid, 14, user.id),
  }
}

/** The consultants of a project, and the agents of its surroundings who sell it, too. */
export function zygwuserList(ask: Ask) {
  const project = projectOf(ask)
  const consultants = consultantsOf(project.id)
  // Agents only join where there are consultants, so a project without any has an empty list.
  const agents = consultants.length ? city.agents.where(({ plateIds }) => plateIds.includes(project.plateId)) : []
  const people = [...consultants, ...agents].map(({ userId }) => city.users.must(userId))
  return {
    ...ask.page(people, user => server(user, project.id, ask.number('uid'))),
    gwsuffix: agents.length ? '置业顾问和经纪人' : '置业顾问',
    share: share(page('house_zygw_user', project), `${project.name}置业顾问`, '关于楼盘的问题，直接问懂行的人', project.thumb),
  }
}
