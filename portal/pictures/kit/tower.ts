/*
 * Builds a high-rise as SVG text out of a roof, two faces in one pattern, a shade over the narrow
 * face and lit windows. Each pattern is a few dashed strokes laid over one another, so the number
 * of elements does not grow with the floors, but the order of the strokes decides what stays
 * visible. `tower` works out the geometry, passes the wall's colours through the light once and
 * hands the results to the helpers. The garden roof and the lamps draw from the same dice, the
 * roof first.
 */
import { darker, lighter, mix } from './color'
import type { Dice } from './dice'
import type { Light } from './light'
import { box, dots, fade, line, shape, stripes, svg } from './svg'

/**
 * Colours before any light falls on them; `tower` puts each through `light.on`, so they are not
 * meant to be drawn directly.
 */
export const walls = [
  { wall: '#f7efe4', trim: '#c98b5e', glass: '#8fc4de' },
  { wall: '#ffffff', trim: '#8a97ab', glass: '#7ab6e0' },
  { wall: '#f0cfa6', trim: '#a9673f', glass: '#86b9cf' },
  { wall: '#d98f6c', trim: '#fbeedd', glass: '#9cc9d8' },
  { wall: '#e4e8ee', trim: '#fd7a63', glass: '#6ea8d8' },
  { wall: '#cfd9e6', trim: '#ffffff', glass: '#5e97c9' },
  { wall: '#f6dcc8', trim: '#7d5a4f', glass: '#90c6d6' },
  { wall: '#b9c9c0', trim: '#fdf7ea', glass: '#79b3c4' },
]

export type Wall = typeof walls[number]

/**
 * One side of a tower: (x, y) is its upper left corner, `floor` the height of one storey, and the
 * colours are already adapted to the light.
 */
interface Face { x: number; y: number; w: number; h: number; floor: number; wall: string; trim: string; glass: string }

/** How the face of a tower is built up; each needs only a handful of elements. */
const faces = {
  // balconies with white slabs between two piers
  balcony: ({ x, y, w, h, floor, wall, trim, glass }: Face) => {
    // The bay is stretched so that a whole number fills the face: a tower 200 wide has a front of
    // 148 with three bays of 49.3 and a side of 52 with a single bay.
    const bays = Math.max(1, Math.round(w / 46))
    const bay = w / bays
    // The light slab lies over the dark band from the same upper edge, 0.3 against 0.42 of a
    // floor, which leaves a strip of shadow under it. The piers come last and start 0.05 of a bay
    // further left, so that each sits centred on a border between bays.
    return box(x, y, w, h, wall)
      + stripes(x + bay * 0.16, y + floor * 0.5, w - bay * 0.16, h - floor * 0.5, glass, bay * 0.68, bay)
      + stripes(x + bay * 0.1, y + floor * 0.5, w - bay * 0.2, h - floor * 0.5, darker(wall, 0.22), floor * 0.42, floor, true)
      + stripes(x + bay * 0.1, y + floor * 0.5, w - bay * 0.2, h - floor * 0.5, lighter(wall, 0.5), floor * 0.3, floor, true)
      + stripes(x - bay * 0.05, y, w + bay * 0.1, h, trim, bay * 0.1, bay)
  },
  // single windows in a calm wall
  grid: ({ x, y, w, h, floor, wall, trim, glass }: Face) => {
    // Columns are about 21 wide, at least two, and fill the width exactly: 148 gives seven of
    // 21.1.
    const step = w / Math.max(2, Math.round(w / 21))
    // The glass is drawn as columns over the full height, and bands in the wall colour then cut it
    // into windows. They cover 0.08 to 0.5 of each floor, so a window is 0.58 of a floor high.
    // Drawn the other way round, the glass would hide the bands.
    return box(x, y, w, h, wall)
      + stripes(x + step * 0.24, y + floor * 0.5, w - step * 0.3, h - floor * 0.5, glass, step * 0.52, step)
      + stripes(x, y + floor * 0.08, w, h - floor * 0.08, wall, floor * 0.42, floor, true)
      + stripes(x, y + floor * 3.5, w, h - floor * 3.5, trim, 2.5, floor * 4, true)
  },
  // glass bands round the whole house
  ribbon: ({ x, y, w, h, floor, wall, glass }: Face) =>
    box(x, y, w, h, glass)
    + stripes(x, y, w, h, lighter(glass, 0.35), 1.5, w / Math.max(2, Math.round(w / 14)))
    + stripes(x, y, w, h, wall, floor * 0.42, floor, true)
    + stripes(x, y + floor * 0.42, w, h - floor * 0.42, darker(glass, 0.25), floor * 0.1, floor, true),
  // tall fins in front of glass
  fins: ({ x, y, w, h, floor, wall, trim, glass }: Face) => {
    // At least three fins even on the narrow side; each takes 0.42 of a step and leaves glass
    // between.
    const step = w / Math.max(3, Math.round(w / 15))
    return box(x, y, w, h, glass)
      + stripes(x, y, w, h, darker(glass, 0.18), 2, floor, true)
      + stripes(x, y, w, h, wall, step * 0.42, step)
      + stripes(x, y + floor * 6, w, h - floor * 6, trim, floor * 0.5, floor * 8, true)
  },
  // balconies that change sides from floor to floor
  woven: ({ x, y, w, h, floor, wall, trim, glass }: Face) => {
    // Both rows of slabs repeat every two floors, and the right one starts a floor lower than the
    // left, so the sides take turns. Each is 1.1 halves wide to reach past the middle on a broad
    // face.
    const half = w / 2
    return box(x, y, w, h, mix(wall, glass, 0.72))
      + stripes(x, y, w, h, darker(glass, 0.3), 2, w / Math.max(2, Math.round(w / 20)))
      + stripes(x - 2, y, w + 4, h, wall, floor * 0.24, floor, true)
      + stripes(x - 4, y + floor * 0.5, half * 1.1, h - floor * 0.5, lighter(wall, 0.3), floor * 0.5, floor * 2, true)
      + stripes(x + half * 0.9 + 4, y + floor * 1.5, half * 1.1, h - floor * 1.5, trim, floor * 0.5, floor * 2, true)
  },
}

