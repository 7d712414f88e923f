import { encode } from 'uqr'
import { wholeKind } from './kit/stage'
import { box, svg } from './kit/svg'

/** The code of the text, or of the id when there is none. */
export const qr = wholeKind(300, 300, ({ w, h, id, text }) => {
  const { data, size } = encode(text || id, { border: 2 })
  const side = Math.min(w, h)
  const dark = data.flatMap((row, y) => row.map((on, x) => on ? `M${x} ${y}h1v1h-1z` : '')).join('')
  return box(0, 0, w, h, '#ffffff')
    + svg`<path transform="translate(${(w - side) / 2} ${(h - side) / 2}) scale(${(side / size).toFixed(4)})" fill="#20263c" shape-rendering="crispEdges" d="${dark}"/>`
})
