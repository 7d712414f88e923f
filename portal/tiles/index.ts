/*
 * Paints one square tile of the map and can pack it as a PNG. When the module loads, land, streets
 * and railways become shapes in px of the scale-0 world, kept with their bounding boxes. `draw`
 * multiplies them by 2 ** scale, drops those whose box misses the tile, moves the rest to the
 * tile's own dots and paints from the ground up to the texts. Houses and labels are looked up for
 * the tile at hand instead.
 */
import { times } from '../city/table'
import type { Point } from '../pictures/kit/svg'
import { blockAt, patches } from './blocks'
import { Canvas, channels } from './canvas'
import { labelsOn } from './labels'
import { greens, lakes, motorways, railways, rivers } from './land'
import { write } from './letters'
import { looks, type Look } from './looks'
import { fromWorld, onWorld, unitAt, type Spot } from './plane'
import { STEP, streets, type Rank } from './streets'

export const isLook = (name: string): name is keyof typeof looks => Object.hasOwn(looks, name)

/** Px of a tile. */
export const SIZE = 256
/** Dots for each px, as phones have them. */
export const DENSITY = 2

interface Shape {
  points: Point[]
  box: [left: number, top: number, right: number, bottom: number]
}

/**
 * World y grows southwards, so the least y is the top. No spots give a box from Infinity to
 * -Infinity, which `near` drops.
 */
function shape(spots: readonly Spot[]): Shape {
  const points = spots.map(onWorld)
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)]
  return { points, box: [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)] }
}

/** Long lines lie ready in pieces, so that a tile draws only what is near it. */
const pieces = (line: readonly Spot[]) => times(Math.ceil((line.length - 1) / 6)).map(n => shape(line.slice(n * 6, n * 6 + 7)))

const ground = (size: number) => patches(size).map(({ area, ...patch }) => ({ ...patch, ...shape(area) }))

/**
 * Worked out once and shared by all tiles. A line of 13 spots becomes two pieces, spots 0 to 6 and
 * 6 to 12; the spot they share keeps the stroke unbroken.
 */
const ready = {
  country: ground(64),
  city: ground(4),
  greens: greens.map(({ area }) => shape(area)),
  lakes: lakes.map(({ area }) => shape(area)),
  rivers: rivers.map(({ width, line }) => ({ width, line: pieces(line) })),
  streets: ([0, 1, 2, 3] as const).map(rank => streets.filter(street => street.rank === rank).flatMap(({ line }) => pieces(line))),
  motorways: motorways.flatMap(({ line }) => pieces(line)),
  railways: railways.flatMap(pieces),
}

/** The width of streets in px at scale 14, and the scale from which they are drawn. */
const sizes: Record<Rank, { width: number; from: number }> = {
  0: { width: 1.6, from: 16 },
  1: { width: 2.6, from: 14 },
  2: { width: 3.8, from: 13 },
  3: { width: 5.4, from: 11 },
}

