import { accent } from './kit/color'
import { stage, wholeKind } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, line, middle } from './kit/svg'
import { fit } from './kit/type'
import { portrait } from './portrait'
import { qr } from './qr'

/** Somebody who helps with a home, to be passed on: the text holds name, firm, what he or she says, and the address that the code leads to, between "|". */
export const personcard = wholeKind(750, 1100, (whole) => {
  const { w, h, id, text } = whole
  const [name = '', firm = '', motto = '', address = ''] = text.split('|')
  const said = fit(motto, w - 120, 28)
  return `<defs>${gradient('ground', accent, '#ff9a6b', 'slant')}</defs>` + box(0, 0, w, h, '#ffffff') + box(0, 0, w, 250, 'url(#ground)')
    + fade(0.14, disc(w * 0.9, 30, 150, '#ffffff') + disc(40, 230, 90, '#ffffff'))
    + disc(w / 2, 250, 118, '#ffffff')
    + `<clipPath id="face"><circle cx="300" cy="300" r="300"/></clipPath>` + at(w / 2 - 108, 142, `<g clip-path="url(#face)">${portrait.draw(stage('portrait', id, 600, 600, ''))}</g>`, 0.36)
    + label(w / 2, 424, name, 44, '#1f2329', `${middle} ${bold}`)
    + label(w / 2, 466, firm, fit(firm, w - 120, 25, 1).size, '#5c636e', middle)
    + said.rows.map((row, index) => label(w / 2, 520 + index * 36, row, said.size, '#8a919c', middle)).join('')
    + line(`M60 582H${w - 60}`, '#eef0f3', 2)
    + at(w / 2 - 95, 606, qr.draw({ ...whole, w: 190, h: 190, text: address }))
    + label(w / 2, 832, '长按识别二维码，找我聊聊', 25, '#1f2329', middle)
    + label(w / 2, 868, 'Veranto · Norvale', 21, '#8a919c', middle)
})
