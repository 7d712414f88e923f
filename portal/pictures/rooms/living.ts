/*
 * Draws a living room on the shared shell, with the sofa as its centre. One roll decides between a
 * bright room with a wide window and one with three pictures and a hanging lamp.
 */
import { lighter } from '../kit/color'
import { floorLamp, frame, pendant, plant, rug, sofa, table, windowView } from '../kit/furniture'
import type { Stage } from '../kit/stage'
import { oval } from '../kit/svg'
import { paints, shell, skies, type Taste } from './shell'

export function living(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  // Shifts the sofa group a little from picture to picture; at w = 800 it lies between 368 and
  // 432. Rug, table, pictures and lamp use the same x, whereas the window stays put.
  const x = w * dice.between(0.46, 0.54)
  const bright = dice.chance(0.55)
  const behind = bright
    ? windowView(w * 0.24, h * 0.18, w * 0.52, h * 0.36, dice, lighter(taste.calm, 0.45), dice.pick(skies))
    : [frame(x - 130, h * 0.22, 78, 104, dice, paints(taste)), frame(x - 34, h * 0.2, 104, 84, dice, paints(taste)), frame(x + 88, h * 0.23, 66, 88, dice, paints(taste))].join('')
  return shell(stage, taste) + behind
    + plant(w * 0.15, h * 0.76, dice.between(150, 190), dice) + floorLamp(w * 0.85, h * 0.77, taste.soft)
    + rug(x, h * 0.88, w * 0.66, lighter(taste.calm, 0.6), lighter(taste.soft, 0.45))
    + sofa(x, h * 0.83, w * 0.44, dice.pick([taste.dark, taste.calm, lighter(taste.wall, 0.3)]), [taste.soft, lighter(taste.calm, 0.4)])
    + table(x, h * 0.95, w * 0.24, '#fff7ea') + oval(x + 24, h * 0.95 - 55, 16, 6, taste.soft) + plant(x - 26, h * 0.95 - 49, 46, dice)
    + (bright ? '' : pendant(x, h * 0.1, taste.soft))
}
