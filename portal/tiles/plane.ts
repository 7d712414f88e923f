import { centre } from '../city/places'
import type { Point } from '../pictures/kit/svg'

/** A place on the city's plane: thousandths of a degree east and north of its centre. */
export type Spot = readonly [east: number, north: number]

export const spotOf = ({ lng, lat }: { lng: number; lat: number }): Spot => [(lng - centre.lng) * 1000, (lat - centre.lat) * 1000]

/** Where a spot lies on the map of the whole world, which is 256 px wide at scale 0. */
export function onWorld([east, north]: Spot): Point {
  const latitude = (centre.lat + north / 1000) * Math.PI / 180
  return [
    (centre.lng + east / 1000 + 180) / 360 * 256,
    (1 - Math.asinh(Math.tan(latitude)) / Math.PI) * 128,
  ]
}

export const fromWorld = ([x, y]: Point): Spot => [
  (x / 256 * 360 - 180 - centre.lng) * 1000,
  (Math.atan(Math.sinh((1 - y / 128) * Math.PI)) * 180 / Math.PI - centre.lat) * 1000,
]

/** Px of one unit of the plane at a scale. */
export const unitAt = (scale: number) => 256 / 360_000 * 2 ** scale

/** A soft line through the spots. */
export function curve(spots: readonly Spot[], closed = false): Spot[] {
  const at = (n: number) => spots[closed ? (n + spots.length) % spots.length : Math.min(Math.max(n, 0), spots.length - 1)] ?? [0, 0]
  const steps = 8
  const line = Array.from({ length: (spots.length - (closed ? 0 : 1)) * steps + 1 }, (_, n): Spot => {
    const [a, b, c, d] = [-1, 0, 1, 2].map(near => at(Math.floor(n / steps) + near)) as [Spot, Spot, Spot, Spot]
    const t = n % steps / steps
    const soft = (i: 0 | 1) =>
      0.5 * (2 * b[i] + (c[i] - a[i]) * t + (2 * a[i] - 5 * b[i] + 4 * c[i] - d[i]) * t * t + (3 * b[i] - a[i] - 3 * c[i] + d[i]) * t ** 3)
    return [soft(0), soft(1)]
  })
  return line
}

/** A round area with an uneven edge. */
export const blob = (east: number, north: number, width: number, height: number): Spot[] =>
  Array.from({ length: 40 }, (_, n) => {
    const turn = n / 20 * Math.PI
    const reach = 1 + 0.09 * Math.sin(3 * turn + east) + 0.06 * Math.sin(5 * turn + north)
    return [east + Math.cos(turn) * width * reach, north + Math.sin(turn) * height * reach]
  })

export function isInside([x, y]: Spot, area: readonly Spot[]) {
  return area.reduce((inside, [x1, y1], n) => {
    const [x2, y2] = area[n ? n - 1 : area.length - 1] ?? [0, 0]
    return (y1 > y) !== (y2 > y) && x < (x2 - x1) * (y - y1) / (y2 - y1) + x1 ? !inside : inside
  }, false)
}

/** How far a spot lies from a line. */
export const farFrom = ([x, y]: Spot, line: readonly Spot[]) =>
  line.reduce((least, [x2, y2], n) => {
    const [x1, y1] = line[n - 1] ?? [x2, y2]
    const [dx, dy] = [x2 - x1, y2 - y1]
    const t = Math.min(1, Math.max(0, ((x - x1) * dx + (y - y1) * dy) / (dx * dx + dy * dy || 1)))
    return Math.min(least, Math.hypot(x1 + dx * t - x, y1 + dy * t - y))
  }, Infinity)
