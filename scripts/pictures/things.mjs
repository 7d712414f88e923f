// Things that illustrations are made of, each drawn in a box of 200 by 200.
import { accent, at, box, dark, disc, light, line, orange, shaded, shape, text, white } from './draw.mjs'

/**
 * Coin, trophy and key take their darker shades from this, so they change together. The pale end
 * of the gradients, #ffe08a, is written out and doesn't follow.
 */
const golden = '#ffb938'

/**
 * All measures grow with r. The dark disc, set 0.12 r lower, shows as the coin's edge, so leave
 * 1.12 r of room below the centre.
 */
export const coin = (x = 100, y = 100, r = 40, sign = '¥') =>
  disc(x, y + r * 0.12, r, dark(golden, 0.22)) + shaded('#ffe08a', golden, fill => disc(x, y, r, fill))
  + disc(x, y, r * 0.78, 'none', `stroke="${dark(golden, 0.12)}" stroke-width="${r * 0.07}"`)
  + text(x, y + r * 0.36, r, sign, { colour: dark(golden, 0.35) })

/**
 * Joins ten corners, alternately outer and inner, into five points around x and y.
 */
export const star = (x, y, r, colour = '#ffd65c') => {
  const points = Array.from({ length: 10 }, (_, i) => {
    // Even corners are tips at r, odd ones the notches between them.
    const reach = i % 2 ? r * 0.48 : r
    // Steps of 36 degrees from -90, which is straight up because y grows downwards.
    const turn = Math.PI * (i / 5 - 0.5)
    // For star(98, 74, 22) corner 0 is 98.0 52.0 and corner 5, the lowest notch, 98.0 84.6.
    return `${(x + reach * Math.cos(turn)).toFixed(1)} ${(y + reach * Math.sin(turn)).toFixed(1)}`
  })
  // The outline in the fill's colour rounds the tips and adds 0.1 r all round.
  return shape(`M${points.join('L')}Z`, colour, `stroke="${colour}" stroke-width="${r * 0.2}" stroke-linejoin="round"`)
}

/**
 * Each side bends through the centre as its control point, which makes the four arms thin; the
 * tips lie at r.
 */
export const sparkle = (x, y, r, colour = white, opacity = 0.9) =>
  shape(`M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}Z`, colour, `opacity="${opacity}"`)

/**
 * The handles come first so that the cup covers their inner ends. Cup, stem and foot overlap by a
 * few units, which leaves no gaps.
 */
export const trophy = () =>
  line('M54 50H30Q28 96 66 100M146 50H170Q172 96 134 100', dark(golden, 0.1), 12)
  + shaded('#ffe08a', golden, fill => shape('M50 28H150Q152 122 100 130Q48 122 50 28Z', fill))
  + shape('M122 28H150Q152 122 100 130Q128 106 122 28Z', dark(golden, 0.1), 'opacity=".6"')
  + box(90, 126, 20, 26, dark(golden, 0.16)) + box(62, 150, 76, 26, dark(accent, 0.3), 6) + box(78, 158, 44, 8, golden, 4)
  + star(98, 74, 22, white)

/**
 * The strip from 98 to 106 is the shadow under the lid and has to follow the band to darken it
 * too.
 */
export const gift = (colour = accent, band = '#ffd65c') =>
  shaded(light(colour, 0.15), colour, fill => box(34, 88, 132, 88, fill, 10)) + box(22, 64, 156, 34, light(colour, 0.12), 9)
  + box(88, 64, 24, 112, band) + box(34, 98, 132, 8, dark(colour, 0.2), 0, 'opacity=".35"')
  + line('M100 62C60 62 48 26 70 22C90 20 98 42 100 62C102 42 110 20 130 22C152 26 140 62 100 62Z', band, 11)

/** A red envelope; open ones show what is in them. */
export const envelope = ({ open = false, colour = '#f0402f' } = {}) =>
  (open ? box(52, 10, 96, 96, '#fff3d6', 6) + text(100, 62, 44, '¥', { colour: accent }) : '')
  + shaded(light(colour, 0.12), dark(colour, 0.06), fill => box(36, 34, 128, 150, fill, 14), 'v')
  + (open
    ? shape('M36 70Q100 128 164 70V170Q164 184 150 184H50Q36 184 36 170Z', light(colour, 0.1))
    : shape('M36 48Q36 34 50 34H150Q164 34 164 48V78Q100 126 36 78Z', light(colour, 0.18)) + coin(100, 104, 25))

/**
 * Rows are 26 apart from 74, so four fit: a fifth, at 178, would leave the sheet, which ends at
 * 180. The second header box squares off the lower corners of the first.
 */
