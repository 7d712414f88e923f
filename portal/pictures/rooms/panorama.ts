/*
 * Draws a grand living room whose back wall is glass. One light from the turn gives the sky its
 * gradient and the sun its colour, and is handed on to skyline, water and hedge. The window bars
 * and curtains go over the view, and the furniture over both.
 */
import { lighter } from '../kit/color'
import { plant, rug, shadow, sofa, table } from '../kit/furniture'
import { hedge } from '../kit/garden'
import { light, skyline } from '../kit/light'
import type { Stage } from '../kit/stage'
import { box, disc, dots, fade, gradient, line, oval, stripes, svg } from '../kit/svg'
import { shell, type Taste } from './shell'

/**
 * The cord runs from the picture's top edge down to y. The arms bend through y - 4 in the middle,
 * so cord and arms touch.
 */
const chandelier = (x: number, y: number) =>
  line(svg`M${x} 0V${y}M${x - 62} ${y + 14}Q${x} ${y - 22} ${x + 62} ${y + 14}`, '#c9a063', 4) + fade(0.25, oval(x, y + 20, 120, 50, '#ffe6a8'))
  + dots([[x - 62, y + 22], [x - 21, y + 12], [x + 21, y + 12], [x + 62, y + 22]], 12, '#fff0c4')

/** A wall of glass with the city in it. */
export function panorama(stage: Stage, taste: Taste) {
  const { w, h, dice, turn } = stage
  const day = light(turn(['noon', 'evening', 'dusk', 'morning'], 7))
  // The same rectangle as the shell's back wall, but 4 shorter at the bottom, which leaves part of
  // the skirting in sight.
  const [x, y, wide, high] = [w * 0.09, h * 0.08, w * 0.82, h * 0.62 - 4]
  // The hedge stands 6 below the glass, so the clip is needed to cut its foot off; the water
  // starts above the skyline's base and hides it. Of the two curtains, the right one moves back by
  // its own width of 66 to end at the frame.
  return shell(stage, taste)
    + `<defs>${gradient('view', day.top, day.low)}<clipPath id="glass"><path d="${svg`M${x} ${y}h${wide}v${high}h${-wide}z`}"/></clipPath></defs>`
    + box(x, y, wide, high, 'url(#view)') + disc(x + wide * 0.75, y + high * 0.26, 26, day.sun)
    + '<g clip-path="url(#glass)">' + skyline(stage, dice, day, y + high * 0.86) + box(x, y + high * 0.84, wide, high * 0.16, day.on('#6fbfe0'))
    + hedge(x, y + high + 6, wide, 34, dice, day) + '</g>'
    + line(svg`M${x} ${y}h${wide}v${high}h${-wide}zM${x + wide * 0.25} ${y}v${high}M${x + wide * 0.5} ${y}v${high}M${x + wide * 0.75} ${y}v${high}`, taste.dark, 6)
    + [x, x + wide].map((left, i) => fade(0.92, stripes(left - (i ? 66 : 0), y, 66, high + 6, lighter(taste.calm, 0.5), 11, 13))).join('')
    + chandelier(w * 0.5, h * 0.14) + plant(w * 0.13, h * 0.83, 180, dice, '#ffffff')
    + rug(w * 0.48, h * 0.9, w * 0.7, lighter(taste.calm, 0.55), lighter(taste.soft, 0.5))
    + sofa(w * 0.42, h * 0.84, w * 0.42, lighter(taste.wall, 0.2), [taste.soft, taste.calm])
    + shadow(w * 0.79, h * 0.88, 130) + line(svg`M${w * 0.79 - 46} ${h * 0.88}l8 -24M${w * 0.79 + 46} ${h * 0.88}l-8 -24`, '#5b4a44', 6)
    + box(w * 0.79 - 54, h * 0.7, 108, 92, taste.soft, 30) + box(w * 0.79 - 40, h * 0.77, 80, 48, lighter(taste.soft, 0.25), 14)
    + table(w * 0.46, h * 0.96, w * 0.22, '#fffaf2') + plant(w * 0.43, h * 0.96 - 49, 46, dice) + box(w * 0.48, h * 0.96 - 60, 44, 10, taste.dark, 2)
}
