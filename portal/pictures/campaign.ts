import { wholeKind } from './kit/stage'
import { at, bold, box, label, middle, svg } from './kit/svg'
import { renovation } from './renovation'

/** A part of a poster about renovation, which is as long as one likes: its text holds a title and a line, between "|". */
export const campaign = wholeKind(750, 640, (stage) => {
  const { w, h, text } = stage
  const [title = '', more = ''] = text.split('|')
  const [left, top] = [34, 150]
  const inner = { w: w - left * 2, h: h - top - 24 }
  const scale = inner.h / 600
  return box(0, 0, w, h, '#fff1e3')
    + label(w / 2, 72, title, 44, '#b23a1c', `${bold} ${middle}`)
    + label(w / 2, 118, more, 25, '#8a5a48', middle)
    + svg`<clipPath id="frame"><rect width="${inner.w}" height="${inner.h}" rx="22"/></clipPath>`
    + at(left, top, '<g clip-path="url(#frame)">' + at(0, 0, renovation.draw({ ...stage, w: inner.w / scale, h: 600 }), scale) + '</g>')
})
