import { darker, lighter } from './color'
import { shape, stripes, svg, type Point } from './svg'

// Seen from above at an angle: x runs down to the right, y down to the left, z up.

const tilt = Math.PI / 6
export const spot = (x: number, y: number, z = 0): Point =>
  [(x - y) * Math.cos(tilt), (x + y) * Math.sin(tilt) - z]

/** A flat piece of ground as path text. */
export const ground = (x: number, y: number, w: number, d: number, z = 0) =>
  'M' + [spot(x, y, z), spot(x + w, y, z), spot(x + w, y + d, z), spot(x, y + d, z)].map(([left, top]) => svg`${left} ${top}`).join('L') + 'z'

const wall = (x: number, y: number, side: 1 | -1, content: string) =>
  svg`<g transform="translate(${spot(x, y)[0]} ${spot(x, y)[1]}) skewY(${side * 30})">${content}</g>`

export interface House { x: number; y: number; w: number; d: number; h: number }

/** A house with floors and windows on the two walls that face the eye. */
export function house({ x, y, w, d, h }: House, color: string, glass: string, floor = 13) {
  const [left, right] = [w * Math.cos(tilt), d * Math.cos(tilt)]
  const face = (width: number, shade: number) =>
    svg`<rect y="${-h}" width="${width}" height="${h}" fill="${darker(color, shade)}"/>`
    + stripes(width * 0.08, -h + 6, width * 0.84, h - 8, darker(glass, shade), floor * 0.52, floor, true)
    + stripes(width * 0.08 + 9, -h + 5, width * 0.84 - 9, h - 6, darker(color, shade), 3, 12)
  return wall(x, y + d, 1, face(left, 0.04)) + wall(x + w, y + d, -1, face(right, 0.24))
    + shape(ground(x, y, w, d, h), lighter(color, 0.5)) + shape(ground(x + w * 0.12, y + d * 0.12, w * 0.76, d * 0.76, h), lighter(color, 0.15))
}

/** A low, plain house for the neighbourhood. */
export function block({ x, y, w, d, h }: House, color: string) {
  const side = (from: Point, to: Point, fill: string) =>
    shape(svg`M${from[0]} ${from[1]}L${to[0]} ${to[1]}v${-h}L${from[0]} ${from[1] - h}z`, fill)
  return side(spot(x, y + d), spot(x + w, y + d), darker(color, 0.08)) + side(spot(x + w, y + d), spot(x + w, y), darker(color, 0.2))
    + shape(ground(x, y, w, d, h), lighter(color, 0.4))
}
