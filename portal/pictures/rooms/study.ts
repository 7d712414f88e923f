/*
 * Draws a study on the shared shell, with a bookcase on the left and a desk on the right. The
 * books are rolled first as strings, one for each shelf, and joined in after the case. Desk,
 * screen and lamp come next, and the chair follows them because it stands nearer to the viewer.
 */
import { darker, lighter } from '../kit/color'
import { floorLamp, frame, plant, rug, shadow } from '../kit/furniture'
import type { Stage } from '../kit/stage'
import { box, fade, line, shape, stripes, svg } from '../kit/svg'
import { shell, type Taste } from './shell'

export function study(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  // Rows are 0.125 of h apart, the same step as the dark stripes of the case below, and the two
  // must change together. With h = 600 the step is 75: 66 dark and 9 left as board, enough for
  // books up to 54 high.
  const shelf = Array.from({ length: 4 }, (_, row) => {
    let books = ''
    // The step is taken in the body, since each book has its own width. The last one may pass 0.37
    // of w by up to 17, which the case, ending at 0.40, still holds at w = 800.
    for (let x = w * 0.14; x < w * 0.37;) {
      const wide = dice.between(9, 17)
      const high = dice.between(34, 54)
      if (dice.chance(0.8)) books += box(x, h * 0.27 + row * h * 0.125 - high, wide, high, dice.pick([taste.soft, taste.calm, taste.dark, '#e9c46a', '#fffaf0']), 2)
      // Runs even when no book was added, which leaves a gap on the shelf and keeps the loop
      // moving to its end.
      x += wide + 2
    }
    return books
  })
  return shell(stage, taste)
    + box(w * 0.12, h * 0.13, w * 0.28, h * 0.57, darker(taste.wood, 0.12), 4)
    + stripes(w * 0.13, h * 0.145, w * 0.26, h * 0.5, darker(taste.wood, 0.45), h * 0.125 - 9, h * 0.125, true) + shelf.join('')
    + frame(w * 0.53, h * 0.18, 96, 116, dice, [taste.soft, taste.calm, taste.dark])
    + frame(w * 0.69, h * 0.2, 84, 84, dice, [taste.soft, taste.calm, taste.dark])
    + rug(w * 0.62, h * 0.91, w * 0.56, lighter(taste.calm, 0.5), lighter(taste.soft, 0.5)) + shadow(w * 0.66, h * 0.86, w * 0.4)
    + box(w * 0.47, h * 0.635, w * 0.38, 15, taste.wood, 4) + line(svg`M${w * 0.5} ${h * 0.66}v${h * 0.2}`, darker(taste.wood, 0.3), 10)
    + box(w * 0.73, h * 0.655, w * 0.1, h * 0.2, lighter(taste.wood, 0.12), 4)
    + stripes(w * 0.74, h * 0.7, w * 0.08, h * 0.14, darker(taste.wood, 0.2), 4, 36, true)
    + box(w * 0.59, h * 0.46, 128, 82, '#2f3550', 7) + box(w * 0.59 + 6, h * 0.46 + 6, 116, 70, '#9fd0ec', 3)
    + shape(svg`M${w * 0.59 + 6} ${h * 0.46 + 76}v-20l30 -22l26 20l24 -14l36 24v12z`, '#5fae86') + box(w * 0.59 + 54, h * 0.46 + 82, 20, 22, '#2f3550')
    + line(svg`M${w * 0.8} ${h * 0.635}l-12 -54l34 -38`, taste.dark, 6, 'stroke-linejoin="round"')
    + shape(svg`M${w * 0.8 + 4} ${h * 0.635 - 104}l40 24l-38 22z`, taste.soft)
    + line(svg`M${w * 0.62} ${h * 0.94}v-40M${w * 0.62 - 36} ${h * 0.95}q36 -22 72 0`, '#3a4156', 7, 'stroke-linecap="round"')
    + box(w * 0.62 - 42, h * 0.835, 84, 20, taste.soft, 10) + box(w * 0.62 - 38, h * 0.65, 76, 102, taste.soft, 22)
    + fade(0.2, box(w * 0.62 - 26, h * 0.67, 52, 76, '#ffffff', 14))
    + plant(w * 0.44, h * 0.83, 130, dice, '#ffffff') + floorLamp(w * 0.93, h * 0.84, taste.calm)
}
