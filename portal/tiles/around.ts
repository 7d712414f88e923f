/*
 * Pieces street tiles together around a place and paints a pin over them. Positions are worked out
 * in tile units at `SCALE` and multiplied by `DENSITY` for painting. The canvas is a square as
 * wide as `w`, which `toPng` cuts to `h`, so `h` must not exceed `w`.
 */
import { times } from '../city/table'
import type { Point } from '../pictures/kit/svg'
import { Canvas } from './canvas'
import { DENSITY, draw, SIZE } from './index'
import { looks } from './looks'
import { onWorld, spotOf } from './plane'

const SCALE = 14

/** A pin whose tip is at 0, 0. */
const side = [[0, 0], [4, -7], [10, -13], [13, -19], ...times(10).map(n => [14 * Math.cos(n * Math.PI / 20), -25 - 14 * Math.sin(n * Math.PI / 20)])]
  .map(([x = 0, y = 0]): Point => [x, y])
/**
 * The right side runs up from the tip; its mirror image comes back down in reverse, without a
 * second tip.
 */
const pin = [...side, ...side.slice(1).reverse().map(([x, y]): Point => [-x, y])]

/** The map around a place, which a pin marks in its middle, as a PNG file. */
export function mapAround(place: { lng: number; lat: number }, w: number, h: number) {
  const [x, y] = onWorld(spotOf(place)).map(part => part * 2 ** SCALE) as [number, number]
  const [left, top] = [x - w / 2, y - h / 2]
  const [column, row] = [Math.floor(left / SIZE), Math.floor(top / SIZE)]
  const map = new Canvas(w * DENSITY, looks.streets.land)
  // Counts the columns that the width touches: if `SIZE` were 256, a `left` of 250 and a `w` of
  // 300 would give ceil(550 / 256) - 0 = 3.
  for (const i of times(Math.ceil((left + w) / SIZE) - column)) {
    for (const j of times(Math.ceil((top + h) / SIZE) - row)) {
      // Offsets are negative for tiles that begin before the left or upper edge; `lay` clips them.
      map.lay(draw('streets', SCALE, column + i, row + j), Math.round(((column + i) * SIZE - left) * DENSITY), Math.round(((row + j) * SIZE - top) * DENSITY))
    }
  }
  const dots = ([dx, dy]: Point): Point => [(w / 2 + dx) * DENSITY, (h / 2 + dy) * DENSITY]
  map.fill([pin.map(dots)], '#e9422f')
  // A line of one point leaves just its round joint, here a white dot in the head of the pin.
  map.stroke([[dots([0, -25])]], '#ffffff', 10 * DENSITY)
  return map.toPng(h * DENSITY)
}
