/*
 * Draws a bedroom on the shared shell, with a panelled wall behind the bed and a window beside it.
 * Rug, nightstands and bed follow in that order, so the bed lies over the rug.
 */
import { lighter } from '../kit/color'
import { bed, frame, nightstand, plant, rug, windowView } from '../kit/furniture'
import type { Stage } from '../kit/stage'
import { box, stripes } from '../kit/svg'
import { paints, shell, skies, type Taste } from './shell'

export function bedroom(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  // The middle of the bed. Frames, rug and nightstands are set out evenly around it, so the group
  // moves as one.
  const x = w * 0.44
  return shell(stage, taste)
    + box(w * 0.09, h * 0.08, w * 0.63, h * 0.62 - 5, lighter(taste.calm, 0.35))
    + stripes(w * 0.16, h * 0.08, w * 0.56, h * 0.62 - 5, lighter(taste.calm, 0.5), 4, w * 0.07)
    + windowView(w * 0.76, h * 0.19, w * 0.11, h * 0.36, dice, lighter(taste.soft, 0.5), dice.pick(skies))
    + frame(x - 96, h * 0.16, 84, 84, dice, paints(taste)) + frame(x + 12, h * 0.16, 84, 84, dice, paints(taste))
    + rug(x, h * 0.91, w * 0.72, '#fff9ee', lighter(taste.soft, 0.55))
    + nightstand(x - w * 0.29, h * 0.79, taste.wood, taste.soft) + nightstand(x + w * 0.29, h * 0.79, taste.wood, taste.soft)
    + bed(x, h * 0.89, w * 0.46, taste.dark, dice.pick([taste.soft, taste.calm])) + plant(w * 0.9, h * 0.87, 150, dice)
}
