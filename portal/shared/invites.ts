import { city } from '../city'
import { credit } from '../city/assets'
import { daysAgo, isToday } from '../city/time'

/** What a new user is worth to whoever has brought them, in yuan. */
export const REWARD = 5

/** Friends whom residents have brought before; nobody of today's users is among them. */
for (const [inviter, count] of [[6, 7], [13, 5], [9, 4], [17, 3], [1, 2], [21, 2], [11, 1]] as const)
  for (let friend = 0; friend < count; friend++) city.invites.set(inviter, 'user', -inviter * 10 - friend, daysAgo(friend * 3 + inviter))

const invitedBy = (userId: number) => city.users.rows.find(({ id }) => city.invites.has(id, 'user', userId))

/** Notes who has brought a user that is new today, once, and pays for it. */
export function invited(by: number, userId: number) {
  const user = city.users.get(userId)
  if (!user || by === userId || !city.users.get(by) || !isToday(user.joined) || invitedBy(userId)) return
  city.invites.set(by, 'user', userId)
  credit(by, REWARD, '邀请好友注册', { label: '红包' })
}

export const invitesOf = (userId: number) => city.invites.by(userId, 'user')
