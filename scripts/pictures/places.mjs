// Buildings, plants and sky of the illustrations. Grounds lie at y, everything grows upwards from there.
import { accent, at, box, dark, disc, light, line, mix, shaded, shape, white } from './draw.mjs'

/** The same row of numbers from 0 to 1 for the same seed. */
export function random(seed) {
  // The multiplication spreads neighbouring seeds far apart, and >>> 0 keeps the state an unsigned
  // number of 32 bits.
  let state = seed * 2654435761 >>> 0
  // The state lives on between calls, so a number depends on how many were taken before it. One
  // call more or less changes everything drawn after it.
  return () => {
    state = state + 0x6d2b79f5 >>> 0
    let t = Math.imul(state ^ state >>> 15, state | 1)
    t ^= t + Math.imul(t ^ t >>> 7, t | 61)
    // Dividing by 2 ** 32 keeps the result below 1, so Math.floor(next() * 3) is at most 2.
    return ((t ^ t >>> 14) >>> 0) / 2 ** 32
  }
}

/**
 * Unlike the things on the ground, a cloud hangs down from y. The opacity sits on the group, so
 * its overlapping parts do not show.
 */
export const cloud = (x, y, size, colour = white, opacity = 0.9) =>
  at(x, y, size / 100, `<g fill="${colour}" opacity="${opacity}">${
    box(0, 24, 100, 22, colour, 11)}${disc(36, 24, 18, colour)}${disc(62, 20, 22, colour)}</g>`)

export const tree = (x, y, size, colour = '#35b98a') =>
  at(x, y, size / 100, line('M0 0V-48', '#a9745a', 7)
    + shape('M0 -100C26 -100 34 -72 32 -52C30 -30 16 -24 0 -24C-16 -24 -30 -30 -32 -52C-34 -72 -26 -100 0 -100Z', colour)
    + shape('M0 -100C26 -100 34 -72 32 -52C30 -30 16 -24 0 -24C14 -44 14 -76 0 -100Z', dark(colour, 0.14)))

/**
 * The three arcs go 0.2, 0.5 and 0.3 of the size to the right and end at the height where they
 * began, so the foot is flat and x is the middle.
 */
export const bush = (x, y, size, colour = '#4cc79a') =>
  shape(`M${x - size / 2} ${y}a${size * 0.22} ${size * 0.22} 0 0 1 ${size * 0.2} ${-size * 0.26}a${size * 0.26} ${size * 0.26} 0 0 1 ${size * 0.5} ${-size * 0.02}a${size * 0.22} ${size * 0.22} 0 0 1 ${size * 0.3} ${size * 0.28}Z`, colour)

/**
 * The ground is filled 400 below y.
 */
export const hill = (w, y, rise, colour) =>
  shape(`M0 ${y}C${w * 0.2} ${y - rise} ${w * 0.4} ${y - rise} ${w * 0.6} ${y - rise * 0.4}S${w * 0.9} ${y - rise * 0.9} ${w} ${y - rise * 0.5}V${y + 400}H0Z`, colour)

function windows(x, y, w, h, colour, next) {
  // Windows lie about 20 apart, at least two in a row: a width of 50 gives 3 columns of 16.7 each.
  const across = Math.max(2, Math.round(w / 20))
  const step = w / across
  let body = ''
  for (let top = y; top < y + h - 10; top += 20) {
    for (let i = 0; i < across; i++) {
      // About one window in five gets the warm yellow; `lit` stands for the others.
      const lit = next() > 0.22
      body += box((x + i * step + step * 0.2).toFixed(1), top, (step * 0.6).toFixed(1), 10, lit ? colour : light('#ffd27a', 0.1), 1.5)
    }
  }
  return body
}

/** A block of flats: front, shaded side, windows and one of three roofs. */
export function tower(x, y, w, h, colour, seed = 1) {
  // The first number picks the roof and the rest go to the windows, so this order fixes the look
  // of each seed.
  const next = random(seed)
  const side = w * 0.26
  const roof = [
    box(x + w * 0.2, y - h - 12, w * 0.4, 14, dark(colour, 0.12), 3) + line(`M${x + w * 0.4} ${y - h - 12}v-20`, dark(colour, 0.2), 3),
    shape(`M${x - 4} ${y - h + 1}L${x + w / 2} ${y - h - w * 0.34}L${x + w + 4} ${y - h + 1}Z`, dark(colour, 0.22)),
    box(x - 4, y - h - 8, w + 8, 10, dark(colour, 0.18), 3),
  ][Math.floor(next() * 3)]
  // Roof first, so that the front covers its foot; the shaded side, windows and door come over the
  // front.
  return roof
    + shaded(light(colour, 0.14), colour, fill => box(x, y - h, w, h, fill, 3), 'v')
    + box(x + w - side, y - h, side, h, dark(colour, 0.1), 2)
    + windows(x + 6, y - h + 14, w - 12, h - 34, light(colour, 0.72), next)
    + box(x + w / 2 - 7, y - 18, 14, 18, dark(colour, 0.35), 3)
}

/** A far row of houses across the picture, plain and pale. */
export function skyline(w, y, colour, seed = 1, { low = 40, high = 120, opacity = 1 } = {}) {
  const next = random(seed)
  let body = ''
  // Starts left of the picture, so that its edge cuts a house. Each round moves on by the width of
  // 28 to 70 and a gap below 10.
  for (let x = -10; x < w;) {
    const wide = 28 + next() * 42
    const tall = low + next() * (high - low)
    // The extra 1 in width closes seams that rounding would leave.
    body += box(x.toFixed(0), (y - tall).toFixed(0), (wide + 1).toFixed(0), tall.toFixed(0), colour, 2)
    if (next() > 0.6) body += box((x + wide * 0.3).toFixed(0), (y - tall - 12).toFixed(0), (wide * 0.4).toFixed(0), 14, colour, 2)
    x += wide + next() * 10
  }
  return `<g opacity="${opacity}">${body}</g>`
}

/** A house with a pitched roof, about 100 wide and 96 high at size 100; x is its middle. */
export const cottage = (x, y, size, roof = accent, wall = '#fff6ee') =>
  at(x, y, size / 100, box(22, -92, 12, 30, dark(roof, 0.25), 2)
    + box(-40, -56, 80, 56, wall, 3) + box(14, -56, 26, 56, mix(wall, '#c9b6a8', 0.22), 3)
    + shape('M-52 -50L-4 -94Q0 -97 4 -94L52 -50Q54 -46 49 -46H-49Q-54 -46 -52 -50Z', roof)
    + shape('M0 -97Q2 -97 4 -94L52 -50Q54 -46 49 -46H22Z', dark(roof, 0.12))
    + box(-9, -32, 20, 32, dark(roof, 0.3), 4) + disc(6, -15, 2, '#ffd27a')
    + box(-33, -36, 16, 16, '#bfe3ff', 2) + box(20, -36, 14, 16, '#a9d3f5', 2)
    + line('M-25 -36V-20M-33 -28H-17', white, 2))