export type Style = keyof typeof faces
/**
 * Written out by hand: the type refuses an unknown name but does not notice a face that is missing
 * here.
 */
export const styles: Style[] = ['balcony', 'ribbon', 'grid', 'woven', 'fins']

/**
 * A name added here also needs a case in `roofOn`, which has no default.
 */
export const roofs = ['flat', 'crown', 'steps', 'hip', 'slant', 'garden'] as const
export type Roof = typeof roofs[number]

/**
 * `y` is the upper edge of the walls and `w` the width of both faces together, so the roof spans
 * the whole tower and rises towards smaller y. Only the garden needs `dice` and `light`: its
 * greens are fixed here, while the other colours arrive already lit.
 */
function roofOn(roof: Roof, x: number, y: number, w: number, wall: string, trim: string, dice: Dice, light: Light) {
  const shade = darker(wall, 0.16)
  switch (roof) {
    case 'flat': return box(x + w * 0.3, y - 16, w * 0.36, 16, shade) + box(x - 3, y - 5, w + 6, 9, wall)
    case 'crown': return stripes(x + 2, y - 24, w - 4, 24, wall, 4, w / 7) + box(x - 3, y - 28, w + 6, 7, trim) + box(x - 3, y - 4, w + 6, 7, wall)
    case 'steps': return box(x + w * 0.36, y - 50, w * 0.28, 30, shade) + box(x + w * 0.18, y - 26, w * 0.64, 28, wall) + box(x + w * 0.18, y - 28, w * 0.64, 5, trim)
      + box(x - 3, y - 4, w + 6, 7, trim)
    // The steps across add up to w + 14, so the outline ends 7 beyond the right wall just as it
    // began 7 beyond the left one.
    case 'hip': return shape(svg`M${x - 7} ${y}l${w * 0.2} -30h${w * 0.6 + 14}l${w * 0.2} 30z`, trim) + box(x - 7, y - 2, w + 14, 5, darker(trim, 0.2))
    // From y + 2 the left edge rises to y - 12 and the right one to y - 38; the last 40 lead back
    // down to y + 2.
    case 'slant': return shape(svg`M${x} ${y + 2}v-14l${w} -26v40z`, wall) + line(svg`M${x - 4} ${y - 11}l${w + 8} -28`, trim, 6)
    case 'garden': return dots([0.1, 0.24, 0.5, 0.64, 0.9].map(part => [x + w * part, y - dice.between(6, 14)]), 11, light.on('#57a86a'))
      + dots([[x + w * 0.36, y - 9], [x + w * 0.78, y - 8]], 9, light.on('#8cc152')) + box(x - 3, y - 4, w + 6, 8, wall)
  }
}

/** Lit rooms here and there, once it gets dark: columns of one dashed line that start at different floors. */
function lamps(x: number, y: number, w: number, h: number, floor: number, dice: Dice, light: Light) {
  // Without lamps nothing is drawn from the dice either.
  if (!light.lamps) return ''
  const cols = Math.max(2, Math.round(w / 23))
  const step = w / cols
  const pane = floor * 0.42
  // Each dash is one pane, and each gap fills up a whole number of floors, so that panes keep
  // their height within a floor. With a floor of 20, the entry 2 gives 8.4 lit and 31.6 dark, 40
  // together. The second list has longer gaps and so fewer lights.
  const gaps = (light.lamps > 0.3 ? [2, 1, 3, 1, 4, 2] : [7, 4, 9]).map(floors => svg`${pane} ${floors * floor - pane}`).join(' ')
  // The dash pattern begins anew at each M, which is why one path can hold all columns and still
  // light different floors. The added 0.52 sets the first pane just below the middle of its floor.
  const columns = Array.from({ length: cols }, (_, i) => svg`M${x + (i + 0.5) * step} ${y + (dice.whole(0, 5) + 0.52) * floor}V${y + h - floor}`)
  return line(columns.join(''), '#ffd98a', step * 0.5, `stroke-dasharray="${gaps}"`)
}

/**
 * What tells one tower from another apart from its place and size; `floor` is the height of a
 * storey in picture units.
 */
export interface Look { style: Style; roof: Roof; wall: Wall; floor: number }

/** A tower standing on (x, ground), its narrow side in the shade. */
export function tower(x: number, ground: number, w: number, h: number, look: Look, dice: Dice, light: Light) {
  const y = ground - h
  // The rest, 0.26 of the width, is the side: 52 of 200.
  const front = w * 0.74
  const [wall, trim, glass] = [light.on(look.wall.wall), light.on(look.wall.trim), light.on(look.wall.glass)]
  const face = { x, y, w: front, h, floor: look.floor, wall, trim, glass }
  // Painted from back to front: the faces cover the lower edge of the roof, the shade has to
  // follow the side it darkens, and lamps drawn before the front would be hidden by it.
  return [
    roofOn(look.roof, x, y, w, wall, trim, dice, light),
    faces[look.style](face),
    faces[look.style]({ ...face, x: x + front, w: w - front }),
    fade(0.26, box(x + front, y, w - front, h, '#1d2a5c')),
    lamps(x, y, front, h, look.floor, dice, light),
  ].join('')
}
