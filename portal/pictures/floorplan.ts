/*
 * Draws a flat from above out of the rooms, doors, windows and openings that `homeOn` returns in
 * metres. `draw` scales the home to fit, paints floors, furniture and walls in one group that may
 * be mirrored, and sets the names outside it. The furniture is a table of functions that get a
 * room's width and depth and return outlines from its top left corner, at 100 units a metre.
 * `miniplan` asks for its stage under the name "floorplan", so that both kinds start from the same
 * plan for an id, and then leaves out names and compass.
 */
import { homeOn, type RoomName } from './kit/homes'
import { stage, wholeKind, type Stage } from './kit/stage'
import { bold, box, fade, label, line, middle, stripes, svg } from './kit/svg'

const wall = '#4b5163'
/**
 * A room without an entry here gets the colour of the hall.
 */
const floors: Partial<Record<RoomName, string>> = { 主卧: '#fbe9d6', 次卧: '#fbefdc', 书房: '#f5ecdd', 厨房: '#e9eef2', 卫生间: '#e2eef5', 主卫: '#e2eef5', 阳台: '#e6f2e4' }
const hall = '#fff6e8'

/** Outlines of the furniture, in metres; it stands at the left wall. */
const furniture: Partial<Record<RoomName, (w: number, h: number) => string>> = {
  // The bed is centred on the wall, so in a room 4 deep it spans 1.1 to 2.9; the wardrobe is tied
  // to the far corner by w and h.
  主卧: (w, h) => piece(0.1, h / 2 - 0.9, 2, 1.8) + piece(0.18, h / 2 - 0.78, 0.4, 0.68) + piece(0.18, h / 2 + 0.1, 0.4, 0.68) + cut(0.75, h / 2 - 0.9, 0, 1.8)
    + piece(0.1, h / 2 - 1.4, 0.45, 0.42) + piece(0.1, h / 2 + 0.98, 0.45, 0.42) + piece(w - 0.65, h - 1.9, 0.55, 1.8) + cut(w - 0.65, h - 1, 0.55, 0),
  次卧: (_, h) => piece(0.1, h / 2 - 0.75, 1.95, 1.5)
    + piece(0.18, h / 2 - 0.62, 0.38, 0.56) + piece(0.18, h / 2 + 0.06, 0.38, 0.56) + cut(0.72, h / 2 - 0.75, 0, 1.5)
    + piece(0.1, h / 2 - 1.22, 0.42, 0.4),
  书房: (_, h) => piece(0.1, h / 2 - 0.8, 0.65, 1.6) + piece(0.9, h / 2 - 0.28, 0.5, 0.56, 0.2) + piece(0.1, 0.1, 1.6, 0.35),
  客厅: (w, h) => piece(0.1, h / 2 - 1.2, 0.9, 2.4, 0.14) + piece(0.32, h / 2 - 1, 0.68, 1, 0.08) + piece(0.32, h / 2, 0.68, 1, 0.08)
    + piece(1.35, h / 2 - 0.5, 0.6, 1, 0.1) + piece(w - 0.45, h / 2 - 0.9, 0.35, 1.8) + piece(w - 0.28, h / 2 - 0.65, 0.08, 1.3),
  // The set stands below the middle, and `names` lifts this room's label in return. The table
  // comes last, so it covers the edges of the chairs pushed under it.
  餐厅: (w, h) => [0, 1].map(i => piece(w / 2 - 0.5 + i * 0.56, h / 2 + 0.18, 0.42, 0.3, 0.1) + piece(w / 2 - 0.5 + i * 0.56, h / 2 + 1.02, 0.42, 0.3, 0.1)).join('')
    + piece(w / 2 - 0.62, h / 2 + 0.36, 1.24, 0.78, 0.06),
  厨房: (w, h) => piece(0.1, 0.1, 0.55, h - 0.2) + piece(0.1, 0.1, w - 0.2, 0.55) + piece(0.2, h - 1.1, 0.36, 0.6, 0.06) + ring(w * 0.5, 0.37, 0.14)
    + ring(w * 0.5 + 0.38, 0.37, 0.14),
  卫生间: (_, h) => bathroom(h),
  主卫: (_, h) => bathroom(h),
  阳台: (w, h) => piece(0.15, h - 0.75, 0.55, 0.55, 0.06) + ring(0.42, h - 0.47, 0.17) + ring(w - 0.4, h - 0.5, 0.2) + ring(w - 0.4, h - 0.5, 0.08),
}

