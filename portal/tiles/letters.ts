import { readFileSync } from 'node:fs'
import { inflateSync } from 'node:zlib'
import type { Canvas } from './canvas'
import { letters } from './letterShapes'

/** Each character lies in a cell whose dots tell how far they are from the edge of its strokes; it is 32 of them high. */
const [CELL, HEIGHT, EDGE, STEPS] = [40, 32, 16, 4]
const cells = inflateSync(readFileSync('portal/tiles/letters.bin'))

/** Writes a character around a place, turned by an angle; `spread` makes it so much fatter. */
export function write(canvas: Canvas, letter: string, x: number, y: number, size: number, turn: number, color: readonly number[], spread: number) {
  const start = letters.indexOf(letter) * CELL * CELL
  if (start < 0) return
  const scale = size / HEIGHT
  const [cos, sin] = [Math.cos(turn) / scale, Math.sin(turn) / scale]
  const reach = CELL / 2 * scale * (Math.abs(Math.cos(turn)) + Math.abs(Math.sin(turn)))
  for (let row = Math.floor(y - reach); row < y + reach; row++) {
    for (let column = Math.floor(x - reach); column < x + reach; column++) {
      const [dx, dy] = [column + 0.5 - x, row + 0.5 - y]
      const across = dx * cos + dy * sin + CELL / 2 - 0.5
      const down = dy * cos - dx * sin + CELL / 2 - 0.5
      if (across < 0 || down < 0 || across >= CELL - 1 || down >= CELL - 1) continue
      const [left, top] = [Math.floor(across), Math.floor(down)]
      const [a, b] = [across - left, down - top]
      const at = start + top * CELL + left
      const level = (cells[at]! * (1 - a) + cells[at + 1]! * a) * (1 - b) + (cells[at + CELL]! * (1 - a) + cells[at + CELL + 1]! * a) * b
      canvas.dot(column, row, color, (level - EDGE) / STEPS * scale + 0.5 + spread)
    }
  }
}
