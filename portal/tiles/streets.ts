import { districts, plates } from '../city/places'
import { times } from '../city/table'
import { isDry, isInCity } from './land'
import { spotOf, type Spot } from './plane'

/** From the lanes between the houses up to the main roads. */
export type Rank = 0 | 1 | 2 | 3

export interface Street {
  rank: Rank
  name: string
  line: Spot[]
}

/** The net has a line every `STEP` units each way. */
export const STEP = 1.5
const REACH = 56

/** Where two lines of the net cross; they wave a little. */
export const crossing = (column: number, row: number): Spot => {
  const [x, y] = [column * STEP, row * STEP]
  return [x + 2.4 * Math.sin(y / 15 + 0.6) + 1.1 * Math.sin((x + y) / 19), y + 2.2 * Math.sin(x / 18 - 0.4) + Math.sin((x - y) / 21)]
}

const rankOf = (line: number): Rank => line % 16 === 0 ? 3 : line % 4 === 0 ? 2 : line % 2 === 0 ? 1 : 0

/** A number from 0 to 1 that is always the same for the same place. */
export const chance = (column: number, row: number, seed = 0) => {
  const mixed = Math.sin(column * 127.1 + row * 311.7 + seed * 74.7) * 43758.5453
  return mixed - Math.floor(mixed)
}

const quarters = plates.rows.map(plate => ({ at: spotOf(plate), district: districts.must(plate.districtId) }))

/** The nearest quarter, and how far outside of it a spot lies. */
export const quarterOf = ([x, y]: Spot) =>
  quarters.map(({ at, district }) => ({ district, away: Math.max(Math.abs(x - at[0]), Math.abs(y - at[1])) - 7 }))
    .reduce((nearest, one) => one.away < nearest.away ? one : nearest)

/** How far out of the quarters streets of each rank go. */
const outskirts: Record<Rank, number> = { 0: 2.5, 1: 4, 2: 9, 3: 30 }

/** The streets that addresses name are those in the middle of their district: two each way. */
const known = new Map(districts.rows.flatMap(({ id, streets }) => [true, false].flatMap(across => {
  const own = quarters.filter(({ district }) => district.id === id)
  const middle = own.reduce((sum, { at }) => sum + at[across ? 1 : 0], 0) / own.length / STEP
  const nearest = (every: number, besides?: number) => {
    const line = Math.round(middle / every) * every
    return line === besides ? line + every : line
  }
  const main = nearest(16)
  return [main, nearest(4, main)].map((line, n): [string, string] => [`${id} ${across} ${line}`, streets[(across ? 0 : 2) + n] ?? ''])
})))

const [first, second] = ['文春和康兴景枫兰荷柳书锦新向金银', '昌晖安宁华明林亭塘荫香绣民阳鼎河']

function nameOf(across: boolean, line: number, spot: Spot) {
  const { id } = quarterOf(spot).district
  const place = (line + REACH + id * 37) * 7
  return known.get(`${id} ${across} ${line}`) ?? `${first[place % 16]}${second[(place >> 4) % 16]}${across ? '路' : '街'}`
}

/** The pieces of one line of the net, cut where it leaves the town or gets another name. */
function piecesOf(across: boolean, line: number): Street[] {
  const rank = rankOf(line)
  const spot = (at: number) => across ? crossing(at, line) : crossing(line, at)
  /** Streets end at others of their kind. */
  const block = rank > 1 ? 4 : 2
  const isOpen = times(REACH * 2 / block).map(n => {
    const from = n * block - REACH
    const middle = spot(from + block / 2)
    if (!isInCity(middle) || quarterOf(middle).away > outskirts[rank]) return false
    // Here and there a lane is missing, and the blocks are larger.
    return rank > 1 || chance(line, n, across ? 1 : 2) > (rank ? 0.12 : 0.4)
  })
  // Only main roads have bridges, and these are short.
  const isWet = times(REACH * 2).map(n => rank === 3 && !isDry(spot(n - REACH)))
  const isBridge = (n: number) => isWet.indexOf(false, n) - isWet.lastIndexOf(false, n) < 7
  const pieces: Street[] = []
  let piece: Street | undefined
  for (const n of times(REACH * 2)) {
    const name = isOpen[Math.floor(n / block)] && isBridge(n) && isBridge(n + 1) ? nameOf(across, line, spot(n - REACH)) : ''
    if (name !== piece?.name) pieces.push(piece = { rank, name, line: [spot(n - REACH)] })
    piece.line.push(spot(n + 1 - REACH))
  }
  return pieces.filter(({ name }) => name)
}

export const streets = times(REACH * 2 + 1).flatMap(n => [...piecesOf(true, n - REACH), ...piecesOf(false, n - REACH)])
