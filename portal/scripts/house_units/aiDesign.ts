/*
 * Offers furnished pictures of a floor plan in a choice of styles. The block for the plan's page
 * lists the styles with numbers starting at 1, beside samples credited to other users. The request
 * handler takes such a number back, waits as if drawing, and returns a picture built by the same
 * helper as the samples. Bare plans get an empty block.
 */
import { ago, daysAgo } from '../../city/time'
import { RESIDENT, inGroup } from '../../city/users'
import { photo } from '../../photo'
import { styles } from '../../pictures/design'
import { done, Refusal, type Ask } from '../../script'
import { isKnown, planOf, type Plan } from './plans'

/** How long it takes to furnish a home, in ms. */
const WORK = 3500
const names = [...styles.keys()]

const drawn = (plan: Plan, style: string, turn = 0) => photo('design', `${plan.id}-${turn}`, { w: 1024, h: 768, text: style })

/** Other people have had the same plan furnished. */
const others = (plan: Plan) => names.slice(0, 4).map((style, index) => {
  // Spreads the samples over different users; in an empty group the index is NaN, and the user's
  // fields fall back to empty text.
  const user = inGroup(RESIDENT)[(plan.id + index * 5) % inGroup(RESIDENT).length]
  return {
    id: plan.id * 10 + index,
    url: drawn(plan, style, index + 1),
    style_name: style,
    headimg: user?.headimg ?? '',
    nickname: user?.nickname ?? '',
    date: ago(daysAgo(index * 2 + 1)),
    text: '生成了效果图',
  }
})

export const aiDesign = (plan: Plan) => isKnown(plan)
  ? {
      icon: '/static/img/zxxgt_ico.png',
      title: '选择装修风格AI一键生成效果图',
      style_group: names.map((name, index) => ({ name, value: index + 1 })),
      phototitle: '其它网友生成的装修效果图',
      photos: others(plan),
      ai_disclaimer: '效果图由AI生成，仅供参考，与实际装修可能有差别',
    }
  : { title: '', style_group: [], photos: [] }

export async function unitstodesign(ask: Ask) {
  const plan = planOf(ask, 'units_id')
  // Undoes the `index + 1` of the style list: 1 picks the first name, while 0 or a number past the
  // end gives undefined and is refused below.
  const style = names[ask.number('style') - 1]
  ask.mustBeLoggedIn()
  if (!style) throw new Refusal('请选择装修风格')
  await new Promise(resolve => setTimeout(resolve, WORK))
  return done('生成成功', { ai_url: drawn(plan, style) })
}
