const parts = (color: string) => [1, 3, 5].map(i => parseInt(color.slice(i, i + 2), 16))

/** `share` of the second colour mixed into the first; both as #rrggbb. */
export function mix(color: string, other: string, share: number) {
  const to = parts(other)
  return '#' + parts(color).map((v, i) => Math.round(v + (to[i] - v) * share).toString(16).padStart(2, '0')).join('')
}

export const darker = (color: string, share: number) => mix(color, '#1d2448', share)
export const lighter = (color: string, share: number) => mix(color, '#ffffff', share)

export const accent = '#fd5f4c'