/**
 * Declared after the table that uses it, as are `piece`, `ring` and `cut`; that works because the
 * table's functions run only when a plan is drawn. The ellipse is written in units already: h * 50
 * is half the depth.
 */
const bathroom = (h: number) =>
  piece(0.1, 0.1, 0.75, 0.45, 0.06) + ring(0.48, 0.32, 0.15) + piece(0.1, h / 2 - 0.22, 0.18, 0.42) + svg`<ellipse cx="50" cy="${h * 50}" rx="21" ry="16"/>`
    + piece(0.1, h - 0.8, 0.95, 0.7, 0.04) + cut(0.1, h - 0.8, 0.95, 0.7)

const piece = (x: number, y: number, w: number, h: number, r = 0.04) =>
  svg`<rect x="${x * 100}" y="${y * 100}" width="${w * 100}" height="${h * 100}" rx="${r * 100}"/>`
const ring = (x: number, y: number, r: number) => svg`<circle cx="${x * 100}" cy="${y * 100}" r="${r * 100}"/>`
const cut = (x: number, y: number, dx: number, dy: number) => svg`<path d="M${x * 100} ${y * 100}l${dx * 100} ${dy * 100}"/>`

/** `small` leaves out what nobody could read, and room around it for the marks that lists lay over it. */
function draw(plan: Stage, small = false) {
  const { w, h } = plan
  const { flip, sizes, ...home } = homeOn(plan)
  const wide = Math.max(...home.rooms.map(([, x,, w]) => x + w))
  const deep = Math.max(...home.rooms.map(([,, y,, h]) => y + h))

  // The tighter direction decides, after a margin that is larger for lists. A home of 10 by 8 at
  // 800 by 600 gives min(690 / 10, 500 / 8) / 100 = 0.625, and 0.4625 when small.
  const scale = Math.min((w - (small ? 170 : 110)) / wide, (h - (small ? 230 : 100)) / deep) / 100
  const left = (w - wide * scale * 100) / 2
  const top = (h - deep * scale * 100) / 2 - (small ? 0 : 8)
  // The path of a stretch of wall, longer by `more` at both ends. Openings pass -8, about half a
  // wall's thickness, so the corners stay: 3 metres across from x = 2 run from 208 to 492 instead
  // of 200 to 500.
  const way = ([x, y, length, way]: [number, number, number, string], more = 0) =>
    svg`M${x * 100 - (way === 'across' ? more : 0)} ${y * 100 - (way === 'down' ? more : 0)}${way === 'across' ? 'h' : 'v'}${length * 100 + more * 2}`

  const rooms = home.rooms.map(([name, x, y, w, h]) => box(x * 100, y * 100, w * 100, h * 100, floors[name] ?? hall))
  const tiles = home.rooms.filter(([name]) => /[厨卫阳]/.test(name)).map(([, x, y, w, h]) => fade(0.6, stripes(x * 100, y * 100, w * 100, h * 100, '#ffffff', 3, 40) + stripes(x * 100, y * 100, w * 100, h * 100, '#ffffff', 3, 40, true)))
  const outline = home.rooms.map(([, x, y, w, h]) => svg`M${x * 100} ${y * 100}h${w * 100}v${h * 100}h${-w * 100}z`).join('')
  // Pieces are drawn for the left wall. For a room whose side is right, the origin moves to its
  // right edge and x is mirrored: with x = 3 and w = 4, a piece at 0.1 starts at 690.
  const pieces = home.rooms.map(([name, x, y, w, h, side]) => {
    const turned = side === 'right'
    return svg`<g transform="translate(${(turned ? x + w : x) * 100} ${y * 100})${turned && ' scale(-1 1)'}">${furniture[name]?.(w, h)}</g>`
  })
  // A door hinges at x, y; leaf and latch are directions of length 1, scaled to 0.8 metres. The
  // sign of their cross product sets the arc's sweep, so that it curves around the hinge: leaf (1,
  // 0) and latch (0, 1) give 1 and a clockwise arc.
  const doors = home.doors.map(([x, y, leafX, leafY, latchX, latchY]) => {
    const size = 80
    return {
      gap: svg`M${x * 100} ${y * 100}l${latchX * size} ${latchY * size}`,
      leaf: svg`M${x * 100} ${y * 100}l${leafX * size} ${leafY * size}`,
      swing: svg`M${x * 100 + leafX * size} ${y * 100 + leafY * size}A${size} ${size} 0 0 ${leafX * latchY - leafY * latchX > 0 ? 1 : 0} ${x * 100 + latchX * size} ${y * 100 + latchY * size}`,
    }
  })

  // Set outside the mirrored group, as its letters would come out reversed; the middle of the room
  // is therefore mirrored by hand. In a home 10 wide, a room at x = 2 with a width of 3 has its
  // middle at 3.5, or at 6.5 when flipped. Areas are printed only above 5 square metres, and
  // `sizes` must keep the order of the rooms.
  const names = home.rooms.map(([name, x, y, rw, rh], index) => {
    if (small || name === '过道') return ''
    const at = left + (flip ? wide - x - rw / 2 : x + rw / 2) * scale * 100
    const high = top + (y + rh / 2) * scale * 100 - (name === '餐厅' ? rh * scale * 18 : 0)
    const size = Math.min(21, rw * scale * 30)
    const halo = 'paint-order="stroke" stroke="#fffaf2" stroke-opacity=".85" stroke-width="5" stroke-linejoin="round"'
    return label(at, high + (rw * rh > 5 ? 0 : 6), name, size, '#333846', `${middle} ${bold} ${halo}`)
      + (rw * rh > 5 ? label(at, high + size, `${sizes[index]?.area.toFixed(1)}㎡`, size * 0.78, '#7b8091', `${middle} ${halo}`) : '')
  })

  // The order matters: walls are drawn as closed outlines, and windows, sliding doors and gaps are
  // then painted over them. Their strokes of 17 cover the walls' 15 completely. When flipped, the
  // group starts at the right edge of the plan, so the home keeps its place on the page.
  return [
    box(0, 0, w, h, '#ffffff'),
    svg`<g transform="translate(${flip ? left + wide * scale * 100 : left} ${top}) scale(${(flip ? -scale : scale).toFixed(4)} ${scale.toFixed(4)})">`,
    rooms, tiles,
    `<g fill="#fffdf9" stroke="#c3b5a3" stroke-width="3">`, pieces, '</g>',
    line(outline, wall, 15, 'stroke-linejoin="miter"'),
    line(home.open.map(wall => way(wall, -8)).join(''), hall, 17),
    line(home.windows.map(wall => way(wall)).join(''), '#ffffff', 17),
    line(home.windows.map(wall => way(wall)).join(''), '#7fb4dc', 12), line(home.windows.map(wall => way(wall)).join(''), '#ffffff', 5),
    line(home.sliding.map(wall => way(wall)).join(''), '#ffffff', 17),
    line(home.sliding.map(([x, y, length, way]) => way === 'across' ? svg`M${x * 100} ${y * 100 - 4}h${length * 55}m${-length * 10} 8h${length * 55}` : svg`M${x * 100 - 4} ${y * 100}v${length * 55}m8 ${-length * 10}v${length * 55}`).join(''), wall, 4),
    line(doors.map(door => door.gap).join(''), hall, 17),
    line(doors.map(door => door.swing).join(''), '#a9aebb', 2.5), line(doors.map(door => door.leaf).join(''), wall, 6),
    '</g>',
    names,
    !small && svg`<g transform="translate(${w - 42} 46)"><circle r="20" fill="#f4f5f8"/><path d="M0 -14l7 22l-7 -5l-7 5z" fill="#fd5f4c"/></g>`,
    !small && label(w - 42, 86, '北', 15, '#7b8091', middle),
  ].flat().filter(Boolean).join('')
}

/** A floor plan; a text such as "3室2厅1卫 89㎡" sets the number of rooms and the size. */
export const floorplan = wholeKind(800, 600, one => draw(one))

/** The same plan for lists. */
export const miniplan = wholeKind(800, 600, ({ id, text }) => draw(stage('floorplan', id, 800, 600, text), true))
