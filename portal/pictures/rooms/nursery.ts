/*
 * Draws a child's room on the shared shell. A painted landscape covers the back wall, and over it
 * come bunting, rug, bed, a chest of drawers, a toy animal and building blocks. The furniture is
 * made from plain shapes here, so the order of the strings alone decides what hides what.
 */
import { lighter } from '../kit/color'
import { rug, shadow } from '../kit/furniture'
import type { Stage } from '../kit/stage'
import { box, disc, dots, oval, shape, stripes, svg } from '../kit/svg'
import { shell, type Taste } from './shell'

export function nursery(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  const sky = dice.pick(['#cfe6f7', '#fbe0d4', '#dcefdc'])
  // A hill is one curve that starts and ends on the same line, 4 above the floor edge. Its top
  // reaches half of high, as a quadratic curve goes halfway to its control point: 260 gives a hill
  // 130 tall. It is 0.3 of w wide, so a start beyond 0.61 would run past the wall's right edge at
  // 0.91.
  const hill = (x: number, high: number, color: string) => shape(svg`M${x} ${h * 0.7 - 4}q${w * 0.13} ${-high} ${w * 0.3} 0z`, color)
  // The third block is lifted 36 and shifted 19, so it rests across the two below, which are 34
  // wide and begin 38 apart. Number and String are there because the mixed pairs lose their exact
  // types.
  return shell(stage, taste)
    + box(w * 0.09, h * 0.08, w * 0.82, h * 0.62 - 4, sky) + hill(w * 0.1, 260, lighter('#8fc78a', 0.3)) + hill(w * 0.34, 200, lighter('#8fc78a', 0.45))
    + hill(w * 0.58, 290, lighter('#8fc78a', 0.2))
    + dots([[w * 0.24, h * 0.22], [w * 0.28, h * 0.2], [w * 0.32, h * 0.22], [w * 0.62, h * 0.28], [w * 0.66, h * 0.26], [w * 0.7, h * 0.28]], 20, '#ffffff')
    + disc(w * 0.8, h * 0.2, 32, '#ffd36b')
    + [taste.soft, '#8fc78a', '#ffd36b', '#8db8f8', taste.soft, '#8fc78a', '#ffd36b'].map((color, i) => shape(svg`M${w * 0.36 + i * 36} ${h * 0.085}h30l-15 32z`, color)).join('')
    + rug(w * 0.56, h * 0.91, w * 0.62, '#fff7e6', '#ffd7a8')
    + shadow(w * 0.32, h * 0.84, w * 0.4) + box(w * 0.13, h * 0.56, 15, h * 0.28, '#ffffff', 7) + box(w * 0.5, h * 0.62, 15, h * 0.22, '#ffffff', 7)
    + box(w * 0.14, h * 0.68, w * 0.37, h * 0.06, '#fffdf8') + box(w * 0.14, h * 0.73, w * 0.37, h * 0.07, '#ffffff', 8)
    + box(w * 0.15, h * 0.645, w * 0.1, 40, '#fffdf8', 16) + shape(svg`M${w * 0.22} ${h * 0.65}h${w * 0.27}q10 0 10 12v${h * 0.08}h${-w * 0.3}z`, taste.soft)
    + dots([[w * 0.3, h * 0.69], [w * 0.36, h * 0.72], [w * 0.42, h * 0.69], [w * 0.47, h * 0.72]], 7, '#ffffff')
    + box(w * 0.66, h * 0.52, w * 0.2, h * 0.3, '#ffffff', 8) + stripes(w * 0.675, h * 0.545, w * 0.17, h * 0.26, '#ffe0c2', h * 0.08, h * 0.093, true)
    + dots([[w * 0.71, h * 0.5], [w * 0.76, h * 0.495]], 14, '#8db8f8')
    + oval(w * 0.62, h * 0.88, 29, 36, '#c98f62') + oval(w * 0.62, h * 0.885, 16, 23, '#f6dcc0')
    + dots([[w * 0.62 - 24, h * 0.93], [w * 0.62 + 24, h * 0.93]], 12, '#d9a377') + dots([[w * 0.62 - 20, h * 0.79 - 16], [w * 0.62 + 20, h * 0.79 - 16]], 10, '#c98f62')
    + disc(w * 0.62, h * 0.8, 27, '#d9a377') + disc(w * 0.62, h * 0.81, 10, '#f6dcc0') + dots([[w * 0.62 - 10, h * 0.79], [w * 0.62 + 10, h * 0.79]], 3, '#3a2c2c')
    + [['#8db8f8', 0], ['#ffd36b', 38], ['#fd8a73', 19]].map(([color, dx], i) => box(w * 0.72 + Number(dx), h * 0.9 - (i === 2 ? 36 : 0), 34, 34, String(color), 5)).join('')
}
