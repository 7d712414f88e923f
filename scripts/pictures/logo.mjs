import { accent, at, box, line, picture, shape, shaded, white } from './draw.mjs'

/** The mark of Veranto: a home with the V in it, which is a tick as well. Drawn in a box of 100 by 100. */
export const mark = (home = white, letter = accent) =>
  shape('M43.500 10.500Q50 5 56.500 10.500L87 36.500Q92 41 92 47V79Q92 92 79 92H21Q8 92 8 79V47Q8 41 13 36.500Z', home)
  + line('M31 46L48 75L69 41', letter, 13)

/** The mark on its ground; `round` 0 for systems that cut the icon themselves, `part` the share that the mark fills. */
export function logo(size, { round = 0.23, part = 0.66 } = {}) {
  const edge = size * (1 - part) / 2
  return picture(size, size,
    shaded('#ff8a5c', accent, fill => box(0, 0, size, size, fill, size * round)),
    at(edge, edge, size * part / 100, mark()))
}
