/*
 * Builds the wide grounds and headings of pages as a table from a path under public/ to its
 * drawing. Every entry is composed when the module loads, and make.mjs then imports the table and
 * has a browser turn the drawings into files. The two invitation strips have a ground of their
 * own; the other entries go through banner(), which lays colour, city and words and takes `art` as
 * a finished piece of SVG. A path may stand in one table only, or make.mjs stops, and its ending
 * decides between JPEG and PNG.
 */
import { accent, at, blue, box, dark, green, icon, light, orange, picture, shaded, text, violet, white } from '../draw.mjs'
import { bush, cottage, tower, tree } from '../places.mjs'
import { banner, confetti, rays } from '../posters.mjs'
import { bubble, calendar, coin, drone, envelope, gift, key, lens, medal, paper, speaker, star, trophy } from '../things.mjs'

/**
 * A group of three blocks with trees for the right side of a banner. y is the ground line, and
 * callers pass the banner's own height, so the houses stand on its lower edge; a change of `h`
 * must be made here too. The tallest block is painted after its neighbours and overlaps both by a
 * few units, and the plants come last to cover the feet. The blocks use seed, seed + 1 and seed +
 * 2, so seeds three apart share no block.
 */
const flats = (y, colour, seed = 3) =>
  tower(500, y, 62, 130, light(colour, 0.42), seed) + tower(640, y, 66, 150, light(colour, 0.5), seed + 1)
  + tower(556, y, 88, 196, light(colour, 0.62), seed + 2)
  + tree(492, y, 62) + tree(716, y, 74) + bush(530, y, 60) + bush(676, y, 70)

/**
 * A vertical run of colour with the art over it. The upper strip must end in the colour with which
 * the lower one begins, here #fb5240, or a seam shows between them; change that value in both
 * entries at once.
 */
const invitation = (h, from, to, art) => picture(750, h, shaded(from, to, fill => box(0, 0, 750, h, fill), 'v'), art)

/**
 * `top` is the share of the height at which the title's baseline lies: 0.53 of 420 puts it at
 * about 223, where the usual 0.44 gives 185. Titles of more than six characters are set at 58
 * instead of 72, which here concerns 想住什么样的家 and 2026房展会 with seven each. Without `to` the ground
 * runs to a lighter tone of `colour`. Within `art` later pieces cover earlier ones, so a coin
 * added after a gift lies in front of it, and at() places each by its corner and scale.
 */
