// Red envelopes and the games around them.
import { accent, at, box, dark, disc, green, icon, light, line, orange, picture, shaded, shape, text, white } from '../draw.mjs'
import { badge, glyph } from '../marks.mjs'
import { confetti, popupHead, rays } from '../posters.mjs'
import { coin, envelope, gift, sparkle } from '../things.mjs'

/**
 * Base of the packets: their body, flap and pocket are lighter or darker mixes of it, so one
 * change recolours them all except the fixed shadow and gold. Three of the popup heads take it as
 * it is.
 */
const red = '#ee3f2f'
/**
 * Used for the two quotation marks of han_bg, where it has to stay just visible on the pale sheet.
 */
const cream = '#ffe9c4'

/** A tall envelope that pages write on: sender and wish above, the open button on the edge of its flap. */
function packet(w, h, { open = false, round = 0 } = {}) {
  // Height of the flap's lowest point, not of its corners. For 600 by 800 it is 528: the sides end
  // at 528 - 72 = 456, the curve is pulled towards 600, and a quadratic curve passes halfway
  // between those, at 528.
  const edge = h * 0.66
  // The flap runs from the top edge to that curve. Its offsets of 0.12 of the width are repeated
  // in the gold line below, and the two must change together or the line leaves the edge.
  const flap = `M0 0H${w}V${edge - w * 0.12}Q${w / 2} ${edge + w * 0.12} 0 ${edge - w * 0.12}Z`
  // Size alone makes up the id, not round or open. Packets of equal size in this table also have
  // equal rounding, so a shared id still names the same clip.
  const id = `packet${w}${h}`
  // The first string opens a clipped group that the very last argument closes, so new parts belong
  // between them or they spill over the round corners. When open, the pale sheet is drawn first
  // and the pocket then hides its lower part; for 600 by 800 the pocket's mouth dips from 528 at
  // the sides to 600 in the middle. When closed, the flap's shadow is painted 10 units lower
  // before the flap itself.
  return picture(w, h, `<clipPath id="${id}"><rect width="${w}" height="${h}" rx="${round}"/></clipPath><g clip-path="url(#${id})">`,
    shaded(dark(red, 0.04), dark(red, 0.16), fill => box(0, 0, w, h, fill), 'v'),
    open ? box(w * 0.08, h * 0.05, w * 0.84, h * 0.8, '#fff8ea', 24) + shape(`M0 ${edge}Q${w / 2} ${edge + w * 0.24} ${w} ${edge}V${h}H0Z`, light(red, 0.06))
      : shape(flap, '#8c1f14', 'opacity=".28" transform="translate(0 10)"') + shaded(light(red, 0.16), red, fill => shape(flap, fill), 'v') + rays(w / 2, edge * 0.3, w, white, 0.05),
    line(open ? `M0 ${edge}Q${w / 2} ${edge + w * 0.24} ${w} ${edge}` : `M0 ${edge - w * 0.12}Q${w / 2} ${edge + w * 0.12} ${w} ${edge - w * 0.12}`, '#ffcf70', 5),
    sparkle(w * 0.14, h * 0.86, 12, '#ffcf70'), sparkle(w * 0.86, h * 0.8, 16, '#ffcf70'), sparkle(w * 0.72, h * 0.92, 8, '#ffcf70'), '</g>')
}

/**
 * Shares the 240 canvas and the centre 120, 114 with the live coin of kai_ico, so one can replace
 * the other without a jump. The darker disc 12 units lower shows as the coin's rim.
 */
const disabledCoin = words => picture(240, 240, disc(120, 126, 104, '#a7a9b3'), disc(120, 114, 104, '#cfd2da'),
  disc(120, 114, 84, 'none', 'stroke="#b5b8c3" stroke-width="6"'), text(120, 130, 46, words, { colour: '#7f8390' }))

/**
 * Drawn around its own origin, from -42 to 42 and -52 to 52, so x and y give the card's middle and
 * the turn pivots there.
 */
