import { accent, at, blue, dark, green, light, orange, violet, white } from '../draw.mjs'
import { bush, cottage, tower, tree } from '../places.mjs'
import { banner } from '../posters.mjs'
import { bubble, calendar, drone, key, lens, medal, paper, star, trophy } from '../things.mjs'

const flats = (y, colour, seed = 3) =>
  tower(500, y, 62, 130, light(colour, 0.42), seed) + tower(640, y, 66, 150, light(colour, 0.5), seed + 1)
  + tower(556, y, 88, 196, light(colour, 0.62), seed + 2)
  + tree(492, y, 62) + tree(716, y, 74) + bush(530, y, 60) + bush(676, y, 70)

export default {
  'static/bang/top01.jpg': banner({ title: '人气新房榜', colour: '#fb5a46', art: flats(420, accent) + at(452, 178, 0.62, medal(accent, '1')) }),
  'static/bang/top02.jpg': banner({ title: '人气热搜榜', colour: '#f98a1f', art: flats(420, orange, 8) + at(440, 170, 0.8, lens(orange)) }),
  'static/bang/top03.jpg': banner({ title: '人气热评榜', colour: '#3a7ff0', art: flats(420, blue, 12) + at(430, 150, 0.7, bubble(white, accent, star(66, 86, 16) + star(102, 86, 16) + star(138, 86, 16))) }),
  'static/bang/hp.jpg': banner({ h: 380, title: '想住什么样的家', line: '说说想法，好房来找你', colour: '#fb5a46', art: flats(380, accent, 21) + at(420, 130, 0.85, lens(accent)) }),
  'static/bang/editor.jpg': banner({ title: '小编推荐', line: '踩盘归来，只说真话', colour: '#7a6ff0', art: flats(420, violet, 30) + at(430, 130, 0.9, paper(4, violet), -8) }),
  'static/bang/school.jpg': banner({ title: '学区好房', line: '离学校近一点', colour: '#1fa971', art: flats(420, green, 41) + cottage(480, 420, 130, dark(green, 0.2)) }),
  'static/img/bang01.jpg': banner({ title: '人气小区榜', colour: '#3a7ff0', art: flats(420, blue, 52) + at(430, 150, 0.75, trophy()) }),
  'static/img/esf_s_tbg.jpg': banner({ h: 400, colour: '#fb6a4a', art: flats(400, orange, 61) + at(420, 220, 0.5, key()) }),
  'static/img/urls_fbg.jpg': banner({ h: 300, colour: '#fb5a46', art: tower(600, 300, 60, 120, light(accent, 0.5), 4) + tower(660, 300, 70, 160, light(accent, 0.62), 5) + tree(590, 300, 60) }),
  'static/img/zj_banner.png': banner({ h: 300, title: '证件查询', colour: '#3a7ff0', art: at(500, 60, 1.05, paper(4, blue), 6) }),
  'static/my/qiandao_ban.jpg': banner({ h: 400, title: '每日打卡', line: '天天签到，积分换好礼', colour: '#fb5a46', art: at(490, 110, 1.15, calendar(accent), 6) }),
}
