import { plansOf } from './floorplans'
import { isBare, projects, type Project } from './projects'
import { random } from './random'
import { table, times } from './table'
import { daysAgo } from './time'

const { int, pick, chance } = random(22)
const known = projects.where(project => !isBare(project))

/** What the sales office announces, a few lines at a time. */
const news: ((project: Project) => string)[] = [
  ({ areas }) => `本周末推出20套${areas.from}㎡以上房源，名额有限，到访可先看样板间再定。`,
  ({ name }) => `${name}样板间全新开放，每天9:00至18:00可参观，无需预约。`,
  () => '5号楼主体结构封顶，二次结构与外立面同步施工，现场可远观楼栋间距。',
  ({ price }) => `目前高层参考均价${price || '待定'}元/㎡，首付两成起，公积金和组合贷款均可办理。`,
  ({ areas }) => `加推3号楼、7号楼，建面约${areas.from}-${areas.to}㎡，主力三室两厅，南北通透。详细楼层表和一房一价请到售楼处查看，公示价格与备案价格一致。`,
  () => '园林示范区完成绿化移植，中央水景和儿童活动区已对外开放。',
  ({ manager }) => `${manager}进驻现场服务，业主咨询台设在售楼处一楼。`,
  () => '售楼处营业时间调整为8:30至19:00，地铁口有免费接驳车，每30分钟一班。',
]

export const salesNotes = table(41001, known.flatMap(project => times(project.id === 101 ? 24 : int(2, 8)).map(index => ({ project, index }))), (_, { project, index }) => ({
  projectId: project.id,
  text: news[(project.id + index) % news.length]?.(project) ?? '',
  time: daysAgo(index * 9 + int(1, 6)),
}))

export const momentKinds = ['工程进度', '开盘加推', '项目活动', '证照公示'] as const

const events: { kind: typeof momentKinds[number], title: string, text: string, remark: string }[] = [
  { kind: '工程进度', title: '4号楼完成主体封顶', text: '经过11个月的施工，4号楼顺利完成主体结构封顶，比计划提前12天。接下来将进行外墙保温、门窗安装和室内抹灰，预计明年春天完成外立面落架，届时可以在现场看到实际的立面颜色。', remark: '图文由项目工程部提供' },
  { kind: '开盘加推', title: '2号楼加推，当天去化七成', text: '本次加推共96套房源，以三室户型为主。', remark: '' },
  { kind: '项目活动', title: '工地开放日，邀请准业主走进现场', text: '准业主在工程师带领下参观了地下车库、样板层和材料展示区，并对防水、隔音、管线预埋等细节现场提问。', remark: '下一次开放日以现场通知为准' },
  { kind: '证照公示', title: '取得6号楼商品房预售许可证', text: '证照原件已在售楼处公示。', remark: '' },
  { kind: '工程进度', title: '园林开始施工', text: '苗木已进场。', remark: '' },
  { kind: '项目活动', title: '周末亲子烘焙', text: '售楼处二楼，限30组家庭，凭预约短信参加，材料免费，作品可以带回家。活动期间样板间正常开放，置业顾问全程讲解。', remark: '' },
]

/** The dated events of a project. */
export const moments = table(42001, known.flatMap(project => times(project.id === 101 ? 26 : int(3, 9)).map(index => ({ project, index }))), (_, { project, index }) => {
  const event = project.id === 101 ? events[index % events.length] ?? pick(events) : pick(events)
  return {
    projectId: project.id,
    ...event,
    planIds: event.kind === '开盘加推' || chance(0.1) ? plansOf(project.id).slice(0, 3).map(plan => plan.id) : [],
    time: daysAgo(index * 17 + int(1, 9)),
  }
})
