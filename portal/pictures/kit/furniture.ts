/*
 * Builds furniture and things on the wall as strings of SVG, joined from back to front. Callers
 * give a few base colours as #rrggbb, and `darker` and `lighter` derive the shades from them.
 * `plant`, `frame` and `windowView` roll the dice they are handed; since the same seed repeats the
 * same series, one roll more or less in them changes whatever is rolled afterwards. Standing
 * pieces begin with `shadow`, so that they cover it.
 */
import { darker, lighter } from './color'
import type { Dice } from './dice'
import { box, disc, fade, line, oval, shape, stripes, svg } from './svg'

// Everything stands with the middle of its foot on (x, y).

export const shadow = (x: number, y: number, w: number) => fade(0.14, oval(x, y, w / 2, 9, '#1d2448'))

/**
 * Cushions alternate between the ends: the first starts at l + 36, the second at l + w - 96, the
 * third at l + 80, each later pair further towards the middle. An empty list leaves the sofa bare.
 */
export function sofa(x: number, y: number, w: number, color: string, cushions: string[]) {
  const l = x - w / 2
  const seats = w > 250 ? 3 : 2
  // The seats share the width less 56 for the arms. A sofa of 296 has three of 80, drawn 77 wide
  // to leave a gap of 3. The outer ones reach slightly under the arms, which are therefore drawn
  // later. At exactly 250 there are still two seats.
  const seat = (w - 56) / seats
  return shadow(x, y, w * 1.05)
    + line(svg`M${l + 22} ${y - 16}v14M${l + w - 22} ${y - 16}v14`, '#6b4a35', 7)
    + box(l + 12, y - 118, w - 24, 100, darker(color, 0.1), 20)
    + Array.from({ length: seats }, (_, i) => box(l + 29 + i * seat, y - 110, seat - 3, 62, color, 13) + box(l + 29 + i * seat, y - 58, seat - 3, 28, lighter(color, 0.16), 9)).join('')
    + box(l + 8, y - 32, w - 16, 20, darker(color, 0.08), 6)
    + box(l, y - 80, 32, 68, lighter(color, 0.06), 14) + box(l + w - 32, y - 80, 32, 68, lighter(color, 0.06), 14)
    + cushions.map((fill, i) => svg`<rect x="${i % 2 ? l + w - 84 - i * 12 : l + 36 + i * 22}" y="${y - 99}" width="46" height="44" rx="9" fill="${fill}" transform="rotate(${i % 2 ? 9 : -8} ${i % 2 ? l + w - 60 : l + 58} ${y - 76})"/>`).join('')
}

/**
 * The rug lies around (x, y) instead of standing on it. Its rings shrink by fixed amounts, so `w`
 * has to be above about 212, or the height of the innermost oval, w * 0.085 - 18, is no longer
 * positive.
 */
export const rug = (x: number, y: number, w: number, color: string, edge: string) =>
  oval(x, y, w / 2, w * 0.085, edge) + oval(x, y, w / 2 - 14, w * 0.085 - 8, color) + fade(0.5, oval(x, y, w / 2 - 46, w * 0.085 - 18, edge))

/**
 * The legs start 2 above the lower edge of the top, which is drawn over them and hides their ends.
 */
export const table = (x: number, y: number, w: number, color: string) =>
  shadow(x, y, w) + line(svg`M${x - w * 0.3} ${y - 40}l-10 40M${x + w * 0.3} ${y - 40}l10 40`, darker(color, 0.3), 6)
  + box(x - w / 2, y - 50, w, 12, color, 6)

