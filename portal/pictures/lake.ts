/*
 * Paints a lakeside from the horizon down: sky, two rows of hills, water, flower beds, then trees
 * and walkers, each layer over the one before. Two heights tie the layers together: the hills
 * stand on `shore`, the water lies between `shore` and `near`, and the beds run from `near` to the
 * lower edge. The time of day, the depth of the water and the colours follow the id, while the
 * details come from the dice.
 */
import { tree, walker, water } from './kit/garden'
import { light, sky, type Time } from './kit/light'
import { scene, type Stage } from './kit/stage'
import { box, dots, shape, svg, type Point } from './kit/svg'

const beds = [['#f27fa5', '#f7b2c6'], ['#ffc23c', '#ffe08a'], ['#9a7bea', '#c9b6f7'], ['#ff7e5f', '#ffb199'], ['#ffffff', '#fff1c9']] as const

/** A row of hills behind the water. */
function hills({ w, dice }: Stage, ground: number, high: number, color: string) {
  // Each arch returns to half of `high`. A quadratic curve rises half as far as its control point,
  // so a factor of 1 puts the crest at exactly `high`: 65 + 65 for 130.
  let d = svg`M0 ${ground}V${ground - high * 0.5}`
  for (let x = 0; x < w; x += 180) d += svg`q90 ${-high * dice.between(0.4, 1)} 180 0`
  return shape(d + svg`V${ground}z`, color)
}

/** Flowers in beds, larger the nearer they stand. */
function flowers({ w, h, dice, turn }: Stage, top: number) {
  // Four neighbouring entries of five, so no two beds share their colours.
  const first = turn([0, 1, 2, 3, 4])
  return [0, 1, 2, 3].map(row => {
    // The power makes the beds deeper towards the viewer: they end at about 14, 38, 67 and 100
    // percent of the space.
    const [y, next] = [row, row + 1].map(at => top + (h - top) * (at / 4) ** 1.4) as [number, number]
    const [color, bright] = beds[(first + row) % beds.length] ?? beds[0]
    const size = 4 + row * 3
    const places = (count: number) => Array.from({ length: count }, (): Point => [dice.between(0, w), dice.between(y + size, next)])
    return box(0, y, w, next - y + 1, row % 2 ? '#58a866' : '#67b872') + dots(places(90 - row * 12), size, color) + dots(places(40), size * 0.6, bright)
  }).join('')
}

/** A lake with flowers on its near side, for what the city's weekends are about. */
export const lake = scene(1000, 750, stage => {
  const { w, h, dice, turn } = stage
  const now = light(turn<Time>(['noon', 'clear', 'morning', 'evening', 'dusk', 'noon']))
  const [shore, near] = [h * 0.42, h * turn([0.6, 0.66, 0.56])]
  return sky(stage, now) + hills(stage, shore, 130, now.far) + hills(stage, shore, 70, now.on('#7fb98c'))
    + water(shore, w, near - shore, dice, now)
    + flowers(stage, near)
    + [0.08, 0.9].map(x => tree(w * x, near + 14, dice.between(110, 170), dice, now)).join('')
    + [0.35, 0.42, 0.66].map(x => walker(w * x, near + 6, 44, dice, now)).join('')
})
