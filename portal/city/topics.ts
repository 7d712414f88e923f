import { photo } from '../photo'
import { somebody } from './cast'
import { hashtags } from './media'
import { random } from './random'
import { Table, table } from './table'
import { discuss } from './talk'
import { MINUTE, daysAgo } from './time'
import { RESIDENT, inGroup, isTrialUser } from './users'
import { reasons, topicRemarks } from './written/topics'
import type { PictureKind } from '../pictures'

const { some } = random(67)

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
const side = (text: string, place: 0 | 1, count: number): View => ({
  text, supporters: some(inGroup(RESIDENT).filter(({ id }) => !isTrialUser(id) && id % 2 === place), count).map(({ id }) => id),
  others: count * 9,
})

const told: [name: string, descr: string, picture: PictureKind, ended?: boolean, views?: View[], room?: string][] = [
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
  ['厨房要不要做成开放式？', '好看和油烟，总要选一个。', 'room', true, [side('要，家人说话都方便', 0, 8), side('不要，爆炒是刚需', 1, 12)], '厨房'],
]

/** What people write about together, and what they argue about. */
export const topics = table(1, [...told, ...debates], (id, [name, descr, picture, ended = false, views = [], room]): Topic => ({
  name, descr, thumb: photo(picture, `topic-${id}`, { w: 750, h: 420, ...room && { text: room } }), ended, views,
}))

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

/** What people write into a topic without a picture. */
export const remarks = new Table<Remark>(97001)

const write = (topic: TopicRow, side: number, userId: number, text: string, time: number) => remarks.add({ topicId: topic.id, side, userId, text, time })

const debate = topicCalled('买现房，还是买期房？')
debate?.views.forEach(({ supporters }, index) => reasons[index]?.forEach((text, turn) => {
  const userId = supporters[turn % supporters.length] ?? supporters[0] ?? 4
  const { id, time } = write(debate, index + 1, userId, text.text, daysAgo(turn * 0.8 + index * 0.4, 8 + turn * 5 % 14, turn * 17 % 60))
  text.replies.forEach((reply, place) =>
    discuss({ about: 'user_content', objectId: id, host: userId }, reply, Math.min(time + (place + 1) * 25 * MINUTE, Date.now() - MINUTE)),
  )
}))

for (const [name, text] of topicRemarks) {
  const topic = topicCalled(name)
  const seed = remarks.rows.length
  if (topic)
    write(
      topic,
      0,
      somebody({ needs: [], shows: [], title: '', text, by: undefined, replies: [] }, `topic ${topic.id}`, seed),
      text,
      daysAgo((seed % 5) + 1, 20 - (seed % 9)),
    )
}
remarks.rows.sort((a, b) => b.time - a.time)