const card = (x, y, word, turn) => at(x, y, 1, box(-42, -52, 84, 104, white, 14) + box(-34, -44, 68, 88, light(accent, 0.86), 10) + text(0, 20, 56, word, { colour: accent, face: 'show' }), turn)

/**
 * One angle per frame of hb_act.gif. It starts and ends at 0, so a repeat does not jerk, and the
 * zeros at the end make the pause between two shakes.
 */
const shaking = [0, -9, 9, -9, 9, -5, 0, 0, 0, 0]

/**
 * Values are single pictures except hb_act.gif, an object with size, rate and a list of frames.
 * Each frame first shifts the envelope by -100, -100 so that it shakes about its middle at 48, 48.
 * In han_bg the second quotation mark is the first one turned by 180 degrees about the sheet's
 * centre, which puts it at 552, 170. The flatMap near the end gives jizi and enveword the same
 * four badges; it must flatten, because fromEntries expects a plain list of pairs.
 */
export default {
  'static/enve/hb_bg.jpg': packet(600, 800),
  'static/enve/hb_bg_no.jpg': packet(600, 800, { open: true }),
  'static/svideo/hb_bg01.png': packet(560, 740, { round: 32 }),
  'static/svideo/hb_bg02.png': packet(560, 740, { open: true, round: 32 }),
  'static/img/enveword/hb_bg.png': packet(690, 860, { round: 32 }),
  'static/img/enveword/hb_k.png': packet(600, 760, { open: true, round: 32 }),
  'static/live/hb_act.gif': { w: 96, h: 96, rate: 10, frames: shaking.map(turn => at(48, 48, 0.430, at(-100, -100, 1, envelope()), turn)) },

  'static/img/enveword/kai_ico.png': picture(240, 240, coin(120, 114, 108, '开')),
  'static/img/enveword/kai_ico0.png': disabledCoin('未开始'),
  'static/img/enveword/kai_ico2.png': disabledCoin('已结束'),
  'static/img/enveword/han_bg.png': picture(690, 300, box(0, 0, 690, 300, '#ffcf70', 30), box(8, 8, 674, 284, '#fff8ea', 24),
    icon('quotes-fill', cream, 110, 28, 20), `<g transform="rotate(180 345 150)">${icon('quotes-fill', cream, 110, 28, 20)}</g>`),
  'static/img/enveword/tishi.png': glyph('info-fill', orange, 60),
  'static/img/enveword/yy.png': glyph('microphone-fill', white, 84),
  'static/img/enveword/hb_ico.png': popupHead(at(210, 22, 0.9, envelope({ open: true })) + at(150, 130, 0.4, coin()) + at(374, 124, 0.45, coin()), { colour: red }),

  'static/img/jizi/jz_top.png': popupHead(card(190, 130, '集', -10) + card(300, 112, '好', 0) + card(410, 130, '礼', 10)),
  'static/img/dayenve/zan_tops.png': popupHead(at(205, 18, 0.95, envelope({ open: true })) + icon('thumbs-up-fill', orange, 88, 392, 92), { colour: red }),
  'static/img/hb_cmt.png': popupHead(at(205, 18, 0.95, envelope()), { colour: red }),
  'static/my/dh_top.png': popupHead(confetti(600, 200, 5, ['#ffe08a', accent, '#9fe3c5', '#b9b2ff']) + at(208, 26, 0.92, gift()), { colour: orange }),

  ...Object.fromEntries(['jizi', 'enveword'].flatMap(folder => [
    [`static/img/${folder}/addr.png`, badge('map-pin-fill', orange, 84)],
    [`static/img/${folder}/ph.png`, badge('phone-fill', green, 84)],
    [`static/img/${folder}/sx.png`, badge('arrows-clockwise-bold', accent, 108)],
    [`static/img/${folder}/fx.png`, badge('share-fat-fill', orange, 108)],
  ])),
  'static/img/jizi/chat_ico.png': badge('chat-circle-dots-fill', accent, 84),
}
