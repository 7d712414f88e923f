/*
 * Draws a street view of low houses by stacking layers from the back: sky, skyline, a farther
 * house, a hedge, the main house, trees, the road with a car and walkers, and last the stone with
 * its text. `house` builds one block from its left edge and ground line, and the scene calls it
 * twice with the same colours. Every part gets the same `day`, which tints its colours, and throws
 * the same dice, so a new throw early on changes what follows.
 */
import { darker, lighter } from './kit/color'
import type { Dice } from './kit/dice'
import { car, hedge, tree, walker } from './kit/garden'
import { light, sky, skyline, type Light, type Time } from './kit/light'
import { scene } from './kit/stage'
import { bold, box, fade, label, line, measure, middle, shape, stripes, svg } from './kit/svg'

const times: Time[] = ['clear', 'noon', 'evening', 'morning', 'noon', 'dusk', 'morning']
const bricks = [
  { wall: '#f3dcc0', base: '#c98764', roof: '#b4563f' },
  { wall: '#efe9dd', base: '#a9b7a6', roof: '#6f8a86' },
  { wall: '#e8b48e', base: '#a96a4c', roof: '#7e4a3c' },
  { wall: '#f4e3b8', base: '#d39a58', roof: '#c4693f' },
  { wall: '#dfe5ea', base: '#8fa3b8', roof: '#5f7690' },
  { wall: '#f2d3cb', base: '#c27c72', roof: '#93504c' },
]

type Brick = typeof bricks[number]

/** A walk-up house: `units` entrances side by side, each with its stairs and two balconies a floor. */
function house(x: number, ground: number, units: number, floors: number, unit: number, brick: Brick, dice: Dice, day: Light) {
  const floor = 46
  const [w, h] = [units * unit, floors * floor + 14]
  const y = ground - h
  const [wall, base, roof, glass] = [day.on(brick.wall), day.on(brick.base), day.on(brick.roof), day.on('#8fbfd6')]
  const gable = dice.chance(0.7)
  // Left edges of one part in every entrance, where `part` is its centre and `wide` its width,
  // both as shares of a unit. With a unit of 140, flat(0.5, 0.24) starts at x + 70 - 16.8 = x +
  // 53.2.
  const flat = (part: number, wide: number) => Array.from({ length: units }, (_, i) => x + (i + part) * unit - wide * unit / 2)
  // One thick dashed stroke per entrance draws a whole column of windows: a dash is as tall as the
  // part, and dash and gap together make one floor of 46. It ends 14 above the ground, so no dash
  // starts below the lowest floor: with five floors and `top` 12 it is 218 long, its last dash
  // runs from 184 to 204, and the next would start at 230.
  const column = (part: number, wide: number, top: number, high: number, color: string) =>
    line(flat(part, 0).map(left => svg`M${left} ${y + top}V${ground - 14}`).join(''), color, unit * wide, svg`stroke-dasharray="${high} ${floor - high}"`)
  // Numbers the flats row by row: i % units is the entrance, i / units rounded down the floor. The
  // washing hangs at 0.24 or 0.76 of a unit, the centres of the balconies.
  const things = Array.from({ length: units * floors }, (_, i) => {
    const [left, top] = [x + (i % units + dice.pick([0.24, 0.76])) * unit, y + Math.floor(i / units) * floor + 38]
    return dice.chance(0.3) ? line(svg`M${left - 17} ${top}h34`, day.on(dice.pick(['#5cab6e', '#fd8a73', '#ffb43f', '#7fa8e8'])), 9, 'stroke-dasharray="7 3"') : ''
  })
  // Lit windows appear only when the day has lamps. Their left edges at 0.12 and 0.64 with a width
  // of 0.24 centre them on the glass at 0.24 and 0.76, and they must be painted after it.
  const lit = day.lamps ? shape(Array.from({ length: units * floors }, (_, i) => dice.chance(0.4) ? svg`M${x + (i % units + dice.pick([0.12, 0.64])) * unit} ${y + Math.floor(i / units) * floor + 14}h${unit * 0.24}v15h${-unit * 0.24}z` : '').join(''), '#ffd98a') : ''
  return [
    gable
      ? shape(svg`M${x - 12} ${y + 2}l26 -44h${w - 28}l26 44z`, roof) + stripes(x + 12, y - 34, w - 24, 34, darker(roof, 0.12), 2, 11)
        + box(x - 14, y - 2, w + 28, 8, darker(roof, 0.25))
      : box(x - 6, y - 9, w + 12, 13, base) + flat(0.5, 0.24).map(left => box(left, y - 30, unit * 0.24, 22, wall)).join('')
        + box(x + w * 0.1, y - 24, 22, 16, day.on('#c9d2de'), 4),
    box(x, y, w, h, wall), box(x, ground - floor * 1.1, w, floor * 1.1, base),
    column(0.24, 0.34, 12, 20, glass), column(0.76, 0.34, 12, 20, glass),
    column(0.24, 0.38, 30, 13, lighter(wall, 0.5)), column(0.76, 0.38, 30, 13, lighter(wall, 0.5)),
    column(0.24, 0.38, 43, 3, darker(wall, 0.22)), column(0.76, 0.38, 43, 3, darker(wall, 0.22)),
    flat(0.5, 0.13).map(left => box(left, y + 6, unit * 0.13, h - 50, darker(wall, 0.1))).join(''), column(0.5, 0.08, 22, 13, glass),
    lit, things.join(''),
    flat(0.5, 0.22).map(left => box(left, ground - 40, unit * 0.22, 40, darker(base, 0.45), 3) + box(left - 7, ground - 46, unit * 0.22 + 14, 8, roof)).join(''),
    fade(0.1, box(x + w - 10, y, 10, h, '#1d2448')),
  ].join('')
}