export default {
  'static/bang/top01.jpg': banner({ top: 0.53, title: '人气新房榜', colour: '#fb5a46', art: flats(420, accent) + at(452, 178, 0.62, medal(accent, '1')) }),
  'static/bang/top02.jpg': banner({ top: 0.53, title: '人气热搜榜', colour: '#f98a1f', art: flats(420, orange, 8) + at(440, 170, 0.8, lens(orange)) }),
  'static/bang/top03.jpg': banner({ top: 0.53, title: '人气热评榜', colour: '#3a7ff0', art: flats(420, blue, 12) + at(430, 150, 0.7, bubble(white, accent, star(66, 86, 16) + star(102, 86, 16) + star(138, 86, 16))) }),
  'static/bang/hp.jpg': banner({ h: 380, title: '想住什么样的家', line: '说说想法，好房来找你', colour: '#fb5a46', art: flats(380, accent, 21) + at(420, 130, 0.85, lens(accent)) }),
  'static/bang/editor.jpg': banner({ title: '小编推荐', line: '踩盘归来，只说真话', colour: '#7a6ff0', art: flats(420, violet, 30) + at(430, 130, 0.9, paper(4, violet), -8) }),
  'static/bang/school.jpg': banner({ title: '学区好房', line: '离学校近一点', colour: '#1fa971', art: flats(420, green, 41) + cottage(480, 420, 130, dark(green, 0.2)) }),
  'static/img/bang01.jpg': banner({ title: '人气小区榜', colour: '#3a7ff0', art: flats(420, blue, 52) + at(430, 150, 0.75, trophy()) }),
  'static/img/esf_s_tbg.jpg': banner({ h: 400, colour: '#fb6a4a', art: flats(400, orange, 61) + at(420, 220, 0.5, key()) }),
  'static/img/urls_fbg.jpg': banner({ h: 300, colour: '#fb5a46', art: tower(600, 300, 60, 120, light(accent, 0.5), 4) + tower(660, 300, 70, 160, light(accent, 0.62), 5) + tree(590, 300, 60) }),
  'static/img/zj_banner.png': banner({ h: 300, title: '证件查询', colour: '#3a7ff0', art: at(500, 60, 1.05, paper(4, blue), 6) }),
  'static/my/qiandao_ban.jpg': banner({ h: 400, top: 0.55, title: '每日打卡', line: '天天签到，积分换好礼', colour: '#fb5a46', art: at(490, 110, 1.15, calendar(accent), 6) }),
  'static/my/lottery_ban.png': banner({ h: 360, top: 0.58, title: '积分抽大奖', line: '好运转起来', colour: '#ee3f2f', to: '#ff7a45', city: false,
    art: rays(590, 190, 420) + confetti(750, 360, 4) + at(470, 70, 1.15, gift(orange, white)) + at(420, 210, 0.6, coin()) }),
  'static/my/kan0.png': banner({ top: 0.6, title: '好礼免费拿', line: '喊上好友，一起砍到 0 元', colour: '#fb5a46', art: at(480, 120, 1.25, gift(violet)) + at(420, 260, 0.7, coin()) }),
  'static/my/kan_det0.png': banner({ h: 560, colour: '#fb5a46', art: rays(375, 250, 640) + confetti(750, 420, 9) + at(265, 90, 1.1, gift(orange, white)) }),

  'static/img/gujia.png': banner({ h: 360, colour: '#3a7ff0', art: flats(360, blue, 71) + at(420, 90, 0.7, coin()) }),
  'static/img/esf_cj_topbgs.jpg': banner({ h: 460, colour: '#fb6a4a', art: flats(460, orange, 81) }),
  'static/img/esf_share_tbg.jpg': banner({ h: 300, title: '为你精选的房源', colour: '#3a7ff0', art: flats(300, blue, 91) }),
  'static/img/dujia_share_all_top.jpg': banner({ h: 300, title: '我的房源库', line: '独家好房，一手在握', colour: '#7a6ff0', art: flats(300, violet, 95) + at(430, 110, 0.5, key()) }),
  'static/img/esf_love_top.png': banner({ h: 360, colour: '#ff6f7d', art: flats(360, accent, 99) }),
  'static/img/gt.jpg': banner({ title: '查公摊', line: '得房率多少，一查就知道', colour: '#1fa971', top: 0.53, art: flats(420, green, 103) + at(430, 140, 0.8, lens(green)) }),
  'static/img/units_vr.jpg': banner({ title: '3D看户型', line: '走进每个房间，转着看', colour: '#6a5ff0', top: 0.6, art: flats(420, violet, 107) + icon('cube-focus-fill', white, 130, 420, 150) }),
  'static/img/3dld.jpg': banner({ title: '3D楼栋', line: '朝向楼距，一目了然', colour: '#2f7fe8', top: 0.6, art: flats(420, blue, 113) + icon('cube-fill', white, 120, 420, 150) }),
  'static/img/acttop.png': banner({ title: '优惠活动', line: '新房折扣，天天更新', colour: '#fb5a46', art: at(500, 150, 1.1, speaker(), -10) + at(420, 250, 0.6, coin()) + confetti(750, 420, 12) }),
  'static/img/qzw.png': banner({ title: '抢展位', line: '置业顾问专属，先到先得', colour: '#f98a1f', art: flats(420, orange, 111) + at(420, 120, 0.8, medal(accent, '1')) }),

  'static/fzh2026/banner_01.jpg': banner({ title: '2026房展会', line: '一城好房，一站看全', colour: '#3a7ff0', art: flats(420, blue, 121) }),
  'static/fzh2026/banner_02.jpg': banner({ title: '空中看好房', line: 'VR、航拍，足不出户逛展', colour: '#7a6ff0', art: flats(420, violet, 125) + at(430, 70, 0.9, drone()) }),
  'static/fzh2026/banner_03.jpg': banner({ title: '逛展有好礼', line: '专属优惠，现场兑现', colour: '#fb5a46', art: at(490, 130, 1.2, gift(orange, white)) + confetti(750, 420, 17) }),

  // The two stand one under the other and share their ground.
  'static/img/invite/ban01.jpg': invitation(440, '#ff8a4f', '#fb5240', rays(375, 330, 700) + confetti(750, 330, 21)
    + text(375, 130, 84, '邀好友 赚现金', { face: 'show', more: 'style="filter:drop-shadow(0 5px 0 #c9392b)"' }) + text(375, 184, 28, '好友注册，你就有奖', { weight: 400 })
    + at(275, 214, 1, envelope({ open: true })) + at(170, 300, 0.55, coin()) + at(470, 290, 0.6, coin())),
  'static/img/invite/ban02.jpg': invitation(240, '#fb5240', '#f8432f', box(60, 16, 630, 72, white, 36, 'opacity=".16"')),
}
