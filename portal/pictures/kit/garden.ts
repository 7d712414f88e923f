/*
 * Draws what is outdoors, as strings of SVG: plants, people, cars and water. Most colours pass
 * through `light.on` before use, and highlights are derived from the result, so that a piece fits
 * the light of its scene. Apart from `car`, whose colour the caller chooses, the functions roll
 * the shared dice, so the order of calls and of rolls within them decides how a scene looks.
 */
import { darker, lighter } from './color'
import type { Dice } from './dice'
import type { Light } from './light'
import { box, disc, fade, line, oval, shape, svg } from './svg'

const greens = ['#4fae74', '#69b95f', '#3f9b77', '#8cc152', '#57a86a']
const blossom = ['#f7a8b8', '#ffc46b', '#f58b7c']

/** A tree that stands on (x, y). */
export function tree(x: number, y: number, size: number, dice: Dice, light: Light) {
  // Both branches roll twice, once for the chance and once for the colour, so a blossoming tree
  // does not shift the rolls that follow.
  const color = light.on(dice.chance(0.12) ? dice.pick(blossom) : dice.pick(greens))
  const sunny = lighter(color, 0.18)
  // After the stem the pen moves back down to 0.35 of the size and draws a side branch up to 0.51.
  // The crown is laid over it.
  const trunk = line(svg`M${x} ${y}v${-size * 0.6}m0 ${size * 0.25}l${size * 0.13} ${-size * 0.16}`, light.on('#8a6247'), size * 0.055)
  const crown = dice.pick([
    () => disc(x, y - size * 0.66, size * 0.33, color) + disc(x - size * 0.09, y - size * 0.74, size * 0.2, sunny),
    () => disc(x - size * 0.17, y - size * 0.52, size * 0.21, color) + disc(x + size * 0.18, y - size * 0.55, size * 0.2, color)
      + disc(x, y - size * 0.74, size * 0.25, color) + disc(x - size * 0.07, y - size * 0.8, size * 0.14, sunny),
    () => oval(x, y - size * 0.62, size * 0.19, size * 0.42, color) + oval(x - size * 0.05, y - size * 0.68, size * 0.09, size * 0.28, sunny),
  ])()
  return trunk + crown
}

/** A hedge from x to x + w whose foot is at y. */
export function hedge(x: number, y: number, w: number, size: number, dice: Dice, light: Light) {
  let d = svg`M${x} ${y}v${-size * 0.5}`
  for (let done = 0; done < w;) {
    // The rest is raised to at least 1, so the loop moves on even when a sliver remains; the last
    // bump may then pass x + w by less than 1.
    const step = Math.min(dice.between(size * 0.9, size * 1.9), Math.max(w - done, 1))
    // The radius, 0.52 of the step, is a little more than half the chord, so the arc is flatter
    // than a half ellipse. It rises about 0.36 of `size`, which takes the hedge to about 0.86 of
    // it.
    d += svg`a${step * 0.52} ${size * 0.5} 0 0 1 ${step} 0`
    done += step
  }
  return shape(d + svg`V${y}z`, light.on(dice.pick(greens)))
}

/** Somebody out for a walk; `size` is the height. */
export function walker(x: number, y: number, size: number, dice: Dice, light: Light) {
  const coat = light.on(dice.pick(['#fd5f4c', '#3b86f7', '#ff9f2e', '#7a6ff0', '#ffffff', '#22b573']))
  const legs = light.on(dice.pick(['#34406b', '#5b6478', '#2f3b52']))
  // The legs reach up to 0.42 of the height and the coat down to 0.36, so the coat has to be drawn
  // after them.
  return line(svg`M${x - size * 0.02} ${y - size * 0.42}l${-size * 0.09} ${size * 0.42}M${x + size * 0.02} ${y - size * 0.42}l${size * 0.1} ${size * 0.42}`, legs, size * 0.1)
    + box(x - size * 0.13, y - size * 0.8, size * 0.26, size * 0.44, coat, size * 0.1)
    + disc(x, y - size * 0.89, size * 0.1, light.on('#f2c19c'))
    + shape(svg`M${x - size * 0.11} ${y - size * 0.88}a${size * 0.11} ${size * 0.12} 0 0 1 ${size * 0.22} 0z`, light.on('#3a2c2c'))
}

/**
 * Unlike the tree and the walker, a car starts at its left end: the steps of the outline add up to
 * `size`, its length. `y` is the height of the axles, so the wheels reach 0.09 of `size` below it.
 */
export function car(x: number, y: number, size: number, color: string, light: Light) {
  const body = light.on(color)
  return shape(svg`M${x} ${y}v${-size * 0.15}q0 ${-size * 0.06} ${size * 0.07} ${-size * 0.07}l${size * 0.14} ${-size * 0.02}l${size * 0.14} ${-size * 0.13}h${size * 0.32}l${size * 0.15} ${size * 0.14}l${size * 0.13} ${size * 0.03}q${size * 0.05} ${size * 0.02} ${size * 0.05} ${size * 0.07}v${size * 0.13}z`, body)
    + shape(svg`M${x + size * 0.25} ${y - size * 0.23}l${size * 0.11} ${-size * 0.1}h${size * 0.12}v${size * 0.1}zM${x + size * 0.51} ${y - size * 0.23}v${-size * 0.1}h${size * 0.13}l${size * 0.1} ${size * 0.1}z`, light.on('#cfe8f7'))
    + [0.22, 0.78].map(part => disc(x + size * part, y, size * 0.09, '#2c3142') + disc(x + size * part, y, size * 0.04, '#c9cfda')).join('')
}

export const water = (y: number, w: number, h: number, dice: Dice, light: Light) => {
  // Glints keep 8 from the upper edge and 4 from the lower, so `h` should be more than 12.
  // Fourteen of them take 42 rolls.
  const glints = Array.from({ length: 14 }, () => svg`M${dice.between(0, w)} ${y + dice.between(8, h - 4)}h${dice.between(20, 90)}`)
  return box(0, y, w, h, darker(light.on('#58b4d6'), light.lamps * 0.2))
    + fade(0.4, line(glints.join(''), light.low, 3, 'stroke-linecap="round"'))
}
