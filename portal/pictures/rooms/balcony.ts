/*
 * Draws a balcony looking out on the city, from the far sky to the near table. It does without the
 * shared shell, so sky, ground, floor, ceiling and side wall are painted here. One light, chosen
 * by the turn, tints the view, ceiling and side wall through day.on, while floor and furniture
 * keep the taste's plain colours.
 */
import { darker, lighter } from '../kit/color'
import { plant, shadow, table } from '../kit/furniture'
import { hedge } from '../kit/garden'
import { light, sky, skyline } from '../kit/light'
import type { Stage } from '../kit/stage'
import { box, fade, line, shape, stripes, svg } from '../kit/svg'
import type { Taste } from './shell'

export function balcony(stage: Stage, taste: Taste) {
  const { w, h, dice, turn } = stage
  const day = light(turn(['noon', 'evening', 'morning', 'dusk'], 5))
  // The ground box is h high and runs out of the picture; the floor from 0.76 of the height covers
  // its lower part. So the floor must come after it, and the furniture after the floor.
  return sky(stage, day) + skyline(stage, dice, day, h * 0.66) + hedge(0, h * 0.69, w, 40, dice, day) + box(0, h * 0.69, w, h, day.on('#79b77c'))
    + fade(0.3, box(0, h * 0.5, w, h * 0.26, '#e8f6ff')) + line(svg`M0 ${h * 0.5}H${w}`, '#5a6479', 11) + stripes(0, h * 0.5, w, h * 0.27, '#5a6479', 5, w / 5)
    + box(0, h * 0.76, w, h * 0.24, taste.wood) + stripes(0, h * 0.76, w, h * 0.24, darker(taste.wood, 0.14), 3, 30, true)
    + box(0, 0, w, h * 0.055, day.on('#dcd3c8')) + box(0, h * 0.055, w, 6, day.on('#bfb4a7')) + box(0, 0, w * 0.05, h * 0.8, day.on('#e9e1d6'))
    + fade(0.85, shape(svg`M${w * 0.05} ${h * 0.05}h96q-8 ${h * 0.4} -40 ${h * 0.72}h-56z`, lighter(taste.soft, 0.55)))
    + plant(w * 0.9, h * 0.9, 220, dice, taste.soft) + plant(w * 0.78, h * 0.86, 130, dice)
    + shadow(w * 0.4, h * 0.94, 250) + line(svg`M${w * 0.4 - 100} ${h * 0.94}l30 -74M${w * 0.4 + 90} ${h * 0.94}l-24 -74`, '#6b4a35', 8)
    + box(w * 0.4 - 108, h * 0.71, 216, 92, lighter(taste.calm, 0.1), 26) + box(w * 0.4 - 92, h * 0.8, 184, 40, '#fff7ea', 16)
    + box(w * 0.4 + 22, h * 0.73, 56, 52, taste.soft, 12)
    + table(w * 0.64, h * 0.96, 100, '#ffffff') + box(w * 0.64 - 14, h * 0.96 - 72, 24, 22, taste.soft, 5)
}
