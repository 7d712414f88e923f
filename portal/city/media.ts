import { cover } from '../photo'
import { aboutNothing, aboutProject, type About } from './about'
import { fill, fits, pictures, somebody, speaks } from './cast'
import { estates } from './estates'
import { isOffered, sales } from './listings'
import { agents, consultantOf, consultants } from './people'
import { FAMOUS_PROJECT, projects, type Project } from './projects'
import { random } from './random'
import { Table, table, times } from './table'
import { MINUTE, daysAgo } from './time'
import { TRIAL_AGENT, TRIAL_CONSULTANT, TRIAL_RESIDENT } from './users'
import { agentPosts, consultantPosts, famousPost, homeSeeker, residentPosts } from './written/posts'
import type { Written } from './written/parse'

const { pick, int } = random(11)

/** What the films of projects show, as their titles tell it. */
export const filmKinds = { 样板间: '三分钟逛完{}样板间', 航拍: '航拍{}，看看周边都有什么', 户型: '{}主力户型详细讲解', 交通: '{}离地铁到底有多远？走给你看' } as const
const angles = Object.entries(filmKinds)

const makerOf = (projectId: number, id: number) =>
  (consultants.rows.find(consultant => consultant.projectId === projectId) ?? agents.rows[id % agents.rows.length])?.userId ?? TRIAL_CONSULTANT

/** Videos that belong to a project; users' own videos are posts. */
export const videos = table(80001, projects.rows.filter(project => project.has.video), (id, project, userId = makerOf(project.id, id)) => ({
  projectId: project.id,
  userId,
  title: (angles[id % angles.length]?.[1] ?? '').replace('{}', project.name),
  thumb: cover('video', id, userId, { w: 720, h: 960, text: angles[id % angles.length]?.[0] ?? '' }),
  seconds: int(18, 180),
  plays: int(200, 60000),
  time: daysAgo(int(0, 90), int(8, 21)),
}))

export const hashtags = ['看房日记', '新房推荐', '江边生活', '装修灵感']

interface Posted {
  userId: number
  /** The project or the estate that it is about; 0 for none. */
  projectId: number
  kind: 'photos' | 'video'
  title: string
  text: string
  tag: string
  /** Under which heading of the board its author has put it, if under any. */
  category: string
  thumb: string
  photos: string[]
  seconds: number
  /** Where a film lies that somebody has uploaded. */
  film: string
  plays: number
  time: number
}

/** What users, consultants and agents publish: picture sets and films. */
export const posts = new Table<Posted>(90001)
export type Post = typeof posts.rows[number]

/** What was said to a post. */
export const wordsTo = new Map<number, { words: Written[]; about: About }>()

const rooms = new Set(['客厅', '卧室', '厨房', '卫生间', '阳台', '餐厅', '书房', '儿童房'])

/** Posts a text, about a project if it names one. */
export function post(
  text: Written,
  { userId, tag, time, project, own = false }: { userId?: number; tag: string; time: number; project?: Project & { id: number }; own?: boolean },
) {
  const [id, about] = [90001 + posts.rows.length, project ? aboutProject(project) : aboutNothing]
  const { next, int, pick } = random(id)
  const author = userId ?? somebody(text, `post ${id}`, id)
  if (userId) speaks(userId, `post ${id}`, text)
  const isFilm = text.shows.includes('片')
  const size = { w: 960, h: text.shows.every(show => rooms.has(show)) ? 1200 : 720 }
  const photos = pictures(text, `${id}`, { projectId: project?.id, school: String(about.told.school ?? ''), own, river: about.is.includes('江景房'), ...size })
  const title = fill(text.title, about)
  const [first = ''] = photos
  posts.add({
    userId: author,
    projectId: project?.id ?? 0,
    kind: isFilm ? 'video' : 'photos',
    title,
    text: fill(text.text, about),
    tag,
    category: '',
    thumb: isFilm
      ? cover('video', id, author, { w: 600, h: pick([600, 720, 800]), text: text.shows.includes('楼') ? '小区' : '样板间' })
      : first.replace(/w=\d+&h=\d+/, `w=600&h=${size.h > 1000 ? 750 : 450}`),
    photos: isFilm ? [] : photos,
    seconds: isFilm ? int(20, 90) : 0,
    film: '',
    plays: Math.round(50 + next() ** 3 * 20000),
    time,
  })
  wordsTo.set(id, { words: text.replies, about })
}

/** A project that a text can be about; the same one comes again only after others. */
const visited = new Map<number, number>()
export function projectFor(text: Written, among: readonly (Project & { id: number })[] = projects.rows) {
  const [project] = among
    .filter(project => fits(text, aboutProject(project)))
    .sort((a, b) => (visited.get(a.id) ?? 0) - (visited.get(b.id) ?? 0) || a.id - b.id)
  if (project) visited.set(project.id, (visited.get(project.id) ?? 0) + 1)
  return project
}

