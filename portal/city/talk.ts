import { photo } from '../photo'
import { posts } from './media'
import { consultantsOf } from './people'
import { phrases, unsaid } from './phrases'
import { projects } from './projects'
import { random } from './random'
import { Table, table, times } from './table'
import { daysAgo } from './time'
import { inGroup } from './users'

const { pick, some, int, chance } = random(10)
const person = () => pick(inGroup(3)).id

const questions: [string, string[]][] = [
  ['首付30万，月供4000左右，买哪个区比较合适？', ['可以先看南岭区和北渡区，总价低，配套也在跟上。', '建议把通勤算进去，云溪区的小两室也能看看。']],
  ['公积金和商贷组合，办下来一般要多久？', ['材料齐全的话一个月左右。', '先去公积金中心做预审，能省不少时间。']],
  ['一楼带院子的房子值得买吗？会不会很潮？', ['看朝向和楼间距，南向通风好的问题不大。', '买之前雨天去看一次，最直观。']],
  ['二手房过户后，原业主户口没迁走怎么办？', ['合同里要写明迁出时间和违约金，留一笔尾款。', '可以先去派出所查一下再签约。']],
  ['89㎡做三室会不会太挤？', ['看得房率和客厅开间，三米六以上就不挤。', '我家就是，儿童房小一点，够用。']],
  ['现房和期房怎么选？', ['急住选现房，图价格和户型选期房。', '现房能看到楼间距和采光，踏实。']],
  ['老人小孩一起住，选高层还是洋房？', ['洋房电梯少等，老人方便；预算紧就选高层中低楼层。']],
  ['装修预算15万，110㎡能装成什么样？', ['简装加基础定制没问题，家电另算。', '硬装控制在9万，软装慢慢添。']],
]

const projectQuestions: [string, string][] = [
  ['现在还有优惠吗？周末去能便宜多少？', '您好，本周有团购优惠，到访可以享受额外折扣，具体以案场公示为准。'],
  ['主力户型得房率多少？', '高层得房率约78%，洋房约83%，欢迎来现场看样板间。'],
  ['对口哪个小学？', '学区以教育部门当年公布为准，目前周边有两所公办小学。'],
  ['什么时候交房？', '目前工程进度正常，预计按合同时间交付。'],
]

/** Questions of the whole city, and those about one project, which its consultant answers. */
const talks = [
  ...questions.map(([text, replies]) => ({ text, projectId: 0, replies: replies.map(reply => ({ userId: person(), text: reply })) })),
  ...projects.rows.flatMap(project => some(projectQuestions, int(1, 3)).map(([text, reply]) => ({
    text: `${project.name}${text}`,
    projectId: project.id,
    replies: consultantsOf(project.id).slice(0, 1).map(({ userId }) => ({ userId, text: reply })),
  }))),
]

interface Asked {
  userId: number
  projectId: number
  /** The home for sale that it is about, if any. */
  saleId: number
  text: string
  hits: number
  time: number
  /** What its author has chosen: the kind of question, pictures, and whether to be named. */
  kind?: number
  photos?: string[]
  isAnonymous?: boolean
}

export const asks = table(50001, talks, (id, { text, projectId }): Asked => ({
  userId: person(),
  projectId,
  saleId: 0,
  text,
  hits: int(30, 5000),
  time: daysAgo((id - 50001) * 0.4 + 0.2, int(8, 22), int(0, 59)),
}))

export type Question = typeof asks.rows[number]

const replies = asks.rows.flatMap((ask, index) => (talks[index]?.replies ?? []).map(reply => ({ ask, reply })))

export const answers = table(60001, replies, (id, { ask, reply }) => ({
  askId: ask.id,
  ...reply,
  // Some questions of the city were answered by those who try the client out.
  userId: [1, 2, 3].find(userId => !ask.projectId && id % 4 === userId) ?? reply.userId,
  time: Math.min(ask.time + int(10, 600) * 60000, Date.now()),
}))

/** What a comment can be about: the word is the one that likes of such comments begin with. */
export type CommentAbout = 'house' | 'units' | 'article' | 'article_video' | 'ask_reply' | 'esf' | 'user_content' | 'user_live'

export interface Comment {
  about: CommentAbout
  objectId: number
  userId: number
  text: string
  photos: string[]
  time: number
  /** A reply names the comment that it stands under, and whom it answers there. */
  under: number
  toUserId: number
}

const remark = phrases(
  ['周末去看了，园林做得不错，样板间采光很好。', '位置可以，离地铁走路七八分钟。', '户型方正，厨房偏小。', '销售挺专业的，没有一直催，资料也给得全。', '楼间距比想象中宽，低楼层也能晒到太阳。', '学校还在建，等明年看看。', '已经订了一套，希望按时交房！', '和爸妈一起来看的，他们很喜欢。', '晚上又去了一趟，路灯和绿化都不错。'],
  ['就是停车要早点到。', '价格比隔壁便宜一点。', '整体满意。', '物业费稍微有点高，其他都好。', '再对比两家就定。', '得房率算下来挺划算。', '建议选中间楼层。', '期待明年的商业街。'],
)

