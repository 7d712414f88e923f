/*
 * Draws a dining room on the shared shell, working from the wall towards the viewer. The striped
 * wall, cupboard and picture come first, then the far chairs, the table, and the two chairs at its
 * ends. What stands on the table and the lamps above it are placed from the same middle x, so they
 * follow the table.
 */
import { darker, lighter } from '../kit/color'
import { frame, pendant, plant, rug } from '../kit/furniture'
import type { Stage } from '../kit/stage'
import { box, dots, line, oval, stripes, svg } from '../kit/svg'
import { shell, type Taste } from './shell'

export function dining(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  const x = w * 0.5
  // A chair seen from the side, with left as its middle despite the name. flip puts the back on
  // one side: 1 sets it at left - 26, -1 at left + 26, so both end chairs turn their backs away
  // from the table.
  const chair = (left: number, flip: number) => line(svg`M${left - flip * 24} ${h * 0.93}v-66M${left + flip * 26} ${h * 0.93}v-66M${left - flip * 26} ${h * 0.82}v-104`, '#5b4a44', 7, 'stroke-linecap="round"')
    + box(left - 32, h * 0.93 - 78, 64, 15, taste.soft, 7) + box(left - flip * 26 - 9, h * 0.93 - 176, 18, 80, taste.soft, 9)
  // The far chairs come before the table top, which hides their lower edge. For the lamps, part is
  // 0 in the middle and so falsy, which hangs that one 26 lower than its neighbours.
  return shell(stage, taste)
    + box(w * 0.09, h * 0.08, w * 0.82, h * 0.62 - 4, lighter(taste.calm, 0.45))
    + stripes(w * 0.09, h * 0.08, w * 0.82, h * 0.62 - 4, lighter(taste.calm, 0.6), 3, w * 0.068)
    + box(w * 0.13, h * 0.2, w * 0.2, h * 0.5, taste.wood, 4) + box(w * 0.145, h * 0.22, w * 0.17, h * 0.24, '#fff3d9')
    + line(svg`M${w * 0.145} ${h * 0.34}h${w * 0.17}M${w * 0.23} ${h * 0.48}v${h * 0.2}`, darker(taste.wood, 0.2), 5)
    + [0, 1, 2, 3, 4].map(i => box(w * 0.155 + i * w * 0.031, h * 0.34 - 30 - i % 2 * 8, 13, 30 + i % 2 * 8, [taste.soft, '#8fb7a8', '#e9c46a'][i % 3] ?? taste.soft, 5)).join('')
    + frame(w * 0.71, h * 0.22, w * 0.14, h * 0.22, dice, [taste.soft, taste.calm, taste.dark])
    + plant(w * 0.88, h * 0.82, 190, dice, '#ffffff') + rug(x, h * 0.93, w * 0.76, lighter(taste.wall, 0.4), lighter(taste.soft, 0.5))
    + [0.38, 0.5, 0.62].map(part => box(w * part - 27, h * 0.62, 54, 72, darker(taste.calm, 0.2), 13)).join('')
    + line(svg`M${x - w * 0.17} ${h * 0.75}l-12 ${h * 0.19}M${x + w * 0.17} ${h * 0.75}l12 ${h * 0.19}`, darker(taste.wood, 0.25), 13)
    + box(x - w * 0.22, h * 0.725, w * 0.44, 17, lighter(taste.wood, 0.15), 8)
    + chair(x - w * 0.27, 1) + chair(x + w * 0.27, -1)
    + [-0.13, 0.13].map(part => oval(x + w * part, h * 0.722, 34, 6, '#ffffff')).join('') + box(x - 10, h * 0.725 - 44, 20, 44, '#ffffff', 8)
    + dots([[x - 12, h * 0.725 - 58], [x + 13, h * 0.725 - 62], [x, h * 0.725 - 76]], 12, taste.soft)
    + [-0.11, 0, 0.11].map(part => pendant(x + w * part, h * 0.2 + (part ? 0 : 26), taste.dark)).join('')
}
