import { photo } from '../photo'
import { floorplans } from './floorplans'
import { consultantsOf } from './people'
import { phrases } from './phrases'
import { isBare } from './projects'
import { random } from './random'
import { times } from './table'
import { addComment, type Comment } from './talk'
import { daysAgo } from './time'
import { inGroup } from './users'

const { pick, int, chance } = random(31)

const remarks = [
  '主卧朝南带飘窗，早上阳光能照到床尾，很喜欢。',
  '厨房是U型的，两个人一起做饭也转得开。',
  '次卧放1米5的床刚好，衣柜得定制窄一点的。',
  '进门没有玄关，鞋柜要想想放哪里。',
  '客餐厅一体，横过来快七米，孩子跑得开。',
  '阳台接了上下水，洗衣机可以放外面。',
  '卫生间干湿分离，早高峰不用排队了。',
  '电梯厅到入户门的距离短，私密性一般。',
  '这个面积能做到三开间朝南，真的少见。',
  '儿童房有点小，不过书桌和床能放下。',
  '样板间改了一面墙，交付标准要问清楚。',
  '空调外机位留得合理，不影响外立面。',
  '我家就选的这个户型，已经在看装修了。',
]
const remark = phrases(remarks, ['', '供大家参考。', '有一样想法的吗？', '周末再去量一次。'])
const answers = ['同感，我们也是因为这个选的。', '请问飘窗能拆吗？', '可以，不是承重墙。', '你们家准备怎么装？', '打算做北欧风，省钱又亮堂。', '求个装修公司推荐。', '同户型，可以一起团购建材！']
const answer = phrases(answers, ['', '谢谢！', '先记下了。', '群里也有人问过。', '欢迎补充。'])

const say = (objectId: number, userId: number, text: string, time: number, more: Partial<Comment> = {}) => addComment({ about: 'units', objectId, userId, text, time, ...more })

/** People talk about floor plans, most of all about the best-known one. */
for (const { id, projectId } of floorplans.where(plan => !isBare({ id: plan.projectId }))) {
  const isBusy = id === 3001
  times(isBusy ? 24 : int(0, 3)).reverse().forEach((index) => {
    const author = pick(inGroup(3)).id
    const photos = chance(0.3) ? times(int(1, 3)).map(picture => photo('sample', `${id}-${index}-${picture}`, { w: 960, h: 720 })) : []
    const comment = say(id, author, isBusy ? remark() : pick(remarks), daysAgo(index * 2 + 1, int(8, 22), int(0, 59)), { photos })
    let before = 0
    times(isBusy && index === 1 ? 14 : isBusy && index % 4 === 0 ? int(2, 4) : 0).forEach((turn) => {
      const next = turn === 1 ? consultantsOf(projectId)[0]?.userId ?? author : pick(inGroup(3)).id
      say(id, next, answer(), Math.min(comment.time + (turn + 1) * 600000, Date.now()), { under: comment.id, toUserId: before })
      before = next
    })
  })
}
