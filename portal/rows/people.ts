import { city } from '../city'
import { consultantsOf, type Agent, type Consultant } from '../city/people'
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
export function agentItem({ userId, companyId }: Agent, ask: Ask) {
  const user = city.users.must(userId)
  const theirs = (home: { userId: number, open: boolean }) => home.open && home.userId === userId
  return {
    uid: userId,
    url: homeOf(user),
    headimg: user.headimg,
    username: user.nickname,
    company_name: city.companies.must(companyId).name,
    ecount: city.sales.where(theirs).length,
    zcount: city.rents.where(theirs).length,
    phone: user.phone,
    chaturl: link.chat(userId),
    havecollect: city.collects.has(ask.number('uid'), 14, userId),
  }
}
