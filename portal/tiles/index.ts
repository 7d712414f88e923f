import { times } from '../city/table'
import { box, dots, escape, svg, type Point } from '../pictures/kit/svg'
import { blockAt, patches } from './blocks'
import { labelsOn } from './labels'
import { greens, lakes, motorways, railways, rivers } from './land'
import { looks, type Look } from './looks'
import { fromWorld, onWorld, unitAt, type Spot } from './plane'
import { STEP, streets, type Rank } from './streets'

export const isLook = (name: string): name is keyof typeof looks => Object.hasOwn(looks, name)

const SIZE = 256

interface Shape {
  points: Point[]
  box: [left: number, top: number, right: number, bottom: number]
}

function shape(spots: readonly Spot[]): Shape {
  const points = spots.map(onWorld)
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)]
  return { points, box: [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)] }
}

/** Long lines lie ready in pieces, so that a tile draws only what is near it. */
const pieces = (line: readonly Spot[]) => times(Math.ceil((line.length - 1) / 6)).map(n => shape(line.slice(n * 6, n * 6 + 7)))

const ground = (size: number) => patches(size).map(({ area, ...patch }) => ({ ...patch, ...shape(area) }))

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
const sizes: Record<Rank, { width: number, from: number }> = {
  0: { width: 1.6, from: 16 },
  1: { width: 2.6, from: 14 },
  2: { width: 3.8, from: 13 },
  3: { width: 5.4, from: 11 },
}

const font = 'font-family="PingFang SC,Noto Sans SC,Noto Sans CJK SC,Microsoft YaHei,sans-serif"'

/** One tile of the map, 256 px wide. */
export function tile(name: keyof typeof looks, scale: number, column: number, row: number) {
  const look: Look = looks[name]
  const size = 2 ** scale
  const [left, top] = [column * SIZE, row * SIZE]

  const isNear = ({ box: [x1, y1, x2, y2] }: Shape, margin = 0) =>
    x2 * size - left > -margin && x1 * size - left < SIZE + margin && y2 * size - top > -margin && y1 * size - top < SIZE + margin
  const path = ({ points }: Shape) => points.map(([x, y], n) => svg`${n ? 'L' : 'M'}${x * size - left} ${y * size - top}`).join('')
  const areas = (shapes: Shape[], fill: string, more = '') => {
    const d = shapes.filter(one => isNear(one)).map(one => `${path(one)}z`).join('')
    return d && `<path d="${d}" fill="${fill}"${more}/>`
  }
  const lines = (shapes: Shape[], color: string, width: number, more = '') => {
    const d = shapes.filter(one => isNear(one, width)).map(path).join('')
    return d && svg`<path d="${d}" stroke="${color}" stroke-width="${width}"${more}/>`
  }

  const colored = (all: (Shape & { isTown: boolean, turn: number })[], isTown: boolean, colors: string[]) =>
    colors.map((color, n) => areas(all.filter(one => one.isTown === isTown && Math.floor(one.turn * colors.length) === n), color, ` stroke="${color}"`))

  const grown = (width: number) => width * 1.4 ** (scale - 14)
  const road = (shapes: Shape[], fill: string, edge: string, width: number) => lines(shapes, edge, width + 1.6) + lines(shapes, fill, width)
  const street = (rank: Rank, fill: string, edge: string) => scale >= sizes[rank].from && road(ready.streets[rank] ?? [], fill, edge, grown(sizes[rank].width))

  /** The blocks that a tile shows, when it is near enough for houses. */
  function blocks() {
    const [west, north] = fromWorld([left / size, top / size])
    const [east, south] = fromWorld([(left + SIZE) / size, (top + SIZE) / size])
    const range = (from: number, to: number) => times(Math.ceil((to - from + 8) / STEP)).map(n => n + Math.floor((from - 4) / STEP))
    const all = range(west, east).flatMap(x => range(south, north).map(y => blockAt(x, y)))
    const houses = all.flatMap(block => block.houses).map(shape)
    return [
      areas(all.flatMap(({ garden }) => garden ? [shape(garden)] : []), look.green),
      look.shadow && `<g transform="translate(${scale - 14} ${scale - 14})">${areas(houses, look.shadow)}</g>`,
      areas(houses, look.house, ` stroke="${look.houseEdge}" stroke-width=".8"`),
    ]
  }

  function texts() {
    const labels = labelsOn(scale, column, row)
    if (!labels.length) return ''
    const marks = labels.flatMap(({ dot }): Point[] => dot ? [[dot[0] - left, dot[1] - top]] : [])
    const words = labels.map(({ text, kind, size, at, turn }) => {
      const lean = turn * Math.PI / 180
      const [xs, ys] = [at.map(([x]) => svg`${x - left - Math.sin(lean) * size * 0.36}`), at.map(([, y]) => svg`${y - top + Math.cos(lean) * size * 0.36}`)]
      return svg`<text x="${xs.join(' ')}" y="${ys.join(' ')}" fill="${look.text[kind]}" font-size="${size}"${Math.abs(turn) > 1 && svg` rotate="${turn}"`}${kind === 'place' && ' font-weight="600"'}>${escape(text)}</text>`
    })
    return (marks.length ? dots(marks, 3.5, look.halo) + dots(marks, 2.5, look.text.point) : '')
      + `<g text-anchor="middle" stroke="${look.halo}" stroke-width="2.6" stroke-linejoin="round" paint-order="stroke">${words.join('')}</g>`
  }

  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="0 0 ${SIZE} ${SIZE}" ${font}>`,
    box(0, 0, SIZE, SIZE, look.land),
    scale < 14 && colored(ready.country, false, look.country),
    scale > 9 && colored(ready.city, false, look.fields),
    colored(ready.city, true, look.town),
    scale > 15 && blocks(),
    '<g fill="none" stroke-linecap="round" stroke-linejoin="round">',
    street(0, look.lane, look.laneEdge),
    street(1, look.lane, look.laneEdge),
    areas(ready.greens, look.green),
    street(2, look.road, look.roadEdge),
    areas(ready.lakes, look.water),
    ready.rivers.map(({ width, line }) => lines(line, look.water, Math.max(width * unitAt(scale), 1.2))),
    scale > 9 && lines(ready.railways, look.rail, Math.min(3, grown(2.4))) + lines(ready.railways, look.land, Math.min(1.6, grown(1.2)), ' stroke-dasharray="8 8" stroke-linecap="butt"'),
    street(3, look.main, look.mainEdge),
    road(ready.motorways, look.motorway, look.motorwayEdge, scale < 12 ? 2.8 : Math.max(4, grown(6))),
    '</g>',
    texts(),
    '</svg>',
  ].flat(2).filter(Boolean).join('')
}
