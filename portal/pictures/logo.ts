import { accent } from './kit/color'
import { wholeKind } from './kit/stage'
import { at, box, gradient, line, shape } from './kit/svg'

/** The mark of Veranto: a V whose arms hold a home. */
export const logo = wholeKind(512, 512, ({ w, h }) =>
  `<defs>${gradient('ground', '#ff8a5c', accent, 'slant')}</defs>`
  + box(0, 0, w, h, 'url(#ground)', Math.min(w, h) * 0.23)
  + at(w / 2 - 216, h / 2 - 216,
    line('M16 34L43 80Q50 90 57 80L84 34', '#ffffff', 14, 'stroke-linecap="round" stroke-linejoin="round"')
    + `<path d="M50 12L70 29V46Q70 49 67 49H33Q30 49 30 46V29Z" fill="#ffe1d1" stroke="#ffe1d1" stroke-width="4" stroke-linejoin="round"/>`
    + shape('M44.500 49V38Q44.500 33 50 33Q55.500 33 55.500 38V49Z', accent), 4.32))
