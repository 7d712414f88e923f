import { measure } from './svg'

/** Cuts a text into at most `most` rows and finds the largest size, up to `size`, at which they fit the width. */
export function fit(text: string, width: number, size: number, most = 2) {
  const all = measure(text)
  const count = Math.min(most, Math.max(1, Math.ceil(all * size * 0.8 / width)))
  const rows = ['']
  for (const c of text) {
    const full = measure(rows[rows.length - 1]) >= all / count - 0.3
    if (full && rows.length < count && !/[，。！？、：）》”\s]/.test(c)) rows.push('')
    rows[rows.length - 1] += c
  }
  return { rows, size: Math.min(size, width / Math.max(...rows.map(measure))) }
}
