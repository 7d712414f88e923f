/** `share` of the second colour mixed into the first; both as #rrggbb. */
export function mix(color: string, other: string, share: number) {
  return '#' + [1, 3, 5].map(i => {
    const [from, to] = [parseInt(color.slice(i, i + 2), 16), parseInt(other.slice(i, i + 2), 16)]
    return Math.round(from + (to - from) * share).toString(16).padStart(2, '0')
  }).join('')
}

export const darker = (color: string, share: number) => mix(color, '#1d2448', share)
export const lighter = (color: string, share: number) => mix(color, '#ffffff', share)

export const accent = '#fd5f4c'
