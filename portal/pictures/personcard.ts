/*
 * Composes a contact card from a portrait, name, firm, motto and a code to scan, stacked at fixed
 * heights below a coloured band. The portrait and the code are made by their own kinds of picture,
 * called directly with stages prepared here.
 */
import { accent } from './kit/color'
import { stage, wholeKind } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, line, middle } from './kit/svg'
import { fit } from './kit/type'
import { portrait } from './portrait'
import { qr } from './qr'

/** Somebody who helps with a home, to be passed on: the text holds name, firm, what he or she says, and the address that the code leads to, between "|". */
export const personcard = wholeKind(750, 900, whole => {
  const { w, h, id, text } = whole
  // Missing parts become empty, and whatever follows a fourth "|" is dropped, so no part may
  // contain that sign itself.
  const [name = '', firm = '', motto = '', address = ''] = text.split('|')
  // At most two rows, set at 358 and 388, which keeps them above the line at 410.
  const said = fit(motto, w - 100, 24)
  // A stage of its own, seeded with "portrait" and the id, so the face does not depend on this
  // card's dice. Scaled by 0.27, its 600 become 162, which leaves a white rim of 9 inside the
  // disc.
  const face = portrait.draw(stage('portrait', id, 600, 600, ''))
  return `<defs>${gradient('ground', accent, '#ff9a6b', 'slant')}</defs>` + box(0, 0, w, h, '#ffffff') + box(0, 0, w, 150, 'url(#ground)')
    + fade(0.14, disc(w * 0.9, 20, 120, '#ffffff') + disc(30, 150, 70, '#ffffff')) + box(0, 150, w, 80, '#ffffff')
    + disc(w / 2, 146, 90, '#ffffff')
    + '<clipPath id="face"><circle cx="300" cy="300" r="300"/></clipPath>' + at(w / 2 - 81, 65, `<g clip-path="url(#face)">${face}</g>`, 0.27)
    + label(w / 2, 282, name, fit(name, w - 100, 38, 1).size, '#1f2329', `${middle} ${bold}`)
    + label(w / 2, 318, firm, fit(firm, w - 100, 22, 1).size, '#5c636e', middle)
    + said.rows.map((row, index) => label(w / 2, 358 + index * 30, row, said.size, '#8a919c', middle)).join('')
    + line(`M50 410H${w - 50}`, '#eef0f3', 2)
    + at(w / 2 - 90, 424, qr.draw({ ...whole, w: 180, h: 180, text: address }))
    + label(w / 2, 636, '长按识别二维码，找我聊聊', 22, '#1f2329', middle)
    + label(w / 2, 672, 'Veranto · Norvale', 18, '#8a919c', middle)
})
