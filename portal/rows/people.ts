import { city } from '../city'
import { companyOf, consultantsOf, type Agent, type Consultant } from '../city/people'
import { rentsBy, salesBy } from '../city/listings'
import type { Project } from '../city/projects'
import { homeOf, link } from '../links'
import type { Ask } from '../script'

export const badgeOf = ({ certified }: { certified: boolean }) => certified ? '/static/img/sfrzi.png' : ''

/** The chat with the consultant of a project; empty when it has none. */
export function chatAbout({ id }: Project) {
  const consultant = consultantsOf(id)[0]
  return consultant ? link.chat(consultant.userId, id) : ''
}

/** A property consultant as a card among other things. */
export function consultantCard({ userId, projectId }: Consultant) {
  const user = city.users.must(userId)
  return {
    homeurl: homeOf(user),
    headimg: user.headimg,
    rzico: badgeOf(user),
    nickname: user.nickname,
    hname: city.projects.must(projectId).name,
    chaturl: link.chat(userId, projectId),
  }
}

/** A property consultant, as most lists spell it. */
export function consultantItem({ id, userId, projectId }: Consultant) {
  const user = city.users.must(userId)
  return {
    id,
    uid: userId,
    url: homeOf(user),
    headimg: user.headimg,
    rzico: badgeOf(user),
    nickname: user.nickname,
    phone: user.phone,
    chaturl: link.chat(userId, projectId),
  }
}

/** An agent with what there is to see of them. */
export function agentItem({ userId }: Agent, ask: Ask) {
  const user = city.users.must(userId)
  return {
    uid: userId,
    url: homeOf(user),
    headimg: user.headimg,
    username: user.nickname,
    company_name: companyOf(userId),
    ecount: salesBy(userId).length,
    zcount: rentsBy(userId).length,
    phone: user.phone,
    chaturl: link.chat(userId),
    havecollect: city.collects.has(ask.number('uid'), 14, userId),
  }
}
