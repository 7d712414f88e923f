/*
 * Draws a kitchen on the tiled shell: a run of units along the back wall, an island before it and
 * stools in front. Upper and lower units share one grid of six columns, and pot, hood and jars are
 * placed by the same column width. The wall parts are joined first and the stools after the
 * island, which keeps the depth right.
 */
import { darker, lighter } from '../kit/color'
import { pendant, plant, shadow, windowView } from '../kit/furniture'
import type { Stage } from '../kit/stage'
import { box, disc, line, shape, stripes, svg } from '../kit/svg'
import { shell, skies, type Taste } from './shell'

export function kitchen(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  const [left, width, floor] = [w * 0.12, w * 0.76, h * 0.75]
  // The column width. Upper units fill columns 0, 1, 4 and 5; the gap of 2 and 3 runs from about
  // 0.373 to 0.627 of w, which leaves room for the window from 0.41 to 0.59. Handles sit right on
  // even columns and left on odd ones, so each pair opens from its middle.
  const doors = width / 6
  // Picked once, outside the loops, so that upper and lower doors match.
  const cabinet = dice.pick([taste.calm, '#ffffff', taste.dark, taste.soft])
  const stools = [0.32, 0.5, 0.68].map(part => shadow(w * part, h * 0.985, 60) + line(svg`M${w * part - 14} ${h * 0.82}l-9 ${h * 0.16}M${w * part + 14} ${h * 0.82}l9 ${h * 0.16}M${w * part - 18} ${h * 0.91}h36`, '#6b4a35', 5) + box(w * part - 28, h * 0.8, 56, 14, taste.soft, 7))
  return shell(stage, taste, true)
    + box(left, h * 0.32, width, h * 0.2, '#ffffff') + stripes(left, h * 0.32, width, h * 0.2, darker(taste.wall, 0.08), 2, 26)
    + stripes(left, h * 0.32, width, h * 0.2, darker(taste.wall, 0.08), 2, 26, true)
    + windowView(w * 0.41, h * 0.15, w * 0.18, h * 0.26, dice, lighter(taste.soft, 0.5), dice.pick(skies))
    + [0, 1, 4, 5].map(i => box(left + i * doors + 2, h * 0.12, doors - 4, h * 0.2, cabinet, 4) + line(svg`M${left + i * doors + (i % 2 ? 14 : doors - 14)} ${h * 0.26}v18`, '#e9c99a', 4)).join('')
    + shape(svg`M${left + doors * 4.2} ${h * 0.32}h${doors * 0.9}l18 26h${-doors * 0.9 - 36}z`, '#c9cfda')
    + box(left - 8, h * 0.52, width + 16, 13, '#fffaf0', 4)
    + Array.from({ length: 6 }, (_, i) => box(left + i * doors + 2, h * 0.545, doors - 4, floor - h * 0.56, cabinet, 4) + line(svg`M${left + i * doors + doors * 0.3} ${h * 0.57}h${doors * 0.4}`, '#e9c99a', 4)).join('')
    + line(svg`M${w * 0.5} ${h * 0.52}v-30q0 -14 14 -14t14 12`, '#a9b2c2', 6)
    + box(left + doors * 4.4, h * 0.52 - 28, 56, 28, taste.soft, 6) + line(svg`M${left + doors * 4.4 - 9} ${h * 0.52 - 20}h74`, darker(taste.soft, 0.25), 6)
    + plant(left + 40, h * 0.52, 70, dice)
    + [taste.soft, '#e9c46a', taste.calm].map((color, i) => box(left + doors * 1.3 + i * 22, h * 0.52 - 34 + i * 5, 16, 34 - i * 5, color, 4)).join('')
    + box(w * 0.22, h * 0.76, w * 0.56, h * 0.19, lighter(taste.wood, 0.1), 5) + box(w * 0.19, h * 0.735, w * 0.62, 15, '#ffffff', 5)
    + shape(svg`M${w * 0.5 - 42} ${h * 0.735 - 20}h84q-8 20 -26 20h-32q-18 0 -26 -20z`, '#ffffff')
    + ['#f58b5c', '#f2c14e', '#8cc152'].map((color, i) => disc(w * 0.5 - 22 + i * 22, h * 0.735 - 25, 13, color)).join('')
    + stools.join('') + pendant(w * 0.32, h * 0.13, taste.dark) + pendant(w * 0.68, h * 0.13, taste.dark)
}
