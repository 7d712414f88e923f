// The campaigns' own pictures: a folder, its colour, the headings of its sections and its marks.
import { encode } from 'uqr'
import { accent, at, blue, box, disc, green, icon, light, line, orange, picture, shape, text, violet, white } from '../draw.mjs'
import { mark } from '../logo.mjs'
import { badge, floating, overlay, plaque } from '../marks.mjs'
import { envelope } from '../things.mjs'

/**
 * Shared by the fxzy2024, newyear2022 and hfz2024 rows. envelopes.mjs declares the same value for
 * itself and games.mjs writes it out as a literal, so a change here leaves those pictures in the
 * old shade.
 */
const red = '#ee3f2f'

/**
 * Turns short file names into full output paths and passes the drawings through untouched:
 * inFolder('hfz2024', { v_bg: ring }) gives the key static/hfz2024/v_bg.png. The folder may itself
 * hold a slash, as img/919 does. The ending is fixed to .png, so a .jpg needs its whole path
 * written out in the table.
 */
const inFolder = (folder, rows) =>
  Object.fromEntries(Object.entries(rows).map(([file, drawing]) => [`static/${folder}/${file}.png`, drawing]))
/**
 * Draws each wording as a plaque first and then lets inFolder build the paths, so the rows here
 * hold words where inFolder's rows hold drawings. No size is passed, so these plaques take the
 * default one, unlike those in games.mjs that ask for 120.
 */
const titles = (folder, colour, rows) =>
  inFolder(folder, Object.fromEntries(Object.entries(rows).map(([file, words]) => [file, plaque(words, colour)])))

/** What lies over a tour's photo: the ring turns, the mark in its middle stands still. */
const ring = picture(180, 180, disc(90, 90, 84, '#000', 'fill-opacity=".4"'),
  line('M90 12A78 78 0 0 1 168 90M90 168A78 78 0 0 1 12 90', white, 7), disc(168, 90, 8, white), disc(12, 90, 8, white))
/**
 * Must keep the 180 canvas of ring, because the two are laid over each other. The icon is centred
 * on the ring's middle: 44 + 92 / 2 = 90. If its size changes, both offsets have to become (180 -
 * size) / 2.
 */
const inRing = name => picture(180, 180, icon(name, white, 92, 44, 44))

/**
 * The colour is the campaign's own and is repeated by hand at each call, so recolouring a campaign
 * means changing its titles, its clock and its home button together.
 */
const clock = colour => badge('alarm-fill', colour, 84)
/**
 * The label is fixed here; img/1111 calls floating directly because its button carries another
 * icon and other words.
 */
const home = colour => floating('house-fill', '首页', colour)
/**
 * Half scale with a margin of 4 leaves 108 - 2 * 4 = 100 units, room for a drawing 200 units wide.
 * It is built once and the same drawing serves newyear2022 and img/919.
 */
const envelopeMark = picture(108, 108, at(4, 4, 0.5, envelope()))

/**
 * Draws the poster with the QR code of the chat group. The code's squares are joined into one
 * path, laid on a white panel and partly covered by the logo. It runs once, while the table below
 * is being built.
 */
function groupCode() {
  // The code holds these plain words, not a link. A border of 0 leaves out the quiet zone that
  // scanners need; the white panel supplies it instead, 75 units to the left and right of the
  // code.
  const { data, size } = encode('Veranto 购房交流群', { border: 0 })
  // The number of modules per side grows with the length of the text, so the width of one module
  // is derived from it and the code stays 330 wide. With 25 modules a step would be 13.2.
  const step = 330 / size
  // Each dark module becomes a closed square and each light one an empty string. With a step of
  // 13.2, column 2 of row 1 gives M26.40 13.20h13.20v13.20h-13.20z. Positions are computed from
  // the index, so rounding to two decimals does not add up along a row. The outer index is y and
  // the inner one x; swapping them would mirror the code.
  const dots = data.flatMap((row, y) => row.map((on, x) => on ? `M${(x * step).toFixed(2)} ${(y * step).toFixed(2)}h${step.toFixed(2)}v${step.toFixed(2)}h-${step.toFixed(2)}z` : ''))
  // Later arguments paint over earlier ones, so the white square and the logo must follow the
  // code. The code spans 115 to 445 and 180 to 510, so its middle is 280, 345, which is also the
  // middle of the 80 unit square. The modules under that square are lost and a scanner has to
  // recover them by error correction, so a larger square makes the code harder to read.
  return picture(560, 720, box(0, 0, 560, 720, accent), box(40, 130, 480, 550, white, 28),
    text(280, 86, 50, '购房交流群', { face: 'show' }), at(115, 180, 1, shape(dots.join(''), '#26304a')),
    box(240, 305, 80, 80, white, 14), at(250, 315, 0.6, mark(accent, white)),
    text(280, 578, 30, '长按识别二维码', { colour: '#333333' }), text(280, 624, 24, '看房、砍价、问专家，一个群就够', { colour: '#888888', weight: 400 }))
}

