/*
 * Lays a curved colour field over a facade, aerial view or room, and sets a badge, the title and a
 * short bar on it.
 */
import { aerial } from './aerial'
import { facade } from './facade'
import { accent } from './kit/color'
import { wholeKind } from './kit/stage'
import { bold, box, fade, label, middle, shape, svg } from './kit/svg'
import { fit } from './kit/type'
import { room } from './room'

const titles = ['春日看房季', '地铁沿线好盘', '江景住宅精选', '首次置业指南', '品质现房特辑', '好学校旁的家', '百万级小三房', '旧房焕新计划']
const colors = [accent, '#3366cc', '#1f8f7c', '#7263e0', '#e8772e']

/** The cover of a special topic, with its title. */
export const topic = wholeKind(700, 350, stage => {
  const { w, h, text, turn } = stage
  const color = turn(colors)
  // The title ends by 0.475 of the width, and the field's edge never comes in further than about
  // half.
  const title = fit(text || turn(titles), w * 0.42, h * 0.17)
  const x = w * 0.055
  // Rows are 1.2 sizes apart, so 0.6 per row centres them, and 26 makes room for the badge: two
  // rows of 50 at height 350 start at 141.
  const top = h / 2 - title.rows.length * title.size * 0.6 + 26
  return [
    turn([facade, aerial, room]).draw(stage),
    fade(0.32, shape(svg`M0 0H${w * 0.64}Q${w * 0.5} ${h * 0.5} ${w * 0.58} ${h}H0z`, '#ffffff')),
    fade(0.93, shape(svg`M0 0H${w * 0.58}Q${w * 0.45} ${h * 0.5} ${w * 0.53} ${h}H0z`, color)),
    box(x, top - 62, 92, 40, '#ffffff', 20), label(x + 46, top - 33, '专题', 25, color, `${middle} ${bold}`),
    title.rows.map((row, i) => label(x, top + title.size * (0.95 + i * 1.2), row, title.size, '#ffffff', bold)),
    box(x, top + title.size * title.rows.length * 1.2 + 18, 66, 8, '#ffd36b', 4),
  ].flat().join('')
})
