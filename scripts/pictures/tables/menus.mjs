/*
 * Maps output paths to the icons of menu entries, each an icon name drawn by feature in one of the
 * palette's colours. The groups of the table go through one helper that adds folder and ending,
 * and the results are spread into a single object keyed by path.
 */
import { accent, blue, green, orange, pink, violet } from '../draw.mjs'
import { feature } from '../marks.mjs'

/**
 * A row is a pair in fixed order, icon then colour: f6: ['magnifying-glass', accent] under
 * new_home gives static/new_home/f6.png. No size is passed, so feature's default applies, where
 * frame.mjs asks for 72.
 */
const menu = (folder, rows) => Object.fromEntries(
  Object.entries(rows).map(([file, [icon, colour]]) => [`static/${folder}/${file}.png`, feature(icon, colour)]))

/**
 * Some entries look the same on purpose of their rows: pub_01 and chushou share icon and colour,
 * as do pub_02 and chuzu, so changing one alone makes the pair differ.
 */
export default {
  ...menu('img/used_icon', {
    phb: ['ranking', accent],
    hpsj: ['drone', blue],
    spkf: ['video', violet],
    fygl: ['cube', green],
    gflc: ['newspaper', orange],
    wymf: ['key', green],
    map_findhi: ['map-trifold', blue],
    syg_bt: ['calculator', violet],
  }),
  ...menu('new_home', {
    f6: ['magnifying-glass', accent],
    f7: ['map-trifold', blue],
    f15: ['squares-four', violet],
  }),
  'static/jsq/tq_icon.png': feature('calculator', orange),
  ...menu('img/pub_type', {
    pub_01: ['house-line', accent],
    pub_02: ['key', blue],
    pub_03: ['storefront', orange],
    pub_04: ['question', green],
  }),
  ...menu('my', {
    my_cmt: ['chat-centered-text', accent],
    my_ask: ['question', blue],
    my_sc: ['star', orange],
    my_jl: ['clock-counter-clockwise', green],
    chushou: ['house-line', accent],
    chuzu: ['key', blue],
    cs: ['pencil-simple-line', orange],
    cz: ['note-pencil', green],
    lmhz: ['handshake', violet],
    shop_icon: ['storefront', pink],
    rz: ['identification-card', blue],
    alk: ['folder-open', orange],
    jsq: ['calculator', violet],
    rz01: ['user-circle-check', accent],
    gw: ['user-sound', blue],
    sjs: ['paint-brush', violet],
    rz02: ['identification-card', green],
    rz03: ['address-book', orange],
    wx_ico: ['wechat-logo', green],
  }),
  ...menu('img', {
    tz_xtxx: ['bell', accent],
    tz_zp: ['heart', pink],
    tz_wd: ['question', blue],
    tz_hd: ['confetti', orange],
    qblp: ['buildings', accent],
    jqkp: ['calendar-check', blue],
    jjjf: ['door-open', orange],
    aizf: ['sparkle', violet],
    vrzf: ['virtual-reality', accent],
  }),
}
