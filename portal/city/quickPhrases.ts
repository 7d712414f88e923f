import { plansOf } from './floorplans'
import { FAMOUS_PROJECT } from './projects'
import { random } from './random'
import { Table } from './table'
import { TRIAL_CONSULTANT } from './users'

/** What agents and consultants often say in their chats. */
export const quickPhrases = new Table<{ userId: number; content: string }>(150001)

export const phrasesOf = (userId: number) => quickPhrases.where(phrase => phrase.userId === userId)

/** What the portal offers to whoever has none. */
export const usualPhrases = [
  '您好，很高兴为您服务，请问想了解哪方面？', '这套房目前还在售，您什么时候方便看房？', '您的预算和意向区域是？我帮您筛选合适的房源。', '价格可以当面谈，业主比较诚心。',
  '我把详细资料整理好发给您，请稍等。', '周末看房人多，建议提前预约。', '方便留个电话吗？有新房源第一时间通知您。', '感谢您的信任，有任何问题随时联系我。',
]

const { some } = random(33)
const used = [
  '您好，我是本项目置业顾问，有什么可以帮您？', '样板间周一到周日9:00-18:00开放，欢迎预约。', `目前主力户型${plansOf(FAMOUS_PROJECT).slice(0, 3).map(({ area }) => `${area}㎡`).join('、')}，您家几口人住？`, '首付和月供我可以帮您算一份明细。',
  '到访请带好身份证，现场有停车位。', '这周有团购优惠，额外享98折。', '交房时间以合同约定为准。', '周边配套我发您一份地图，学校、地铁都标好了。', '您的情况我记下了，有合适的楼层马上通知您。', '稍后给您回电，请保持电话畅通。', '谢谢您的耐心等待。', '如果方便，加个微信发资料给您。',
]
// The trial consultant has a page and more of them, the trial agent none yet.
for (const content of some(used, 12)) quickPhrases.add({ userId: TRIAL_CONSULTANT, content })
