/*
 * Composes pictures from small drawing helpers and exports them by the static path each belongs
 * to. The parts are SVG markup painted in the order given, so whatever comes later covers what
 * stands before it. Scenes used in several sizes are functions of width and height; parts that are
 * shared, or that something is laid over, are kept as arrays and become a picture in the table
 * below.
 */
import { accent, at, blue, box, disc, icon, light, line, orange, picture, shaded, shape, white } from '../draw.mjs'
import { mark } from '../logo.mjs'
import { bush, cloud, cottage, skyline, tower, tree } from '../places.mjs'
import { rays } from '../posters.mjs'
import { coin, gift, lens, rocket, sparkle } from '../things.mjs'

/**
 * Back to front: ground, pale disc, clouds, towers, then the cottage. The lens comes near the end
 * so that it lies over the houses; at 0.72 its 200-unit box measures 144.
 */
const empty = picture(540, 400,
  `<ellipse cx="270" cy="338" rx="220" ry="26" fill="#eef1f6"/>`,
  disc(270, 190, 146, '#f4f6fa'),
  cloud(70, 86, 110, '#e3e8f1', 1), cloud(380, 50, 90, '#e3e8f1', 1),
  tower(150, 336, 62, 130, '#cfd7e6', 4), tower(330, 336, 66, 160, '#cfd7e6', 9),
  tree(128, 338, 84, '#bcd8cf'), cottage(270, 340, 150, '#ff9d8c', '#ffffff'), bush(372, 338, 74, '#cfe5dd'),
  at(316, 150, 0.72, lens('#8794ae', '#8794ae')), sparkle(120, 190, 12, '#ffc4b8'), sparkle(424, 210, 9, '#ffc4b8'))

/**
 * The neck comes before the head, which hides its upper end, and the hair before the eyes, so that
 * no strand covers them.
 */
const avatar = picture(180, 180,
  shaded('#ffe9e1', '#ffd0c2', fill => box(0, 0, 180, 180, fill)),
  shape('M20 180C24 132 58 118 90 118S156 132 160 180Z', light(accent, 0.18)), box(76, 96, 28, 34, '#f6c3a6', 12),
  disc(90, 74, 36, '#ffd9c2'), shape('M52 74C48 30 74 24 94 26C124 28 134 48 128 76C124 62 116 56 104 50C88 62 66 58 58 62Z', '#5a4038'),
  disc(78, 78, 3.500, '#5a4038'), disc(103, 78, 3.500, '#5a4038'), line('M82 92Q90 99 99 92', '#d9735f', 3.500))

/**
 * Returns parts, not a picture, so that a caller can lay more on top, as the play button does. The
 * pale, taller skyline has to precede the dark one that stands before it.
 */
const nightCity = (w, h) => [
  shaded('#27304f', '#4b4a78', fill => box(0, 0, w, h, fill), 'v'),
  disc(w * 0.78, h * 0.16, w * 0.07, '#ffe6b0'), disc(w * 0.78, h * 0.16, w * 0.11, '#ffe6b0', 'opacity=".12"'),
  skyline(w, h, '#5f63a0', 3, { low: h * 0.16, high: h * 0.34, opacity: 0.6 }), skyline(w, h, '#1f2745', 8, { low: h * 0.06, high: h * 0.2 })]

/**
 * Sizes follow the height and sideways places mostly the width, so a wider picture spreads out
 * without distortion. With h 420 the large disc reaches from 33.6 to 403.2.
 */
const launch = (w, h) => picture(w, h,
  disc(w / 2, h * 0.52, h * 0.44, light(accent, 0.88)), disc(w / 2, h * 0.52, h * 0.32, light(accent, 0.78)),
  at(w / 2 - h * 0.34, h * 0.06, h * 0.0036, rocket(), 12),
  cloud(w * 0.14, h * 0.62, h * 0.42, '#fff1ec', 1), cloud(w * 0.66, h * 0.7, h * 0.4, '#fff1ec', 1), cloud(w * 0.4, h * 0.78, h * 0.4, white, 1),
  sparkle(w * 0.22, h * 0.3, h * 0.05, orange), sparkle(w * 0.78, h * 0.24, h * 0.04, blue), sparkle(w * 0.7, h * 0.5, h * 0.03, accent))

