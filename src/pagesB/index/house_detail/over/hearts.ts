/** The box in which the hearts rise, and a heart that is whole, in px. */
export const BOX = { width: 70, height: 150 }
export const WHOLE = 40
/** How long a heart is on its way, in ms. */
export const MS = 1250

type Point = readonly [x: number, y: number]

const between = (low: number, high: number) => low + Math.random() * (high - low)

/** A curve from the foot of the box to its top. */
function randomPath(): [Point, Point, Point, Point] {
  const { width, height } = BOX
  return [
    [0.65 * width, height],
    [between(0.22, 0.33) * width, between(0.5, 0.75) * height],
    [between(0, 0.88) * width, between(0.25, 0.5) * height],
    [between(0, 0.88) * width, between(0, 0.125) * height],
  ]
}

/** Where a heart is at `t` of 1, how large, and how clear: it grows at the foot and fades at the top. */
function heartAt([p0, p1, p2, p3]: readonly [Point, Point, Point, Point], t: number) {
  const at = (axis: 0 | 1) => {
    const c = 3 * (p1[axis] - p0[axis])
    const b = 3 * (p2[axis] - p1[axis]) - c
    const a = p3[axis] - p0[axis] - c - b
    return ((a * t + b) * t + c) * t + p0[axis]
  }
  const [x, y] = [at(0), at(1)]
  const size = Math.min(WHOLE, (BOX.height - y) / 1.5)
  return { x: x - size / 2, y, size, opacity: Math.min(1, y / BOX.height) }
}

const STEPS = 20

/** The way of a heart, in steps that the phone moves it through by itself. */
export function risingHeart() {
  const path = randomPath()
  return Array.from({ length: STEPS + 1 }, (_, step) => {
    const { x, y, size, opacity } = heartAt(path, step / STEPS)
    return { transform: `translate(${x}px, ${y}px) scale(${size / WHOLE})`, opacity }
  })
}
