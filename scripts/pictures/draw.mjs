import { icons } from '@iconify-json/ph'

export const accent = '#fd5f4c'
export const blue = '#3b86f7'
export const green = '#22b573'
export const orange = '#ff9f2e'
export const violet = '#7a6ff0'
export const pink = '#ff6f91'
export const gold = '#e9a13b'
export const grey = '#999999'
export const ink = '#333333'
export const white = '#ffffff'

export function picture(w, h, body) {
  return { w, h, body }
}

/** Blends `colour` with `other`; `part` 0 leaves it as it is, 1 gives `other`. */
export function mix(colour, other, part) {
  const channels = [1, 3, 5].map(i => {
    const from = parseInt(colour.slice(i, i + 2), 16)
    const to = parseInt(other.slice(i, i + 2), 16)
    return Math.round(from + (to - from) * part).toString(16).padStart(2, '0')
  })
  return '#' + channels.join('')
}

/** One icon of the set, `size` wide, its top left corner at x, y. */
export function icon(name, colour, size, x = 0, y = 0) {
  const found = icons.icons[name] ?? icons.icons[icons.aliases?.[name]?.parent]
  if (!found) throw new Error(`The icon set has no "${name}"`)
  return `<g color="${colour}" transform="translate(${x} ${y}) scale(${size / 256})">${found.body}</g>`
}

let gradients = 0
/** A fill that runs from one colour to another; `turn` "h" from left to right, "v" from top to bottom, "d" slanting. */
export function shade(from, to, turn = 'd') {
  const id = `g${gradients++}`
  const [x2, y2] = { h: [1, 0], v: [0, 1], d: [1, 1] }[turn]
  return {
    fill: `url(#${id})`,
    def: `<linearGradient id="${id}" x2="${x2}" y2="${y2}"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`,
  }
}

export function text(x, y, size, words, { colour = white, anchor = 'middle', weight = 700, more = '' } = {}) {
  return `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" fill="${colour}" text-anchor="${anchor}" font-family="Noto Sans CJK SC" ${more}>${words}</text>`
}

/** A plain icon without a ground. */
export function glyph(name, colour, size) {
  return picture(size, size, icon(name, colour, size))
}

/** A menu entry: the filled icon on a soft rounded ground of its own colour. */
export function feature(name, colour, size = 132) {
  const ground = shade(mix(colour, white, 0.9), mix(colour, white, 0.78))
  const mark = shade(mix(colour, white, 0.18), colour, 'v')
  const inner = size * 0.6
  return picture(size, size, `${ground.def}${mark.def}
    <rect width="${size}" height="${size}" rx="${size * 0.32}" fill="${ground.fill}"/>
    ${icon(`${name}-fill`, colour, inner, (size - inner) / 2, (size - inner) / 2)}`)
}

/** A white icon on a full round or rounded ground: share targets, floating buttons. */
export function badge(name, colour, size, { round = 0.5, part = 0.58, mark = white } = {}) {
  const ground = shade(mix(colour, white, 0.15), colour)
  const inner = size * part
  return picture(size, size, `${ground.def}
    <rect width="${size}" height="${size}" rx="${size * round}" fill="${ground.fill}"/>
    ${icon(name, mark, inner, (size - inner) / 2, (size - inner) / 2)}`)
}

/** A mark that lies over a photo: white on a dark veil. */
export function overlay(name, size, part = 0.56) {
  const inner = size * part
  const r = size / 2
  return picture(size, size, `<circle cx="${r}" cy="${r}" r="${r}" fill="#000" fill-opacity=".45"/>
    <circle cx="${r}" cy="${r}" r="${r * 0.95}" fill="none" stroke="#fff" stroke-opacity=".85" stroke-width="${size * 0.035}"/>
    ${icon(name, white, inner, (size - inner) / 2, (size - inner) / 2)}`)
}
