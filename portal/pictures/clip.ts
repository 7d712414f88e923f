import { darker, lighter } from './kit/color'
import { wholeKind } from './kit/stage'
import { bold, box, disc, fade, gradient, label, stripes } from './kit/svg'
import { fit } from './kit/type'

const grounds = ['#3b4a7a', '#2f6f6a', '#7a4a5a', '#4a4f63', '#8a5a3a'] as const

/** The cover of a film that somebody has sent: the portal can't look into it, so it shows the film's headline, if it has one. */
export const clip = wholeKind(600, 800, ({ w, h, text, turn }) => {
  const color = turn(grounds)
  const title = fit(text, w * 0.72, 62, 4)
  const top = h * 0.13
  return [
    `<defs>${gradient('ground', lighter(color, 0.12), darker(color, 0.25), 'slant')}</defs>`, box(0, 0, w, h, 'url(#ground)'),
    fade(0.35, box(0, 0, 46, h, '#000000') + box(w - 46, 0, 46, h, '#000000')), fade(0.85, stripes(11, 14, 24, h, '#ffffff', 26, 52, true) + stripes(w - 35, 14, 24, h, '#ffffff', 26, 52, true)),
    fade(0.12, disc(w / 2, h * 0.7, Math.min(w, h) * 0.19, '#ffffff')),
    title.rows.map((row, i) => label(w * 0.14, top + title.size * (0.9 + i * 1.3), row, title.size, '#ffffff', bold)),
  ].flat().join('')
})
