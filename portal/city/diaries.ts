import { cover, photo } from '../photo'
import { posts } from './media'
import { consultants } from './people'
import { phrases } from './phrases'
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
  [phrases(
    ['外立面开始落架了，真石漆的颜色比效果图还要暖一点。', '业主最关心的车位尺寸，我拿尺子量给大家：2.5米乘5.3米。', '地下车库的地坪漆刷完了。', '今天上到16楼看了一圈。'],
    ['发给等房的各位看看。', '普通SUV没有压力。', '工人师傅中午都没休息。', '比计划早了十来天。', '想看哪个角度，留言告诉我。'],
  ), '工程进度'],
  [phrases(
    ['今天把地铁口到小区南门走了一遍，正常步速7分钟。', '旁边的小学操场已经铺好了跑道，九月正常招生。', '街角的菜市场重新开门了。', '门口的公交站多了两条线路。'],
    ['全程有树荫。', '带老人孩子走也不累。', '明天拍晚上的样子。', '以后出门方便多了。', '有问题微聊我。'],
  ), '周边配套'],
  [phrases(
    ['新样板间开放第一天，客餐厅一体的横厅是真的敞亮。', '样板间换了软装，主卧多了一整面衣柜。', '带大家看看厨房的动线。', '阳台终于可以进去拍了。'],
    ['下午四点的光线最好看。', '交付标准贴在门口，可以逐条对。', '周末人多，记得提前约。', '层高量过了，2.95米。', '喜欢哪一间？'],
  ), '样板间'],
] as const

const stages = [
  [phrases(['水电验收通过！强弱电分槽，厨房多留了四个插座。', '今天水管打压，半小时没有掉压。', '插座位置全部标好了。', '旧水管全换成了加厚的。'], ['水电师傅很细心。', '管线都拍照留底了。', '下周进瓦工。', '花了八千二。', '图纸要收好。']), '水电改造'],
  [phrases(['瓷砖薄贴完工，阳角全部45度倒角。', '吊顶封板了，客厅留了一圈灯槽。', '卫生间闭水48小时没有问题。'], ['师傅手艺没话说。', '比想象中快。', '楼下邻居也帮忙看过了。', '离完工又近一步。']), '泥木施工'],
  [phrases(['奶油风客厅差不多成型了，沙发比想象中还要软。', '窗帘挂上以后，家的感觉就出来了。', '餐桌等了两个月终于到货。'], ['预算花了三分之二。', '链接我整理一下再发。', '猫已经先占了位置。', '还差一幅画。']), '软装搭配'],
  [phrases(['晾了四个月终于搬进来啦！', '入住第一周，说说哪些钱花得值。', '第一次在新家做饭。'], ['附上花费清单，总共16.8万。', '想抄作业的留言。', '洗碗机是最不后悔的。', '欢迎来串门。']), '完工入住'],
] as const

function write(index: number, projectId: number, userId: number, [next, tag]: readonly [() => string, string], pictures: 'sample' | 'renovation', every: number) {
  const title = next()
  const kind = index % 5 === 3 ? 'video' as const : 'photos' as const
  const name = `${projectId}-${tag.length}${index}`
  const photos = kind === 'video' ? [] : times([3, 1, 6, 4, 2][index % 5] ?? 1).map(picture => photo(pictures, `${name}-${picture}`, { w: 960, h: 720 }))
  return {
    userId,
    projectId,
    kind,
    title,
    text: title,
    tag,
    category: '',
    thumb: photos[0] ?? cover('video', projectId * 100 + index, userId, { w: 960, h: 720 }),
    photos,
    seconds: kind === 'video' ? int(10, 90) : 0,
    film: '',
    plays: int(50, 9000),
    time: daysAgo(index * every + 2, int(8, 20), int(0, 59)),
  }
}

/** What consultants tell from the site, and what people tell of their renovation: the first projects have the most of it. */
const busy = projects.rows.slice(0, 12)
posts.fill(busy.flatMap(project => times(project.id === 101 ? 23 : 3).map(index => ({ project, index }))), (_, { project, index }) => {
  const author = pick(consultants.where(({ projectId }) => projectId === project.id))
  return write(index, project.id, author.userId, reports[(index + project.id) % reports.length] ?? pick(reports), 'sample', 5)
})
posts.fill(busy.flatMap(project => times(project.id === 101 ? 14 : 2).map(index => ({ project, index }))), (_, { project, index }) =>
  write(index, project.id, pick(inGroup(3).slice(-8)).id, stages[index % stages.length] ?? pick(stages), 'renovation', 11))
