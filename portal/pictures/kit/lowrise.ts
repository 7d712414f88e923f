/*
 * Draws two kinds of low building as SVG text, both standing on a given ground line and measured
 * upwards from it. Colours pass through the light's tint, except window glass, which switches to a
 * fixed warm yellow once the lamps are strong enough. Later pieces cover earlier ones, so the
 * order of concatenation is part of the drawing. The town house varies with the dice; the
 * courtyard house depends on its arguments alone.
 */
import { darker, lighter } from './color'
import type { Dice } from './dice'
import type { Light } from './light'
import { box, boxes, fade, shape, stripes, svg, type Point } from './svg'

/**
 * Wall colour first, then the roof colour that goes with it; the roof colour also paints the door.
 */
const coats = [
  ['#f6e3c8', '#b5563f'], ['#e8a07f', '#6f4238'], ['#f4efe4', '#4f6d86'], ['#cfdccf', '#5d6f5f'], ['#f0cf9c', '#96583a'], ['#dbe4ee', '#46577a'],
] as const

/** One town house of a row, with its own gable, door and balcony. */
export function townHouse(x: number, ground: number, w: number, floors: number, dice: Dice, day: Light) {
  const coat = dice.pick(coats)
  const [wall, roof] = [day.on(coat[0]), day.on(coat[1])]
  // Dusk (0.45) and night (0.5) pass the 0.3 mark and light the windows; evening (0.12) does not.
  const glass = day.lamps > 0.3 ? '#ffdc94' : day.on('#8fc4de')
  const h = floors * 66
  const y = ground - h
  const white = day.on('#ffffff')
  // The ground floor window sits at 0.74 - door, so 0.12 and 0.62 swap places and the two never
  // collide.
  const door = dice.pick([0.12, 0.62])
  // Two windows for each floor above the ground floor. With three floors there are four, and i = 3
  // lands on the right, one storey of 66 below the top row.
  const panes = Array.from({ length: (floors - 1) * 2 }, (_, i): Point => [x + w * (i % 2 ? 0.6 : 0.14), y + Math.floor(i / 2) * 66 + 16])
  // The options are functions, so only the gable that was picked gets built.
  const top = dice.pick([
    () => shape(svg`M${x - 7} ${y + 2}L${x + w / 2} ${y - w * 0.48}L${x + w + 7} ${y + 2}z`, roof)
      + shape(svg`M${x + 14} ${y + 2}L${x + w / 2} ${y - w * 0.32}L${x + w - 14} ${y + 2}z`, wall) + box(x + w / 2 - 11, y - w * 0.17, 22, 24, glass, 11),
    () => shape(svg`M${x - 6} ${y + 2}l16 -56h${w - 20}l16 56z`, roof) + stripes(x + 10, y - 50, w - 20, 50, darker(roof, 0.13), 2, 12)
      + box(x + w / 2 - 20, y - 42, 40, 34, white, 3) + box(x + w / 2 - 14, y - 36, 28, 28, glass),
    () => shape(svg`M${x - 6} ${y + 2}v-14l${w + 12} -38v52z`, roof) + shape(svg`M${x + 2} ${y + 2}v-8l${w - 4} -32v40z`, wall),
  ])()
  // The chimney comes before the gable, which hides its foot, and white frames come before their
  // glass. The balcony needs more than two floors: its slab at y + 122 would cut across the door
  // of a two-storey house, which is only 132 high.
  return [
    box(x + w * 0.74, y - 60, 17, 44, darker(roof, 0.25)), top, box(x, y, w, h, wall), fade(0.1, box(x + w - 8, y, 8, h, '#1d2448')),
    boxes(panes.map(([left, high]) => [left - 4, high - 4, w * 0.26 + 8, 44]), white),
    boxes(panes.flatMap(([left, high]) => [[left, high, w * 0.115, 36], [left + w * 0.145, high, w * 0.115, 36]]), glass),
    floors > 2 && box(x + w * 0.08, y + 122, w * 0.84, 6, white) + stripes(x + w * 0.08, y + 104, w * 0.84, 20, darker(roof, 0.2), 2, 8),
    boxes([[x + w * door - 5, ground - 56, w * 0.26 + 10, 56], [x + w * (0.74 - door) - 2, ground - 52, w * 0.28, 36]], white),
    boxes([[x + w * door, ground - 51, w * 0.26, 51], [x + w * door - 9, ground - 64, w * 0.26 + 18, 8]], roof),
    box(x + w * (0.74 - door) + 2, ground - 48, w * 0.28 - 8, 28, glass),
  ].flat().filter(Boolean).join('')
}

/**
 * x, y and w describe the wall below; the roof reaches 26 beyond it on both sides and narrows to
 * 0.74 of w at the ridge.
 */
const eaves = (x: number, y: number, w: number, h: number, color: string) =>
  shape(svg`M${x - 26} ${y - 6}Q${x + 8} ${y - 4} ${x + w * 0.13} ${y - h}H${x + w * 0.87}Q${x + w - 8} ${y - 4} ${x + w + 26} ${y - 6}L${x + w + 16} ${y + 5}H${x - 16}z`, color)
  + fade(0.3, stripes(x + w * 0.13, y - h, w * 0.74, h, lighter(color, 0.3), 2, 9)) + box(x + w * 0.1, y - h - 5, w * 0.8, 8, darker(color, 0.25), 4)

/** A courtyard house with white walls, wooden lattice and a swung roof. */
export function courtHouse(x: number, ground: number, w: number, floors: number, day: Light) {
  const [wall, wood, roof] = [day.on('#fbf7ee'), day.on('#a86c45'), day.on('#4c5a70')]
  const glass = day.lamps > 0.3 ? '#ffd98a' : day.on('#f3d9b0')
  const level = (y: number, inset: number) => {
    const [left, wide] = [x + inset, w - inset * 2]
    return box(left, y - 66, wide, 66, wall) + box(left + wide * 0.12, y - 52, wide * 0.76, 52, glass)
      + stripes(left + wide * 0.12, y - 52, wide * 0.76, 52, wood, 4, wide * 0.076) + box(left + wide * 0.12, y - 54, wide * 0.76, 7, wood)
      + box(left + wide * 0.12, y - 24, wide * 0.76, 4, wood)
      + eaves(left, y - 64, wide, 34, roof)
  }
  // At most one upper storey is drawn, however large floors is. It comes first because its foot,
  // at ground - 92, lies behind the lower roof, whose slope reaches ground - 98.
  return (floors > 1 ? level(ground - 92, w * 0.1) : '') + level(ground, 0) + box(x - 8, ground - 5, w + 16, 9, day.on('#c9c4b8'))
}
