import { adviseNew } from './newHomes'
import { adviseUsed } from './usedHomes'
import type { Mode } from './wish'

export type { Mode }

export const modeOf = (text: string): Mode => text === 'used_house' ? 'used_house' : 'new_house'

/** What the assistant writes to a question, as Markdown, and the homes that it recommends. */
export const advise = (mode: Mode, question: string, origin = '') => (mode === 'new_house' ? adviseNew : adviseUsed)(question, origin)

/** What one may ask it. */
export const samples: Record<Mode, string[]> = {
  new_house: ['云溪区300万以内的三室有哪些？', '东湖新区有没有精装修的新房？', '首次买房，预算200万怎么选？', '临江区能看江景的楼盘推荐', '总价250万，首付和月供各是多少？', '望山区适合一家四口住的楼盘'],
  used_house: ['150万以内的两室二手房推荐', '临江区满五唯一的三室有哪些？', '南岭区总价最低的房子', '买二手房要准备多少首付？180万的房子', '东湖新区近学校的二手房'],
}

/** What one may ask about a project. */
export const samplesAbout = (name: string) => [`${name}适合我吗？`, `${name}的首付和月供要多少？`, `${name}和周边楼盘比怎么样？`]
