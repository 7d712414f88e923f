/*
 * Decides which names each tile shows and where their characters stand. Names from the city's
 * data, the land and the streets form one list in order of importance; `place` lays them out for a
 * whole scale, level around a spot or along a line, and leaves out those that hit an earlier one.
 * A label is filed under all tiles that its box touches, so neighbouring tiles draw the same label
 * and it continues across their border. `labelsOn` does this layout on the first request for a
 * scale and then reuses it.
 */
import { estates, schools } from '../city/estates'
import { districts, plates } from '../city/places'
import { projects } from '../city/projects'
import { measure, type Point } from '../pictures/kit/svg'
import { greens, lakes, motorways, rivers, towns } from './land'
import type { TextKind } from './looks'
import { onWorld, spotOf, type Spot } from './plane'
import { streets } from './streets'

/**
 * Places are px on the whole map at one scale, not within a tile, and `turn` is in radians. `at`
 * follows the order of the characters in `text`, as the drawing pairs them by index.
 */
export interface Label {
  text: string
  kind: TextKind
  size: number
  /** The middle of each character. */
  at: Point[]
  /** How far they are turned. */
  turn: number
  /** The point that the text belongs to. */
  dot?: Point
}

interface Name {
  text: string
  kind: TextKind
  size: number
  /** The scales at which it is shown. */
  from: number
  /**
   * The last scale, itself included; without it the name stays up to 18.
   */
  to?: number
  /** Stands above its place, beside a dot on it, or along a line. */
  spot?: Spot
  dotted?: boolean
  line?: Spot[]
}

/**
 * The mean of the corners. An empty area gives NaN, and `put` then finds no tile for the label, so
 * a district without plates simply has no name on the map.
 */
const middleOf = (area: readonly Spot[]): Spot => {
  const sum = area.reduce(([x, y], [east, north]): Spot => [x + east, y + north], [0, 0])
  return [sum[0] / area.length, sum[1] / area.length]
}

/** All names of the map; the first ones take the room that they need. */
const names: Name[] = [
  { text: '诺城', kind: 'place', size: 20, from: 7, to: 10, spot: [2, 8] },
  ...towns.map(({ name, at }): Name => ({ text: name, kind: 'place', size: 13, from: 8, to: 12, spot: at })),
  ...districts.rows.map(({ id, name }): Name => ({
    text: name,
    kind: 'place',
    size: 15,
    from: 11,
    to: 12,
    spot: middleOf(plates.where(one => one.districtId === id).map(spotOf)),
  })),
  ...lakes.map(({ name, area }): Name => ({
    text: name,
    kind: 'water',
    size: 12,
    from: area.length && Math.abs(middleOf(area)[0]) > 100 ? 9 : 13,
    spot: middleOf(area),
  })),
  ...rivers.filter(({ name }) => name).map(({ name, line }): Name => ({ text: name, kind: 'water', size: 13, from: name === '诺江' ? 10 : 15, line })),
  ...greens.filter(({ name }) => name).map(({ name, area }): Name => ({ text: name, kind: 'green', size: 12, from: 13, spot: middleOf(area) })),
  ...plates
    .where(({ name }) => ![...lakes, ...greens].some(one => one.name === name))
    .map((plate): Name => ({ text: plate.name, kind: 'place', size: 13, from: 13, spot: spotOf(plate) })),
  ...motorways.map(({ name, line }): Name => ({ text: name, kind: 'street', size: 11, from: 12, line })),
  ...[3, 2, 1, 0].flatMap(rank =>
    streets
      .filter(street => street.rank === rank)
      .map(({ name, line }): Name => ({ text: name, kind: 'street', size: rank === 3 ? 12 : 11, from: (16 - Math.max(rank - 0.5, 0)) | 0, line })),
  ),
  ...schools.rows.map((school): Name => ({ text: school.name, kind: 'point', size: 11, from: 15, spot: spotOf(school), dotted: true })),
  ...estates
    .where(({ id }) => !projects.get(id))
    .map((estate): Name => ({ text: estate.name, kind: 'point', size: 11, from: 16, spot: spotOf(estate), dotted: true })),
]

/** Every character that the map writes. */
export const letters = [...new Set(names.flatMap(({ text }) => [...text]))].sort().join('')

const apart = 380