export function plant(x: number, y: number, size: number, dice: Dice, pot = '#f3ece2') {
  const leaf = dice.pick(['#3f9b77', '#57a86a', '#2f8a6b'])
  // Kind 1 has long, narrow leaves; 0 and 2 both give the broad ones, so about one plant in three
  // is narrow.
  const kind = dice.whole(0, 2)
  const top = y - size * 0.3
  const leaves = [-62, -34, -8, 18, 44, 68].map((angle, i) => {
    // Leaves get shorter the further they lean. At size 100 with broad leaves, the one at -8
    // degrees reaches about 50 and the one at -62 about 37.
    const reach = size * (kind === 1 ? 0.72 : 0.52) * (1 - Math.abs(angle) / 220)
    const width = size * (kind === 1 ? 0.05 : 0.12)
    // A leaf is drawn upright as a closed loop from the pot's mouth and back, then turned around
    // that same point.
    return svg`<path d="M${x} ${top}q${-width} ${-reach * 0.6} 0 ${-reach}q${width} ${reach * 0.4} 0 ${reach}" fill="${i % 2 ? lighter(leaf, 0.16) : leaf}" transform="rotate(${angle} ${x} ${top})" stroke="${i % 2 ? lighter(leaf, 0.16) : leaf}" stroke-width="${width * 0.6}" stroke-linejoin="round"/>`
  })
  // The pot follows the leaves so that it hides the point where they meet.
  return shadow(x, y, size * 0.42) + leaves.join('')
    + shape(svg`M${x - size * 0.15} ${top - 2}h${size * 0.3}l${-size * 0.04} ${size * 0.3}h${-size * 0.22}z`, pot)
    + box(x - size * 0.17, top - 4, size * 0.34, size * 0.07, darker(pot, 0.08), 3)
}

export const floorLamp = (x: number, y: number, color: string) =>
  shadow(x, y, 54) + fade(0.22, disc(x, y - 232, 74, '#ffe6a8')) + line(svg`M${x} ${y}v-230M${x - 20} ${y - 2}h40`, '#5b4a44', 5)
  + shape(svg`M${x - 22} ${y - 262}h44l14 50h-72z`, color)

/**
 * The cord runs from y = 0, so `drop` is where it ends, not a length added to some place. Without
 * `glow` only the halo is left out; the pale bulb stays.
 */
export const pendant = (x: number, drop: number, color: string, glow = true) =>
  (glow ? fade(0.2, disc(x, drop + 14, 62, '#ffe6a8')) : '') + line(svg`M${x} 0V${drop}`, '#5b4a44', 3)
  + oval(x, drop + 27, 20, 7, '#fff4cf') + shape(svg`M${x - 34} ${drop + 28}a34 34 0 0 1 68 0z`, color)

export function frame(x: number, y: number, w: number, h: number, dice: Dice, colors: string[]) {
  // Three rolls, made before the motif is picked; two of them may give the same colour. An empty
  // `colors` makes `dice.pick` throw.
  const [a, b, c] = [dice.pick(colors), dice.pick(colors), lighter(dice.pick(colors), 0.5)]
  // The list holds functions, so that only the picked motif is built, by the call at the end.
  const art = dice.pick([
    () => disc(x + w * 0.62, y + h * 0.36, w * 0.16, a)
      + shape(svg`M${x + 8} ${y + h - 8}v${-h * 0.26}q${w * 0.24} ${-h * 0.24} ${w * 0.46} 0t${w - 16 - w * 0.46} 0v${h * 0.26}z`, b),
    () => box(x + 8, y + 8, (w - 16) * 0.55, h - 16, a) + disc(x + w * 0.55, y + h * 0.55, w * 0.2, b),
    () => line(svg`M${x + w / 2} ${y + h - 14}v${-h * 0.58}m0 ${h * 0.3}q${-w * 0.2} ${-h * 0.02} ${-w * 0.2} ${-h * 0.2}m${w * 0.2} ${h * 0.12}q${w * 0.22} ${-h * 0.02} ${w * 0.22} ${-h * 0.22}`, a, 6, 'stroke-linecap="round"'),
  ])()
  return fade(0.14, box(x + 4, y + 5, w, h, '#1d2448')) + box(x, y, w, h, '#fffdf8') + box(x + 7, y + 7, w - 14, h - 14, c) + art
    + `<path d="${svg`M${x} ${y}h${w}v${h}h${-w}z`}" fill="none" stroke="#5b4a44" stroke-width="4"/>`
}

