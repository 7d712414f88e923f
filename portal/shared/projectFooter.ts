import { city } from '../city'
import { consultantsOf } from '../city/people'
import type { Project } from '../city/projects'

/** Where there is nobody to chat with, one can sign up. */
export function footButtons(project: Project) {
  const tour = project.id % 2 === 1
  return {
    leftBtn: tour
      ? { name: '免费专车', desc: '千人团购有力量', type: 'bus', ordertit: '', orderbtn: '' }
      : { name: '享独家优惠', desc: '报名即可领取', type: 'xdj', ordertit: '领取独家优惠', orderbtn: '立即领取' },
    bottomChat: { show: consultantsOf(project.id).length > 0, btn: '在线咨询', text: '置业顾问1对1解答', sendtext: `你好，我想了解一下${project.name}` },
  }
}

/** What the foot of a project's pages needs to know. */
export const projectFooter = (project: Project, uid: number) => ({
  hid: project.id,
  hname: project.name,
  ...footButtons(project),
  haveCollect: city.collects.has(uid, 2, project.id),
  call_phone: project.phone,
})
