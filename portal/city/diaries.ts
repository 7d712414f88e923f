import { photo } from '../photo'
import { posts } from './media'
import { consultants } from './people'
import { projects } from './projects'
import { random } from './random'
import { times } from './table'
import { daysAgo } from './time'
import { inGroup } from './users'

const { pick, int } = random(23)

/** What a renovation diary is about, in the order of the work. */
export const renovationTags = ['水电改造', '泥木施工', '软装搭配', '完工入住']

/** Those who renovate for others, by user. */
export const renovators = new Map(inGroup(3).slice(-3).map(({ id }, index) => [id, ['和光装饰设计', '半亩空间设计', '拾木整装'][index] ?? '']))

const reports = [
  ['外立面开始落架了，真石漆的颜色比效果图还要暖一点，发给等房的各位看看。', '工程进度'],
  ['今天把地铁口到小区南门走了一遍，正常步速7分钟，全程有树荫。', '周边配套'],
  ['新样板间开放第一天，客餐厅一体的横厅是真的敞亮。', '样板间'],
  ['业主最关心的车位尺寸，我拿尺子量给大家：2.5米乘5.3米，普通SUV没有压力。', '工程进度'],
  ['旁边的小学操场已经铺好了跑道，九月正常招生。', '周边配套'],
] as const

const stages = [
  ['水电验收通过！强弱电分槽，厨房多留了四个插座，打压半小时没有掉压。', '水电改造'],
  ['瓷砖薄贴完工，阳角全部45度倒角，师傅手艺没话说。', '泥木施工'],
  ['奶油风客厅差不多成型了，沙发比想象中还要软，预算花了三分之二。', '软装搭配'],
  ['晾了四个月终于搬进来啦，附上花费清单，总共16.8万，想抄作业的留言。', '完工入住'],
] as const

function write(index: number, projectId: number, userId: number, [title, tag]: readonly [string, string], pictures: 'sample' | 'renovation', every: number) {
  const kind = index % 5 === 3 ? 'video' as const : 'photos' as const
  const name = `${projectId}-${tag.length}${index}`
  const photos = kind === 'video' ? [] : times([3, 1, 6, 4, 2][index % 5] ?? 1).map(picture => photo(pictures, `${name}-${picture}`, { w: 960, h: 720 }))
  return {
    userId,
    projectId,
    kind,
    title,
    text: `${title}#${tag}`,
    thumb: photos[0] ?? photo('video', name, { w: 960, h: 720 }),
    photos,
    seconds: kind === 'video' ? int(10, 90) : 0,
    plays: int(50, 9000),
    time: daysAgo(index * every + 2, int(8, 20), int(0, 59)),
  }
}

/** What consultants tell from the site, and what people tell of their renovation: the first projects have the most of it. */
const busy = projects.rows.slice(0, 12)
posts.fill(busy.flatMap(project => times(project.id === 101 ? 23 : 3).map(index => ({ project, index }))), (_, { project, index }) => {
  const author = pick(consultants.where(({ projectId }) => projectId === project.id))
  return write(index, project.id, author.userId, pick(reports), 'sample', 5)
})
posts.fill(busy.flatMap(project => times(project.id === 101 ? 14 : 2).map(index => ({ project, index }))), (_, { project, index }) =>
  write(index, project.id, pick(inGroup(3).slice(-8)).id, stages[index % stages.length] ?? pick(stages), 'renovation', 11))
