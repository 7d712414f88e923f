// The assistant: a small friendly robot.
import { at, box, disc, icon, light, line, picture, shaded, violet, white } from '../draw.mjs'
import { floating } from '../marks.mjs'
import { sparkle } from '../things.mjs'

/** Drawn in a box of 100 by 100; `eyes` from 1 (open) to 0 (shut), `glow` for the light on its head. */
const robot = (eyes = 1, glow = 1) =>
  line('M50 24V12', '#5b53c9', 5) + disc(50, 10, 6 + glow * 1.500, glow > 0.5 ? '#ffd65c' : '#ffb938')
  + box(8, 46, 12, 22, '#5b53c9', 6) + box(80, 46, 12, 22, '#5b53c9', 6)
  + shaded('#a49bff', violet, fill => box(15, 24, 70, 62, fill, 24), 'v') + box(24, 36, 52, 36, '#262a52', 16)
  + [39, 61].map(x => box(x - 4.500, 53 - 7 * Math.max(eyes, 0.18), 9, 14 * Math.max(eyes, 0.18), '#8df0ff', 4.500)).join('')
  + line('M44 65Q50 69 56 65', '#8df0ff', 2.500)

/**
 * How far the eyes are open in each frame. Twelve frames at 8 a second make a loop of 1.5 s with
 * one blink; at 0 the robot still shows a slit, as it draws no less than 0.18 of the height.
 */
const blink = [1, 1, 1, 1, 1, 1, 0.3, 0, 0.3, 1, 1, 1]

/**
 * make.mjs reads this table from path to drawing. The GIF is a plain record with `frames` and
 * `rate` in place of a single body. Its sine runs one full turn in twelve frames, from y 6 to 8,
 * back and to 4, so the loop closes without a jump; the light changes every three frames.
 */
export default {
  'static/img/ai_user0.png': picture(150, 150, at(6, 6, 1.380, robot())),
  'static/img/ai_user.gif': { w: 150, h: 150, rate: 8, frames: blink.map((eyes, i) => at(6, 6 + Math.round(2 * Math.sin(i / 6 * Math.PI)), 1.380, robot(eyes, i % 6 < 3 ? 1 : 0))) },
  'static/img/ai_user_head.png': picture(180, 180, shaded('#efedff', '#d3ceff', fill => disc(90, 90, 90, fill)), at(30, 26, 1.200, robot())),
  'static/img/ai_top_w.png': picture(120, 120, at(4, 4, 1.120, robot()), sparkle(108, 20, 11, '#ffd65c', 1)),
  'static/img/ai_video_ico.png': floating('sparkle-fill', 'AI总结', violet),
  'static/img/ai_join_bg.png': picture(702, 200,
    shaded('#f0eeff', '#dfe9ff', fill => box(0, 0, 702, 200, fill, 24), 'h'), disc(610, 60, 120, white, 'opacity=".4"'), disc(660, 170, 80, white, 'opacity=".4"'),
    icon('chat-circle-dots-fill', light(violet, 0.72), 120, 560, 62), sparkle(540, 50, 12, light(violet, 0.5)), sparkle(672, 44, 8, light(violet, 0.5))),
}