/**
 * Keys are output paths, values are drawings. Spreads are applied in order and a repeated path
 * silently replaces the earlier drawing. Folders with a photo mark need the pair of ring and
 * inRing under separate names, since only the ring turns; hfz2024 has that set twice, as v_bg, vr
 * and hp and again as vr_01 to vr_03, so both sets should change together.
 */
export default {
  ...titles('fxzy2023', accent, { tit01: '领优惠券', tit02: '特价房源' }),
  'static/fxzy2023/naozhong.png': clock(accent),

  ...titles('fxzy2024', red, {
    tit01: '特价房源', tit02: '领优惠券', tit06: '二手好房', tit07: 'VR看房', tit08: '公摊查询', tit09: '最新成交',
  }),
  ...inFolder('fxzy2024', {
    naozhong: clock(red), v_bg: ring, vr: inRing('virtual-reality-fill'), hp: inRing('drone-fill'), video: overlay('play-fill', 180, 0.5),
    fixed_icon: floating('qr-code', '进群', green),
  }),
  'static/fxzy2024/ewm_det.jpg': groupCode(),

  ...titles('fxzy2025', orange, {
    tit01: '领优惠券', tit02: '特价房源', tit03: '二手好房', tit04: '精选户型',
    units_0: '全部户型', units_1: '一室户型', units_2: '二室户型', units_3: '三室户型', units_4: '四室户型', units_5: '五室及以上',
  }),
  ...inFolder('fxzy2025', { naozhong: clock(orange), home_ico: home(orange) }),

  ...titles('2026fxzy', accent, { tit_00: '活动介绍', tit_01: '楼市资讯', tit_02: '返乡好房', tit_03: '二手好房' }),
  'static/2026fxzy/home_ico.png': home(accent),

  ...titles('newyear2022', red, { tit1: '口令红包', tit2: '领优惠券', tit3: '特价房源' }),
  ...inFolder('newyear2022', { naozhong: clock(red), hb_ico: envelopeMark }),

  ...titles('img/919', '#f46625', { tit1: '口令红包', tit2: '领优惠券', tit3: '特价房源' }),
  ...inFolder('img/919', { naozhong: clock('#f46625'), hb_ico: envelopeMark }),

  ...titles('img/goodhouse', green, { tit01: '专场活动', tit02: '特价房源', tit03: '领优惠券', tit04: '楼市资讯' }),
  ...inFolder('img/goodhouse', { naozhong: clock(green), vr_01: overlay('virtual-reality-fill', 150) }),

  ...titles('img/mjhx2024', blue, { tit01: '二手好房', tit02: '购房问答', tit03: '精选楼盘', tit04: '楼市资讯' }),
  'static/img/mjhx2024/home_ico.png': home(blue),

  ...titles('hfz2024', red, { tit00: '活动介绍', tit01: '楼市资讯', tit02: '精选好房', tit03: 'VR看房', tit04: '二手好房' }),
  ...inFolder('hfz2024', {
    v_bg: ring, vr: inRing('virtual-reality-fill'), hp: inRing('drone-fill'),
    vr_01: ring, vr_02: inRing('virtual-reality-fill'), vr_03: inRing('drone-fill'), home_ico: home(red),
  }),

  ...titles('fzh2026', blue, { tit01: '展会介绍', tit02: '展会资讯', tit03: '新房展区', tit04: 'VR看房', tit05: '二手展区' }),
  ...inFolder('fzh2026', { v_bg: ring, vr: inRing('virtual-reality-fill'), hp: inRing('drone-fill'), home_ico: home(blue) }),

  ...titles('haofang', violet, { tit02: '楼盘榜单', tit03: '3D看楼市' }),
  ...inFolder('haofang', {
    vr_01: ring, vr_02: inRing('virtual-reality-fill'), vr_03: inRing('drone-fill'), v_04: overlay('play-fill', 180, 0.5), home_ico: home(violet),
  }),

  ...titles('img/youju', green, { yj_tit01: '视频看房', yj_tit02: '优居样板', yj_tit03: '看房打卡' }),
  ...inFolder('img/youju', { naozhong: clock(green), home_ico: home(green), dk_ico: badge('map-pin-line-fill', orange, 96) }),
  'static/img/youju/dk_btn.png': picture(270, 96, box(0, 0, 270, 96, light(green, 0.6), 48), box(5, 5, 260, 86, green, 43),
    icon('camera-fill', white, 46, 34, 25), text(162, 62, 38, '去打卡')),

  ...titles('img/1111', accent, {
    tit01: '集字送好礼', tit02: '超值团购', tit03: '好房盲盒', tit04: '惊喜好礼', tit05: '直播看房', tit06: '二手好房', tit07: '今日好房',
  }),
  ...inFolder('img/1111', { naozhong: clock(accent), home_ico: floating('confetti-fill', '主会场'), ph: badge('phone-fill', green, 84) }),
  'static/img/tfj/naozhong.png': clock(accent),

  ...titles('kft', blue, { tit_02: '看房资讯', tit_03: '精彩瞬间', tit_04: '我要报名' }),
  ...titles('img/invite', accent, { tit01: '我的收益', tit02: '邀请排行', tit03: '活动规则' }),
}
