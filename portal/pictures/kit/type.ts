import { measure } from './svg'

/** Cuts a text into at most `most` rows and finds the largest size, up to `size`, at which they fit the width. */
export function fit(text: string, width: number, size: number, most = 2) {
  const all = measure(text)
  const count = Math.min(most, Math.max(1, Math.ceil(all * size * 0.8 / width)))
  const rows: string[] = []
  let row = ''
  for (const c of text) {
    if (rows.length < count - 1 && measure(row) >= all / count - 0.3 && !/[，。！？、：）》”\s]/.test(c)) {
      rows.push(row)
      row = ''
    }
    row += c
  }
  rows.push(row)
  return { rows, size: Math.min(size, width / Math.max(...rows.map(measure))) }
}

/** A slogan, and what follows its first space as a second, smaller line. */
export function slogans(text: string): [slogan: string, more: string] {
  const [, slogan = text, more = ''] = /^(\S+)\s+(.*)$/s.exec(text) ?? []
  return [slogan, more]
}
