import { FAMOUS_PROJECT } from './projects'
import { Table } from './table'
import { daysAgo, isToday } from './time'
import { TRIAL_RESIDENT, users } from './users'

/** What users leave behind: sign-ups, subscriptions, viewing orders and reports. */
export interface Lead {
  /** The operation that it came with. */
  kind: string
  /** What it is about: a project, a listing or an agent. */
  about: string
  objectId: number
  userId: number
  name: string
  phone: string
  text: string
  time: number
}

export const leads = new Table<Lead>(99001)

/** Points that came in, or went out for what they cost (then they are negative). */
export const points = new Table<{ userId: number; task: string; account: number; text: string; time: number }>(99301)

/** Changes a user's points and notes why. Those for a task are paid once a day, see `earnedToday`. */
export function earn(userId: number, account: number, text: string, task = '') {
  users.must(userId).points += account
  return points.add({ userId, task, account, text, time: Date.now() })
}

/** All that a user has ever earned: what is spent costs no level. */
export const earnedBy = (userId: number) =>
  points.where(record => record.userId === userId && record.account > 0).reduce((sum, { account }) => sum + account, 0)

/** Red envelopes that were claimed; each occasion gives a user one a day. */
export const envelopes = new Table<{ userId: number; occasion: string; money: number; time: number }>(99501)

envelopes.add({ userId: TRIAL_RESIDENT, occasion: `house ${FAMOUS_PROJECT}`, money: 0.88, time: daysAgo(2) })

/** What a user has claimed on an occasion today, if anything. */
export const claimedToday = (userId: number, occasion: string) =>
  envelopes.rows.find(envelope => envelope.userId === userId && envelope.occasion === occasion && isToday(envelope.time))

export const earnedToday = (userId: number, task: string) =>
  points.rows.some(record => record.userId === userId && record.task === task && isToday(record.time))

/** What others have earned by sharing and liking. */
for (const [index, userId] of [7, 12, 5, 16, 9, 21, 11, 14, 6, 18, 20, 8].entries()) {
  for (let turn = 0; turn <= index % 4; turn++) {
    const way = (index + turn) % 2 ? 'share house' : 'zan house_comment'
    envelopes.add({
      userId,
      occasion: `dayenve_${way} ${FAMOUS_PROJECT + turn}`,
      money: [0.38, 0.18, 0.28, 0.12][(index + turn) % 4] ?? 0.1,
      time: daysAgo(turn % 3, 8 + (index % 9), index * 7 + ((turn * 13) % 50)),
    })
  }
}
