import { city } from '../city'
import { estateOf } from '../city/estates'
import { agentOf } from '../city/people'
import { link, share } from '../links'
import { otherName } from '../pages/topic'
import { photo } from '../photo'
import { done, own, refused, script, type Ask } from '../script'
import { aerialItem, head, matching } from '../shared/showcase'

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

/** What the whole of a project is seen by, with what the panorama's address ends in; anything else shows its rooms. */
const outside: Record<string, { name: string; from: string }> = { hp: { name: '航拍', from: '/above' }, '3dld': { name: '3D楼栋', from: '/buildings' } }

/** A project, or one of its floor plans. */
function projectTour(id: number, type: string) {
  const plan = city.floorplans.get(id)
  const project = city.projects.get(plan?.projectId ?? id)
  if (!project) return
  return {
    title: `${project.name}${own(outside, type)?.name ?? plan?.layout ?? '样板间'}`,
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
  const [id, type] = [ask.number('id'), ask.text('type')]
  const tour = projectTour(id, type) ?? saleTour(id)
  if (!tour) return refused('全景不存在或已下架')
  return { ...done(), ...tour, url: `${otherName(ask.origin)}/panorama/${id}${own(outside, type)?.from ?? ''}`, share: share(`/pagesB/index/house_vr_detail?id=${id}&type=${type}`, `${tour.title}全景看房`, '不出门，也能看清每个角落') }
}

/** What one can look at, by kind. The panoramas of homes are for those who are logged in. */
const categories = [
  { name: '航拍', value: 'hp', vrfield: '航拍全景', needlogin: 0 },
  { name: '样板间VR', value: 'vr', vrfield: '样板间全景', needlogin: 1 },
  { name: '全部', value: 'hpvr', vrfield: '全景', needlogin: 0 },
]

const base = (ask: Ask) => ({
  ...head('航拍看房', '/pagesH/index/house_vr_index'),
  cateList: categories.map((category, index) => ({
    ...category,
    topimgs: matching(ask, ({ has }) => has.aerial)
      .slice(index, index + 3)
      .map(({ id, name }) => ({ img: photo('aerial', id, { w: 750, h: 420, text: name }), url: `/pagesB/index/house_detail?hid=${id}` })),
  })),
})

function list(ask: Ask) {
  const kinds = (ask.text('cate') || 'hp').match(/hp|vr/g) ?? []
  const rows = kinds.flatMap(kind => matching(ask, ({ has }) => kind === 'hp' ? has.aerial : has.vr).map(project => ({ project, kind })))
  return ask.page(rows, ({ project, kind }) => aerialItem(project, kind === 'hp'))
}

export default script({
  read: { info, base, list },
  write: { saveVisit: () => done() },
})