export const paper = (rows = 4, colour = accent) =>
  box(40, 20, 120, 160, white, 12) + box(40, 20, 120, 30, light(colour, 0.2), 12) + box(40, 38, 120, 12, light(colour, 0.2))
  + Array.from({ length: rows }, (_, i) =>
    disc(62, 74 + i * 26, 8, light(colour, 0.6)) + line(`M58 ${74 + i * 26}l3 4l6 -7`, colour, 3)
    + box(80, 70 + i * 26, i % 2 ? 46 : 62, 8, '#dfe4ee', 4)).join('')

/**
 * The handle starts 65 from the glass's centre, just where the rim ends: 58 + 7.
 */
export const lens = (colour = accent, rim = white) =>
  line('M134 134L172 172', dark(colour, 0.3), 22) + disc(88, 88, 58, white, 'opacity=".35"')
  + disc(88, 88, 58, 'none', `stroke="${rim}" stroke-width="14"`) + line('M56 80Q62 56 86 52', white, 8, 'opacity=".8"')

/**
 * Drawn flat around 0 0, then moved to the middle and turned by -40, so the ring and the bit can
 * be changed without slanted coordinates.
 */
export const key = (colour = golden) =>
  at(100, 100, 1, line('M8 0H82M56 0V26M78 0V20', colour, 16) + disc(-34, 0, 34, 'none', `stroke="${colour}" stroke-width="18"`), -40)

/**
 * Cell 5 is column 1, row 1, at 74 126. The tick has fixed coordinates inside it, so another
 * marked day means moving both.
 */
export const calendar = (colour = accent) =>
  box(24, 34, 152, 140, white, 16) + box(24, 34, 152, 42, colour, 16) + box(24, 58, 152, 18, colour)
  + line('M62 22V50M138 22V50', dark(colour, 0.3), 10)
  + [0, 1, 2, 3, 4, 5, 6, 7].map(i => box(42 + (i % 4) * 32, 90 + Math.floor(i / 4) * 36, 20, 20, i === 5 ? colour : '#e6eaf2', 6)).join('')
  + line('M79 136l5 5l9 -10', white, 4)

/**
 * A body replaces the three dots; it uses the same 200-unit coordinates, with the bubble's middle
 * at 100 85.
 */
export const bubble = (colour = white, mark = accent, body = '') =>
  shape('M40 30H160Q182 30 182 52V118Q182 140 160 140H100L66 172V140H40Q18 140 18 118V52Q18 30 40 30Z', colour)
  + (body || disc(64, 85, 10, mark) + disc(100, 85, 10, mark) + disc(136, 85, 10, mark))

/**
 * The rotors reach from 2 to 74 and from 126 to 198, nearly the full box.
 */
export const drone = (colour = white) =>
  line('M100 96L38 66M100 96L162 66', colour, 10) + box(64, 80, 72, 42, colour, 20) + disc(100, 112, 15, '#33405e') + disc(104, 108, 5, '#8fd0ff')
  + [38, 162].map(x => `<ellipse cx="${x}" cy="58" rx="36" ry="6" fill="${colour}" opacity=".55"/>` + box(x - 4, 56, 8, 18, colour, 3)).join('')
  + line('M76 120L64 146M124 120L136 146', colour, 6)

/**
 * Flames and fins come before the hull, which hides their inner edges. Only nose, fins and the
 * window's rim follow the colour.
 */
export const rocket = (colour = accent) =>
  shape('M82 150Q100 196 118 150Z', orange) + shape('M90 150Q100 176 110 150Z', '#ffe08a')
  + shape('M70 96L42 134V156L74 140ZM130 96L158 134V156L126 140Z', dark(colour, 0.12))
  + shape('M100 8C140 40 140 108 124 152H76C60 108 60 40 100 8Z', white) + shape('M100 8C118 22 128 42 132 62H68C72 42 82 22 100 8Z', colour)
  + disc(100, 92, 17, light('#3b86f7', 0.5), `stroke="${dark(colour, 0.1)}" stroke-width="7"`)

/**
 * The ribbons end at 84, behind the coin, whose top is at 74.
 */
export const medal = (colour = accent, sign = '1') =>
  shape('M62 16H96L112 84H84ZM138 16H104L88 84H116Z', colour) + coin(100, 122, 48, sign)

/**
 * The sound line is centred on 92, the middle of the horn's mouth.
 */
export const speaker = (colour = white) =>
  shape('M30 82Q30 74 38 74H72L140 34V150L72 112H38Q30 112 30 104Z', colour) + box(52, 110, 24, 46, light(colour, 0.2), 8)
  + line('M160 66Q176 92 160 118', colour, 10)
