/*
 * Fills the tables of exchanges and drives with past entries when it is loaded. The drives go
 * through startDrive and cut, so what each friend takes off is worked out there, not written here.
 */
import { cut, exchanges, freeGifts, gifts, startDrive } from './gifts'
import { daysAgo } from './time'
import { TRIAL_AGENT, TRIAL_CONSULTANT, TRIAL_RESIDENT } from './users'

for (const [userId, place, days] of [[TRIAL_RESIDENT, 1, 26], [TRIAL_AGENT, 0, 9], [TRIAL_CONSULTANT, 2, 7], [TRIAL_RESIDENT, 4, 3]] as const)
  exchanges.add({ userId, giftId: gifts.rows[place]!.id, time: daysAgo(days, 16, 20), collected: days > 7 })

const past: [userId: number, gift: number, days: number, friends: number][] = [
  [TRIAL_RESIDENT, 4, 30, 3], [TRIAL_RESIDENT, 2, 12, 2], [TRIAL_RESIDENT, 5, 1, 1], [TRIAL_RESIDENT, 0, 1, 4],
  [TRIAL_AGENT, 1, 2, 3], [TRIAL_CONSULTANT, 2, 0, 1], [14, 3, 1, 14],
]
for (const [userId, place, days, friends] of past) {
  const drive = startDrive(userId, freeGifts.rows[place]!.id, daysAgo(days, 9, 12))
  // The owner's own cut is already in from startDrive, so a gift with 3 helpers is down to nothing
  // after 3 friends. Multiplying by 3 before the remainder of 20 gives different helpers for up to
  // 20 friends.
  for (let friend = 0; friend < friends; friend++) cut(drive, 4 + (friend * 3 + userId) % 20, daysAgo(days, 10 + friend, friend * 7))
}
