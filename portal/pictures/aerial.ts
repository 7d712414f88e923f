/*
 * Draws a project's surroundings at a slant from above, as SVG text. Everything is laid out on a
 * flat ground in cells, and `spot` and `ground` turn those places into picture coordinates. The
 * project takes the middle three by three cells; neighbours, roads and perhaps a river fill the
 * rest. Nothing is sorted by depth in the SVG itself, so the order of painting, from back to
 * front, decides what covers what.
 */
import { lighter } from './kit/color'
import { block, ground, house, spot, type House } from './kit/iso'
import { scene } from './kit/stage'
import { at, box, disc, dots, fade, line, oval, shape, svg, type Point } from './kit/svg'
import { walls } from './kit/tower'

const cell = 150
/**
 * The middle cells reach from -150 to 300; the site keeps 10 clear on each side and reaches from
 * -140 to 290.
 */
const site = { from: -cell + 10, size: cell * 3 - 20 }
const greens = ['#58ad6f', '#74bd6a', '#469d74', '#93c861']
const roofs = ['#e98b6d', '#c9785c', '#6f8fb5']

/** Where the houses of the project stand, as parts of its ground: x, y, width, depth, height. */
const layouts: [x: number, y: number, w: number, d: number, h: number][][] = [
  [
    [0.08, 0.08, 0.17, 0.14, 150], [0.42, 0.08, 0.17, 0.14, 130], [0.76, 0.08, 0.17, 0.14, 112], [0.08, 0.42, 0.17, 0.14, 128],
    [0.76, 0.42, 0.17, 0.14, 92], [0.08, 0.76, 0.17, 0.14, 110], [0.42, 0.76, 0.17, 0.14, 90], [0.76, 0.76, 0.17, 0.14, 66],
  ],
  [
    [0.06, 0.07, 0.36, 0.11, 104], [0.56, 0.07, 0.36, 0.11, 104], [0.06, 0.31, 0.3, 0.11, 84], [0.64, 0.31, 0.28, 0.11, 84],
    [0.06, 0.62, 0.3, 0.11, 62], [0.64, 0.62, 0.28, 0.11, 62], [0.06, 0.84, 0.36, 0.1, 46], [0.56, 0.84, 0.36, 0.1, 46],
  ],
  [
    [0.08, 0.06, 0.15, 0.15, 178], [0.33, 0.06, 0.15, 0.15, 158], [0.58, 0.06, 0.15, 0.15, 138], [0.08, 0.36, 0.25, 0.12, 48],
    [0.68, 0.36, 0.25, 0.12, 48], [0.08, 0.62, 0.25, 0.12, 40], [0.68, 0.62, 0.25, 0.12, 40], [0.08, 0.84, 0.34, 0.1, 34],
    [0.58, 0.84, 0.34, 0.1, 34],
  ],
  [
    [0.06, 0.06, 0.13, 0.36, 96], [0.32, 0.06, 0.36, 0.12, 122], [0.8, 0.06, 0.13, 0.36, 74], [0.06, 0.56, 0.13, 0.36, 74],
    [0.32, 0.82, 0.36, 0.12, 52], [0.8, 0.56, 0.13, 0.36, 52],
  ],
]

function trees(list: Point[], size: number, color: string) {
  const crowns = list.map(([x, y]) => spot(x, y, size))
  // A smaller, lighter dot up and to the left of each crown makes it look lit from there.
  return dots(crowns, size, color) + dots(crowns.map(([x, y]): Point => [x - 2, y - 3]), size / 2, lighter(color, 0.25))
}

/** Blocks of the neighbourhood, drawn once and placed often. */
const blocks = [
  [{ x: 24, y: 24, w: 40, d: 102, h: 40 }, { x: 86, y: 24, w: 40, d: 102, h: 26 }],
  [{ x: 24, y: 24, w: 102, d: 38, h: 30 }, { x: 24, y: 88, w: 102, d: 38, h: 44 }],
  [{ x: 24, y: 24, w: 46, d: 46, h: 62 }, { x: 90, y: 24, w: 36, d: 46, h: 24 }, { x: 24, y: 88, w: 102, d: 36, h: 20 }],
].map(houses => houses.map(one => block(one, '#e8e6e4')).join(''))
/**
 * The park is placed like the blocks, as the fourth definition, `b3`.
 */
const park = shape(ground(16, 16, cell - 32, cell - 32), '#b9dba4') + trees([[40, 44], [62, 96], [96, 58], [110, 104], [78, 36], [36, 108]], 10, '#7fbf74')

/**
 * Takes places on the ground, not in the picture. Each result starts with its own `M`, so several
 * can be strung together into one path.
 */
const path = (...places: Point[]) => 'M' + places.map(([x, y]) => svg`${spot(x, y)[0]} ${spot(x, y)[1]}`).join('L')

