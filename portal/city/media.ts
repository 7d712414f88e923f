import { cover, photo } from '../photo'
import { estates } from './estates'
import { isOffered, sales } from './listings'
import { agents, consultantOf, consultants } from './people'
import { phrases } from './phrases'
import { projects } from './projects'
import { random } from './random'
import { table, times } from './table'
import { daysAgo } from './time'
import { inGroup } from './users'

const { pick, int, chance } = random(11)

const angles = ['三分钟逛完{}样板间', '航拍{}，看看周边都有什么', '{}主力户型详细讲解', '{}离地铁到底有多远？走给你看']

/** Videos that belong to a project; users' own videos are posts. */
export const videos = table(80001, projects.rows.filter(project => project.has.video), (id, project, userId = (consultants.rows.find(consultant => consultant.projectId === project.id) ?? agents.rows[id % agents.rows.length])?.userId ?? 3) => ({
  projectId: project.id,
  userId,
  title: (angles[id % angles.length] ?? '').replace('{}', project.name),
  thumb: cover('video', id, userId, { w: 720, h: 960 }),
  seconds: int(18, 180),
  plays: int(200, 60000),
  time: daysAgo(int(0, 90), int(8, 21)),
}))

export const hashtags = ['看房日记', '新房推荐', '江边生活', '装修灵感']
const moment = phrases(
  ['今天专程去看了{}，', '{}工地打卡，', '在{}选了三个月，终于定了！', '又来{}的样板间，', '周末带爸妈来{}，', '{}门口的公园开放了，', '雨后的{}，', '第三次路过{}，', '{}开放日，', '从地铁口走到{}，'],
  ['夕阳下的园林太美了', '主体已经到18层啦', '分享一下选房心得', '收纳设计值得抄作业', '最喜欢一楼的小院子', '遛娃又多了个好去处', '楼间距比想象中宽', '拍给还在犹豫的你', '晚风吹着真舒服'],
)

/** What users, consultants and agents publish: picture sets and videos. */
export const posts = table(90001, times(90), (id, index) => {
  const consultant = pick(consultants.rows)
  const kind = chance(0.3) ? 'video' as const : 'photos' as const
  const author = chance(0.5) ? consultant.userId : pick(inGroup(3)).id
  // Those who try the client out have posted something, too.
  const userId = [1, 2, 3].find(id => index % 7 === id * 2) ?? author
  const project = projects.must((consultantOf(userId) ?? consultant).projectId)
  return {
    userId,
    projectId: project.id,
    kind,
    title: moment().replace('{}', project.name),
    text: pick(['户型实用，南北通透。', '配套越来越成熟了。', '欢迎来现场看看，我在这里等你。']),
    tag: pick(hashtags),
    /** Under which heading of the board its author has put it, if under any. */
    category: '',
    thumb: kind === 'video' ? cover(kind, id, userId, { w: 600, h: pick([600, 720, 800]) }) : photo('sample', id, { w: 600, h: pick([600, 720, 800]) }),
    photos: times(kind === 'video' ? 0 : int(2, 6)).map(picture => photo(pick(['sample', 'facade', 'room']), `${id}-${picture}`, { w: 960, h: 1200 })),
    seconds: kind === 'video' ? int(10, 90) : 0,
    /** Where a film lies that somebody has uploaded. */
    film: '',
    plays: int(50, 20000),
    time: daysAgo(index * 0.5, int(7, 22), int(0, 59)),
  }
})

/** Videos that agents made of a sale listing. */
export const listingVideos = table(95001, sales.rows.filter(sale => sale.has.video), (id, sale) => ({
  saleId: sale.id,
  userId: sale.userId,
  title: sale.title,
  thumb: cover('video', id, sale.userId, { w: 720, h: 960 }),
  seconds: int(15, 120),
  plays: int(30, 9000),
  time: sale.refreshed,
}))

/** What agents have filmed around one estate. */
const around = ['城市之光小区环境，早晚各拍了一圈', '城市之光到地铁站，步行实测', '城市之光的园林和儿童乐园', '城市之光停车方便吗？晚上八点来看看', '城市之光门口有哪些吃的']
const filmed = sales.rows.find(sale => isOffered(sale) && sale.estateId === 334)
if (filmed) {
  listingVideos.fill(around, (_, title) => {
    const index = around.indexOf(title)
    const userId = agents.rows[index]?.userId ?? 2
    return { saleId: filmed.id, userId, title, thumb: cover('video', 95900 + index, userId, { w: 720, h: 960 }), seconds: 30 + index * 9, plays: int(30, 9000), time: daysAgo(index * 6 + 2, 10) }
  })
}

/** Live rooms: on air, announced, and over with a replay. */
export const lives = table(96001, times(16), (id, index) => {
  const someone = pick(consultants.rows)
  // The consultant to try the client out as has some of them.
  const consultant = (index % 4 === 1 && consultantOf(3)) || someone
  const project = projects.must(consultant.projectId)
  const state = index < 2 ? 'living' as const : index < 6 ? 'ready' as const : 'over' as const
  return {
    userId: consultant.userId,
    projectId: project.id,
    state,
    title: [`${project.name}直播看房，福利抢不停`, `带你看${project.name}实体样板间`, `云看房：${project.name}工地进度`, `${project.name}户型大讲堂`][(index + Math.floor(index / 4)) % 4] ?? project.name,
    start: state === 'living' ? Date.now() - int(10, 40) * 60000 : state === 'ready' ? daysAgo(-(index - 1), int(10, 20)) : daysAgo((index - 5) * 4, int(10, 20)),
    thumb: cover('live', id, consultant.userId, { w: 640, h: 480 }),
    plays: int(200, 30000),
    tags: [pick(['看房红包', '限时折扣', '抽奖送礼']), pick(['户型讲解', '实景探盘', '工地直击'])],
  }
})

export type Video = typeof videos.rows[number]
export type Post = typeof posts.rows[number]
export type Live = typeof lives.rows[number]

/** The project, or the estate, that a post is about; empty when it is about none. */
export const placeOf = ({ projectId }: Post) => (projects.get(projectId) ?? estates.get(projectId))?.name ?? ''
