import { city } from '../city'
import { credit } from '../city/assets'
import { isToday } from '../city/time'

/** What a new user is worth to whoever has brought them, in yuan. */
export const REWARD = 5

const invitedBy = (userId: number) => city.users.rows.find(({ id }) => city.invites.has(id, 'user', userId))

/** Notes who has brought a user that is new today, once, and pays for it. */
export function invited(by: number, userId: number) {
  const user = city.users.get(userId)
  if (!user || by === userId || !city.users.get(by) || !isToday(user.joined) || invitedBy(userId)) return
  city.invites.set(by, 'user', userId)
  credit(by, REWARD, '邀请好友注册', { label: '红包' })
}

export const invitesOf = (userId: number) => city.invites.by(userId, 'user')
