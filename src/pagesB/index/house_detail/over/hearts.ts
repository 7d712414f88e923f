/** The canvas on which the hearts rise, in px. */
export const SIZE = { width: 70, height: 150 }
/** How far a heart gets on its way in a millisecond, of 1. */
export const SPEED = 0.0008

type Point = readonly [x: number, y: number]

const between = (low: number, high: number) => low + Math.random() * (high - low)

/** A curve from the foot of the canvas to its top. */
export function randomPath(): [Point, Point, Point, Point] {
  const { width, height } = SIZE
  return [
    [0.65 * width, height],
    [between(0.22, 0.33) * width, between(0.5, 0.75) * height],
    [between(0, 0.88) * width, between(0.25, 0.5) * height],
    [between(0, 0.88) * width, between(0, 0.125) * height],
  ]
}

/** Where a heart is at `t`, how large, and how clear: it grows at the foot and fades at the top. */
export function heartAt([p0, p1, p2, p3]: readonly [Point, Point, Point, Point], t: number) {
  const at = (axis: 0 | 1) => {
    const c = 3 * (p1[axis] - p0[axis])
    const b = 3 * (p2[axis] - p1[axis]) - c
    const a = p3[axis] - p0[axis] - c - b
    return ((a * t + b) * t + c) * t + p0[axis]
  }
  const [x, y] = [at(0), at(1)]
  const size = Math.min(40, (SIZE.height - y) / 1.5)
  return { x: x - size / 2, y, size, opacity: Math.min(1, y / SIZE.height) }
}
