export interface ChartLine {
  name: string
  color: string
  /** One value an entry. */
  values: number[]
}

/** The value axis: it keeps to its range and grows by whole steps where a value lies outside. */
export function chartScale([from, to]: readonly [number, number], values: number[], steps: number) {
  const lowest = Math.min(from, ...values)
  const highest = Math.max(to, ...values)
  if (lowest === from && highest === to && to > from) return { from, to }
  const rough = (highest - lowest) / steps || 1
  const unit = Math.max(1, 10 ** Math.floor(Math.log10(rough)) / 2)
  const low = lowest < from ? Math.floor(lowest / unit) * unit : from
  return { from: low, to: low + steps * unit * (Math.ceil((highest - low) / steps / unit) || 1) }
}

/** A value on the axis, short enough to leave room for the chart. */
export const axisLabel = (value: number) => (value < 100000 ? String(Math.round(value)) : `${Math.round(value / 1000) / 10}万`)

/** About how wide a text below the chart is, in px. */
export const labelWidth = (text: string) => [...text].reduce((width, letter) => width + (letter < '\u0100' ? 6.3 : 11), 0)

/** A line through the points, straight or bent; a bent one never leaves the height of its two ends. */
export function linePath(points: { x: number; y: number }[], curved: boolean) {
  return points
    .map(({ x, y }, index) => {
      const last = points[index - 1]
      // A single point is a dot.
      if (!last) return `M${x} ${y}h0`
      const half = (last.x + x) / 2
      return curved ? `C${half} ${last.y} ${half} ${y} ${x} ${y}` : `L${x} ${y}`
    })
    .join('')
}
