/*
 * Turns a time of day into a palette and paints the sky and the distant city from it as SVG text.
 * The light object copies one row of the table and adds a function that tints other colours with
 * that row's veil, so whatever is drawn in front can share the same mood. The sky rolls the dice
 * carried by the stage, while the skyline is handed its dice separately.
 */
import { mix } from './color'
import type { Dice } from './dice'
import type { Stage } from './stage'
import { box, disc, fade, gradient, shape, svg } from './svg'

/**
 * thick is the share of veil used before any extra is asked for. lamps also works as a switch: 0
 * means full daylight, and anything above it lowers the sun and thins the clouds in sky().
 */
const times = {
  morning: { top: '#8ecbf0', low: '#fff1de', sun: '#fffaf0', far: '#c3dbe9', veil: '#ffe2c4', thick: 0.1, lamps: 0 },
  noon: { top: '#45a4ea', low: '#d8f0fd', sun: '#fff8d8', far: '#a9d3ef', veil: '#ffffff', thick: 0.04, lamps: 0 },
  clear: { top: '#5cc3d8', low: '#eafaf3', sun: '#fffbe0', far: '#aedfe2', veil: '#fffbe8', thick: 0.06, lamps: 0 },
  evening: { top: '#7f9fe0', low: '#ffd3a3', sun: '#fff0c2', far: '#c3b2cf', veil: '#ff9d62', thick: 0.13, lamps: 0.12 },
  dusk: { top: '#3d4a94', low: '#ff9f7a', sun: '#ffd6a0', far: '#8a6aa0', veil: '#6a4f96', thick: 0.27, lamps: 0.45 },
  night: { top: '#131c48', low: '#4a62a8', sun: '#fdf3d0', far: '#2b3c7c', veil: '#1f3070', thick: 0.48, lamps: 0.5 },
}

export type Time = keyof typeof times

/** The light of a time of day: its colours, and what it makes of any other colour. */
export function light(time: Time) {
  // The sum of thick and more is capped at 1: at night, 0.48 with 0.6 more gives 1.08 and is held
  // to 1.
  const colors = times[time]
  return { ...colors, time, on: (color: string, more = 0) => mix(color, colors.veil, Math.min(1, colors.thick + more)) }
}

export type Light = ReturnType<typeof light>

/**
 * x and y mark the left end of the flat base. The four arcs step back 0.3 + 0.95 + 0.8 + 0.55 =
 * 2.6 sizes, just the width of the base, so the outline closes only while these figures agree.
 */
export const cloud = (x: number, y: number, size: number, color: string) =>
  shape(svg`M${x} ${y}h${size * 2.6}a${size * 0.4} ${size * 0.4} 0 0 0 ${-size * 0.3} ${-size * 0.75}a${size * 0.62} ${size * 0.62} 0 0 0 ${-size * 0.95} ${-size * 0.35}a${size * 0.5} ${size * 0.5} 0 0 0 ${-size * 0.8} ${size * 0.42}a${size * 0.36} ${size * 0.36} 0 0 0 ${-size * 0.55} ${size * 0.68}z`, color)

export function sky({ w, h, dice }: Stage, light: Light) {
  const dark = light.time === 'night'
  const x = w * dice.pick([0.14, 0.2, 0.8, 0.88])
  const y = h * (light.lamps ? dice.between(0.2, 0.42) : dice.between(0.12, 0.24))
  const r = dice.between(24, 40)
  // Rolled by day too, though painted only at night, so the clouds that follow get the same rolls
  // at any hour.
  const stars = Array.from({ length: 16 }, () => svg`M${dice.between(0, w)} ${dice.between(0, h * 0.4)}h3v3h-3z`)
  return [
    `<defs>${gradient('sky', light.top, light.low)}</defs>`,
    box(0, 0, w, h, 'url(#sky)'),
    dark && fade(0.7, shape(stars.join(''), '#ffffff')),
    fade(0.25, disc(x, y, r * 2, light.sun)),
    disc(x, y, r, light.sun),
    fade(dark ? 0.12 : light.lamps ? 0.4 : 0.85, Array.from({ length: dice.whole(2, 4) }, (_, i) =>
      cloud(w * (i * 0.3 + dice.between(-0.05, 0.2)), h * dice.between(0.12, 0.36), dice.between(18, 42), '#ffffff')).join('')),
  ].filter(Boolean).join('')
}

/** The city in the distance, two layers deep. */
export function skyline({ w, h }: Stage, dice: Dice, light: Light, ground: number) {
  const layer = (low: number, high: number) => {
    // Each pass adds one roof of random height; the last may run past the right edge, since the
    // loop stops only once x has reached w.
    let d = svg`M0 ${ground}`
    for (let x = 0; x < w;) {
      const step = dice.between(24, 64)
      d += svg`V${ground - h * dice.between(low, high)}h${step}`
      x += step
    }
    return d + svg`V${ground}z`
  }
  // The taller layer goes first and is mixed further towards the horizon colour, so the lower one
  // stands in front of it.
  return shape(layer(0.14, 0.34), mix(light.far, light.low, 0.55)) + shape(layer(0.06, 0.22), mix(light.far, light.low, 0.15))
}
