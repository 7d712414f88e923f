import { photo } from '../photo'
import { agents, consultants } from './people'
import { plates } from './places'
import { storeNamed } from './stores'
import { Table } from './table'
import { AGENT, CONSULTANT, users, type Profession } from './users'

/** What somebody has applied for: to be known by name, by business card, or by profession. There is one of a kind for each user. */
export interface Certificate {
  userId: number
  kind: 'person' | 'card' | 'profession'
  /** 1 granted, 2 being judged, 3 refused. */
  state: 1 | 2 | 3
  /** The profession's user group. */
  group?: Profession
  /** The form as it was sent. */
  form: Record<string, string>
  photo: string
}

export const certificates = new Table<Certificate>(99001)

export const certificateOf = (userId: number, kind: Certificate['kind']) => certificates.rows.find(row => row.userId === userId && row.kind === kind)

/** Whoever works in a profession was certified for it one day. */
function grant(userId: number, group: Profession, firm: string, form: Certificate['form']) {
  const { nickname: realname, phone: servicephone, headimg } = users.must(userId)
  const id_number = `99000019900307${String(userId).padStart(4, '0')}`
  const granted = { userId, state: 1 } as const
  certificates.add({ ...granted, kind: 'person', form: { realname, id_number }, photo: photo('idcard', userId, { text: `${realname} ${id_number}` }) })
  certificates.add({ ...granted, kind: 'card', form: {}, photo: photo('namecard', userId, { text: `${realname} ${firm} ${servicephone}` }) })
  certificates.add({ ...granted, kind: 'profession', group, form: { realname, servicephone, ...form }, photo: group === CONSULTANT ? headimg : '' })
}

for (const { userId, shop, plateIds } of agents.rows) {
  const areas = plateIds.map(id => plates.must(id).districtId)
  grant(userId, AGENT, shop, { used_store_id: String(storeNamed(shop)?.id ?? 0), service_district: areas.join() })
}
for (const { userId, projectId } of consultants.rows) grant(userId, CONSULTANT, '置业顾问', { hid: String(projectId), manager: '周文博', managerphone: '13900000009' })
