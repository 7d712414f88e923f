/*
 * Builds a school's front view as one SVG string, mirrored about the middle of the picture. The
 * light, the coat of colours and the number of storeys are chosen first; wings, tower, clock and
 * sign then take their places from ground, x and high, so they move together. The parts are listed
 * in painting order, from the sky to the people, and later ones cover earlier ones.
 */
import { darker, lighter } from './kit/color'
import { hedge, tree, walker } from './kit/garden'
import { light, sky, skyline, type Time } from './kit/light'
import { scene } from './kit/stage'
import { bold, box, disc, fade, label, line, measure, middle, shape, stripes, svg } from './kit/svg'

const times: Time[] = ['noon', 'morning', 'clear', 'evening']
/**
 * Each pair is the wall colour, then the trim, which also serves for the tower's roof, the clock's
 * rim and the name board.
 */
const coats = [['#f7e6cf', '#d9694f'], ['#ffffff', '#4d8fd6'], ['#f4d8a8', '#b5573f'], ['#eaf1ee', '#3f9b83'], ['#f8ddd2', '#c4574a']] as const

/** A school with its clock tower and sports ground; a text is its name. */
export const school = scene(800, 600, stage => {
  const { w, h, text, dice, turn } = stage
  const day = light(turn(times))
  const coat = turn(coats)
  const [wall, trim] = [day.on(coat[0]), day.on(coat[1])]
  const glass = day.on('#8cc4e2')
  const ground = h * 0.76
  const x = w / 2
  const wing = w * dice.between(0.31, 0.35)
  const floors = dice.whole(3, 4)
  const high = floors * 56
  // Windows come from overpainting: upright glass bands are cut by wall bands that repeat every
  // 56. That step must equal the storey height in high, or the rows no longer end with the wall.
  const side = (left: number) => box(left, ground - high, wing, high, wall) + stripes(left + 16, ground - high, wing - 24, high, glass, 27, 40)
    + stripes(left, ground - high, wing, high, wall, 27, 56, true) + stripes(left, ground - high + 24, wing, high - 24, trim, 4, 56, true)
    + box(left - 6, ground - high - 10, wing + 12, 14, trim)
  const name = text || turn(['云湖实验小学', '江湾第一中学', '滨江外国语学校', '桐花幼儿园'])
  // The board is 208 wide, so the name may take 190: one that measures 10 gets size 19, while
  // short ones stay at 24.
  const sign = Math.min(24, 190 / measure(name))
  const clock = ground - high - 66
  // flat opens the inner lists of trees, windows and walkers; joined while nested, they would put
  // commas into the SVG.
  return [
    sky(stage, day), skyline(stage, dice, day, ground),
    [0.04, 0.13, 0.87, 0.96].map(part => tree(w * part, ground + 6, dice.between(130, 190), dice, day)),
    side(x - wing - 62), side(x + 62),
    box(x - 78, ground - high - 120, 156, high + 120, lighter(wall, 0.35)), shape(svg`M${x - 92} ${ground - high - 118}L${x} ${ground - high - 184}L${x + 92} ${ground - high - 118}z`, trim),
    disc(x, clock, 33, trim), disc(x, clock, 27, '#ffffff'), line(svg`M${x} ${clock - 17}v17l12 8`, '#3a4468', 4, 'stroke-linecap="round"'),
    [0, 1].map(i => box(x - 50 + i * 56, ground - high + 14, 44, high - 130, glass, 5)),
    box(x - 104, ground - 98, 208, 38, trim, 5), label(x, ground - 72, name, sign, '#ffffff', `${middle} ${bold}`),
    box(x - 46, ground - 60, 92, 60, darker(glass, 0.3)), stripes(x - 46, ground - 60, 92, 60, lighter(wall, 0.6), 4, 22), [-90, 82].map(dx => box(x + dx, ground - 60, 9, 60, '#ffffff')),
    hedge(0, ground + 10, x - 96, 30, dice, day), hedge(x + 96, ground + 10, x, 30, dice, day),
    box(0, ground + 6, w, h, day.on('#8fcd7c')), shape(svg`M${x - 66} ${ground + 4}h132l90 ${h - ground}h-312z`, day.on('#f3e6cf')),
    shape(svg`M0 ${ground + 64}Q${w * 0.3} ${ground + 40} ${x - 120} ${ground + 72}L${x - 170} ${h}H0z`, day.on('#e4745c'))
      + line(svg`M0 ${ground + 84}Q${w * 0.3} ${ground + 60} ${x - 130} ${ground + 92}M0 ${ground + 108}Q${w * 0.3} ${ground + 84} ${x - 142} ${ground + 112}`, '#ffffff', 3),
    line(svg`M${w * 0.8} ${ground + 74}v-104h-26`, day.on('#8a97ab'), 7) + box(w * 0.8 - 52, ground - 62, 34, 42, '#ffffff', 3)
      + line(svg`M${w * 0.8 - 46} ${ground - 20}h24`, '#fd5f4c', 5),
    line(svg`M${w * 0.22} ${ground + 20}v-300`, day.on('#d5dbe6'), 5) + shape(svg`M${w * 0.22} ${ground - 278}q22 -12 44 0t34 0v42q-16 12 -34 0t-44 0z`, '#fd5f4c'),
    [-0.05, 0.03, 0.07, 0.3, 0.35].map(part => walker(x + w * part, ground + dice.between(54, 88), 40, dice, day)),
    fade(0.5, disc(w * 0.9, ground + 78, 12, '#ff9f2e')),
  ].flat().join('')
})
