/*
 * Maps output paths to drawings for the app icons, the tab bar, the share menu, closing buttons
 * and the small marks for photos and lists. The drawings come from the logo and mark helpers while
 * the module loads, and the table just pairs them with their paths. Tabs are the one case where a
 * single call yields two files, which is why those calls are spread into the table.
 */
import { accent, blue, green, grey, mix, orange, violet } from '../draw.mjs'
import { badge, feature, glyph, overlay, plusButton } from '../marks.mjs'
import { logo } from '../logo.mjs'

/**
 * The plain icon in grey is the resting state, the filled one in accent the chosen state, both at
 * 81 so that the switch shifts nothing. tab(1, 'house') gives hb_icon01.png with house and
 * hb_icon01s.png with house-fill, so an icon needs both forms to be used here. The 0 before n is
 * fixed, which suits single digits.
 */
const tab = (n, name) => ({
  [`static/img/hb_icon0${n}.png`]: glyph(name, grey, 81),
  [`static/img/hb_icon0${n}s.png`]: glyph(`${name}-fill`, accent, 81),
})

/**
 * The maskable and Apple icons pass round 0 because those platforms cut the corners themselves and
 * need a filled square to cut from. The three notice_close pictures are one drawing under three
 * paths, and used_icon repeats the drone, play and blueprint marks of icon-list, so edit such
 * copies together.
 */
export default {
  'icon-192.png': logo(192),
  'icon-512.png': logo(512),
  'icon-maskable-512.png': logo(512, { round: 0, part: 0.5 }),
  'apple-touch-icon.png': logo(180, { round: 0, part: 0.6 }),
  'static/img/logoc.png': logo(180),
  'static/img/logoc2025.png': logo(300),

  ...tab(1, 'house'),
  ...tab(2, 'compass'),
  ...tab(3, 'chat-circle-dots'),
  ...tab(4, 'user'),
  'static/img/mid.png': plusButton(120),

  'static/sharemenu/wechatfriend.png': badge('wechat-logo-fill', green, 144),
  'static/sharemenu/wechatmoments.png': badge('aperture-fill', mix(green, blue, 0.35), 144),
  'static/sharemenu/poster.png': badge('image-fill', orange, 144),
  'static/sharemenu/qq.png': badge('chat-teardrop-dots-fill', blue, 144),
  'static/sharemenu/system.png': badge('dots-three-bold', '#8c94a6', 144),

  'static/img/notice_close.png': overlay('x-bold', 108, 0.5),
  'static/img/notice_close_new.png': overlay('x-bold', 108, 0.5),
  'static/enve/notice_close_new.png': overlay('x-bold', 108, 0.5),
  'static/img/hp_ico.png': overlay('drone-fill', 120),
  'static/img/vr_ico.png': overlay('virtual-reality-fill', 120),
  'static/img/play_ico.png': overlay('play-fill', 120, 0.5),
  'static/my/jf_ico.png': badge('star-fill', '#ffb52e', 72),

  'static/icon-list/vr_ico.png': feature('virtual-reality', accent, 72),
  'static/icon-list/hp_ico.png': feature('drone', blue, 72),
  'static/icon-list/play_ico.png': feature('play', orange, 72),
  'static/icon-list/yy_ico.png': feature('headphones', violet, 72),
  'static/icon-list/units_ico.png': feature('blueprint', green, 72),
  'static/icon-list/zongping_ico.png': feature('seal-check', orange, 72),
  'static/icon-list/pic_ico.png': feature('image', blue, 72),
  'static/img/3dld_ico.png': feature('buildings', violet, 72),
  'static/img/3drz_ico.png': feature('sun', orange, 72),
  'static/img/used_icon/hp_ico.png': feature('drone', blue, 72),
  'static/img/used_icon/play_ico.png': feature('play', orange, 72),
  'static/img/used_icon/units_ico.png': feature('blueprint', green, 72),
}
