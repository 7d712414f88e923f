import { accent, at, box, dark, disc, icon, ink, light, line, picture, shaded, text, white } from './draw.mjs'

/** A plain icon without a ground. */
export function glyph(name, colour, size) {
  return picture(size, size, icon(name, colour, size))
}

const centred = (name, colour, size, part) => icon(name, colour, size * part, size * (1 - part) / 2, size * (1 - part) / 2)

/** A menu entry: the filled icon on a soft rounded ground of its own colour. */
export function feature(name, colour, size = 132) {
  return picture(size, size,
    shaded(light(colour, 0.9), light(colour, 0.78), fill => box(0, 0, size, size, fill, size * 0.32), 'v'),
    centred(`${name}-fill`, colour, size, 0.6))
}

/** A white icon on a full ground: share targets, floating buttons. */
export function badge(name, colour, size, { round = 0.5, part = 0.58, mark = white } = {}) {
  return picture(size, size,
    shaded(light(colour, 0.15), colour, fill => box(0, 0, size, size, fill, size * round), 'v'),
    centred(name, mark, size, part))
}

/** A mark that lies over a photo or a cover: white on a dark veil. */
export function overlay(name, size, part = 0.56) {
  const r = size / 2
  return picture(size, size,
    disc(r, r, r, '#000', 'fill-opacity=".45"'),
    disc(r, r, r * 0.94, 'none', `stroke="#fff" stroke-opacity=".85" stroke-width="${size * 0.035}"`),
    centred(name, white, size, part))
}

/** The raised button in the middle of the tab bar. */
export function plusButton(size) {
  const r = size / 2
  return picture(size, size,
    disc(r, r, r, white),
    shaded('#ff8d6b', accent, fill => disc(r, r, r * 0.9, fill), 'v'),
    line(`M${r} ${r * 0.55}V${r * 1.45}M${r * 0.55} ${r}H${r * 1.45}`, white, r * 0.17))
}

/** A round button that floats over a page, with a word under its icon. */
export function floating(name, word, colour = accent, size = 156) {
  const r = size / 2
  return picture(size, size,
    disc(r, r + size * 0.02, r * 0.9, '#5b2a1c', `opacity=".16" style="filter:blur(${size * 0.03}px)"`),
    disc(r, r, r * 0.88, white),
    icon(name, colour, size * 0.4, size * 0.3, size * 0.16),
    text(r, size * 0.76, size * 0.165, word, { colour }))
}

/** The heading of a section in the slanted title letters, with a bright stroke under them. */
export function heading(words, { colour = ink, under = accent, h = 66 } = {}) {
  const size = h * 0.78
  const w = Math.ceil(words.length * size * 0.8 + h * 0.2)
  return picture(w, h,
    shaded(under, light(under, 0.75), fill => box(2, h * 0.68, w * 0.72, h * 0.2, fill, h * 0.1), 'h'),
    text(0, h * 0.78, size, words, { colour, anchor: 'start', face: 'show' }))
}

/** A small pill with a word, such as a mark on a tab. */
export function pill(word, { colour = accent, h = 42 } = {}) {
  const w = Math.ceil(word.length * h * 0.62 + h * 0.6)
  return picture(w, h,
    shaded(light(colour, 0.25), colour, fill => box(0, 0, w, h, fill, h / 2) + box(0, h / 2, h / 2, h / 2, fill), 'h'),
    text(w / 2, h * 0.73, h * 0.62, word))
}

/** The heading of a campaign's section: a plaque in the middle of the page, legible on any ground. */
export function plaque(words, colour = accent, h = 100) {
  const size = h * 0.52
  const w = words.length * size * 0.8 + h * 1.3
  const x = (750 - w) / 2
  const side = turn => `<g transform="translate(375 ${h / 2}) scale(${turn} 1)">${
    [0, 1, 2].map(i => box(w / 2 + 18 + i * 26, -7 + i * 2, 14 - i * 4, 14 - i * 4, colour, 2,
      `transform="rotate(45 ${w / 2 + 25 + i * 24} 0)" opacity="${0.9 - i * 0.25}"`)).join('')}</g>`
  return picture(750, h, side(1), side(-1),
    box(x, h * 0.1, w, h * 0.8, white, h * 0.4),
    shaded(light(colour, 0.22), colour, fill => box(x + 5, h * 0.15, w - 10, h * 0.7, fill, h * 0.35), 'v'),
    text(375, h * 0.68, size, words, { face: 'show' }))
}

/** A picture that is a button. */
export function button(words, { colour = accent, w = 420, h = 104, name = '' } = {}) {
  const size = h * 0.4
  const middle = w / 2 + (name ? h * 0.26 : 0)
  return picture(w, h,
    box(0, h * 0.08, w, h * 0.92, dark(colour, 0.16), h * 0.46),
    shaded(light(colour, 0.3), colour, fill => box(0, 0, w, h * 0.92, fill, h * 0.46), 'v'),
    name && icon(name, white, h * 0.46, middle - words.length * size / 2 - h * 0.56, h * 0.23),
    text(middle, h * 0.6, size, words))
}

/** A rubber stamp, a little askew. */
export function stamp(words, colour, size = 240) {
  const r = size / 2
  return picture(size, size, at(r, r, 1,
    disc(0, 0, r * 0.86, 'none', `stroke="${colour}" stroke-width="${size * 0.03}"`)
    + disc(0, 0, r * 0.74, 'none', `stroke="${colour}" stroke-width="${size * 0.012}" stroke-dasharray="${size * 0.04} ${size * 0.02}"`)
    + box(-r * 0.94, -size * 0.13, r * 1.88, size * 0.26, white, size * 0.04, `stroke="${colour}" stroke-width="${size * 0.022}"`)
    + text(0, size * 0.075, size * 0.2, words, { colour }), -16))
}
