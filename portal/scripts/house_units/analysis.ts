/*
 * Writes an AI-style analysis of a floor plan as Markdown and serves the page around it. The page
 * shows the text only for plans whose ids are in the `written` set; a logged-in user's request to
 * write adds the id after a short wait. The text is composed afresh from the plan's data each
 * time, so the set holds ids and no text. It lives in memory and starts again with one plan when
 * the process restarts.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { marked } from 'marked'
import { consultantsOf } from '../../city/people'
import { share } from '../../links'
import { consultantItem } from '../../rows/people'
import { done, type Ask } from '../../script'
import { isKnown, planOf, projectOf, type Plan } from './plans'
import { drawPoster, posterOf } from './posters'
import { rooms, why } from './report'

/** How long it takes to look at a floor plan, in ms. */
const WORK = 2500
/** Plans whose analysis has been written. */
const written = new Set([3001])

/** The client draws it without its blank lines, so a heading or a list follows whatever would run on. */
function markdownOf(plan: Plan) {
  const project = projectOf(plan)
  // Four rooms or more suit three generations, exactly three a small family with a study, and two
  // or fewer singles or newlyweds.
  const fit = plan.rooms > 3 ? '三代同堂或二孩家庭' : plan.rooms > 2 ? '三口之家，也留得出一间书房' : '单身或新婚的年轻人'
  return `### 一句话结论

${project.name}的**${plan.name}**（${plan.layout}，建面约${plan.area}㎡）适合${fit}。

### 亮点

${plan.tags.map(tag => `- **${tag}**：${why(tag)}`).join('\n')}
- **朝${plan.facing}**：${plan.facing === '南北' ? '两面通风，夏天少开空调。' : '主要房间白天不用开灯。'}

### 各空间尺寸

| 空间 | 面积 | 开间 | 进深 |
| --- | --- | --- | --- |
${rooms(plan).map(({ quyu, mianji, kaijian, jinshen }) => `| ${quyu} | ${mianji}㎡ | ${kaijian}米 | ${jinshen}米 |`).join('\n')}

### 需要留意

1. ${plan.baths > 1 ? '两个卫生间同时用热水时，水压要问清楚' : '只有一个卫生间，早高峰要错开时间'}
2. 厨房离入户门${plan.rooms > 2 ? '较近，冰箱可以放在餐厅一侧' : '不远，买菜回家很顺手'}
3. 主卧衣柜建议做到顶，多出约两立方米收纳

### 装修建议

客厅和餐厅用同一种地面，看起来更宽敞；阳台预留水电，洗衣晾晒一次完成。`
}

const analysisPage = (plan: Plan) => `/pagesA/index/units_ai?units_id=${plan.id}`

export function analysis(ask: Ask) {
  const plan = planOf(ask, 'units_id')
  const project = projectOf(plan)
  // Plans of bare projects offer no consultants, others at most three.
  const agents = isKnown(plan) ? consultantsOf(project.id).slice(0, 3) : []
  return {
    pagetitle: `${plan.name} AI解析`,
    picurl: plan.thumb,
    ai_command: `帮我看看${project.name}${plan.name}怎么样，适合什么样的家庭？`,
    bottips: isKnown(plan) ? '以下内容由AI根据户型图生成，仅供参考' : '',
    pingce_ai_md: written.has(plan.id) ? markdownOf(plan) : '',
    agents: agents.map(agent => ({ ...consultantItem(agent), desc: `${project.name}置业顾问` })),
    ai_poster: posterOf(plan),
    share: share(analysisPage(plan), `${project.name}${plan.name}：AI怎么看？`, plan.tags.join('、'), plan.thumb),
  }
}

export async function writeAnalysis(ask: Ask) {
  const plan = planOf(ask, 'units_id')
  ask.mustBeLoggedIn()
  await wait(WORK)
  // Marked after the wait, so a page opened meanwhile still comes without the text. Adding an id
  // twice changes nothing.
  written.add(plan.id)
  const data_md = markdownOf(plan)
  // The client gets the Markdown and its HTML; `async: false` makes `marked` return a string
  // instead of a promise.
  return done('分析完成', { data_md, data_html: marked.parse(data_md, { async: false }) })
}

export const aiPoster = (ask: Ask) => ({ ai_poster: drawPoster(planOf(ask)) })