/** An older compound: low houses among grown trees; a text stands on the stone at its gate. */
export const estate = scene(800, 600, stage => {
  const { w, h, text, dice, turn, record } = stage
  // The light follows the picture's own turn but the brick below the record's, so further pictures
  // of one record can change the light and keep the colours.
  const day = light(turn(times))
  const ground = h * 0.8
  const brick = record.turn(bricks)
  const unit = dice.between(128, 150)
  // About 56% of the width, but never fewer than two entrances: at 800 wide, a unit of 140 gives
  // 448 / 140 = 3.2, so 3.
  const front = Math.max(2, Math.round(w * 0.56 / unit))
  const left = dice.chance(0.5)
  const x = left ? w * 0.05 : w * 0.95 - front * unit
  // The second house stands on the free side. To the left it is set off by two full units though
  // it is drawn with units of 0.86, so the gap there is wider: with a unit of 140 it is 36 + 39.2
  // instead of 36.
  const other = left ? x + front * unit + 36 : x - 36 - 2 * unit
  // Grows with the text, which is set at size 25, and leaves 20 on either side; short texts get
  // 150.
  const stone = Math.max(150, measure(text) * 25 + 40)
  const trees = Array.from({ length: Math.round(w / 120) }, (_, i) => tree(i * 132 + dice.between(0, 70), ground + 14, dice.between(110, 210), dice, day))
  return [
    sky(stage, day), skyline(stage, dice, day, ground),
    house(other, ground - 14, 2, dice.whole(5, 6), unit * 0.86, brick, dice, day),
    hedge(0, ground + 6, w, 44, dice, day),
    house(x, ground + 6, front, dice.whole(5, 7), unit, brick, dice, day),
    trees, hedge(-10, ground + 22, w * 0.42, 34, dice, day), hedge(w * 0.62, ground + 22, w * 0.42, 34, dice, day),
    box(0, ground + 20, w, h, day.on('#e9dcc6')), stripes(0, ground + 20, w, 34, day.on('#f6eddc'), 4, 44), box(0, ground + 54, w, h, day.on('#76809a')), box(0, ground + 52, w, 6, day.on('#ffffff')),
    car(w * dice.between(0.06, 0.2), ground + 76, 128, dice.pick(['#ffffff', '#5a8fe0', '#ffb43f', '#fd5f4c']), day),
    [0.42, 0.5, 0.84].map(part => walker(w * (part + dice.between(-0.03, 0.03)), ground + 46, 44, dice, day)),
    text && box(w * 0.72 - stone / 2, ground + 2, stone, 50, day.on('#d9cdbb'), 12) + label(w * 0.72, ground + 36, text, 25, day.on('#b3402f'), `${middle} ${bold}`),
  ].flat().filter(Boolean).join('')
})