const isAboutProject = ({ needs, title, text }: Written) => needs.length > 0 || /\{/.test(title + text)

const famous = projects.must(FAMOUS_PROJECT)
if (famousPost) post(famousPost, { tag: '江边生活', project: famous, time: daysAgo(2, 19, 42) })

Object.entries(residentPosts).forEach(([tag, texts], group) => texts.forEach((text, index) => {
  const project = isAboutProject(text) ? projectFor(text) : undefined
  post(text, { tag, project, own: !project, time: daysAgo(index * 4 + group, 8 + (index * 5 + group * 3) % 14, index * 17 % 60) })
}))

/** Those who try the client out have posted something, too; the seeker's story goes on to this week. */
const own: [userId: number, texts: Written[], tag: string][] = [
  [TRIAL_RESIDENT, [...homeSeeker].reverse(), '看房日记'],
  [TRIAL_AGENT, agentPosts, '看房日记'],
  [TRIAL_CONSULTANT, consultantPosts, '新房推荐'],
]
own.forEach(([userId, texts, tag]) => texts.forEach((text, index) =>
  post(text, {
    userId, tag,
    project: userId === TRIAL_CONSULTANT ? famous : userId === TRIAL_RESIDENT && isAboutProject(text) ? projectFor(text) : undefined,
    time: daysAgo(index * 6 + userId, 12 + userId * 2, index * 11 % 60),
  })))

/** Videos that agents made of a sale listing. */
export const listingVideos = table(95001, sales.rows.filter(sale => sale.has.video), (id, sale) => ({
  saleId: sale.id,
  userId: sale.userId,
  title: sale.title,
  thumb: cover('video', id, sale.userId, { w: 720, h: 960, text: '户型' }),
  seconds: int(15, 120),
  plays: int(30, 9000),
  time: sale.refreshed,
}))

/** Those of homes that are on offer. */
export const offeredFilms = () => listingVideos.where(({ saleId }) => isOffered(sales.must(saleId)))

/** What agents have filmed around one estate. */
const around = ['城市之光小区环境，早晚各拍了一圈', '城市之光到地铁站，步行实测', '城市之光的园林和儿童乐园', '城市之光停车方便吗？晚上八点来看看', '城市之光门口有哪些吃的']
const filmed = sales.rows.find(sale => isOffered(sale) && sale.estateId === 334)
if (filmed) {
  listingVideos.fill(around, (_, title) => {
    const index = around.indexOf(title)
    const userId = agents.rows[index]?.userId ?? TRIAL_AGENT
    return {
      saleId: filmed.id,
      userId,
      title,
      thumb: cover('video', 95900 + index, userId, { w: 720, h: 960, text: '小区' }),
      seconds: 30 + index * 9,
      plays: int(30, 9000),
      time: daysAgo(index * 6 + 2, 10),
    }
  })
}

/** Live rooms: on air, announced, and over with a replay. */
export const lives = table(96001, times(16), (id, index) => {
  const someone = pick(consultants.rows)
  // The consultant to try the client out as has some of them.
  const consultant = (index % 4 === 1 && consultantOf(TRIAL_CONSULTANT)) || someone
  const project = projects.must(consultant.projectId)
  const isFinished = project.delivered < Date.now()
  const state = index < 2 ? 'living' as const : index < 6 ? 'ready' as const : 'over' as const
  return {
    userId: consultant.userId,
    projectId: project.id,
    state,
    title:
      [
        `${project.name}直播看房，福利抢不停`,
        `带你看${project.name}实体样板间`,
        `云看房：${project.name}${isFinished ? '小区实景' : '工地进度'}`,
        `${project.name}户型大讲堂`,
      ][(index + Math.floor(index / 4)) % 4] ?? project.name,
    start:
      state === 'living' ? Date.now() - int(10, 40) * MINUTE : state === 'ready' ? daysAgo(-(index - 1), int(10, 20)) : daysAgo((index - 5) * 4, int(10, 20)),
    thumb: cover('live', id, consultant.userId, { w: 640, h: 480 }),
    plays: int(200, 30000),
    tags: [pick(['看房红包', '限时折扣', '抽奖送礼']), pick(['户型讲解', '实景探盘', isFinished ? '小区漫步' : '工地直击'])],
  }
})

export type Video = typeof videos.rows[number]
export type Live = typeof lives.rows[number]

/** The project, or the estate, that a post is about; empty when it is about none. */
export const placeOf = ({ projectId }: Pick<Post, 'projectId'>) => (projects.get(projectId) ?? estates.get(projectId))?.name ?? ''