/** The places of a text along a line: again and again on a long one, nowhere on one that is too short. */
function along(line: readonly Point[], text: string, size: number): Pick<Label, 'at' | 'turn'>[] {
  // The way in px from the start of the line to each of its points.
  const lengths = [0]
  for (const [n, [x, y]] of line.entries()) {
    const [x1, y1] = line[n - 1] ?? [x, y]
    if (n) lengths.push((lengths[n - 1] ?? 0) + Math.hypot(x - x1, y - y1))
  }
  const total = lengths.at(-1) ?? 0
  const step = size * 1.2
  // Four characters of size 12 are 14.4 px apart and need a line of at least 80.64 px.
  if (total < step * text.length * 1.4) return []
  function pointAt(way: number): Point {
    // The first point at or beyond `way` ends the segment; it is at least 1, because point 0 has
    // no segment before it.
    const n = Math.max(1, lengths.findIndex(length => length >= way))
    const [[x1, y1], [x2, y2]] = [line[n - 1] ?? [0, 0], line[n] ?? [0, 0]]
    const [from, to] = [lengths[n - 1] ?? 0, lengths[n] ?? 1]
    // Two equal points in a row make a segment without length; the 1 avoids dividing zero by zero.
    const share = (way - from) / (to - from || 1)
    return [x1 + (x2 - x1) * share, y1 + (y2 - y1) * share]
  }
  // A line of 900 px carries its text twice, with the middles at 225 and 675 px.
  const count = Math.max(1, Math.round(total / apart))
  return Array.from({ length: count }, (_, n) => {
    const middle = total * (n + 0.5) / count
    const places = [...text].map((_, i) => pointAt(middle + (i - (text.length - 1) / 2) * step))
    const [[x1, y1], [x2, y2]] = [places[0] ?? [0, 0], places.at(-1) ?? [0, 0]]
    const isUpright = Math.abs(y2 - y1) > Math.abs(x2 - x1) * 1.2
    // Text must read from left to right, or downwards on a steep line, whichever way the line was
    // drawn.
    if (isUpright ? y2 < y1 : x2 < x1) places.reverse()
    const slope = Math.atan2(y2 - y1, x2 - x1) - (isUpright ? Math.PI / 2 : 0)
    // Taking off the nearest half turn keeps characters from standing on their heads: a slope of
    // 170 degrees becomes -10. It also makes up for reversed places, whose slope differs by just a
    // half turn.
    return { at: places, turn: slope - Math.round(slope / Math.PI) * Math.PI }
  })
}

/** The places of a text that stands level around a place. */
function level(text: string, size: number, x: number, y: number) {
  // `end` is the right side of the characters so far; each one's middle lies half its own width
  // before it.
  let end = x - measure(text) * size / 2
  return [...text].map((letter): Point => {
    const width = measure(letter) * size
    end += width
    return [end - width / 2, y]
  })
}

const edge = 4

/** The labels of each tile of a scale, by "x y". Where two would lie on each other, the first one stays. */
function place(scale: number) {
  const tiles = new Map<string, { label: Label; box: [number, number, number, number] }[]>()
  const px = (spot: Spot): Point => {
    const [x, y] = onWorld(spot)
    return [x * 2 ** scale, y * 2 ** scale]
  }

  function put(label: Label) {
    const xs = label.at.map(([x]) => x)
    const ys = label.at.map(([, y]) => y)
    const box: [number, number, number, number] = [
      Math.min(...xs) - label.size / 2 - edge,
      Math.min(...ys) - label.size / 2 - edge,
      Math.max(...xs) + label.size / 2 + edge,
      Math.max(...ys) + label.size / 2 + edge,
    ]
    const keys: string[] = []
    // A box from 250 to 520 px touches tiles 0, 1 and 2. The 256 must equal `SIZE` of the tiles.
    for (let x = Math.floor(box[0] / 256); x <= box[2] / 256; x++) for (let y = Math.floor(box[1] / 256); y <= box[3] / 256; y++) keys.push(`${x} ${y}`)
    // Boxes that overlap share at least one tile, so looking through the touched tiles is enough.
    // This comes before anything is filed: a label goes on all its tiles or on none.
    const isTaken = keys.some(key => tiles.get(key)?.some(({ box: other }) => box[0] < other[2] && box[2] > other[0] && box[1] < other[3] && box[3] > other[1]))
    if (isTaken) return
    for (const key of keys) tiles.set(key, [...(tiles.get(key) ?? []), { label, box }])
  }

  // The order of `names` decides who wins a place. Streets start by rank: for 3, 2, 1 and 0 the
  // formula gives 13.5, 14.5, 15.5 and 16, cut to 13, 14, 15 and 16.
  for (const { text, kind, size, from, to = 18, spot, line, dotted } of names) {
    if (scale < from || scale > to) continue
    // Each repeat is placed on its own, so one may be dropped while the others stay.
    if (line) along(line.map(px), text, size).forEach(places => put({ text, kind, size, ...places }))
    if (!spot) continue
    const [x, y] = px(spot)
    // y grows downwards, so a dotted name stands below its dot.
    put({ text, kind, size, turn: 0, at: level(text, size, x, dotted ? y + size : y), dot: dotted ? [x, y] : undefined })
  }
  return tiles
}

const known = new Map<number, ReturnType<typeof place>>()

export function labelsOn(scale: number, x: number, y: number) {
  const there = known.get(scale) ?? place(scale)
  known.set(scale, there)
  return (there.get(`${x} ${y}`) ?? []).map(({ label }) => label)
}
