import { photo } from '../photo'
import { isOffered, isBareSale, sales } from './listings'
import { random } from './random'
import { times } from './table'
import { addComment, answers, asks, type Comment } from './talk'
import { daysAgo } from './time'
import { inGroup } from './users'

const { pick, some, int, chance } = random(37)

const remarks = [
  '上周末跟经纪人去看过，实景和照片差不多，客厅采光很好。',
  '小区停车有点紧张，晚上九点以后不太好找车位。',
  '价格在同小区里算合理的，楼层也不错。',
  '房子保养得挺新，业主人也爽快，可以约着聊聊价格。',
  '离菜市场走路五分钟，老人住很方便。',
  '主卧有点小，放一米八的床刚好。',
  '楼道干净，电梯是去年换的。',
  '厨房要重新装一下，其他拎包就能住。',
  '晚上去看了一次，很安静，听不到马路的声音。',
]
const replies = ['请问还能谈价吗？', '可以谈的，业主比较诚心，您方便时我带您去看。', '满五唯一的话税费能省不少。', '同问，周末想去看看。', '周六上午可以，到了小区门口联系我。', '谢谢！']

const questions: [string, string][] = [
  ['这套房子还能再优惠吗？', '业主诚心出售，面谈可以再让一些，欢迎先约看房。'],
  ['学区名额用过没有？', '近六年没有使用过，具体以学校当年核查为准。'],
  ['公积金贷款支持吗？', '支持的，商贷、公积金和组合贷都可以做。'],
  ['什么时候可以交房？', '过户后一周内就能交房，业主已经搬走了。'],
  ['楼上有没有漏水？', '没有漏水，去年刚做过防水，看房时可以仔细检查。'],
  ['户口迁走了吗？', ''],
]

/** People talk about homes for sale and ask their agents; most of all about the best-known one. */
for (const sale of sales.where(sale => !isBareSale(sale))) {
  const isBusy = sale.id === 10023
  const say = (text: string, userId: number, time: number, more: Partial<Comment> = {}) => addComment({ about: 'esf', objectId: sale.id, userId, text, time, ...more })
  times(isBusy ? 13 : int(0, 2)).reverse().forEach((index) => {
    const photos = isBusy && index % 4 === 0 ? times(index ? 2 : 3).map(picture => photo('room', `${sale.id}-${picture + index}`, { w: 960, h: 720 })) : []
    const comment = say(remarks[(index + sale.id) % remarks.length] ?? '', pick(inGroup(3)).id, daysAgo(index * 3 + 1, int(8, 22), int(0, 59)), { photos })
    let before = 0
    times(isBusy && index === 0 ? 12 : isBusy && index % 3 === 1 ? 2 : 0).forEach((turn) => {
      const next = turn % 3 === 1 ? sale.userId : pick(inGroup(3)).id
      say(replies[turn % replies.length] ?? '', next, Math.min(comment.time + (turn + 1) * 900000, Date.now()), { under: comment.id, toUserId: before })
      before = next
    })
  })
  for (const [text, reply] of isBusy ? questions : some(questions, chance(0.5) ? 1 : 0)) {
    const question = asks.add({ userId: pick(inGroup(3)).id, projectId: 0, saleId: sale.id, text, hits: int(5, 300), time: daysAgo(int(1, 40), int(8, 22)) })
    if (reply) answers.add({ askId: question.id, userId: sale.userId, text: reply, time: question.time + 3600000 })
  }
}

/** What people want to know of an estate before they buy there. */
const aboutEstate: [string, string][] = [
  ['小区停车紧张吗？', '地下车位比较充足，晚上回来基本都能停。'],
  ['物业管得怎么样？', '保洁和门岗都不错，报修当天就有人来。'],
  ['到地铁站要走多久？', '从南门出去大约八分钟。'],
]
const asked = sales.rows.find(sale => isOffered(sale) && sale.estateId === 334)
for (const [text, reply] of asked ? aboutEstate : []) {
  const question = asks.add({ userId: pick(inGroup(3)).id, projectId: 0, saleId: asked?.id ?? 0, text, hits: int(20, 300), time: daysAgo(int(1, 20), int(8, 22)) })
  answers.add({ askId: question.id, userId: asked?.userId ?? 2, text: reply, time: question.time + 3600000 })
}
