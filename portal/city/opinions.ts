import { photo } from '../photo'
import { reviewClips } from './clips'
import { consultantsOf } from './people'
import { isBare, projects } from './projects'
import { random } from './random'
import { Table, table, times } from './table'
import { addComment, answers, asks, comments } from './talk'
import { daysAgo } from './time'
import { inGroup } from './users'

const { pick, int } = random(29)
const [busy] = projects.rows
const neighbour = (index: number) => inGroup(3)[index % inGroup(3).length]?.id ?? 1

/** Nobody has a word for a project that has hardly been announced. */
comments.where(({ about, objectId }) => about === 'house' && isBare({ id: objectId })).forEach(({ id }) => comments.remove(id))
asks.where(({ projectId }) => isBare({ id: projectId })).forEach(({ id }) => asks.remove(id))

const reviews = [
  '前后看了三次才定下来。第一次是阴天，客厅照样亮堂；第二次赶上下班高峰，从地铁口走过来六分多钟；第三次带爸妈来，他们最喜欢一楼架空层。',
  '户型是真方正，没有浪费的过道。厨房放双开门冰箱有点勉强，记得提前量尺寸。',
  '停车位比1:1.2，访客车位在东门，周末去看房基本不用等。',
  '对比了附近四个盘，这里单价不是最低，但得房率算下来反而划算。',
  '小区北面就是规划的小学，工地已经在打桩了，等明年看看再决定。',
  '样板间的中央空调声音很小，问了交付标准，同品牌同型号，写进合同的。',
  '价格比上个月涨了两百，喜欢的话早点去问清楚优惠。',
  '十二楼以上能看到江，九楼被前排挡了一半，选房时一定上楼看看。',
  '销售没有一直催，资料也给得全，连物业费包含什么都列出来了。',
  '唯一的缺点是离菜市场远了点，骑车要十分钟。',
  '晚上专门去听了噪音，临街那排关窗以后基本听不到。',
  '跟老公商量后订了三室的，期待交房！',
  '户型图上看着一般，进了样板间才发现阳台有一米八深。',
]

reviews.forEach((text, index) => {
  addComment({
    about: 'house',
    objectId: busy?.id ?? 0,
    // One of them is by somebody who sells it.
    userId: (index === 6 && consultantsOf(busy?.id ?? 0)[0]?.userId) || neighbour(index * 3 + 4),
    text,
    photos: index % 3 === 0 ? times(index % 4 + 1).map(picture => photo('sample', `review${index}-${picture}`, { w: 960, h: 720 })) : [],
    time: daysAgo(index * 2 + 1, 21 - index, 10 + index),
  })
})

/** One review that many have answered. */
const talk = ['请问您定的是几号楼？', '7号楼，中间楼层。', '7号楼好像是最后一批了。', '对，当时只剩三套。', '首付多少方便说吗？', '三成多一点，公积金贷了一部分。', '谢谢，周末去看看！', '去之前提前约一下，人挺多的。', '我们也是7号楼，以后是邻居了～', '一楼架空层是做儿童区吗？', '是的，还有一块给老人下棋的地方。', '那很适合我们家。']
const discussed = comments.rows.find(({ text }) => text === reviews[0])
talk.forEach((text, index) => discussed && comments.add({
  ...discussed,
  userId: index % 2 ? discussed.userId : neighbour(index * 5 + 1),
  text,
  photos: [],
  time: Math.min(discussed.time + (index + 1) * 420000, Date.now()),
  under: discussed.id,
  toUserId: index % 2 ? neighbour((index - 1) * 5 + 1) : index ? discussed.userId : 0,
}))

const questions: [question: string, ...answers: string[]][] = [
  ['12楼和18楼差十万，值得加吗？', '看前排高度，16楼以上视野才完全打开。', '我选了12楼，夏天电梯停了也走得动。'],
  ['样板间的地板和交付的是同一款吗？', '合同附件三写了品牌和型号，签约时可以逐项核对。'],
  ['车位是租还是买？', '两种都有，首批业主买车位有优惠。', '我租的，一个月四百。', '建议直接买，后面涨了。'],
  ['装修能不能自己找公司？'],
  ['公积金贷款多久放款？', '材料齐全的话六周左右。'],
  ['小区有没有快递柜和充电桩？', '每栋一楼都有快递柜，地下二层有充电桩。'],
  ['楼下商业街什么时候开业？', '计划明年春天，超市已经签约了。'],
  ['物业费可以按季度交吗？'],
  ['靠马路的那排晚上吵吗？', '关窗基本听不到，开窗有车声。', '中间楼层比较明显，高层好一些。'],
  ['老人腿脚不好，单元门口有坡道吗？', '每个单元都有无障碍坡道。'],
  ['现在还能选到南北通透的吗？', '还有几套，周末来案场看实时房源。'],
]
questions.forEach(([text, ...replies], index) => {
  const time = daysAgo(index * 3 + 1, 20 - index, 5 * index)
  const { id } = asks.add({ userId: neighbour(index * 7 + 2), projectId: busy?.id ?? 0, saleId: 0, text, hits: int(40, 900), time })
  replies.forEach((reply, place) => answers.add({ askId: id, userId: neighbour(index + place * 3), text: reply, time: time + (place + 1) * 3600000 }))
})

/** Spoken reviews: the first project has more than a page of them. */
export const voices = table(
  120001,
  projects.rows.flatMap(project => times(project === busy ? 13 : project.has.audio && !isBare(project) ? int(1, 4) : 0).map(index => ({ project, index }))),
  (_, { project, index }) => ({ projectId: project.id, userId: neighbour(int(0, 40)), ...(reviewClips[index % reviewClips.length] ?? pick(reviewClips)) }),
)

const wanted = ['样板间实拍', '工程进度到哪里了', '小区园林实景', '到地铁站怎么走', '车位有多宽', '江景是从几楼开始', '学校离得近吗', '主力户型讲解', '周边商场和菜市场', '夜景灯光效果', '航拍看看全貌', '物业服务怎么样']

/** What people want to see of a project. */
export const wishes = new Table<{ projectId: number, userId: number, text: string }>(121001).fill(
  projects.where(project => !isBare(project)).flatMap(({ id }) => wanted.map(text => ({ projectId: id, text }))),
  (_, wish) => ({ ...wish, userId: neighbour(int(0, 40)) }),
)
