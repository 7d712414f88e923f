import { city } from '../city'
import type { Consultant } from '../city/people'
import { homeOf, link } from '../links'

export const badgeOf = ({ certified }: { certified: boolean }) => certified ? '/static/img/sfrzi.png' : ''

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
