import { inspection, inspects } from './inspection'
import { wholeKind, type Stage } from './kit/stage'
import { at, bold, box, label, middle, svg } from './kit/svg'
import { renovation } from './renovation'

/** Renovation, or an inspection: the text names the scene. */
export const work = (stage: Stage) => (inspects(stage.text) ? inspection : renovation).draw(stage)

/**
 * A part of a poster about a service around the home, which is as long as one likes: its text holds a title, a line and maybe the
 * name of a scene, between "|".
 */
export const campaign = wholeKind(750, 640, stage => {
  const { w, h, text } = stage
  const [title = '', more = '', shown = ''] = text.split('|')
  const [left, top] = [34, 150]
  const inner = { w: w - left * 2, h: h - top - 24 }
  const scale = inner.h / 600
  return box(0, 0, w, h, '#fff1e3')
    + label(w / 2, 72, title, 44, '#b23a1c', `${bold} ${middle}`)
    + label(w / 2, 118, more, 25, '#8a5a48', middle)
    + svg`<clipPath id="frame"><rect width="${inner.w}" height="${inner.h}" rx="22"/></clipPath>`
    + at(left, top, '<g clip-path="url(#frame)">' + at(0, 0, work({ ...stage, w: inner.w / scale, h: 600, text: shown }), scale) + '</g>')
})