/** Most comments are a text about something, and nothing else. */
export const addComment = (said: Pick<Comment, 'about' | 'objectId' | 'userId' | 'text' | 'time'> & Partial<Comment>) =>
  comments.add({ photos: [], under: 0, toUserId: 0, ...said })

export const comments = new Table<Comment>(70001).fill(
  projects.rows.flatMap(project => times(int(2, 6)).map(index => ({ project, index }))),
  (id, { project, index }, userId = person()) => ({
    about: 'house',
    objectId: project.id,
    userId,
    text: unsaid(userId, remark),
    photos: chance(0.4) ? times(int(1, 4)).map(photoIndex => photo('sample', `${id}-${photoIndex}`, { w: 960, h: 720 })) : [],
    time: daysAgo(index * 6 + 1, int(8, 22), int(0, 59)),
    under: 0,
    toUserId: 0,
  }),
)

const thanks = ['感谢您的到访，有任何问题随时微聊我！', '谢谢您的认可，下次来提前告诉我，给您留车位。', '您提到的问题已经反馈给项目部了。']

/** The consultants answer some of them. */
comments.rows.slice(0, 60).forEach((comment, index) => {
  const consultant = consultantsOf(comment.objectId)[0]
  if (!consultant || index % 2) return
  comments.add({ ...comment, userId: consultant.userId, text: pick(thanks), photos: [], time: comment.time + 3600000, under: comment.id, toUserId: 0 })
})

const chatter = phrases(
  ['这个阳台太适合养花了！', '上周刚去看过，实景比照片还好。', '园林真的用心了。', '坐标南岭，周末过去看看。', '收纳做得好细，抄作业了。', '我们家也在这里，欢迎新邻居～', '拍得真好看，收藏了。', '第一眼就喜欢。', '终于等到更新！', '给爸妈看了，他们也说好。', '这个角度绝了。', '羡慕！'],
  ['求问这是哪栋楼拍的？', '价格多少呀，能发一下吗？', '停车方便吗？', '晚上亮灯是什么样？', '离地铁远不远？', '朝南的还有吗？', '孩子上学近吗？', '请问是几楼？', '周末人多吗？', '物业怎么样？', '多拍一点厨房吧。'],
)
const rejoinder = phrases(
  ['同问！', '蹲一个回复。', '我也想知道。', '谢谢！', '好的。', '太好了。', '原来如此。', '明白了。', '记下了。', '真不错。'],
  ['周末就去看看。', '到了联系你。', '我先跟家里商量一下。', '还有别的户型吗？', '那早点去。', '能发张平面图吗？', '下次一起去。', '我家也在纠结这个。', '多谢分享。'],
)
const authorSays = phrases(
  ['12号楼，南边就是中央水景。', '早上去光线最好。', '已经私信你啦。', '地面有临停车位，很方便。', '走路七分钟到地铁。', '还剩几套朝南的。', '晚上八点亮灯。', '照片是9楼拍的。', '学校就在隔壁街。', '物业是自家的。'],
  ['周末都在，过来我带你转转。', '想看哪里告诉我。', '来之前说一声。', '下一条拍给你看。', '有问题随时问。', '路上注意安全～', '欢迎常来。', '到了在南门等我。', '平面图也发你了。'],
)

/** People talk about each other's posts; now and then a comment starts a conversation. */
posts.rows.filter(post => post.kind === 'photos').forEach((post, at) => {
  times(at % 5 === 4 ? 0 : int(1, 14)).forEach((index) => {
    const said = { about: 'user_content' as const, objectId: post.id }
    const time = Math.min(post.time + int(5, 3000) * 60000, Date.now() - int(60, 200) * 60000)
    const userId = person()
    const comment = addComment({
      ...said,
      userId,
      text: unsaid(userId, chatter),
      photos: chance(0.15) ? times(int(1, 3)).map(picture => photo('sample', `${post.id}-${index}-${picture}`, { w: 960, h: 720 })) : [],
      time,
    })
    let before = comment.userId
    times(chance(0.4) ? int(1, 9) : 0).forEach((turn) => {
      const userId = turn % 2 ? person() : post.userId
      const text = unsaid(userId, turn % 2 ? rejoinder : authorSays)
      addComment({ ...said, userId, text, time: Math.min(time + (turn + 1) * 240000, Date.now()), under: comment.id, toUserId: turn ? before : 0 })
      before = userId
    })
  })
})

export const commentsOn = (about: CommentAbout, objectId: number) =>
  comments.where(comment => comment.about === about && comment.objectId === objectId && !comment.under).sort((a, b) => b.time - a.time)

export const answersTo = (askId: number) => answers.where(answer => answer.askId === askId).sort((a, b) => b.time - a.time)

export const repliesTo = (commentId: number) =>
  comments.where(comment => comment.under === commentId).sort((a, b) => a.time - b.time)
