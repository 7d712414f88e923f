// Badges, stamps and buttons that carry a word.
import { accent, blue, box, disc, green, icon, light, orange, picture, shaded, shape, text, violet, white } from '../draw.mjs'
import { badge, button, floating, glyph, stamp } from '../marks.mjs'

/**
 * Gives a record with size, rate and a single frame, not a picture; its entries below are the .gif
 * ones. The icon fills 8 to 40, and the word is centred in what remains: (40 + 132) / 2 = 86.
 */
const chip = (name, words, colour) => ({ w: 132, h: 48, rate: 1, frames: [
  box(0, 0, 132, 48, light(colour, 0.84), 10) + icon(name, colour, 32, 8, 8) + text(86, 34, 29, words, { colour }),
] })

/**
 * A pennant with a notch that rises to 76 in the middle, so the number's baseline stays above it
 * at 58. The control points at 98 lie outside the picture, but the rounded tips only reach about
 * 95.3 of 96.
 */
const rank = (place, colour) => picture(84, 96,
  shaded(light(colour, 0.35), colour, fill => shape('M6 0H78Q84 0 84 6V90Q84 98 77 94L42 76L7 94Q0 98 0 90V6Q0 0 6 0Z', fill), 'v'),
  text(42, 58, 52, place, { face: 'show' }))

/**
 * In pk.png the blue half is painted over a full accent disc. Its arc has the same radius, 66, and
 * its straight side, from 80 at the top to 64 at the bottom, makes the slanted divide.
 */
export default {
  'static/img/icon_id.gif': chip('identification-card-fill', '实名', green),
  'static/img/icon_card.gif': chip('address-book-fill', '名片', blue),
  'static/img/icon_zizhi.gif': chip('certificate-fill', '资质', orange),
  'static/img/top1.png': rank('1', '#f2a01f'),
  'static/img/top2.png': rank('2', '#93a4be'),
  'static/img/top3.png': rank('3', '#c98a5e'),

  'static/img/yck.png': stamp('已查看', green),
  'static/img/jizi/yhx.png': stamp('已核销', green),
  'static/img/jizi/ygq.png': stamp('已过期', '#9aa3b2'),

  'static/img/pk.png': picture(144, 144, disc(72, 72, 72, white),
    disc(72, 72, 66, accent), shape('M80 6.500A66 66 0 0 1 64 137.500Z', blue), text(70, 93, 58, 'PK', { face: 'show' })),

  'static/img/invite/btn01.png': button('立即邀请', { name: 'paper-plane-tilt-fill' }),
  'static/img/invite/btn02.png': button('我的邀请码', { colour: orange, name: 'qr-code' }),
  'static/717/lq_btn.png': button('领取', { w: 180, h: 72 }),
  'static/61/bm_btn.png': button('我要报名', { colour: orange, name: 'pencil-simple-line-fill' }),
  'static/61/rule_pop.png': floating('scroll-fill', '规则', orange),
  'static/61/search.png': badge('magnifying-glass-bold', orange, 96),
  'static/svideo/search.png': badge('magnifying-glass-bold', violet, 96),
  'static/61/shop-arrow.png': glyph('caret-right-bold', orange, 48),
  'static/svideo/shop-arrow.png': glyph('caret-right-bold', violet, 48),
  'static/61/user.png': glyph('user-fill', orange, 72),
  'static/61/psw.png': glyph('phone-fill', orange, 72),
  'static/61/gs.png': glyph('graduation-cap-fill', orange, 72),
}
