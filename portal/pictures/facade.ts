/*
 * Draws a housing project in its surroundings. `facade` picks a light and an entry of `builds`,
 * whose function returns the buildings as markup standing on a given ground line; `planting` adds
 * trees and a hedge, and `front` fills the space below. The buildings and plants are wrapped in a
 * group with the id "project", which the water in `front` refers to for its reflection, so that id
 * must stay the same in both places.
 */
import { darker, lighter, mix } from './kit/color'
import { car, hedge, tree, walker, water } from './kit/garden'
import { light, sky, skyline, type Light, type Time } from './kit/light'
import { courtHouse, townHouse } from './kit/lowrise'
import { scene, type Stage } from './kit/stage'
import { box, fade, line, stripes, svg } from './kit/svg'
import { roofs, styles, tower, walls } from './kit/tower'

const times: Time[] = ['noon', 'evening', 'morning', 'clear', 'dusk', 'noon', 'morning', 'clear', 'evening', 'night', 'morning']

type Build = (stage: Stage, day: Light, ground: number) => string

/**
 * Called once for each build, so all its towers share style, roof, wall and floor height.
 */
const look = ({ dice, turn }: Stage, floor: number) => ({ style: turn(styles), roof: dice.pick(roofs), wall: turn(walls, 2), floor })

/** A row of towers that rises towards one of them; `slim` below 1 leaves more sky between them. */
const towers = (count: number, high: number, slim: number): Build => (stage, day, ground) => {
  const { w, h, dice } = stage
  const style = look(stage, dice.between(15, 19))
  // Wider pictures get more towers instead of broader ones: a count of 4 stays 4 at 800 by 600,
  // and becomes 8 at 1600 by 600, as (2.67 - 1.33) * 4 * 0.7 is about 3.7.
  const all = count + Math.round((w / h - 1.33) * count * 0.7)
  const step = w / (all + 0.3)
  const peak = dice.between(0, all - 1)
  const far = mix(day.on(style.wall.wall), day.low, 0.55)
  // One place more than there are towers. Position and size are thrown before the chance of
  // leaving a place empty, so an empty place uses up those throws too.
  const behind = Array.from({ length: all + 1 }, (_, i) => {
    const [x, y, wide] = [step * (i - 0.1) + dice.between(-12, 12), ground - h * high * dice.between(0.3, 0.68), step * dice.between(0.26, 0.36)]
    return dice.chance(0.7) ? box(x, y, wide, ground - y, far) + stripes(x + 5, y + 12, wide - 10, ground - y - 12, mix(far, day.on('#7fa9cc'), 0.4), 7, 14, true) : ''
  })
  // Sorted so that the towers farthest from the peak are painted first and the nearest lies on
  // top. With 4 towers and a peak at 1.5, the first has near = 1 - 1.5 / 4 = 0.625 and gets 0.82
  // of the full height, the second 0.875 and 0.93.
  return behind.join('') + Array.from({ length: all }, (_, i) => i).sort((a, b) => Math.abs(b - peak) - Math.abs(a - peak)).map(i => {
    const near = 1 - Math.abs(i - peak) / all
    return tower(step * (i + 0.25) + dice.between(-8, 8), ground, step * slim * (0.78 + near * 0.22), h * high * (0.55 + near * 0.43), style, dice, day)
  }).join('')
}

/** Two towers seen from close by, with shops at their feet. */
const landmark: Build = (stage, day, ground) => {
  const { w, h, dice } = stage
  const style = look(stage, dice.between(20, 23))
  // Everything here is measured in heights of the picture, so a wider picture adds space at the
  // sides and leaves the group's proportions alone.
  const x = w / 2 - h * 0.42
  // A white trim gives way to a grey blue, which keeps the shop front's frame distinct.
  const base = day.on(darker(style.wall.trim === '#ffffff' ? '#8a97ab' : style.wall.trim, 0.1))
  const glass = day.lamps > 0.3 ? '#ffe0a0' : day.on('#bfe3f2')
  return tower(x + h * 0.47, ground, h * 0.3, h * 0.55, style, dice, day) + tower(x + h * 0.08, ground, h * 0.35, h * 0.68, style, dice, day)
    + box(x - h * 0.1, ground - 96, h * 1.06, 96, day.on(style.wall.wall)) + box(x - h * 0.12, ground - 104, h * 1.1, 12, base)
    + box(x - h * 0.08, ground - 72, h * 1.02, 72, glass)
    + stripes(x - h * 0.08, ground - 72, h * 1.02, 72, base, 6, h * 0.102) + stripes(x - h * 0.08, ground - 84, h * 1.02, 18, '#fd5f4c', h * 0.07, h * 0.204)
}