/**
 * Roads run past the edges, from -10 to 250, so their ends never show.
 */
const streets = [
  box(0, 0, 240, 160, '#eef2ee'), shape('M0 110Q70 90 120 116T240 96V160H0Z', '#a9d8f6'), box(22, 18, 66, 44, '#cfeccb', 8), box(150, 20, 60, 36, '#f7dfc8', 6),
  line('M-10 84L250 54M108 -10L124 170M40 -10L20 170M196 -10L214 170', white, 11), line('M-10 84L250 54', '#ffd37a', 6)]
/**
 * Follows the river and two roads of the street map; keep both in step. Colours repeat after three
 * roofs.
 */
const roofs = [
  box(0, 0, 240, 160, '#5d7a52'), shape('M0 112Q70 92 120 118T240 98V160H0Z', '#2f5a73'), line('M-10 84L250 54M108 -10L124 170', '#a8a598', 10),
  ...[[20, 14], [54, 14], [20, 42], [54, 42], [140, 10], [176, 12], [144, 84], [30, 92], [206, 14]].map(([x, y], i) =>
    box(x + 4, y + 5, 25, 19, '#33472e', 1) + box(x, y, 25, 19, ['#c96f4f', '#d9d3c4', '#b9b3a6'][i % 3], 1) + box(x, y, 25, 8, white, 1, 'opacity=".18"')),
  ...[[96, 24], [92, 46], [132, 52], [60, 76], [176, 80], [10, 74]].map(([x, y]) => disc(x, y, 8, '#3f6338'))]

/**
 * The coin sits at 114, not 120, because its edge reaches 1.12 radii down: 114 + 121 = 235 of 240.
 */
export default {
  'static/img/empty.png': empty,
  'static/my/user.png': avatar,
  'static/my/new_fuli.png': picture(240, 240, disc(120, 120, 116, light(accent, 0.86)), at(28, 22, 0.92, gift()), at(140, 130, 0.45, coin())),
  'static/my/update.png': launch(750, 420),
  'static/img/update_ico.png': launch(600, 300),
  'static/img/map_2d.jpg': picture(240, 160, streets),
  'static/img/map_3d.jpg': picture(240, 160, roofs),
  'static/img/nopicture.jpg': picture(600, 450, box(0, 0, 600, 450, '#f1f3f7'), skyline(600, 450, '#e6e9f0', 5, { low: 50, high: 150 }),
    at(235, 140, 1.300, mark('#d5dae5', '#f1f3f7'))),
  'static/img/vposter.png': picture(540, 960, nightCity(540, 960)),
  'static/img/video-video.png': picture(750, 422, nightCity(750, 422), disc(375, 200, 56, white, 'opacity=".2"'), icon('play-fill', white, 56, 350, 172)),
  'static/enve/kai_ico.png': picture(240, 240, coin(120, 114, 108, '开')),
  'static/enve/logo_o.png': picture(180, 180, disc(90, 90, 90, '#fff3d6'), at(45, 42, 0.900, mark(accent, '#fff3d6'))),
  'static/enve/hb_mask.png': picture(750, 120, shape('M0 0Q375 150 750 0V120H0Z', white)),
  'static/img/liver.png': picture(600, 110, shaded('#ff8a5c', accent, fill => box(0, 8, 600, 94, fill, 47), 'h'), rays(54, 55, 60, white, 0.14),
    disc(54, 55, 36, white, 'opacity=".25"'), icon('megaphone-simple-fill', white, 44, 32, 33)),
}
