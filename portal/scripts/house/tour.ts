/*
 * Answers the page on which people sign up for a free guided trip to a project. Most fields come
 * straight from the project, while the faces and the count rest on the leads kept under house_kft.
 * A bare project gets empty texts in place of price, areas, tags, deadline, map and rules.
 */
import { city } from '../../city'
import { districtOf } from '../../city/places'
import { isBare, saleStates } from '../../city/projects'
import { daysAgo, second } from '../../city/time'
import { RESIDENT, inGroup } from '../../city/users'
import { photo } from '../../photo'
import { share } from '../../links'
import type { Ask } from '../../script'
import { page, projectOf, signedUpFor } from './facts'

const steps = ['在线报名', '专人确认', '专车接送', '实地看房', '送您回家']

/** The free trip to a project. */
export function detail_kft(ask: Ask) {
  const project = projectOf(ask)
  const isNew = isBare(project)
  // Must match the dataobjtype that both buttons below send, or new sign-ups would not show among
  // the faces.
  const joined = city.leads.where(({ about, objectId }) => about === 'house_kft' && objectId === project.id)
  const before = isNew ? [] : inGroup(RESIDENT).slice(2, 8)
  // Leads whose user is not found vanish through the empty array. The Set drops a user object that
  // occurs twice, and since those who signed up come first, the residents only fill what is left
  // of the six faces.
  const people = [...new Set([...joined.flatMap(({ userId }) => city.users.get(userId) ?? []), ...before])]
  // The number handed to signedUpFor lies between 38 and 107: id 75 gives 75 % 70 + 38 = 43. The
  // deadline takes a negative count of days, from -2 to -10, and so lies ahead: id 13 gives -4 - 2
  // = -6.
  return {
    pagetitle: `${project.name}看房团`,
    thumb: project.thumb,
    hname: project.name,
    saleState: project.saleState,
    saleText: saleStates[project.saleState],
    price: isNew ? '' : project.price || '',
    distText: districtOf(project),
    areaText: isNew ? '' : `${project.areas.from}-${project.areas.to}`,
    tags: isNew ? [] : project.tags,
    kft_tags: ['免费专车', '一对一往返接送', '随时看房'],
    kft_user_imgs: people.slice(0, 6).map(({ headimg }) => ({ headimg })),
    kft_user_count: signedUpFor(project, 'house_kft', isNew ? 0 : project.id % 70 + 38),
    kft_badge: isNew ? '' : '看房团',
    kft_endtime: isNew ? '' : second(daysAgo(-(project.id % 9) - 2, 18)),
    kft_udata: { button: '立即报名', datatype: 'hd', dataobjtype: 'house_kft', dataobjmsg: '报名看房团' },
    bottom_udata: { button: '免费预约看房', datatype: 'hd', dataobjtype: 'house_kft', dataobjmsg: '预约看房' },
    kft_course: steps.map((name, index) => ({ img: photo('step', index), name })),
    kft_coursedesc: ['全程免费，不收取任何服务费', '一辆车只接一组客户，可带家人同行', '当天可看2至3个楼盘'],
    phone: project.phone,
    call_phone: project.phone,
    mapUrl: isNew ? '' : `/tiles/around/${project.lng},${project.lat}.png`,
    lng: project.lng,
    lat: project.lat,
    haddress: project.address,
    kft_rules: isNew ? '' : '<p>1. 报名后工作人员会在30分钟内与您电话确认出发时间和地点。</p><p>2. 市区范围内均可上门接送，每天9:00至17:00发车。</p><p>3. 如需改期，请提前2小时告知。</p>',
    share: share(page('house_kft', project), `${project.name}免费看房专车`, '一对一接送，随时出发', project.thumb),
  }
}
