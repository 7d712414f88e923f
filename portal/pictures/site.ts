/*
 * Draws two or three unfinished towers with a crane before them and a fence, road and car in
 * front. The number of towers, their heights, the nets and the crane's arm are drawn from record's
 * dice; the light, skyline and car use the picture's own turn and dice. Those draws depend on
 * their order: building runs only in the final list, so the arm's length is drawn before any
 * tower's height.
 */
import { darker, lighter } from './kit/color'
import { car } from './kit/garden'
import { light, sky, skyline, type Time } from './kit/light'
import { scene } from './kit/stage'
import { box, disc, fade, line, shape, stripes, svg } from './kit/svg'

const times: Time[] = ['noon', 'clear', 'morning', 'evening']

/** A building site: bare storeys behind their nets, a crane, and the fence in front. */
export const site = scene(800, 600, stage => {
  const { w, h, dice, turn, record } = stage
  const day = light(turn(times))
  const ground = h * 0.82
  const concrete = day.on('#c9ccd1')
  const net = day.on(record.dice.pick(['#4f9f78', '#5a86b8']))
  const count = record.dice.whole(2, 3)

  const building = (place: number) => {
    const [wide, floor] = [w * 0.8 / count * 0.62, 24]
    // Heights are rounded to whole storeys of 24, so the slabs end level with the roof. At a
    // height of 600 a share of 0.5 gives 12.5, hence 13 storeys and 312.
    const floors = Math.round(h * record.dice.between(0.42, 0.62) / floor)
    const [x, y] = [w * 0.16 + place * w * 0.8 / count, ground - floors * floor]
    // The net also ends at a storey: 13 storeys with a share of 0.4 give 5.2, so five are covered,
    // 120 high.
    const netted = Math.round(floors * record.dice.between(0.3, 0.6)) * floor
    return [
      box(x, y, wide, ground - y, darker(concrete, 0.32)),
      stripes(x, y, wide, ground - y, concrete, 7, floor, true),
      stripes(x, y, wide, ground - y, lighter(concrete, 0.2), 7, wide / 4 - 1.7),
      // Steel stands up where the next storey is to be.
      line(Array.from({ length: 9 }, (_, i) => svg`M${x + 6 + i * (wide - 12) / 8} ${y}v-16`).join(''), day.on('#8a5a44'), 3),
      box(x - 7, ground - netted, wide + 14, netted, net), fade(0.35, stripes(x - 7, ground - netted, wide + 14, netted, '#ffffff', 3, floor, true) + stripes(x - 7, ground - netted, wide + 14, netted, '#ffffff', 3, 40)),
    ]
  }

  // The arm starts at a tenth of the width, so its tip ends between 0.6 and 0.72 of it.
  const [mast, top, arm] = [w * 0.1, h * 0.13, w * record.dice.between(0.5, 0.62)]
  const yellow = day.on('#f2b13c')
  // The mast's zigzag takes only whole pieces of 24, so it cannot run below the ground: at a
  // height of 600, 17 pieces cover 408 of 414.
  const crane = [
    stripes(mast - 11, top, 22, ground - top, yellow, 5, 17), line(svg`M${mast - 11} ${top}${Array.from({ length: Math.floor((ground - top) / 24) }, (_, i) => i % 2 ? 'l-22 24' : 'l22 24').join('')}`, yellow, 3),
    box(mast - 62, top - 4, arm + 62, 9, yellow), line(svg`M${mast - 60} ${top}L${mast} ${top - 44}L${mast + arm} ${top}`, yellow, 3.5), box(mast - 66, top + 4, 34, 26, day.on('#7c838f')),
    box(mast + 8, top + 8, 24, 26, day.on('#ffffff')), line(svg`M${mast + arm * 0.72} ${top + 4}v${h * 0.12}`, day.on('#5d6470'), 2.5), box(mast + arm * 0.72 - 26, top + h * 0.12, 52, 9, day.on('#a9673f')),
  ]

  const fence = day.on('#3f7fd0')
  // Each tower is a list within the list of towers, so a single level of flattening would leave
  // commas in the SVG.
  return [
    sky(stage, day), skyline(stage, dice, day, ground),
    Array.from({ length: count }, (_, i) => building(i)), crane,
    box(0, ground - 6, w, h - ground + 6, day.on('#d9c7a8')), shape(svg`M${w * 0.62} ${ground - 6}q60 -46 130 0z`, day.on('#c2a77c')),
    box(0, ground + 18, w, 52, fence), stripes(0, ground + 18, w, 52, lighter(fence, 0.22), 3, 46), box(0, ground + 14, w, 7, day.on('#ffffff')), disc(w * 0.5, ground + 44, 15, day.on('#ffffff')), disc(w * 0.5, ground + 44, 9, day.on('#f2b13c')),
    box(0, ground + 70, w, h, day.on('#9aa0aa')), car(w * dice.between(0.2, 0.75), ground + 98, 62, day.on('#e8772e'), day),
  ].flat(3).join('')
})
