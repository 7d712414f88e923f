/*
 * Gathers the people around an estate: agents, their latest work and the questions asked.
 * agentsNear takes agents with at least one plate in the estate's district, and both agentList and
 * agentOnDuty draw on it. News comes from the sales in the estate, the latest refreshed first, and
 * questions with the same text are told once. Bare estates get empty lists, but still an agent on
 * duty.
 */
import { city } from '../../../city'
import { isBareEstate } from '../../../city/estates'
import { salesBy, salesIn } from '../../../city/listings'
import { ago } from '../../../city/time'
import { AGENT, TRIAL_AGENT } from '../../../city/users'
import { homeOf, link } from '../../../links'
import { agentItem, priceText } from '../../../rows'
import type { Ask } from '../../../script'
import type { Estate } from './facts'

/** Agents who know the district. */
export const agentsNear = ({ districtId }: { districtId: number }) =>
  city.agents.where(({ plateIds }) => city.plates.some(plateIds).some(plate => plate.districtId === districtId))

/** Agents of the estate, as its page names them. */
export function agentList(estate: Estate, ask: Ask) {
  // The district alone would find agents for a bare estate too, so it has to be ruled out here.
  const agents = isBareEstate(estate) ? [] : agentsNear(estate)
  // The total counts every agent found, while the list stops at three: eight agents give a total
  // of 8 and three rows.
  return {
    total: agents.length,
    list: agents.slice(0, 3).map(agent => {
      // Taken out of the row, so that they go out under the new names and not under both.
      const { username, url, ...row } = agentItem(agent, ask)
      return { ...row, nickname: username, homeurl: url }
    }),
  }
}

/** The agent whom the page's foot offers. */
export function agentOnDuty(estate: Estate) {
  // With nobody in the district the first agent of the table steps in, and with an empty table the
  // trial agent, so must is always given an id.
  const agent = agentsNear(estate)[0] ?? city.agents.rows[0]
  const user = city.users.must(agent?.userId ?? TRIAL_AGENT)
  return {
    uid: user.id, username: user.nickname, headimg: user.headimg, phone: user.phone,
    homeurl: homeOf(user), chaturl: link.chat(user.id), housecount: salesBy(user.id).length,
  }
}

/** What agents have done lately with homes of the estate. */
export const agentNews = (estate: Estate) => isBareEstate(estate) ? [] : salesIn(estate).sort((a, b) => b.refreshed - a.refreshed).slice(0, 5).map(sale => {
  // Owners refresh homes as well, hence the choice between two descriptions by the user's group.
  const user = city.users.must(sale.userId)
  return {
    agentUrl: homeOf(user),
    headimg: user.headimg,
    nickname: user.nickname,
    desc: user.group === AGENT ? '小区专家' : '业主',
    pubdesc: `${ago(sale.refreshed)}更新了房源`,
    housedesc: `${sale.layout} ${sale.area}㎡ ${priceText(sale)}`,
    houseimg: sale.thumb,
    esfUrl: link.sale(sale.id),
  }
})

/** What people ask about the estate and its homes. */
export const askList = (estate: Estate) => isBareEstate(estate) ? [] : city.asks
  .where(({ projectId, saleId }) => projectId === estate.id || city.sales.get(saleId)?.estateId === estate.id)
  .filter(({ text }, index, all) => all.findIndex(ask => ask.text === text) === index)
  .slice(0, 4)
  .map(({ id, text }) => ({ url: link.ask(id), title: text, reply: city.answers.rows.find(({ askId }) => askId === id)?.text ?? '' }))