/** A window with the city behind it and a curtain on both sides. */
export function windowView(x: number, y: number, w: number, h: number, dice: Dice, curtain: string, sky: [string, string]) {
  let d = svg`M${x} ${y + h}`
  for (let done = 0; done < w;) {
    // The last house is cut to the width that is left, so the skyline ends at the window's edge:
    // 40, 40 and then 20 for a width of 100. Each house costs two rolls, first width, then roof,
    // so a wider window uses up more of the dice.
    const step = Math.min(dice.between(18, 44), w - done)
    d += svg`V${y + h * dice.between(0.45, 0.85)}h${step}`
    done += step
  }
  // `flip` is 1 for the left curtain and -1 for the right one; it mirrors the horizontal steps, so
  // one outline serves both.
  const side = (left: number, flip: number) =>
    shape(svg`M${left} ${y - 14}h${flip * 50}q${-flip * 2} ${h * 0.6} ${-flip * 14} ${h + 50}h${-flip * 36}z`, curtain)
    + fade(0.18, line(svg`M${left + flip * 14} ${y - 12}v${h + 48}M${left + flip * 30} ${y - 12}q0 ${h * 0.6} ${-flip * 6} ${h + 48}`, '#1d2448', 4))
  // The houses cover the sun where they meet, and the green strip covers their feet. Roofs lie at
  // 0.85h at the lowest, above the strip's start at 0.88h, so no house vanishes.
  return box(x, y, w, h, sky[0]) + box(x, y + h * 0.45, w, h * 0.55, sky[1])
    + fade(0.9, disc(x + w * 0.7, y + h * 0.26, 16, '#fff6d8'))
    + shape(d + svg`V${y + h}z`, darker(sky[0], 0.14)) + box(x, y + h * 0.88, w, h * 0.12, '#7cbf8a')
    + line(svg`M${x} ${y}h${w}v${h}h${-w}zM${x + w / 2} ${y}v${h}`, '#ffffff', 9)
    + side(x - 24, 1) + side(x + w + 24, -1) + box(x - 40, y - 20, w + 80, 7, '#8a6a55', 3)
}

export function bed(x: number, y: number, w: number, head: string, blanket: string) {
  const l = x - w / 2
  // The pillows are centred on a quarter and three quarters of the width: for 200 they span 12 to
  // 88 and 112 to 188. The blanket comes after the sheet and is w + 10 wide; its lower edge is w -
  // 6 long because two rounded corners take 8 each.
  return shadow(x, y, w * 1.06)
    + box(l - 8, y - 172, w + 16, 150, head, 16) + stripes(l + w / 5, y - 164, w * 0.8, 80, darker(head, 0.12), 3, w / 5)
    + box(l, y - 100, w, 92, '#fffdf9', 14)
    + [0.25, 0.75].map(part => box(l + w * part - w * 0.19, y - 126, w * 0.38, 48, '#ffffff', 16) + fade(0.08, box(l + w * part - w * 0.19, y - 88, w * 0.38, 10, '#1d2448', 5)) + box(l + w * part - w * 0.1, y - 110, w * 0.2, 34, lighter(blanket, 0.35), 9)).join('')
    + shape(svg`M${l - 5} ${y - 66}q${w / 2} -18 ${w + 10} 0v54q0 8 -8 8h${-w + 6}q-8 0 -8 -8z`, blanket)
    + shape(svg`M${l - 5} ${y - 66}q${w / 2} -18 ${w + 10} 0v17q${-w / 2} -16 ${-w - 10} 0z`, lighter(blanket, 0.5))
    + line(svg`M${l + 14} ${y - 8}v8M${l + w - 14} ${y - 8}v8`, '#6b4a35', 8)
}

export const nightstand = (x: number, y: number, wood: string, lamp: string) =>
  shadow(x, y, 74) + fade(0.2, disc(x, y - 118, 50, '#ffe6a8')) + line(svg`M${x} ${y - 62}v-34`, '#8a6a55', 5) + shape(svg`M${x - 15} ${y - 134}h30l11 38h-52z`, lamp)
  + box(x - 33, y - 62, 66, 56, wood, 4) + line(svg`M${x - 33} ${y - 34}h66`, darker(wood, 0.2), 2)
  + line(svg`M${x - 7} ${y - 47}h14M${x - 7} ${y - 19}h14`, '#fff4dd', 4)
