import { accent, picture, shade } from './draw.mjs'

/** The mark of Veranto: a V that holds a home. Drawn in a box of 100 by 100. */
export const mark = (colour = '#fff', home = '#ffe3d3') => `
  <path d="M21 32 L43.5 78 Q50 88 56.500 78 L79 32" fill="none" stroke="${colour}" stroke-width="15" stroke-linecap="round" stroke-linejoin="round"/>
  <path d="M50 15 L62.500 26.500 V36 L50 59 L37.500 36 V26.500 Z" fill="${home}" stroke="${home}" stroke-width="4" stroke-linejoin="round"/>`

/** The mark on its ground; `round` 0 for systems that cut the icon themselves, `part` the share that the mark fills. */
export function logo(size, { round = 0.23, part = 0.74 } = {}) {
  const ground = shade('#ff8a5c', accent)
  const edge = size * (1 - part) / 2
  return picture(size, size, `${ground.def}
    <rect width="${size}" height="${size}" rx="${size * round}" fill="${ground.fill}"/>
    <g transform="translate(${edge} ${edge}) scale(${size * part / 100})">${mark()}</g>`)
}
