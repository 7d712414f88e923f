import { photo } from '../photo'
import { hashtags } from './media'
import { phrases, unsaid } from './phrases'
import { random } from './random'
import { Table, table, times } from './table'
import { addComment } from './talk'
import { daysAgo } from './time'
import { inGroup } from './users'

const { pick, int, some } = random(67)

interface View {
  text: string
  /** Those who are for it, the last ones first, and how many there are besides. */
  supporters: number[]
  others: number
}

interface Topic {
  /** Posts with this hashtag belong to it. */
  name: string
  descr: string
  thumb: string
  ended: boolean
  /** The two sides of a debate. */
  views: View[]
}

/** Nobody is for both sides, and whoever tries the client out hasn't voted yet. */
const side = (text: string, place: 0 | 1, count: number): View => ({ text, supporters: some(inGroup(3).filter(({ id }) => id > 3 && id % 2 === place), count).map(({ id }) => id), others: count * 9 })

const told: [name: string, descr: string, picture: string, ended?: boolean, views?: View[]][] = [
  [hashtags[0] ?? '', '周末去看了哪个盘？样板间、工地、周边小路，随手拍下来，帮还在犹豫的邻居多看一眼。', 'aerial'],
  [hashtags[1] ?? '', '刚开盘的、刚加推的，你觉得值得去看的新房都在这里。', 'facade'],
  [hashtags[2] ?? '', '推窗见江是什么感觉？晒晒你家的江景，也说说江边的风和雾。', 'lake'],
  [hashtags[3] ?? '', '一盏灯、一面墙、一个收纳的小办法。', 'room'],
  ['旧房焕新计划', '晒出改造前后的家，一起给老房子找回精神。', 'renovation'],
  ['搬家那天', '第一晚吃了什么？谁来帮的忙？', 'sample', true],
]

const debates: typeof told = [
  ['买现房，还是买期房？', '现房所见即所得，期房选择多、总价低。你会把钱交给眼前的房子，还是两年后的家？先投票，再说说理由。', 'facade', false, [side('现房踏实，看得见摸得着', 0, 14), side('期房便宜，户型也更新', 1, 9)]],
  ['大房子远一点，小房子近一点？', '同样的总价，一百二十平住得舒服，七十平每天多睡一小时。', 'aerial', false, [side('宁可远一点，也要住得大', 0, 0), side('近就是正义', 1, 0)]],
  ['厨房要不要做成开放式？', '好看和油烟，总要选一个。', 'room', true, [side('要，家人说话都方便', 0, 8), side('不要，爆炒是刚需', 1, 12)]],
]

/** What people write about together, and what they argue about. */
export const topics = table(1, [...told, ...debates], (id, [name, descr, picture, ended = false, views = []]): Topic => ({ name, descr, thumb: photo(picture, `topic-${id}`, { w: 750, h: 420 }), ended, views }))

export type TopicRow = typeof topics.rows[number]

export const topicCalled = (name: string) => topics.rows.find(topic => topic.name === name)

/** Each side of a debate has an id of its own. */
export const viewId = ({ id }: TopicRow, side: number) => id * 10 + side

interface Remark {
  topicId: number
  /** For which side of a debate, 1 or 2; 0 in another topic. */
  side: number
  userId: number
  text: string
  time: number
}

const reasons = [
  phrases(['看得到楼间距和采光，心里有底。', '交了钱就能装修，不用再租两年房。', '样板间和交付差太多的事见多了。', '孩子九月就要上学，等不起。', '质量好不好，进去敲敲墙就知道。', '一边还贷一边交房租，太累了。', '邻居都住进来了，先去聊聊再决定。', '下雨天去看过，地库没有积水。', '爸妈年纪大了，想早点搬。', '电梯、物业、停车，现在就能试。', '买了就能落户，不耽误办事。', '晚上去过一次，亮灯的人家不少。', '价格谈得动，开发商急着清盘。'], ['我选现房。', '贵一点也值。', '省心最重要。']),
  phrases(['同地段便宜一成多，够装修了。', '新户型得房率高，收纳也多。', '预算不够，只能用时间换。', '封顶以后再买，风险小很多。', '楼层和朝向随便挑，现房只剩边角。', '两年时间正好攒装修钱。', '资金有监管，没那么可怕。'], ['期房也可以很稳。', '选对开发商就行。', '反正不急着住。']),
]

/** What people write into a topic without a picture. */
export const remarks = new Table<Remark>(97001)

const debate = topicCalled('买现房，还是买期房？')
debate?.views.forEach(({ supporters }, index) => {
  times(index ? 7 : 13).forEach((turn) => {
    const userId = supporters[turn % supporters.length] ?? pick(inGroup(3)).id
    const text = unsaid(userId, reasons[index] ?? (() => ''))
    remarks.add({ topicId: debate.id, side: index + 1, userId, text, time: daysAgo(int(0, 12), int(8, 22), int(0, 59)) })
  })
})
remarks.add({ topicId: 1, side: 0, userId: pick(inGroup(3)).id, text: '看了五个盘，最后发现离爸妈家近才是最重要的。', time: daysAgo(1, 20) })
remarks.rows.sort((a, b) => b.time - a.time)

const echo = phrases(['说到心坎里了。', '不太同意。', '我家也是这样想的。', '还得看预算。', '有道理！'], ['支持一下。', '再想想。', '谢谢分享。', '过来人表示赞同。'])

remarks.rows.forEach(({ id, time }, index) => {
  times([3, 0, 1, 12][index % 4] ?? 0).forEach((turn) => {
    const userId = pick(inGroup(3)).id
    addComment({ about: 'user_content', objectId: id, userId, text: unsaid(userId, echo), time: Math.min(time + (turn + 1) * 1500000, Date.now()) })
  })
})
