/*
 * Selects the agents of one company and turns an agent's row into a card with the score to one
 * decimal and up to four homes for sale.
 */
import { city } from '../../city'
import { salesBy } from '../../city/listings'
import { companyOf, type agents } from '../../city/people'
import { homeOf, link } from '../../links'
import { saleCard } from '../../rows'

type Agent = typeof agents.rows[number]

export const practitionersOf = (companyId: number) => city.agents.where(agent => agent.companyId === companyId)

/** A registered agent with some homes; whoever has just begun can't be reached through the registry. */
export function practitioner({ userId, score, years }: Agent) {
  const user = city.users.must(userId)
  // One year still counts as new and leaves both the chat link and the phone empty; from two years
  // on both are filled.
  const isNew = years < 2
  return {
    uid: userId,
    headimg: user.headimg,
    realname: user.nickname,
    company_name: companyOf(userId),
    xinyong: score.toFixed(1),
    url: homeOf(user),
    chat_url: isNew ? '' : link.chat(userId),
    call_phone: isNew ? '' : user.phone,
    house_data: salesBy(userId).slice(0, 4).map(saleCard),
  }
}
