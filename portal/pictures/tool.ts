import { accent, lighter } from './kit/color'
import { motifs, type Motif } from './kit/motifs'
import { wholeKind } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, shape, svg } from './kit/svg'
import { fit, slogans } from './kit/type'

const grounds = [['#3f6fe0', '#7fb2fb'], ['#7d6ff0', '#b98ef2'], ['#14816f', '#5cbfa6'], [accent, '#ff9d6c'], ['#2c3a6e', '#5a6fc0']] as const

const isMotif = (id: string): id is Motif => Object.hasOwn(motifs, id)

/** What stands above the form of a tool, named by what it shows: its words keep clear of the header and of the card that lies over its foot. */
export const tool = wholeKind(750, 350, ({ w, h, id, text, turn }) => {
  const [from, to] = turn(grounds)
  const [slogan, more] = slogans(text || '买房的账 一笔一笔算清楚')
  const pad = w * 0.045
  const art = Math.min(h * 0.0024, w * 0.0013)
  const title = fit(slogan, w * 0.6, h * 0.125, 1)
  return [
    `<defs>${gradient('ground', from, to, 'slant')}</defs>`,
    box(0, 0, w, h, 'url(#ground)'),
    fade(0.28, disc(w * 0.82, h * 0.52, h * 0.5, lighter(to, 0.4)) + disc(w * 0.06, h, h * 0.3, lighter(to, 0.3))),
    fade(0.16, shape(svg`M0 ${h}V${h * 0.86}Q${w * 0.3} ${h * 0.66} ${w * 0.58} ${h * 0.84}T${w} ${h * 0.74}V${h}z`, '#ffffff')),
    at(w - art * 130 - pad, h * 0.57, motifs[isMotif(id) ? id : 'savings'](), art),
    label(pad, h * 0.61, title.rows[0] ?? '', title.size, '#ffffff', bold),
    more && label(pad, h * 0.74, more, fit(more, w * 0.58, h * 0.07, 1).size, lighter(to, 0.75)),
  ].filter(Boolean).join('')
})
