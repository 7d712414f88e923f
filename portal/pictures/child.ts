/*
 * Draws a child's portrait from back to front: a coloured ground, a pale disc, confetti, a row of
 * flags, then the figure with its hat. Hat and figure share one scaled group, so they move
 * together.
 */
import { darker, lighter } from './kit/color'
import { person } from './kit/person'
import { kind } from './kit/stage'
import { at, box, disc, fade, shape, svg } from './kit/svg'

const grounds = ['#ffd28a', '#a8dcf7', '#bfe8c4', '#ffc1b0', '#cfc6fb', '#f9c3dc']
const flags = ['#ff6b57', '#ffb52e', '#41b883', '#4a8df0', '#9a7bf0']

/** A child at a feast, with a paper hat and small flags above; like portraits, odd ids show girls. */
export const child = kind(360, 450, ({ w, h, dice, turn }) => {
  const ground = turn(grounds)
  const hat = dice.pick(flags)
  const size = 0.92
  // Puts the figure's point (300, 540) at the middle of the bottom edge: at 360 by 450 and size
  // 0.92, left is 180 - 276 = -96 and top is 450 - 496.8 = -46.8.
  const [left, top] = [w / 2 - 300 * size, h - 540 * size]
  const bunting = Array.from({ length: 7 }, (_, i) => shape(svg`M${(i + 0.1) * w / 7} ${26 + Math.sin(i * Math.PI / 6) * 34}h${w / 8.6}l${-w / 17} 52z`, flags[i % flags.length] ?? hat))
  return [
    box(0, 0, w, h, ground),
    fade(0.45, disc(w / 2, h * 0.56, w * 0.42, lighter(ground, 0.7))),
    fade(0.7, Array.from({ length: 12 }, () => disc(dice.between(0, w), dice.between(h * 0.16, h * 0.6), dice.between(4, 9), dice.pick(['#ffffff', ...flags]))).join('')),
    bunting.join(''),
    at(left, top, person(dice, turn([false, true]), true) + shape('M226 158Q300 118 374 158L306 -10z', hat) + shape('M250 100Q300 76 350 100L338 70Q300 52 262 70z', lighter(hat, 0.55)) + disc(306, -10, 17, darker('#ffe07a', 0.05)), size),
  ].join('')
})
