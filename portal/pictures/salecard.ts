import { uploadedPhoto } from '../server/uploads'
import { accent } from './kit/color'
import { work } from './campaign'
import { stage as stageOf, wholeKind } from './kit/stage'
import { at, bold, box, label, line } from './kit/svg'
import { fit } from './kit/type'
import { qr } from './qr'
import { room } from './room'

/**
 * A home for sale, or something else with a price, to be passed on: its text holds title, price, facts, the address that the code
 * leads to, what one finds there and what is shown: a service's scene or a home's uploaded photo, between "|".
 */
export const salecard = wholeKind(750, 1200, stage => {
  const { w } = stage
  const [title = '', price = '', facts = '', address = '', there, scene = ''] = stage.text.split('|')
  const own = uploadedPhoto(scene)
  const { rows, size } = fit(title, w - 80, 34)
  const shown = { w, h: 450 }
  return box(0, 0, w, stage.h, '#ffffff')
    + `<clipPath id="room"><rect width="${w}" height="450"/></clipPath><g clip-path="url(#room)">${own ? `<image href="${own}" width="${w}" height="450" preserveAspectRatio="xMidYMid slice"/>` : scene ? work({ ...stage, ...shown, text: scene }) : room.draw({ ...stageOf('room', stage.id, w, 450, ''), ...shown })}</g>`
    + rows.map((row, index) => label(40, 512 + index * 44, row, size, '#1f2329', bold)).join('')
    + label(40, 640, price, 54, accent, bold)
    + label(40, 686, facts, 25, '#5c636e')
    + line(`M40 724H${w - 40}`, '#eef0f3', 2)
    + at(w - 200, 750, qr.draw({ ...stage, w: 160, h: 160, text: address }))
    + label(40, 810, '长按识别二维码', 28, '#1f2329', bold) + label(40, 852, there || '查看房源详情，预约看房', 23, '#8a919c')
    + label(40, 894, 'Veranto · Norvale', 21, '#8a919c')
})
