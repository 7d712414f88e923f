import { darker, lighter } from './kit/color'
import { bed, floorLamp, frame, nightstand, pendant, plant, rug, shadow, sofa, table, windowView } from './kit/furniture'
import { hedge } from './kit/garden'
import { light, sky, skyline } from './kit/light'
import { scene, type Stage } from './kit/stage'
import { box, disc, fade, line, oval, shape, stripes, svg } from './kit/svg'

export const tastes = [
  { wall: '#f4ece1', wood: '#d9ae82', soft: '#fd8a73', calm: '#8fb7a8', dark: '#47566e' },
  { wall: '#e3ebe8', wood: '#c99c70', soft: '#f2b24c', calm: '#5f9c8f', dark: '#35505a' },
  { wall: '#eef0f5', wood: '#dcb992', soft: '#7f9fe0', calm: '#f0a48f', dark: '#3f4b73' },
  { wall: '#f7e3d6', wood: '#b98560', soft: '#d96f57', calm: '#e9c46a', dark: '#5d4a56' },
  { wall: '#dfe6ee', wood: '#e2c39c', soft: '#f6c9b5', calm: '#6d8fb8', dark: '#2f4468' },
  { wall: '#f5f0e8', wood: '#a9795a', soft: '#a3b899', calm: '#e08e6d', dark: '#4f4a46' },
]

export type Taste = typeof tastes[number]

const skies: [string, string][] = [['#9fd6f5', '#d8f0fb'], ['#ffc9a3', '#ffe6cc'], ['#8fc7ee', '#fdebd8']]

/** The empty room: back wall, side walls, ceiling and a floor that runs away from the eye. */
export function shell({ w, h }: Stage, { wall, wood }: Taste, tiles = false) {
  const [left, right, top, floor] = [w * 0.09, w * 0.91, h * 0.08, h * 0.7]
  const boards = Array.from({ length: 11 }, (_, i) => svg`M${left + (right - left) * i / 10} ${floor}L${w / 2 + (left + (right - left) * i / 10 - w / 2) * 1.9} ${h}`)
  const rows = [0.14, 0.36, 0.68].map(part => svg`M0 ${floor + (h - floor) * part}h${w}`)
  const ground = tiles ? lighter(darker(wall, 0.1), 0.1) : wood
  return [
    box(0, 0, w, h, darker(wall, 0.09)),
    shape(svg`M0 0H${w}L${right} ${top}H${left}z`, lighter(wall, 0.6)),
    box(left, top, right - left, floor - top, wall),
    shape(svg`M${left} ${floor}H${right}L${w * 1.16} ${h}H${-w * 0.16}z`, ground),
    line([...boards, ...(tiles ? rows : [])].join(''), darker(ground, 0.12), 2),
    line(svg`M${left - 30} ${floor + 17}L${left} ${floor - 4}H${right}l30 21`, lighter(wall, 0.75), 9),
  ].join('')
}

const art = (taste: Taste) => [taste.soft, taste.calm, taste.dark]

export function living(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  const x = w * dice.between(0.46, 0.54)
  const bright = dice.chance(0.55)
  const behind = bright
    ? windowView(w * 0.24, h * 0.18, w * 0.52, h * 0.36, dice, lighter(taste.calm, 0.45), dice.pick(skies))
    : [frame(x - 130, h * 0.22, 78, 104, dice, art(taste)), frame(x - 34, h * 0.2, 104, 84, dice, art(taste)), frame(x + 88, h * 0.23, 66, 88, dice, art(taste))].join('')
  return shell(stage, taste) + behind
    + plant(w * 0.15, h * 0.76, dice.between(150, 190), dice) + floorLamp(w * 0.85, h * 0.77, taste.soft)
    + rug(x, h * 0.88, w * 0.66, lighter(taste.calm, 0.6), lighter(taste.soft, 0.45))
    + sofa(x, h * 0.83, w * 0.44, dice.pick([taste.dark, taste.calm, lighter(taste.wall, 0.3)]), [taste.soft, lighter(taste.calm, 0.4)])
    + table(x, h * 0.95, w * 0.24, '#fff7ea') + oval(x + 24, h * 0.95 - 55, 16, 6, taste.soft) + plant(x - 26, h * 0.95 - 49, 46, dice)
    + (bright ? '' : pendant(x, h * 0.1, taste.soft))
}