/** Draws one tile of the map. */
export function draw(name: keyof typeof looks, scale: number, column: number, row: number) {
  const look: Look = looks[name]
  const size = 2 ** scale
  const canvas = new Canvas(SIZE * DENSITY, look.land)

  const dots = ([x, y]: Point): Point => [(x - column * SIZE) * DENSITY, (y - row * SIZE) * DENSITY]
  // Compares boxes in px of this scale, before the change to dots. The margin lets in a line that
  // runs just outside the tile but is wide enough to reach into it.
  const near = (shapes: Shape[], margin = 0) => shapes
    .filter(({ box: [x1, y1, x2, y2] }) =>
      x2 * size > column * SIZE - margin && x1 * size < (column + 1) * SIZE + margin
      && y2 * size > row * SIZE - margin && y1 * size < (row + 1) * SIZE + margin)
    .map(({ points }) => points.map(([x, y]) => dots([x * size, y * size])))
  const areas = (shapes: Shape[], color: string) => canvas.fill(near(shapes), color)
  const lines = (shapes: Shape[], color: string, width: number) => canvas.stroke(near(shapes, width), color, width * DENSITY)

  // `turn` picks one of equal bands: with four colors, 0.6 gives floor(2.4), the color at index 2.
  // A turn of 1 would match none.
  const colored = (all: (Shape & { isTown: boolean; turn: number })[], isTown: boolean, colors: string[]) =>
    colors.forEach((color, n) => areas(all.filter(one => one.isTown === isTown && Math.floor(one.turn * colors.length) === n), color))

  // Widths grow by 1.4 a scale while the ground doubles: a street 2.6 px wide at scale 14 has
  // about 5.1 px at 16.
  const grown = (width: number) => width * 1.4 ** (scale - 14)
  // All edges are painted before any fill, so that streets of one call run into each other at
  // crossings without an edge between them. The edge shows 0.8 px on either side.
  function road(shapes: Shape[], fill: string, edge: string, width: number) {
    lines(shapes, edge, width + 1.6)
    lines(shapes, fill, width)
  }
  function street(rank: Rank, fill: string, edge: string) {
    if (scale >= sizes[rank].from) road(ready.streets[rank] ?? [], fill, edge, grown(sizes[rank].width))
  }

  /** The blocks that the tile shows, when it is near enough for houses. */
  function blocks() {
    const [west, north] = fromWorld([column * SIZE / size, row * SIZE / size])
    const [east, south] = fromWorld([(column + 1) * SIZE / size, (row + 1) * SIZE / size])
    const range = (from: number, to: number) => times(Math.ceil((to - from + 8) / STEP)).map(n => n + Math.floor((from - 4) / STEP))
    const all = range(west, east).flatMap(x => range(south, north).map(y => blockAt(x, y)))
    const houses = near(all.flatMap(block => block.houses).map(shape))
    areas(all.flatMap(({ garden }) => garden ? [shape(garden)] : []), look.green)
    const far = (scale - 14) * DENSITY * look.depth
    // All shadows come before the houses, so none falls on a neighbour. They have no offset at
    // scale 14 and move further out with each scale above.
    canvas.fill(houses.map(house => house.map(([x, y]): Point => [x + far, y + far])), look.shadow)
    canvas.fill(houses, look.house)
  }

  function texts() {
    const labels = labelsOn(scale, column, row)
    const marks = labels.flatMap(({ dot }) => dot ? [[dots(dot)]] : [])
    canvas.stroke(marks, look.halo, 7 * DENSITY)
    canvas.stroke(marks, look.text.point, 5 * DENSITY)
    // All halos come first, or the halo of one label could cover the letters of another.
    for (const isHalo of [true, false]) {
      for (const { text, kind, size, at, turn } of labels) {
        const color = channels(isHalo ? look.halo : look.text[kind])
        const spread = (isHalo ? 1.2 : kind === 'place' ? 0.25 : 0) * DENSITY
        at.map(dots).forEach(([x, y], n) => write(canvas, [...text][n] ?? '', x, y, size * DENSITY, turn, color, spread))
      }
    }
  }

  if (scale < 14) colored(ready.country, false, look.country)
  if (scale > 9) colored(ready.city, false, look.fields)
  colored(ready.city, true, look.town)
  if (scale > 15) blocks()
  street(0, look.lane, look.laneEdge)
  street(1, look.lane, look.laneEdge)
  areas(ready.greens, look.green)
  street(2, look.road, look.roadEdge)
  areas(ready.lakes, look.water)
  // Rivers keep their true width, but never less than 1.2 px: 4.4 units are about 51 px at scale
  // 14, while 1.1 units at scale 10 would be only 0.8 px.
  for (const { width, line } of ready.rivers) lines(line, look.water, Math.max(width * unitAt(scale), 1.2))
  if (scale > 9) lines(ready.railways, look.rail, Math.min(2, grown(1.6)))
  // Main roads and motorways come after the water, so they cross it as bridges; lesser streets,
  // painted earlier, disappear under it.
  street(3, look.main, look.mainEdge)
  road(ready.motorways, look.motorway, look.motorwayEdge, scale < 12 ? 2.8 : Math.max(4, grown(6)))
  texts()
  return canvas
}

/** The tile as a PNG file. */
export const tile = (...place: Parameters<typeof draw>) => draw(...place).toPng()
