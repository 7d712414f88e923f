/*
 * Draws a framed certificate with a heading, five rows of names and values, and a seal. The first
 * three values come from the text, the other two are fixed.
 */
import { wholeKind } from './kit/stage'
import { bold, box, disc, fade, label, line, middle, svg } from './kit/svg'
import { fit } from './kit/type'

/** A firm's licence, which could be nobody's; its text holds firm, number and whoever stands for it, between "|". */
export const licence = wholeKind(1000, 720, ({ w, h, text }) => {
  // Parts that are missing become empty and leave their row without a value; anything after a
  // third "|" is ignored.
  const [firm = '', number = '', person = ''] = text.split('|')
  // The rows stand 58 apart from 222 on, so the fifth lies at 454. `fit` shrinks a long value to
  // half the width instead of wrapping it.
  const rows = [['名　　称', firm], ['备案证号', number], ['法定代表人', person], ['住　　所', 'Norvale市'], ['有 效 期', '长期']] as const
  return box(0, 0, w, h, '#fffdf6') + svg`<rect x="18" y="18" width="${w - 36}" height="${h - 36}" fill="none" stroke="#d9b36a" stroke-width="6"/><rect x="30" y="30" width="${w - 60}" height="${h - 60}" fill="none" stroke="#ecd9ae" stroke-width="2"/>`
    + fade(0.08, disc(w / 2, h / 2, 210, '#c8372b'))
    + label(w / 2, 118, '营业执照', 62, '#3b2b14', `${middle} ${bold} letter-spacing="18"`)
    + line(`M${w * 0.2} 150H${w * 0.8}`, '#d9b36a', 3)
    + rows.map(([name, value], row) => label(w * 0.14, 222 + row * 58, name, 26, '#8a6d3b') + label(w * 0.36, 222 + row * 58, value, fit(value, w * 0.5, 28, 1).size, '#3b2b14')).join('')
    + fade(0.7, svg`<circle cx="${w * 0.8}" cy="${h * 0.78}" r="62" fill="none" stroke="#c8372b" stroke-width="6"/>` + label(w * 0.8, h * 0.78 + 9, '★', 40, '#c8372b', middle))
})
