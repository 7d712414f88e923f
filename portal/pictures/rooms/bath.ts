/*
 * Draws a bathroom on the tiled version of the shell. The back wall gets its tiles first, then
 * window, mirror, washstand and tub go over them, with towel and plant last. Positions are shares
 * of the picture, while small parts keep fixed sizes.
 */
import { darker, lighter } from '../kit/color'
import { plant, shadow, windowView } from '../kit/furniture'
import type { Stage } from '../kit/stage'
import { box, disc, fade, line, oval, shape, stripes, svg } from '../kit/svg'
import { shell, skies, type Taste } from './shell'

export function bath(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  // One roll sets how pale the tiles are; the joints are derived from the result, so they stay
  // lighter than the tiles.
  const tile = lighter(taste.calm, dice.pick([0.35, 0.6]))
  // Two sets of stripes with the same step of 36, one along and one across, make square tiles.
  // They end 5 above the floor edge at 0.7 of the height, so the shell's skirting isn't painted
  // over entirely.
  return shell(stage, taste, true)
    + box(w * 0.09, h * 0.36, w * 0.82, h * 0.34 - 5, tile) + stripes(w * 0.09, h * 0.36, w * 0.82, h * 0.34 - 5, lighter(tile, 0.4), 3, 36)
    + stripes(w * 0.09, h * 0.36, w * 0.82, h * 0.34 - 5, lighter(tile, 0.4), 3, 36, true)
    + windowView(w * 0.56, h * 0.15, w * 0.22, h * 0.26, dice, '#ffffff', dice.pick(skies))
    + disc(w * 0.27, h * 0.29, 74, '#e9c99a') + disc(w * 0.27, h * 0.29, 66, '#dff0f7')
    + fade(0.6, line(svg`M${w * 0.27 - 34} ${h * 0.29 + 14}l44 -48m-20 58l44 -48`, '#ffffff', 9))
    + box(w * 0.13, h * 0.55, w * 0.28, 14, '#ffffff', 4) + box(w * 0.145, h * 0.57, w * 0.25, h * 0.17, taste.wood, 4)
    + line(svg`M${w * 0.27} ${h * 0.57}v${h * 0.17}`, darker(taste.wood, 0.2), 3)
    + shape(svg`M${w * 0.27 - 52} ${h * 0.55 - 26}h104q-4 26 -30 26h-44q-26 0 -30 -26z`, '#ffffff')
    + line(svg`M${w * 0.27} ${h * 0.55 - 24}v-24q0 -8 8 -8h12v8`, '#a9b2c2', 6)
    + plant(w * 0.16, h * 0.55, 60, dice) + oval(w * 0.67, h * 0.93, w * 0.22, 17, lighter(taste.soft, 0.3))
    + shadow(w * 0.67, h * 0.88, w * 0.42)
    + shape(svg`M${w * 0.45} ${h * 0.66}h${w * 0.44}q0 ${h * 0.2} ${-w * 0.08} ${h * 0.2}h${-w * 0.28}q${-w * 0.08} 0 ${-w * 0.08} ${-h * 0.2}z`, '#ffffff')
    + box(w * 0.44, h * 0.645, w * 0.46, 16, '#eef3f7', 8)
    + [0, 1, 2, 3, 4, 5].map(i => disc(w * 0.56 + i * 27, h * 0.645 - (i % 2 ? 8 : 2), 17 + (i % 3) * 4, '#ffffff')).join('')
    + shape(svg`M${w * 0.49} ${h * 0.64}h52v64h-52z`, taste.soft) + line(svg`M${w * 0.49} ${h * 0.64 + 50}h52`, '#ffffff', 5) + plant(w * 0.93, h * 0.92, 130, dice)
}