export function bedroom(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  const x = w * 0.44
  return shell(stage, taste)
    + box(w * 0.09, h * 0.08, w * 0.63, h * 0.62 - 5, lighter(taste.calm, 0.35)) + stripes(w * 0.16, h * 0.08, w * 0.56, h * 0.62 - 5, lighter(taste.calm, 0.5), 4, w * 0.07)
    + windowView(w * 0.76, h * 0.19, w * 0.11, h * 0.36, dice, lighter(taste.soft, 0.5), dice.pick(skies))
    + frame(x - 96, h * 0.16, 84, 84, dice, art(taste)) + frame(x + 12, h * 0.16, 84, 84, dice, art(taste))
    + rug(x, h * 0.91, w * 0.72, '#fff9ee', lighter(taste.soft, 0.55))
    + nightstand(x - w * 0.29, h * 0.79, taste.wood, taste.soft) + nightstand(x + w * 0.29, h * 0.79, taste.wood, taste.soft)
    + bed(x, h * 0.89, w * 0.46, taste.dark, dice.pick([taste.soft, taste.calm])) + plant(w * 0.9, h * 0.87, 150, dice)
}

export function kitchen(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  const [left, width, floor] = [w * 0.12, w * 0.76, h * 0.75]
  const doors = width / 6
  const cabinet = dice.pick([taste.calm, '#ffffff', taste.dark, taste.soft])
  const stools = [0.32, 0.5, 0.68].map(part => shadow(w * part, h * 0.985, 60) + line(svg`M${w * part - 14} ${h * 0.82}l-9 ${h * 0.16}M${w * part + 14} ${h * 0.82}l9 ${h * 0.16}M${w * part - 18} ${h * 0.91}h36`, '#6b4a35', 5) + box(w * part - 28, h * 0.8, 56, 14, taste.soft, 7))
  return shell(stage, taste, true)
    + box(left, h * 0.32, width, h * 0.2, '#ffffff') + stripes(left, h * 0.32, width, h * 0.2, darker(taste.wall, 0.08), 2, 26) + stripes(left, h * 0.32, width, h * 0.2, darker(taste.wall, 0.08), 2, 26, true)
    + windowView(w * 0.41, h * 0.15, w * 0.18, h * 0.26, dice, lighter(taste.soft, 0.5), dice.pick(skies))
    + [0, 1, 4, 5].map(i => box(left + i * doors + 2, h * 0.12, doors - 4, h * 0.2, cabinet, 4) + line(svg`M${left + i * doors + (i % 2 ? 14 : doors - 14)} ${h * 0.26}v18`, '#e9c99a', 4)).join('')
    + shape(svg`M${left + doors * 4.2} ${h * 0.32}h${doors * 0.9}l18 26h${-doors * 0.9 - 36}z`, '#c9cfda')
    + box(left - 8, h * 0.52, width + 16, 13, '#fffaf0', 4)
    + Array.from({ length: 6 }, (_, i) => box(left + i * doors + 2, h * 0.545, doors - 4, floor - h * 0.56, cabinet, 4) + line(svg`M${left + i * doors + doors * 0.3} ${h * 0.57}h${doors * 0.4}`, '#e9c99a', 4)).join('')
    + line(svg`M${w * 0.5} ${h * 0.52}v-30q0 -14 14 -14t14 12`, '#a9b2c2', 6)
    + box(left + doors * 4.4, h * 0.52 - 28, 56, 28, taste.soft, 6) + line(svg`M${left + doors * 4.4 - 9} ${h * 0.52 - 20}h74`, darker(taste.soft, 0.25), 6)
    + plant(left + 40, h * 0.52, 70, dice) + [taste.soft, '#e9c46a', taste.calm].map((color, i) => box(left + doors * 1.3 + i * 22, h * 0.52 - 34 + i * 5, 16, 34 - i * 5, color, 4)).join('')
    + box(w * 0.22, h * 0.76, w * 0.56, h * 0.19, lighter(taste.wood, 0.1), 5) + box(w * 0.19, h * 0.735, w * 0.62, 15, '#ffffff', 5)
    + shape(svg`M${w * 0.5 - 42} ${h * 0.735 - 20}h84q-8 20 -26 20h-32q-18 0 -26 -20z`, '#ffffff') + ['#f58b5c', '#f2c14e', '#8cc152'].map((color, i) => disc(w * 0.5 - 22 + i * 22, h * 0.735 - 25, 13, color)).join('')
    + stools.join('') + pendant(w * 0.32, h * 0.13, taste.dark) + pendant(w * 0.68, h * 0.13, taste.dark)
}

