/*
 * Lays out a tall card that teaches one thing about reading floor plans: a coloured head with the
 * title, a sample plan in a white frame and numbered points below. The id chooses the lesson and
 * with it the colour. The points are placed from the size of the plan, so they move along when
 * another shape is asked for.
 */
import { accent, lighter } from './kit/color'
import { wholeKind } from './kit/stage'
import { at, bold, box, disc, fade, label, middle } from './kit/svg'
import { floorplan } from './floorplan'

/** How to read a floor plan, one lesson each. */
export const lessons = [
  { title: '先看朝向', color: '#f2853a', points: ['客厅和主卧最好都朝南，冬天也有阳光', '东边套早上亮，西边套夏天下午热', '图上的指北针，比口头介绍更可靠'] },
  { title: '再看动线', color: '#2f8fd8', points: ['从进门到客厅，不要穿过餐桌', '卧室和客厅分开，看电视不吵人', '买菜回家到厨房，走得越短越好'] },
  { title: '算清面积', color: '#1f9b74', points: ['套内面积 ÷ 建筑面积 = 得房率', '高层一般在75%到80%之间', '过道越短，能用的面积越多'] },
  { title: '采光通风', color: '#7a68d8', points: ['南北都有窗，才有穿堂风', '开间要宽，进深要浅，屋里才亮', '卫生间有窗，梅雨天不发霉'] },
  { title: '别漏细节', color: '#d8503a', points: ['插座、承重墙、空调外机位要标清', '冰箱、洗衣机的位置先量好', '样板间改过的墙，交付时不一定改'] },
]

/**
 * Stands in for any id without a lesson of its own.
 */
const last = { title: '户型攻略', color: accent, points: ['朝向、动线、面积、采光、细节'] }

export const lesson = wholeKind(750, 1000, stage => {
  const { w, h, id } = stage
  // "1" to "5" find a lesson; "0", "6" or "12-1", which is not a number, find nothing and take
  // `last`.
  const { title, color, points } = lessons[Number(id) - 1] ?? last
  // The plan is 4 to 3, limited by the width or by half the height. On a stage of 600 by 800 that
  // is 504 against 533, so it becomes 504 by 378 and the 800 by 600 drawing is scaled by 0.63.
  const plan = Math.min(w * 0.84, h * 0.5 / 0.75)
  const top = h * 0.17
  return [
    box(0, 0, w, h, lighter(color, 0.88)),
    box(0, 0, w, h * 0.3, color), fade(0.14, disc(w * 0.93, h * 0.04, 120, '#ffffff') + disc(w * 0.05, h * 0.26, 70, '#ffffff')),
    label(w / 2, h * 0.1, title, 54, '#ffffff', `${middle} ${bold} letter-spacing="6"`),
    box((w - plan) / 2 - 14, top - 14, plan + 28, plan * 0.75 + 28, '#ffffff', 24),
    at((w - plan) / 2, top, floorplan.draw({ ...stage, w: 800, h: 600, text: '3室2厅2卫 118㎡' }), plan / 800),
    points.map((point, index) => {
      const y = top + plan * 0.75 + 72 + index * 62
      return disc(w * 0.1, y - 8, 17, color) + label(w * 0.1, y, String(index + 1), 21, '#ffffff', `${middle} ${bold}`) + label(w * 0.1 + 32, y, point, 25, '#333846')
    }),
  ].flat().join('')
})
