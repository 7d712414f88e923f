/*
 * Lists agents and shows the page of a single one, with homes, answers, posts and a poster. The
 * list narrows the agents by place, district, kind and search words, then sorts them by their
 * number of homes. The handlers for one agent start with asked, which turns agent_id into an agent
 * and the user behind it or ends the request. After that they pass the user's id to the shared
 * functions for homes, answers and posts.
 */
import { city } from '../../city'
import { agentOf, agents, companyOf, isRegistered } from '../../city/people'
import { districtOf } from '../../city/places'
import { salesBy, type Sale } from '../../city/listings'
import type { User } from '../../city/users'
import { homeOf, link, share } from '../../links'
import { agentItem, feedSale } from '../../rows'
import { Refusal, type Ask } from '../../script'
import { finds } from '../../shared/finds'
import { answersOf, cardOf, countsOf, postsOf } from '../../shared/homes'
import { agentsNear } from './estate/people'

type Agent = typeof agents.rows[number]

/**
 * Requests choose a kind by its position here, and the same list goes out as typeList, so the
 * order must stay the same between the two. It is built once at loading; agents with an empty
 * hottag add nothing.
 */
const kinds = ['不限', ...new Set(agents.rows.map(({ hottag }) => hottag).filter(Boolean))]
const areas = ({ plateIds }: Agent) => city.plates.some(plateIds)

/** Agents of the city, of an estate or of a school, those with the most homes first. */
export function agentLists(ask: Ask) {
  // An estate takes precedence over a school. If neither id is found, place is undefined and the
  // search covers the agents of the whole city.
  const place = city.estates.get(ask.number('hid')) ?? city.schools.get(ask.number('sid'))
  // A utype beyond the end of the list gives undefined, which the filter treats like no choice.
  const [district, kind, keys] = [ask.number('dist'), kinds[ask.number('utype')], ask.keys]
  // The conditions must hold together, while one matching area is enough for the district. Since
  // filter returns a new array, the sort leaves the agents table alone. An agent with 12 homes
  // comes before one with 9.
  const found = (place ? agentsNear(place) : agents.rows).filter(agent =>
    (!district || areas(agent).some(({ districtId }) => districtId === district))
    && (!kind || kind === '不限' || agent.hottag === kind)
    && finds(keys, [city.users.must(agent.userId).nickname, companyOf(agent.userId)]))
    .sort((a, b) => salesBy(b.userId).length - salesBy(a.userId).length)
  return {
    ...ask.page(found, agent => {
      // This page expects name and photo, so the two fields are taken out of the row and put back
      // under those keys.
      const { username, headimg, ...row } = agentItem(agent, ask)
      return { ...row, name: username, photo: headimg, filings_text: isRegistered(agent) ? '已备案' : '' }
    }),
    distList: [{ val: 0, name: '不限' }, ...city.districts.rows.map(({ id, name }) => ({ val: id, name }))],
    typeList: kinds,
    share: share('/pagesC/index/esf_agent', 'Norvale找经纪人', '熟悉小区的经纪人，带您少走弯路'),
  }
}

/**
 * The id in agent_id belongs to the user, not to the agent's row. A user who isn't an agent is
 * refused just like an unknown one, so callers get both or nothing.
 */
function asked(ask: Ask): { agent: Agent; user: User } {
  const user = city.users.get(ask.number('agent_id'))
  const agent = user && agentOf(user.id)
  if (!agent) throw new Refusal('该经纪人不存在')
  return { agent, user }
}

export function agentInfo(ask: Ask) {
  const { agent, user } = asked(ask)
  const homes = salesBy(user.id)
  // Duplicates go before the cut: ten homes in two estates give two names, and homes in six
  // estates give the first four.
  const estates = [...new Set(homes.map(({ estateId }) => city.estates.must(estateId).name))].slice(0, 4)
  const registered = isRegistered(agent)
  // The total of homes counts them all, although the names of estates stop at four. The two filing
  // fields are absent, not empty, for an agent who isn't registered, because spreading false adds
  // nothing.
  return {
    uid: user.id,
    nickname: user.nickname,
    headimg: user.headimg,
    user_group: user.group,
    is_rz: Number(user.certified),
    is_sm: Number(registered),
    is_card: Number(registered),
    contact_phone: user.phone,
    company_name: agent.shop,
    serviceArea: areas(agent).map(plate => `${districtOf({ districtId: plate.districtId })}${plate.name}`).join('、'),
    serviceHouse: estates,
    serviceHouseText: estates.join('、') || '暂未填写',
    totalCount1: homes.length,
    countTit1: '在售房源',
    totalCount2: agent.deals,
    countTit2: '带看成交',
    totalCount3: countsOf(user.id).answers,
    countTit3: '回答问题',
    ...registered && { filings_text: '已备案', beian_tips: `经纪人备案编号：${agent.licence}` },
    chaturl: link.chat(user.id),
    havecollect: city.collects.has(ask.number('uid'), 14, user.id),
    pub_show: true,
    pub_url: `/pagesD/index/user_content_pub?ctype=${user.group}`,
    pubv_url: `/pagesD/index/user_content_pubv?ctype=${user.group}`,
    share: share(homeOf(user), `${user.nickname}的店铺`, `${companyOf(agent.userId)} · 在售${homes.length}套`, user.headimg),
  }
}

/**
 * Renames unitstext for this page and picks one label. A home that is both exclusive and urgent
 * shows as exclusive.
 */
const listed = (sale: Sale) => {
  const { unitstext, ...row } = feedSale(sale)
  return { ...row, unitsText: unitstext, user_type: '', recommend_label: sale.exclusive ? '独家' : sale.urgent ? '急售' : '' }
}

/**
 * Without hv the list holds all the agent's homes; any other number than 0 keeps those with a
 * video.
 */
export const agentList = (ask: Ask) => ask.page(salesBy(asked(ask).user.id).filter(({ has }) => !ask.number('hv') || has.video), listed)
export const agentAsk = (ask: Ask) => answersOf(ask, asked(ask).user.id)
export const agentContList = (ask: Ask) => postsOf(ask, asked(ask).user.id)

export function esf_agent_poster(ask: Ask) {
  const { agent, user } = asked(ask)
  // The card's path gets the origin in front, so the answer is a full address as plain text.
  return `${ask.origin}${cardOf(ask, homeOf(user), user.id, agent.shop)}`
}