export function bath(stage: Stage, taste: Taste) {
  const { w, h, dice } = stage
  const tile = lighter(taste.calm, dice.pick([0.35, 0.6]))
  return shell(stage, taste, true)
    + box(w * 0.09, h * 0.36, w * 0.82, h * 0.34 - 5, tile) + stripes(w * 0.09, h * 0.36, w * 0.82, h * 0.34 - 5, lighter(tile, 0.4), 3, 36) + stripes(w * 0.09, h * 0.36, w * 0.82, h * 0.34 - 5, lighter(tile, 0.4), 3, 36, true)
    + windowView(w * 0.56, h * 0.15, w * 0.22, h * 0.26, dice, '#ffffff', dice.pick(skies))
    + disc(w * 0.27, h * 0.29, 74, '#e9c99a') + disc(w * 0.27, h * 0.29, 66, '#dff0f7') + fade(0.6, line(svg`M${w * 0.27 - 34} ${h * 0.29 + 14}l44 -48m-20 58l44 -48`, '#ffffff', 9))
    + box(w * 0.13, h * 0.55, w * 0.28, 14, '#ffffff', 4) + box(w * 0.145, h * 0.57, w * 0.25, h * 0.17, taste.wood, 4) + line(svg`M${w * 0.27} ${h * 0.57}v${h * 0.17}`, darker(taste.wood, 0.2), 3)
    + shape(svg`M${w * 0.27 - 52} ${h * 0.55 - 26}h104q-4 26 -30 26h-44q-26 0 -30 -26z`, '#ffffff') + line(svg`M${w * 0.27} ${h * 0.55 - 24}v-24q0 -8 8 -8h12v8`, '#a9b2c2', 6)
    + plant(w * 0.16, h * 0.55, 60, dice) + oval(w * 0.67, h * 0.93, w * 0.22, 17, lighter(taste.soft, 0.3))
    + shadow(w * 0.67, h * 0.88, w * 0.42) + shape(svg`M${w * 0.45} ${h * 0.66}h${w * 0.44}q0 ${h * 0.2} ${-w * 0.08} ${h * 0.2}h${-w * 0.28}q${-w * 0.08} 0 ${-w * 0.08} ${-h * 0.2}z`, '#ffffff') + box(w * 0.44, h * 0.645, w * 0.46, 16, '#eef3f7', 8)
    + [0, 1, 2, 3, 4, 5].map(i => disc(w * 0.56 + i * 27, h * 0.645 - (i % 2 ? 8 : 2), 17 + (i % 3) * 4, '#ffffff')).join('')
    + shape(svg`M${w * 0.49} ${h * 0.64}h52v64h-52z`, taste.soft) + line(svg`M${w * 0.49} ${h * 0.64 + 50}h52`, '#ffffff', 5) + plant(w * 0.93, h * 0.92, 130, dice)
}

function balcony(stage: Stage, taste: Taste) {
  const { w, h, dice, turn } = stage
  const day = light(turn(['noon', 'evening', 'morning', 'dusk'], 5))
  return sky(stage, day) + skyline(stage, dice, day, h * 0.66) + hedge(0, h * 0.69, w, 40, dice, day) + box(0, h * 0.69, w, h, day.on('#79b77c'))
    + fade(0.3, box(0, h * 0.5, w, h * 0.26, '#e8f6ff')) + line(svg`M0 ${h * 0.5}H${w}`, '#5a6479', 11) + stripes(0, h * 0.5, w, h * 0.27, '#5a6479', 5, w / 5)
    + box(0, h * 0.76, w, h * 0.24, taste.wood) + stripes(0, h * 0.76, w, h * 0.24, darker(taste.wood, 0.14), 3, 30, true)
    + box(0, 0, w, h * 0.055, day.on('#dcd3c8')) + box(0, h * 0.055, w, 6, day.on('#bfb4a7')) + box(0, 0, w * 0.05, h * 0.8, day.on('#e9e1d6')) + fade(0.85, shape(svg`M${w * 0.05} ${h * 0.05}h96q-8 ${h * 0.4} -40 ${h * 0.72}h-56z`, lighter(taste.soft, 0.55)))
    + plant(w * 0.9, h * 0.9, 220, dice, taste.soft) + plant(w * 0.78, h * 0.86, 130, dice)
    + shadow(w * 0.4, h * 0.94, 250) + line(svg`M${w * 0.4 - 100} ${h * 0.94}l30 -74M${w * 0.4 + 90} ${h * 0.94}l-24 -74`, '#6b4a35', 8) + box(w * 0.4 - 108, h * 0.71, 216, 92, lighter(taste.calm, 0.1), 26) + box(w * 0.4 - 92, h * 0.8, 184, 40, '#fff7ea', 16) + box(w * 0.4 + 22, h * 0.73, 56, 52, taste.soft, 12)
    + table(w * 0.64, h * 0.96, 100, '#ffffff') + box(w * 0.64 - 14, h * 0.96 - 72, 24, 22, taste.soft, 5)
}

const rooms = [living, bedroom, kitchen, bath, balcony]

export const room = scene(800, 600, stage => stage.turn(rooms)(stage, stage.dice.pick(tastes)))
