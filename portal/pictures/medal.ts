/*
 * Draws a round medal whose disc covers the upper ends of two ribbon tails, so the tails have to
 * come first. The id chooses the colour, from which all shades except the white of the text are
 * derived.
 */
import { darker, lighter } from './kit/color'
import { wholeKind } from './kit/stage'
import { bold, disc, gradient, label, line, middle, shape, svg } from './kit/svg'
import { fit } from './kit/type'

const colors = ['#f2a126', '#f0604d', '#4a86ee', '#2fa57c']

/** A medal on its ribbon, with a short text. */
export const medal = wholeKind(600, 600, ({ w, h, text, turn }) => {
  const color = turn(colors)
  const [x, y] = [w / 2, h / 2 - 50]
  // Always one row: three full-width characters measure 3, so the size drops from 130 to 330 / 3 =
  // 110.
  const words = fit(text || '第一名', 330, 130, 1)
  return [
    `<defs>${gradient('disc', lighter(color, 0.35), color, 'slant')}</defs>`,
    shape(svg`M${x - 150} ${y + 130}l-60 230l95 -35l70 70l55 -200z`, darker(color, 0.25)),
    shape(svg`M${x + 150} ${y + 130}l60 230l-95 -35l-70 70l-55 -200z`, darker(color, 0.15)),
    disc(x, y, 235, 'url(#disc)'),
    line(svg`M${x - 200} ${y}a200 200 0 1 0 400 0a200 200 0 1 0 -400 0`, lighter(color, 0.7), 10, 'stroke-dasharray="4 22" stroke-linecap="round"'),
    label(x, y + words.size * 0.36, text || '第一名', words.size, '#ffffff', `${bold} ${middle}`),
  ].join('')
})