/** Four different houses, again and again along the street. */
const townHouses: Build = ({ w, dice }, day, ground) => {
  const wide = dice.whole(112, 134)
  const floors = dice.whole(2, 3)
  // Starts left of the edge, so the row seems to run on. The first four houses are drawn and the
  // rest refer to them by id, shifted by whole sets of four: with start -50 and a width of 120 at
  // 800 wide, 8 houses are needed, so 4 copies move by 480. A negative number of copies counts as
  // none.
  const start = -dice.whole(10, 90)
  return [0, 1, 2, 3].map(i => `<g id="house${i}">${townHouse(start + i * wide, ground, wide, floors, dice, day)}</g>`).join('')
    + Array.from({ length: Math.ceil((w - start) / wide) - 4 }, (_, i) => `<use href="#house${i % 4}" x="${(Math.floor(i / 4) + 1) * 4 * wide}"/>`).join('')
}

const courtHouses: Build = ({ w, dice }, day, ground) =>
  [0.03, 0.68].map(part => courtHouse(w * part, ground - 16, w * 0.27, 1, day)).join('') + courtHouse(w * dice.between(0.27, 0.31), ground, w * 0.42, 2, day)

/**
 * `ground` is the ground line as a share of the height, `trees` the density of planting.
 */
const builds: { build: Build; ground: number; trees: number }[] = [
  { build: towers(4, 0.68, 0.74), ground: 0.78, trees: 1 },
  { build: towers(3, 0.7, 0.7), ground: 0.78, trees: 1 },
  { build: landmark, ground: 0.8, trees: 0.6 },
  { build: towers(5, 0.62, 0.78), ground: 0.7, trees: 0.9 },
  { build: townHouses, ground: 0.76, trees: 0.8 },
  { build: towers(3, 0.4, 0.9), ground: 0.74, trees: 1.1 },
  { build: courtHouses, ground: 0.72, trees: 1 },
]

function planting({ w, dice }: Stage, day: Light, ground: number, share: number) {
  // A smaller share spreads the trees out: 0.6 gives a step of 130 and 6 trees at 800 wide, 1
  // gives 78 and 10.
  const step = 78 / share
  return Array.from({ length: Math.round(w / step) }, (_, i) => tree(i * step + dice.between(0, step * 0.7), ground + 8, dice.between(54, 112), dice, day)).join('')
    + hedge(0, ground + 14, w, 32, dice, day)
}

function front(stage: Stage, day: Light, ground: number) {
  const { w, h, dice, turn } = stage
  // With the ground line this far down there is less room below, so the road's marks and the car
  // move up.
  const low = ground > h * 0.73
  // The choices are functions and only the chosen one is called, so the others throw no dice. The
  // reflection flips y around ground + 32: the buildings' foot at ground + 8 lands on ground + 56,
  // just below the water's edge at ground + 50.
  return turn([
    () => water(ground + 50, w, h - ground - 50, dice, day) + fade(0.22, `<use href="#project" transform="matrix(1 0 0 -1 0 ${Math.round(ground * 2 + 64)})"/>`)
      + box(0, ground + 46, w, 8, day.on('#f3ead9')),
    () => box(0, ground + 50, w, h, day.on('#5a6479')) + stripes(0, ground + (low ? 86 : 112), w, 5, day.on('#f4f1e6'), 46, 84)
      + car(dice.between(0.1, 0.6) * w, ground + (low ? 92 : 100), 108, dice.pick(['#fd5f4c', '#3b86f7', '#ffffff', '#ffb43f']), day),
    () => box(0, ground + 50, w, h, day.on('#8ccb76')) + fade(0.5, line(svg`M0 ${h - 8}Q${w * 0.4} ${h - 60} ${w} ${h - 30}`, day.on('#fff3d8'), 20))
      + hedge(w * 0.62, h + 6, w * 0.5, 46, dice, day),
  ])()
}

/** A new housing project. */
export const facade = scene(800, 600, stage => {
  const { w, h, dice, turn, record } = stage
  const day = light(turn(times))
  const { build, ground: level, trees } = record.turn(builds)
  const ground = h * level
  // The record's fields overwrite the picture's own for the buildings, so further pictures of a
  // record keep the same project, while planting, light and foreground still vary.
  const project = build({ ...stage, ...record }, day, ground + 8) + planting(stage, day, ground, trees)
  return [
    sky(stage, day), skyline(stage, dice, day, ground),
    `<g id="project">${project}</g>`,
    box(0, ground + 12, w, 46, day.on('#eadfcb')), box(0, ground + 12, w, 5, lighter(day.on('#7cbc6b'), 0.1)),
    front(stage, day, ground),
    Array.from({ length: dice.whole(2, 4) }, () => walker(dice.between(w * 0.08, w * 0.92), ground + dice.between(38, 50), 34, dice, day)),
  ].flat().join('')
})
