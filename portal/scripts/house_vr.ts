import { city } from '../city'
import { estateOf } from '../city/estates'
import { agentOf } from '../city/people'
import { link, share } from '../links'
import { otherName } from '../pages/topic'
import { done, refused, script, type Ask } from '../script'

/** Buttons over the panorama, as large as the portal wants them. */
const button = (name: string, bottom: number) => Object.fromEntries(Object.entries({
  Width: 112, Height: 44, Bottom: bottom, ImgWidth: 18, ImgLeft: 14, BtnLeft: 6, Alph: 0.6, Radius: 22,
}).map(([field, value]) => [name + field, value]))

/** A home for sale: its agent can be asked. */
function saleTour(id: number) {
  const sale = city.sales.get(id)
  const agent = sale && city.users.get(sale.userId)
  if (!sale || !agent) return
  return {
    title: sale.title,
    channelType: 'usedhouse',
    hid: sale.estateId,
    hname: estateOf(sale).name,
    unitsid: 0,
    chatContactShow: agentOf(agent.id) ? 1 : 0,
    chatContactBtn: '在线咨询',
    chatContactUrl: link.chat(agent.id),
    ...button('chatContact', 210),
    phoneContactShow: 1,
    phoneContactBtn: '电话咨询',
    phoneContactPhone: agent.phone,
    phoneContactUrl: '',
    ...button('phoneContact', 156),
  }
}

/** A project, or one of its floor plans. */
function projectTour(id: number) {
  const plan = city.floorplans.get(id)
  const project = city.projects.get(plan?.projectId ?? id)
  if (!project) return
  return {
    title: `${project.name}${plan?.layout ?? '样板间'}`,
    channelType: 'newhouse',
    hid: project.id,
    hname: project.name,
    unitsid: plan?.id ?? 0,
    showUserCollect: 1,
    userCollectBtn: '订阅最新动态',
    userCollectBtnTips: '订阅楼盘动态',
    userCollectBottom: 30,
    userCollectLeft: 15,
    userCollectWidth: 140,
    userCollectAlph: 0.6,
    userCollectRadius: 15,
  }
}

function info(ask: Ask) {
  const id = ask.number('id')
  const tour = projectTour(id) ?? saleTour(id)
  if (!tour) return refused('全景不存在或已下架')
  return { ...done(), ...tour, url: `${otherName(ask.origin)}/panorama/${id}`, share: share(`/pagesB/index/house_vr_detail?id=${id}&type=${ask.text('type')}`, `${tour.title}全景看房`, '不出门，也能看清每个角落') }
}

export default script({
  read: { info },
  write: { saveVisit: () => done() },
})
