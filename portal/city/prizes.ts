import { photo } from '../photo'
import type { Gift as Art } from '../pictures/kit/gifts'
import { Table, table } from './table'
import { daysAgo } from './time'
import { TRIAL_RESIDENT } from './users'

/** What the wheel holds, in its order. `worth` tells a prize from a blank. */
const wheel: [name: string, art: Art, chance: number, left: number, points: number, worth: boolean][] = [
  ['扫地机器人', 'robot', 1, 1, 0, true], ['谢谢参与', 'smile', 34, 1e9, 0, false], ['5积分', 'points', 25, 1e9, 5, true], ['电影票一张', 'film', 5, 30, 0, true],
  ['再接再厉', 'smile', 20, 1e9, 0, false], ['20积分', 'points', 10, 1e9, 20, true], ['Veranto\n帆布袋', 'bag', 6, 60, 0, true], ['洗车券', 'wash', 4, 40, 0, true],
]

export const prizes = table(99701, wheel, (_, [name, art, chance, left, points, worth]) => ({
  name,
  chance,
  left,
  points,
  worth,
  thumb: photo('gift', art, { w: 120, h: 120 }),
}))

/** The prize that a draw between 0 and 1 falls on: a likely one takes up more of that. */
export function prizeAt(stock: readonly typeof prizes.rows[number][], drawn: number) {
  let rest = drawn * stock.reduce((sum, { chance }) => sum + chance, 0)
  for (const prize of stock) {
    rest -= prize.chance
    if (rest < 0) return prize
  }
  return stock[0]!
}

/** What a draw takes, in points. */
export const COST = 10

/** Draws of prizes, of which some cost nothing, and those that were earned by sharing. */
export const draws = new Table<{ userId: number; prizeId: number; time: number; free?: boolean }>(99801)
export const extraDraws = new Table<{ userId: number; time: number }>(99901)

for (const [userId, place, ago] of [[TRIAL_RESIDENT, 3, 41], [TRIAL_RESIDENT, 6, 12], [11, 3, 2], [12, 7, 1], [13, 5, 1], [14, 2, 0], [15, 6, 0]] as const) {
  const prize = prizes.rows[place]
  if (prize) draws.add({ userId, prizeId: prize.id, time: daysAgo(ago, 9 + place, place * 7) })
}
