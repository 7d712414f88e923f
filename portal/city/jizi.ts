import { DAY, daysAgo } from './time'
import { Table } from './table'
import { TRIAL_RESIDENT } from './users'

/** A game of characters: whoever has all of a phrase wins a gift. */
export interface Collecting { name: string; phrase: string; gift: string; left: number; from: number; until: number; collectUntil: number }

const WEEK = 7 * DAY
const now = Date.now()

/** Two are under way, one is over, one has given everything away, and one begins soon. */
export const collectings = new Table<Collecting>(1).fill<Collecting>([
  { name: '集字换新家好礼', phrase: '安家乐', gift: '四件套', left: 18, from: daysAgo(12), until: now + WEEK, collectUntil: now + 2 * WEEK },
  { name: '集字送好礼', phrase: '好房送大礼', gift: '空气炸锅', left: 36, from: daysAgo(5), until: now + WEEK, collectUntil: now + 3 * WEEK },
  { name: '金秋集字', phrase: '金秋有礼', gift: '保温杯', left: 12, from: daysAgo(60), until: daysAgo(40), collectUntil: daysAgo(20) },
  { name: '新房集字', phrase: '好房有礼', gift: '抱枕', left: 0, from: daysAgo(12), until: now + WEEK, collectUntil: now + 2 * WEEK },
  { name: '迎新年集福字', phrase: '新年快乐', gift: '新春礼盒', left: 50, from: now + 3 * DAY, until: now + 2 * WEEK, collectUntil: now + 3 * WEEK },
], (_, one) => one)

/** What somebody has drawn, and the chances that friends and shares have brought. */
export const characters = new Table<{ gameId: number; userId: number; value: string }>(197001)
export const chances = new Table<{ gameId: number; userId: number; count: number; by: number; time: number }>(198001)
export const collected = new Table<{ gameId: number; userId: number; time: number; handedOut: boolean }>(199001)

for (const [index, userId] of [8, 14, 5, 19, 11, 7, 16, 22, 10].entries()) {
  collected.add({ gameId: index % 3 ? 2 : 4, userId, time: daysAgo(4 - index % 4, 9 + index, 12), handedOut: index % 2 === 0 })
}
for (const value of ['好', '房', '房']) characters.add({ gameId: 2, userId: TRIAL_RESIDENT, value })
for (const [gameId, phrase, days] of [[1, '安家乐', 2], [3, '金秋有礼', 45]] as const) {
  for (const value of phrase) characters.add({ gameId, userId: TRIAL_RESIDENT, value })
  collected.add({ gameId, userId: TRIAL_RESIDENT, time: daysAgo(days), handedOut: false })
}
