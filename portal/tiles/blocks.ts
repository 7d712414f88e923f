import { times } from '../city/table'
import { isDry, isGreen, motorways } from './land'
import { farFrom, type Spot } from './plane'
import { chance, crossing, quarterOf } from './streets'

type Box = readonly [left: number, top: number, width: number, height: number]

/** The corners of a part of the block that begins at a crossing and is `size` lines wide. */
const corners = (column: number, row: number, size: number, [left, top, width, height]: Box = [0, 0, 1, 1]): Spot[] =>
  ([[left, top], [left + width, top], [left + width, top + height], [left, top + height]] as const).map(([x, y]) => crossing(column + x * size, row + y * size))

/** The ground as patches between streets, `size` lines wide: town or fields, and which of their colours. */
export const patches = (size: number) => times(28 * 28).map(n => {
  const [column, row] = [(n % 28 - 14) * size, (Math.floor(n / 28) - 14) * size]
  return { area: corners(column, row, size), isTown: quarterOf(crossing(column + size / 2, row + size / 2)).away < 4, turn: chance(column, row) }
})

const rows = (across: number, down: number, width: number, height: number): Box[] =>
  times(across * down).map(n => [
    0.16 + (n % across + 0.5) * 0.68 / across - width / 2,
    0.16 + (Math.floor(n / across) + 0.5) * 0.68 / down - height / 2,
    width, height,
  ])

/** How the houses of a block stand, as parts of it. */
const layouts: Box[][] = [
  rows(2, 3, 0.29, 0.1),
  rows(2, 4, 0.27, 0.08),
  rows(3, 3, 0.13, 0.13),
  rows(2, 2, 0.2, 0.18),
  [[0.18, 0.18, 0.64, 0.24], [0.18, 0.46, 0.26, 0.36], [0.58, 0.56, 0.24, 0.26]],
  [[0.16, 0.16, 0.68, 0.14], [0.16, 0.7, 0.68, 0.14], [0.16, 0.34, 0.14, 0.32]],
  [[0.2, 0.22, 0.6, 0.5]],
]

export interface Block {
  houses: Spot[][]
  /** A small park in the place of houses. */
  garden?: Spot[]
}

function build(column: number, row: number): Block {
  const middle = crossing(column + 0.5, row + 0.5)
  const isFree = quarterOf(middle).away < 2 && isDry(middle, 1) && !isGreen(middle) && motorways.every(({ line }) => farFrom(middle, line) > 1.2)
  if (!isFree) return { houses: [] }
  if (chance(column, row) < 0.07) return { houses: [], garden: corners(column, row, 1, [0.12, 0.12, 0.76, 0.76]) }
  const layout = layouts[Math.floor(chance(column, row, 3) * layouts.length)] ?? []
  return { houses: layout.filter((_, n) => chance(column, row, 5 + n) > 0.1).map(house => corners(column, row, 1, house)) }
}

const known = new Map<string, Block>()

/** What stands between four crossings. */
export function blockAt(column: number, row: number) {
  const key = `${column} ${row}`
  const block = known.get(key) ?? build(column, row)
  known.set(key, block)
  return block
}
