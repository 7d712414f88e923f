/** A place on the picture. */
export type Point = readonly [x: number, y: number]

/**
 * Lists may hold lists, and `false` is allowed so that an attribute can be written as `condition
 * && text`. `undefined` covers the first literal part of a template, which has no value before it.
 */
type Ink = string | number | false | undefined | Ink[]

/**
 * One decimal below 100 and none from there on: 12.34 gives "12.3", 123.4 gives "123".
 */
const short = (value: number) => String(Math.abs(value) < 100 ? Math.round(value * 10) / 10 : Math.round(value))

/**
 * Numbers are tested first, because 0 has to come out as "0" and would be lost at `||`. Strings
 * pass through as they are, neither rounded nor escaped.
 */
const write = (value: Ink): string =>
  typeof value === 'number' ? short(value)
    : Array.isArray(value) ? value.map(write).join('')
      : value || ''

/** Template text for SVG: rounds numbers, joins lists, leaves out what is false. */
export const svg = (parts: TemplateStringsArray, ...values: Ink[]) =>
  parts.reduce((text, part, i) => text + write(values[i - 1]) + part)

/**
 * Control characters and unpaired surrogates go first, since XML cannot hold them even as
 * references; tab and newline stay. The rest is replaced by number, so "<" becomes "&#60;".
 */
export const escape = (text: string) =>
  text.replace(/[\u0000-\u0008\u000b-\u001f\ufffe\uffff]|\p{Surrogate}/gu, '').replace(/[<>&"']/g, c => `&#${c.charCodeAt(0)};`)

/**
 * SVG does not allow negative sizes, so a width or height below 0 becomes 0 and the box vanishes.
 */
export const box = (x: number, y: number, w: number, h: number, fill: string, r = 0) =>
  svg`<rect x="${x}" y="${y}" width="${Math.max(0, w)}" height="${Math.max(0, h)}" fill="${fill}"${r > 0 && svg` rx="${r}"`}/>`

export const disc = (x: number, y: number, r: number, fill: string) =>
  svg`<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`

export const oval = (x: number, y: number, rx: number, ry: number, fill: string) =>
  svg`<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"/>`

export const shape = (d: string, fill: string) => `<path d="${d}" fill="${fill}"/>`

/**
 * `more` is inserted as raw attribute text, so callers must hand over finished attributes.
 */
export const line = (d: string, color: string, width: number, more = '') =>
  svg`<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" ${more}/>`

/** Many boxes of one colour in one element. */
export const boxes = (list: readonly (readonly [x: number, y: number, w: number, h: number])[], color: string) =>
  shape(list.map(([x, y, w, h]) => svg`M${x} ${y}h${w}v${h}h${-w}z`).join(''), color)

/** Many discs of one size in one short element. */
export const dots = (places: readonly Point[], r: number, color: string) =>
  line(places.map(([x, y]) => `M${Math.round(x)} ${Math.round(y)}h0`).join(''), color, r * 2, 'stroke-linecap="round"')

/** A box full of upright stripes (`across`: level ones): one element, however many there are. */
export const stripes = (x: number, y: number, w: number, h: number, color: string, thick: number, step: number, across = false) =>
  across
    ? line(svg`M${x + w / 2} ${y}v${h}`, color, w, svg`stroke-dasharray="${thick} ${step - thick}"`)
    : line(svg`M${x} ${y + h / 2}h${w}`, color, h, svg`stroke-dasharray="${thick} ${step - thick}"`)

/**
 * The scale is turned into text with three decimals before `svg` sees it; as a number, 0.27 would
 * be rounded to 0.3. `flip` mirrors about the content's own x = 0, so content drawn around 0 keeps
 * its place.
 */
export const at = (x: number, y: number, content: string, scale = 1, flip = false) =>
  svg`<g transform="translate(${x} ${y})${(scale !== 1 || flip) && ` scale(${(flip ? -scale : scale).toFixed(3)} ${scale.toFixed(3)})`}">${content}</g>`

export const fade = (opacity: number, content: string) => `<g opacity="${Number(opacity.toFixed(2))}">${content}</g>`

/**
 * This is only a definition: a shape uses it through the fill "url(#id)", and the id must be
 * unique within the picture. The ends are fractions of the filled shape's own box.
 */
export const gradient = (id: string, from: string, to: string, direction: 'down' | 'across' | 'slant' = 'down') =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${direction === 'down' ? 0 : 1}" y2="${direction === 'across' ? 0 : 1}">`
  + `<stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

/**
 * Only `text` is escaped; `fill` and `more` go in raw. `y` is the baseline, so callers add about
 * 0.36 of the size to centre a row on a height.
 */
export const label = (x: number, y: number, text: string, size: number, fill: string, more = '') =>
  svg`<text x="${x}" y="${y}" font-size="${size}" fill="${fill}" ${more}>${escape(text)}</text>`

export const middle = 'text-anchor="middle"'
export const bold = 'font-weight="700"'

/** The width of a text in units of its font size. */
export const measure = (text: string) =>
  [...text].reduce((sum, c) => sum + (c.charCodeAt(0) > 0xb0 ? 1 : 0.56), 0)
