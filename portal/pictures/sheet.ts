import { lighter } from './kit/color'
import { motifs } from './kit/motifs'
import { wholeKind } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label } from './kit/svg'
import { fit, slogans } from './kit/type'

const [from, to] = ['#3468d6', '#76a9f7']

/** The top of a list of homes that somebody has put together for a customer: its title, and after a space who did. */
export const sheet = wholeKind(750, 280, ({ w, h, text }) => {
  const [title, more] = slogans(text)
  const unit = Math.min(h, w / 2)
  const artX = w - unit * 0.42
  const room = artX - unit * 0.42 - 90
  const { rows, size } = fit(title, room, unit * 0.15)
  const top = h * 0.42 - (rows.length - 1) * size * 0.62
  return [
    `<defs>${gradient('ground', from, to, 'slant')}</defs>`, box(0, 0, w, h, 'url(#ground)'),
    fade(0.3, disc(artX, h * 0.62, unit * 0.6, lighter(to, 0.35)) + disc(0, h, unit * 0.4, lighter(to, 0.35))),
    at(artX, h * 0.54, motifs.towers(), unit * 0.0034),
    rows.map((row, index) => label(90, top + index * size * 1.24, row, size, '#ffffff', bold)),
    more && label(92, top + (rows.length - 1) * size * 1.24 + unit * 0.15, more, fit(more, room, unit * 0.085, 1).size, '#e3eeff'),
  ].flat().filter(Boolean).join('')
})
