/*
 * Settles an application in place, on the rows of `city`. `judge` writes the verdict into the
 * certificate and, for a granted one that isn't a card, marks its user as certified. If the
 * certificate names a profession, `takeUp` copies the form's name and photo to the user, drops the
 * old agent and consultant rows and adds a beginner's row for the new one.
 */
import { city } from '../city'
import { certificateOf, type Certificate } from '../city/certificates'
import { agentOf, consultantOf } from '../city/people'
import { AGENT, CONSULTANT, type Profession, type User } from '../city/users'

/** Grants or refuses what somebody has applied for. */
export function judge(certificate: Certificate, granted: boolean) {
  certificate.state = granted ? 1 : 3
  if (!granted || certificate.kind === 'card') return
  const user = city.users.must(certificate.userId)
  user.certified = true
  if (certificate.group) takeUp(user, certificate.group, certificate)
}

/** From now on the user works in this profession, and in no other, and is known to customers by name and face. */
function takeUp(user: User, group: Profession, { form, photo }: Certificate) {
  const person = certificateOf(user.id, 'person')
  // The name in this form wins, else that of a personal certificate, which counts only once it is
  // granted (state 1). With neither, the nickname stays.
  const name = form.realname || (person?.state === 1 && person.form.realname)
  Object.assign(user, { group, nickname: name || user.nickname, headimg: photo || user.headimg })
  // Old rows go before a new one is added: done afterwards, the lookup by user could find the new
  // row and remove it.
  city.agents.remove(agentOf(user.id)?.id ?? 0)
  city.consultants.remove(consultantOf(user.id)?.id ?? 0)
  const beginner = { userId: user.id, years: 0, score: 5, intro: user.signature }
  if (group === AGENT) {
    const { companyId, name: shop } = city.stores.must(Number(form.used_store_id))
    const districts = form.service_district?.split(',') ?? []
    // The form holds district ids as text joined by commas, so the numeric ids are compared as
    // text: "3,7" gives the agent all plates of districts 3 and 7.
    const plateIds = city.plates.where(({ districtId }) => districts.includes(String(districtId))).map(({ id }) => id)
    city.agents.add({ ...beginner, companyId, shop, plateIds, deals: 0, hottag: '', licence: '' })
  }
  if (group === CONSULTANT) city.consultants.add({ ...beginner, projectId: city.projects.must(Number(form.hid)).id, served: 0, hits: 0, tags: [] })
}