/** The project from above, amid its roads, its neighbours and perhaps a river. */
export const aerial = scene(800, 600, ({ w, h, dice, turn, record }) => {
  const wall = record.turn(walls, 2)
  const leaf = dice.pick(greens)
  const roof = dice.pick(roofs)
  const river = dice.chance(0.6)
  const layout = turn(layouts)

  // Counts through 11 by 11 cells from -5 to 5: n = 0 is [-5, -5] and n = 60 is [0, 0], the
  // middle.
  const cells = Array.from({ length: 121 }, (_, n): Point => [n % 11 - 5, Math.floor(n / 11) - 5]).filter(([i, j]) => {
    const [x, y] = spot((i + 0.5) * cell, (j + 0.5) * cell)
    // Keeps cells whose middle is in or near the picture. The margin below is the widest, because
    // houses there reach up into view. The river takes the whole row -3, and the last condition
    // leaves out the project's own nine cells.
    return Math.abs(x) < w / 2 + 110 && y > -h / 2 - 20 && y < h / 2 + 140 && !(river && j === -3) && (Math.abs(i) > 1 || Math.abs(j) > 1)
  })
  // Cells with a negative sum lie behind the site and are painted before it, the others after it:
  // [-2, 1] is behind, [2, -1] in front. The two calls together place each cell once.
  const neighbours = (behind: boolean) => cells.filter(([i, j]) => i + j < 0 === behind).map(([i, j]) => {
    const [x, y] = spot(i * cell, j * cell)
    // The number must fit the ids `b0` to `b3` in the definitions, so a further block needs a
    // wider range here.
    return `<use href="#b${dice.whole(0, 3)}" x="${Math.round(x)}" y="${Math.round(y)}"/>`
  })
  // Turns parts of the site into ground units: 0.08 becomes -140 + 0.08 × 430 = -105.6. Sorting by
  // the nearest corner paints distant houses first, so that nearer ones cover them.
  const houses = layout.map(([x, y, w, d, high]): House => ({
    x: site.from + x * site.size, y: site.from + y * site.size, w: w * site.size, d: d * site.size, h: high * dice.between(0.92, 1.06),
  })).sort((a, b) => a.x + a.w + a.y + a.d - b.x - b.w - b.y - b.d)

  const end = site.from + site.size
  const mid = site.from + site.size / 2
  const roads = [-3, -2, -1, 2, 3, 4].map(n => path([n * cell, -5 * cell], [n * cell, 6 * cell]) + path([-5 * cell, n * cell], [6 * cell, n * cell])).join('')
  const [low, high] = [site.from + 4, end - 4]
  // Dashes of no length with round caps show as dots, here a row of tree crowns 27 apart. The
  // second, smaller row is their lit side.
  const avenue = (...places: Point[]) =>
    at(0, -9, line(path(...places), leaf, 18, 'stroke-linecap="round" stroke-dasharray="0 27"'))
      + at(-2, -12, line(path(...places), lighter(leaf, 0.25), 9, 'stroke-linecap="round" stroke-dasharray="0 27"'))
  const pond = spot(mid, mid)

  // The avenue is split: its far sides come before the houses, its near sides after them. A shadow
  // is half as long as its house is high but ends at the edge of the site: a house 112 high whose
  // right side is at 259.9 has only 30.1 left, not 56. Parts that do not apply are false and are
  // filtered out.
  return [
    '<defs>', [...blocks, park].map((content, i) => `<g id="b${i}">${content}</g>`), '</defs>',
    box(0, 0, w, h, '#dfe9d8'),
    svg`<g transform="translate(${w / 2} ${h / 2 - 40})">`,
    line(roads, '#ffffff', 21), line(roads, '#d4dae2', 2, 'stroke-dasharray="12 12"'),
    river && shape(ground(-6 * cell, -3 * cell + 4, 13 * cell, cell - 8), '#79c3e4')
      + line(path([-300, -370], [-220, -370]) + path([-180, -350], [-110, -350]) + path([20, -384], [120, -384]), '#c4e8f7', 4, 'stroke-linecap="round"'),
    neighbours(true),
    shape(ground(site.from, site.from, site.size, site.size), '#a5d68b'),
    line(ground(site.from + 15, site.from + 15, site.size - 30, site.size - 30) + path([mid, site.from], [mid, end]) + path([site.from, mid], [end, mid]), '#f6ecd6', 9),
    avenue([low, high], [low, low], [high, low]),
    oval(pond[0], pond[1], 62, 35, '#f6ecd6') + oval(pond[0], pond[1], 53, 29, '#6fc3e0')
      + fade(0.7, disc(pond[0], pond[1] - 8, 5, '#ffffff') + line(svg`M${pond[0] - 12} ${pond[1]}q4 -22 12 -18q8 -4 12 18`, '#ffffff', 3)),
    fade(0.16, shape(houses.map(one => ground(one.x + one.w, one.y + 6, Math.min(one.h * 0.5, end - one.x - one.w), one.d - 6)).join(''), '#1d2448')),
    houses.map(one => house(one, one.h < 56 ? roof : wall.wall, wall.glass)
      + dots([spot(one.x + one.w + 4, one.y + one.d + 10, 8), spot(one.x + one.w - 16, one.y + one.d + 14, 8)], 8, leaf)),
    avenue([low, high], [high, high], [high, low]),
    neighbours(false),
    '</g>',
  ].flat().filter(Boolean).join('')
})
