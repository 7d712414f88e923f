import type { Point } from '../pictures/kit/svg'
import { png } from './png'

export const channels = (color: string) => [1, 3, 5].map(i => parseInt(color.slice(i, i + 2), 16)) as [number, number, number]

/** A square picture on which shapes are painted with soft edges, `side` dots wide. */
export class Canvas {
  private readonly dots: Uint8Array
  /** How the shape in work covers each dot, told as the difference to the dot on its left. */
  private readonly cover: Float32Array
  private top = Infinity
  private bottom = 0

  constructor(readonly side: number, ground: string) {
    const color = channels(ground)
    this.dots = new Uint8Array(side * side * 3).map((_, i) => color[i % 3] ?? 0)
    this.cover = new Float32Array(side * (side + 2))
  }

  /** Paints areas of one colour; they may overlap. */
  fill(areas: readonly (readonly Point[])[], color: string) {
    areas.forEach(area => this.outline(area))
    this.paint(color)
  }

  /** Paints lines of one colour, with round joints and ends. */
  stroke(lines: readonly (readonly Point[])[], color: string, width: number) {
    const r = width / 2
    const corners = Math.max(6, Math.min(24, Math.round(r * 3)))
    for (const line of lines) {
      for (const [n, [x, y]] of line.entries()) {
        this.outline(Array.from({ length: corners }, (_, i) => [x + r * Math.cos(i / corners * 2 * Math.PI), y + r * Math.sin(i / corners * 2 * Math.PI)]))
        const [x0, y0] = line[n - 1] ?? [x, y]
        const length = Math.hypot(x - x0, y - y0)
        if (!length) continue
        const [dx, dy] = [(y - y0) / length * r, (x0 - x) / length * r]
        this.outline([[x0 + dx, y0 + dy], [x + dx, y + dy], [x - dx, y - dy], [x0 - dx, y0 - dy]])
      }
    }
    this.paint(color)
  }

  /** Mixes a colour into one dot. */
  dot(x: number, y: number, [r, g, b]: readonly number[], share: number) {
    if (x < 0 || y < 0 || x >= this.side || y >= this.side || share <= 0) return
    const at = (y * this.side + x) * 3
    const part = Math.round(Math.min(1, share) * 8) / 8
    this.dots[at]! += (r! - this.dots[at]!) * part
    this.dots[at + 1]! += (g! - this.dots[at + 1]!) * part
    this.dots[at + 2]! += (b! - this.dots[at + 2]!) * part
  }

  /** Lays another picture on this one. */
  lay({ side, dots }: Canvas, x: number, y: number) {
    const [from, to] = [Math.max(0, -x), Math.min(side, this.side - x)]
    for (let row = Math.max(0, -y); row < Math.min(side, this.side - y); row++) {
      this.dots.set(dots.subarray((row * side + from) * 3, (row * side + to) * 3), ((y + row) * this.side + x + from) * 3)
    }
  }

  /** The picture, or its upper part. */
  toPng = (high = this.side) => png(this.side, this.dots.subarray(0, this.side * high * 3))

  private outline(area: readonly Point[]) {
    const next = (n: number) => area[(n + 1) % area.length]!
    const size = area.reduce((sum, [x, y], n) => sum + x * next(n)[1] - next(n)[0] * y, 0)
    // Everything turns the same way round, so that what overlaps adds up.
    area.forEach((point, n) => size > 0 ? this.edge(point, next(n)) : this.edge(next(n), point))
  }

  /** Adds what lies to the right of an edge. */
  private edge([x1, y1]: Point, [x2, y2]: Point) {
    const { side, cover } = this
    const [top, bottom] = [Math.max(0, Math.min(y1, y2)), Math.min(side, Math.max(y1, y2))]
    if (top >= bottom) return
    this.top = Math.min(this.top, Math.floor(top))
    this.bottom = Math.max(this.bottom, Math.ceil(bottom))
    const slope = (x2 - x1) / (y2 - y1)
    const xAt = (y: number) => Math.min(side, Math.max(0, x1 + (y - y1) * slope))
    for (let row = Math.floor(top); row < bottom; row++) {
      const [from, to] = [Math.max(row, top), Math.min(row + 1, bottom)]
      const [xa, xb] = [xAt(from), xAt(to)]
      const [left, right] = xa < xb ? [xa, xb] : [xb, xa]
      const height = y1 < y2 ? to - from : from - to
      const start = row * (side + 2)
      const first = Math.floor(left)
      let [sum, share] = [0, 0]
      for (let dot = first; dot < Math.max(right, first + 1); dot++) {
        const end = dot + 1
        const now = end >= right ? end - (left + right) / 2 : (end - left) ** 2 / (2 * (right - left))
        cover[start + dot]! += height * (now - sum - share)
        share = now - sum
        sum = now
        if (end >= right) cover[start + end]! += height * (1 - share)
      }
    }
  }

  private paint(color: string) {
    const { side, cover } = this
    const rgb = channels(color)
    for (let y = this.top; y < this.bottom; y++) {
      let share = 0
      for (let x = 0, at = y * (side + 2); x < side; x++, at++) {
        share += cover[at]!
        if (share > 0.004 || share < -0.004) this.dot(x, y, rgb, Math.abs(share))
      }
    }
    if (this.top < this.bottom) cover.fill(0, this.top * (side + 2), this.bottom * (side + 2))
    this.top = Infinity
    this.bottom = 0
  }
}
