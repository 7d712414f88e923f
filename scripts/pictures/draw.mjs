import { icons } from '@iconify-json/ph'

export const accent = '#fd5f4c'
export const blue = '#3b86f7'
export const green = '#22b573'
export const orange = '#ff9f2e'
export const violet = '#7a6ff0'
export const pink = '#ff6f91'
export const grey = '#999999'
export const ink = '#333333'
export const white = '#ffffff'

export function picture(w, h, ...parts) {
  return { w, h, body: parts.flat().join('') }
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
export const light = (colour, part) => mix(colour, white, part)
export const dark = (colour, part) => mix(colour, '#1c1f33', part)

let gradients = 0
/** What `draw` paints with a fill from one colour to another: "h" to the right, "v" downwards, "d" slanting. */
export function shaded(from, to, draw, turn = 'd') {
  const id = `shade${gradients++}`
  const [x2, y2] = { h: [1, 0], v: [0, 1], d: [1, 1] }[turn]
  return `<linearGradient id="${id}" x2="${x2}" y2="${y2}"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`
    + draw(`url(#${id})`)
}

export function box(x, y, w, h, fill, round = 0, more = '') {
  return `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${round}" fill="${fill}" ${more}/>`
}
export function disc(x, y, r, fill, more = '') {
  return `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`
}
export function line(path, colour, width, more = '') {
  return `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`
}
export function shape(path, fill, more = '') {
  return `<path d="${path}" fill="${fill}" ${more}/>`
}
export function at(x, y, scale, body, turn = 0) {
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${body}</g>`
}

/** One icon of the set, `size` wide, its top left corner at x, y. */
export function icon(name, colour, size, x = 0, y = 0) {
  const found = icons.icons[name] ?? icons.icons[icons.aliases?.[name]?.parent]
  if (!found) throw new Error(`The icon set has no "${name}"`)
  return at(x, y, size / 256, `<g color="${colour}">${found.body}</g>`)
}

/** A line of words; `face` "show" is the slanted one of titles. */
export function text(x, y, size, words, { colour = white, anchor = 'middle', weight = 700, face = '', more = '' } = {}) {
  const family = face === 'show' ? 'Smiley Sans' : 'Noto Sans CJK SC'
  return `<text x="${x}" y="${y}" font-size="${size}" font-weight="${face === 'show' ? 400 : weight}" fill="${colour}" text-anchor="${anchor}" font-family="${family}" ${more}>${words}</text>`
}
