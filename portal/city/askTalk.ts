import { photo } from '../photo'
import { agents } from './people'
import { phrases, unsaid } from './phrases'
import { random } from './random'
import { times } from './table'
import { addComment, answers, asks } from './talk'
import { daysAgo } from './time'
import { inGroup } from './users'

const { pick, int } = random(61)
const person = () => pick(inGroup(3)).id

const more: [kind: number, text: string, replies: string[]][] = [
  [10, '整租两居，中介费一般怎么算？', ['一般是一个月房租，租客和房东各付一半。', '也有只收半个月的，签约前问清楚。']],
  [11, '合租的次卧可以单独办居住证吗？', ['可以，带上租赁合同和房东的备案证明。']],
  [10, '房东提前收房，押金和违约金怎么要？', []],
  [14, '开放式厨房油烟大不大？', ['常炒菜就装推拉门，我家开放了一年又加了门。', '烟机风量选大一点，窗户别封死。']],
  [15, '冬天能不能刷墙？', ['室温低于5度别刷，容易开裂。']],
  [18, '契税是按网签价还是评估价交？', ['哪个高按哪个。']],
  [19, '买了房，孩子什么时候能落户？', ['拿到不动产证就可以，流程大概一周。']],
]

more.forEach(([kind, text, replies], index) => {
  const time = daysAgo(index * 2 + 1, int(8, 22), int(0, 59))
  const { id } = asks.add({ kind, userId: person(), projectId: 0, saleId: 0, text, hits: int(30, 900), time })
  replies.forEach((reply, place) => answers.add({ askId: id, userId: person(), text: reply, time: time + (place + 1) * 2400000 }))
})

/** The question that everybody has something to say to. */
const busy = asks.must(50001)
busy.photos = ['a', 'b'].map(name => photo('room', `ask-${name}`, { w: 960, h: 720 }))

const opinions = [
  '先把月供压在家庭收入的三分之一以内，再去挑区。每月4000的话，贷款大概在80万左右，总价就是110万上下：南岭区的两居、云溪区的小三居都能看到。别急着定，先跑三个盘。',
  '看你在哪上班。我在云溪，每天省下四十分钟，比省十万值。',
  '公积金余额多的话先用公积金，利率低不少。',
  '北渡区这两年地铁通了，配套慢慢起来，适合不着急的人。',
  '别忘了留出装修和契税的钱，大概再准备十五万。',
  '我去年就是这个预算，买在南岭，现在住着挺好。',
  '可以看看次新的二手，总价低，还不用等。',
  '先去银行拉个征信，看看能贷多少，再看房心里有底。',
  '学校要是用得上，就优先看学区，别的都能将就。',
  '周末可以约我，带你把三个区各看一套。',
]
opinions.forEach((text, index) => {
  const userId = index % 4 === 3 ? agents.rows[index]?.userId ?? 2 : index === 2 ? 3 : person()
  answers.add({ askId: busy.id, userId, text, time: Math.min(busy.time + (index + 3) * 900000, Date.now() - (opinions.length - index) * 60000) })
})

const remark = phrases(['说得很实在。', '谢谢，记下了。', '请问这个区堵车吗？', '我也是这么想的。', '同预算，蹲后续。', '算过了，确实差不多。'], ['周末就去看看。', '还有别的建议吗？', '求推荐几个盘。', '已经约了看房。', '感谢分享！'])

/** Some answers are talked about, now and then from one to the other. */
answers.rows.forEach(({ id, askId, time }, index) => {
  const count = askId === busy.id ? [5, 14, 2, 0][id % 4] ?? 0 : index % 5 === 2 ? int(1, 3) : 0
  let before = 0
  times(count).forEach((turn) => {
    const userId = person()
    addComment({ about: 'ask_reply', objectId: id, userId, text: unsaid(userId, remark), time: Math.min(time + (turn + 1) * 300000, Date.now()), toUserId: turn % 3 === 2 ? before : 0 })
    before = userId
  })
})
