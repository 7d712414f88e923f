import { city } from '../city'
import { consultantsOf } from '../city/people'
import { saleStates, type Project } from '../city/projects'
import { distText } from './projects'

/** A project on lists whose rows have no link: the client makes it of the id. */
export const listedHouse = (project: Project) => ({
  hid: project.id,
  thumb: project.thumb,
  hname: project.name,
  saleState: project.saleState,
  saleText: saleStates[project.saleState],
  price: project.price || '',
  aroundPrice: project.price ? '' : project.aroundPrice,
  distText: distText(project),
  areaText: `${project.areas.from}-${project.areas.to}`,
})

/** The same with the project's consultants, one of whom takes calls and chats. */
export function advisedHouse(project: Project) {
  const consultants = consultantsOf(project.id).map(({ id, userId }) => ({ ...city.users.must(userId), id, uid: userId }))
  const [first] = consultants
  return {
    ...listedHouse(project),
    zygw_count: consultants.length,
    zygw_list: consultants.slice(0, 3).map(({ headimg }) => ({ headimg })),
    zygw_msg: `${consultants.length}位置业顾问在线答疑`,
    zygw_rand_info: first ? { id: first.id, uid: first.uid, phone: first.phone } : {},
  }
}
