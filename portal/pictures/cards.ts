/*
 * Draws two cards of 856 by 540, an identity card and a business card, from a text whose words are
 * parted by white space. `words` splits that text or hands over a full set of usual values, and
 * the cards place most things by shares of their width and height.
 */
import { accent } from './kit/color'
import { person } from './kit/person'
import { wholeKind } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, line } from './kit/svg'

const words = (text: string, usual: string[]) => text ? text.split(/\s+/) : usual

/** An identity card that shows what it is at once, and could be nobody's. */
export const idcard = wholeKind(856, 540, ({ w, h, dice, id, text }) => {
  // The usual values replace only an empty text: a single word gives a name and leaves the number
  // blank. Sex and face must agree, so both test the id with % 2; an id such as "12-1" gives NaN
  // and takes the even branch in both places.
  const [name = '', number = ''] = words(text, ['张小满', '990000199001010011'])
  return `<defs>${gradient('ground', '#e9f3fb', '#cfe2f3', 'slant')}</defs>` + box(0, 0, w, h, 'url(#ground)', 32)
    + fade(0.35, line(`M0 ${h * 0.3}Q${w / 2} ${h * 0.1} ${w} ${h * 0.42}M0 ${h * 0.55}Q${w / 2} ${h * 0.3} ${w} ${h * 0.66}`, '#ffffff', 26))
    + [['姓名', name], ['性别', Number(id) % 2 ? '女' : '男'], ['住址', 'Norvale市']].map(([title = '', value = ''], row) =>
      label(w * 0.08, h * (0.2 + row * 0.17), title, 26, '#4b86b8') + label(w * 0.19, h * (0.2 + row * 0.17), value, 32, '#2a3442')).join('')
    + label(w * 0.08, h * 0.86, '公民身份号码', 26, '#4b86b8') + label(w * 0.33, h * 0.86, number, 34, '#2a3442', 'letter-spacing="2"')
    + `<clipPath id="face"><rect width="600" height="720" rx="40"/></clipPath>`
    + at(w * 0.66, h * 0.13, `<g clip-path="url(#face)">${box(0, 0, 600, 720, '#ffffff')}${at(-120, 0, person(dice, Number(id) % 2 === 1), 1.4)}</g>`, 0.42)
})

export const namecard = wholeKind(856, 540, ({ w, h, text }) => {
  const [name = '', firm = '', phone = ''] = words(text, ['陈思远', '诺家不动产', '13800000002'])
  return box(0, 0, w, h, '#ffffff', 24) + box(0, 0, w * 0.03, h, accent) + fade(0.1, disc(w * 0.92, h * 0.1, h * 0.42, accent))
    + label(w * 0.1, h * 0.32, name, 64, '#1f2329', bold) + label(w * 0.1, h * 0.46, firm, 30, '#5c636e')
    + line(`M${w * 0.1} ${h * 0.6}H${w * 0.9}`, '#eef0f3', 3) + label(w * 0.1, h * 0.75, phone, 34, '#1f2329') + label(w * 0.1, h * 0.86, 'Norvale', 24, '#8a919c')
})
