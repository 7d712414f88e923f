// Single pictures of single pages.
import { accent, at, blue, box, disc, green, icon, light, line, orange, picture, shaded, shape, text, violet, white } from '../draw.mjs'
import { floorPlan } from '../floorPlan.mjs'
import { heading } from '../marks.mjs'
import { bush, cloud, cottage, hill, skyline, tower, tree } from '../places.mjs'
import { banner, panel, popupHead } from '../posters.mjs'
import { bubble, calendar, key, paper, sparkle, star } from '../things.mjs'

/** Drawn again and again over a page, so it stays faint. */
const watermark = opacity => picture(375, 260, at(187, 140, 1,
  text(0, 0, 40, 'Veranto', { colour: '#4a5468', weight: 700, more: `opacity="${opacity}"` }), -22))

/**
 * Most scenes are layered by argument order: clouds and skyline first, then hills, then houses and
 * trees standing on them. The art of the three banners is placed by hand on a common ground line
 * at y = 420; the shop of zch_01, for instance, starts at 230 and is 190 high. Panel rows read
 * icon, title, explanation, and come in twos or fours here. hxt.jpg takes floorPlan as a finished
 * drawing, without a call. The two watermarks differ in opacity alone, 0.09 against 0.05.
 */
export default {
  'static/img/logo_sy.png': watermark(0.09),
  'static/img/logo_sy1.png': watermark(0.05),
  'static/img/hxt.jpg': floorPlan,
  'static/img/note_bot.png': picture(750, 220, cloud(110, 30, 90, '#e9eef7', 1), cloud(560, 14, 100, '#e9eef7', 1), skyline(750, 200, '#eef2f8', 4, { low: 50, high: 120 }),
    hill(750, 214, 36, '#d6efe1'), tower(300, 206, 56, 110, light(blue, 0.55), 3), tower(372, 206, 66, 136, light(accent, 0.5), 8), cottage(500, 208, 86), tree(270, 206, 64), tree(572, 208, 70), bush(240, 208, 50)),
  'static/img/test.png': popupHead(at(212, 20, 0.82, key()), { title: '预约看房' }),
  'static/img/esf_love_pop.png': popupHead(cottage(300, 164, 112) + tree(226, 164, 64) + bush(374, 164, 56) + icon('heart-fill', accent, 42, 362, 48), { title: '猜你喜欢' }),
  'static/img/pub_eg.png': picture(300, 200, box(0, 0, 300, 200, light(blue, 0.82), 18), box(24, 24, 252, 152, white, 14), shaded('#bfe0ff', '#e8f4ff', fill => box(38, 38, 96, 124, fill, 10), 'v'),
    cottage(86, 160, 76), box(150, 46, 106, 14, '#cfd6e3', 7), box(150, 72, 76, 10, '#e3e8f0', 5), box(150, 92, 92, 10, '#e3e8f0', 5), text(150, 150, 30, '88万', { colour: accent, anchor: 'start' })),
  'static/img/esf_tj_r.png': picture(150, 150, disc(75, 75, 74, light(orange, 0.82)), cottage(75, 118, 92), star(116, 36, 15, '#ffb938')),
  'static/img/det_act01.png': picture(240, 200, at(20, 10, 0.9, paper(4, accent), 6), sparkle(214, 40, 14, orange), sparkle(26, 150, 9, accent)),
  'static/img/menu_top.png': picture(750, 220, cloud(70, 40, 110, '#e3efff', 1), cloud(560, 20, 120, '#e3efff', 1), at(300, 14, 0.75, bubble(light(accent, 0.2), white)), sparkle(240, 60, 14, orange), sparkle(500, 110, 12, blue)),
  'static/img/menu_bot.png': picture(750, 240, skyline(750, 220, '#e3ebf8', 9, { low: 50, high: 140 }), hill(750, 230, 40, '#bfe8d0'), cottage(375, 224, 120), tower(150, 222, 70, 130, light(violet, 0.5), 2), tower(540, 222, 72, 150, light(blue, 0.5), 6), tree(250, 224, 80), tree(500, 224, 76)),

  'app/static/my/rili.png': picture(300, 260, at(50, 16, 1, calendar()), sparkle(34, 60, 16, orange), sparkle(268, 44, 12, accent), star(250, 200, 16)),
  'app/static/my/qd_tit.png': heading('签到成功', { colour: accent, under: orange, h: 96 }),

  'static/free_sj/sj_01.png': banner({ title: '免费设计', line: '你的新家，先看看模样', colour: '#7a6ff0', art: cottage(600, 420, 220, violet) + tree(480, 420, 110) + bush(710, 420, 90) }),
  'static/free_sj/sj_02.png': panel('三步拿到方案', [['pencil-simple-line-fill', '留下户型', '一分钟填好'], ['phone-fill', '设计师回电', '聊清你的想法'], ['cube-fill', '看效果图', '满意再动工'], ['seal-check-fill', '全程免费', '不花一分钱']], violet),
  'static/free_sj/sj_03.png': panel('为你省心', [['ruler-fill', '上门量房', '尺寸准，不返工'], ['wallet-fill', '预算透明', '每一项都写明']], violet),
  'static/kgd/kgd_01.png': banner({ title: '带你看工地', line: '工艺好不好，现场见分晓', colour: '#f98a1f', art: tower(560, 420, 110, 200, light(orange, 0.5), 3) + line('M500 420V150H690M500 150L540 110V150M660 150V200', '#8a4a12', 9) + box(640, 200, 40, 26, '#8a4a12', 4) + bush(690, 420, 90) }),
  'static/kgd/kgd_02.png': panel('现场看什么', [['plug-fill', '水电走线', '横平竖直'], ['wall-fill', '墙面基层', '平整不空鼓'], ['drop-fill', '防水闭水', '滴水不漏'], ['hard-hat-fill', '施工管理', '整洁有序']], orange),
  'static/kgd/kgd_03.png': panel('你能得到', [['user-sound-fill', '现场讲解', '边看边问'], ['clipboard-text-fill', '验房要点', '自家也用得上']], orange),
  'static/zch/zch_01.png': banner({ title: '建材直采会', line: '厂家直供，没有中间商', colour: '#1fa971', art: box(520, 230, 180, 190, light(green, 0.7), 10) + shape('M500 240H720L700 170H520Z', accent) + shape('M555 240L565 170H610V240ZM655 170H700L720 240H655Z', white, 'opacity=".85"') + box(545, 290, 56, 130, '#3f6b59', 6) + box(622, 290, 58, 58, '#bfe3ff', 6) + tree(476, 420, 100) }),
  'static/zch/zch_02.png': panel('一次配齐', [['grid-four-fill', '瓷砖地板', '大牌齐全'], ['bathtub-fill', '厨卫洁具', '现场体验'], ['door-fill', '门窗橱柜', '按需定制'], ['lamp-fill', '灯具软装', '搭配到家']], green),
  'static/zch/zch_03.png': panel('直采更划算', [['tag-fill', '出厂价', '明码标价'], ['shield-check-fill', '厂家直供', '来源清楚']], green),
  'static/zch/zch_04.png': panel('记得带上', [['blueprint-fill', '户型图', '方便当场核算'], ['ruler-fill', '房间尺寸', '报价更准确']], green),
}
