/*
 * Lists the live rooms by state, project and search words, and the projects those rooms are about.
 * When a project is named, the list serves that project alone and comes without tabs and banner.
 */
import { city } from '../../city'
import { minute } from '../../city/time'
import { link } from '../../links'
import { areaText, author, banner, distText } from '../../rows'
import type { Ask } from '../../script'
import { finds } from '../../shared/finds'

/**
 * The request's `cate` is a position in this list, so 1 asks for `living`. The empty state stands
 * for all of them.
 */
const kinds = [['全部', ''], ['直播中', 'living'], ['预告', 'ready'], ['回放', 'over']] as const
/**
 * The order of the list: on air first, then announced, then replays.
 */
const order = ['living', 'ready', 'over']

export function list(ask: Ask) {
  const [keys, cate, hid] = [ask.keys, ask.number('cate'), ask.number('hid')]
  // A position outside the list also means no filter by state.
  const wanted = kinds[cate]?.[1] ?? ''
  const found = city.lives
    .where(({ title, state, projectId, tags }) => (!wanted || state === wanted) && (!hid || projectId === hid) && finds(keys, [title, ...tags]))
    .sort((a, b) => order.indexOf(a.state) - order.indexOf(b.state))
  // The stored `living` goes out as `liveing`, the same spelling that `play` answers with; other
  // states go out as they are.
  return {
    ...ask.page(found, live => ({
      id: live.id,
      url: link.live(live.id),
      towxapp: 0,
      liveStatus: live.state === 'living' ? 'liveing' : live.state,
      title: live.title,
      thumb: live.thumb,
      headimg: author(live.userId).headimg,
      liveTime: minute(live.start).slice(5),
      plays: live.plays,
      labels: live.tags,
    })),
    topCate: hid ? [] : kinds.map(([name], value) => ({ name, value, checked: Number(value === cate) })),
    adSlide: hid ? [] : [banner(61, '直播看房 红包抢不停', '/pagesA/index/house_activity', 200)],
  }
}

/** Projects that have been on air, each once. */
export const hothouse = () => city.projects.some([...new Set(city.lives.rows.map(({ projectId }) => projectId))]).slice(0, 8).map(project => ({
  url: link.project(project.id),
  thumb: project.thumb,
  hname: project.name,
  price: project.price || '',
  distText: distText(project),
  areaText: areaText(project),
}))
