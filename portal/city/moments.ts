/*
 * Turns the dates and figures of each project that isn't bare into two tables: dated events on the
 * building site, and announcements of the sales office. The buildings are first split in two by
 * opening date, and both tables are written from that split. Times are counted in days from the
 * opening or the handing over, and whatever still lies ahead is dropped. That happens once, as the
 * module loads, so the tables don't grow while the program runs.
 */
import { BETWEEN_PARTS, buildings, plansOf, type Building } from './floorplans'
import { FAMOUS_PROJECT, isBare, projects, type Project } from './projects'
import { table } from './table'
import { DAY, day } from './time'

const known = projects.where(project => !isBare(project))

/** What is finished when; a project goes on sale in two parts, each with its buildings. */
interface Course { project: Project & { id: number }; blocks: Building[]; parts: [Building[], Building[]] }

/**
 * Needs at least one block, or the suffix would stand alone; callers leave out empty parts. Blocks
 * 1 and 2 give 1、2号楼.
 */
const names = (blocks: Building[]) => `${blocks.map(({ number }) => number).join('、')}号楼`

/**
 * The first part holds the blocks that open at exactly the project's own time, the second those
 * that open later; a block dated earlier would be in neither. Either part may be empty, but the
 * pair keeps both places, so callers check the length.
 */
function partsOf({ id, opened }: Course['project']): Course['parts'] {
  const blocks = buildings.where(({ projectId }) => projectId === id)
  return [blocks.filter(block => block.opened === opened), blocks.filter(block => block.opened > opened)]
}

export const momentKinds = ['工程进度', '开盘加推', '项目活动', '证照公示'] as const

/**
 * Optional fields have to be left out, not set to undefined: the table spreads an event over its
 * defaults, and an undefined would replace them.
 */
interface Event { kind: typeof momentKinds[number]; title: string; text: string; remark?: string; planIds?: number[]; time: number }

/** The best-known project tells of each building by itself: how it left the ground, and how it got its roof. */
const rising: ((block: Building) => string)[] = [
  ({ number }) => `${number}号楼的地下室顶板浇筑完成，站在围挡外已经能看到第一层。`,
  ({ floors }) => `从今天开始往上长，一共${floors}层，天气好的话大约六天一层。`,
  () => '这栋靠近规划中的中央花园，地面以下多做了一道防水。',
  () => '塔吊换到了南侧。夜里不施工，早上七点以后才会有声音。',
  () => '钢筋由监理逐根抽查，照片贴在工地门口。',
  () => '因为下雨晚了五天，后面会用周末补回来。',
  ({ perFloor }) => `每层${perFloor}户，电梯井的位置已经看得出来。`,
  () => '至此，所有楼栋都出了地面。',
]
/**
 * Chosen by the position of the block, as the lines above are. The eighth line of each list speaks
 * of the last building, so the lists fit a project of eight blocks; a ninth would get the general
 * sentence.
 */
const roofs: ((block: Building) => string)[] = [
  ({ floors }) => `第${floors}层浇筑完成。接下来砌内墙、装窗，外墙保温同时开始。`,
  () => '工人们在楼顶合了影，最年长的一位六十一岁，干了四十年。',
  () => '比计划早了九天。屋面防水要等混凝土干透，不会因此提前。',
  ({ floors }) => `从楼顶能看到江，第${floors}层拍的照片放在了售楼处。`,
  () => '施工电梯还会留三个月，拆掉以后东侧的窗才能装。',
  () => '这一栋用了改进的模板，墙面更平，内墙可以少抹一层灰。',
  () => '验收组敲了每一层的楼板，有两处要返工，已经标出来了。',
  () => '最后一栋封顶，工地上从今天起只剩下装修和园林的声音。',
]

/** What neighbours to be have done together; a number is how many came. */
const gatherings: [title: string, text: (count: number) => string][] = [
  ['工地开放日', count => `${count}组家庭走进了地下车库和样板层，问得最多的是防水和隔音。`],
  ['听监理讲怎么验房', count => `来了${count}个人，每人领到一把小锤子。敲空鼓的声音，一次就记住了。`],
  ['孩子们画的工地', count => `收到${count}张画，塔吊都画得比楼高。画贴在围挡上，一直贴到交房。`],
  ['邻居们先认识一下', count => `${count}户准业主在售楼处二楼喝茶，按楼栋坐。有两家发现孩子在同一个班。`],
  ['给小区的路投票取名', count => `一共${count * 6}票，名字会写在路牌上。`],
  ['旧书换一盆花', count => `收到${count * 4}本书，放进了以后的社区阅览室。`],
  ['设计师答疑', count => `带着自家户型图来的有${count}位，问得最多的是冰箱放哪儿。`],
]

/** A project has a course: ground, floors, roofs, permit, sale, handing over. Each thing happens once. */
function eventsOf({ project, blocks, parts }: Course): Event[] {
  const { id, opened, delivered, licence, decoration, developer, manager, households, parking, greenRate } = project
  const isFamous = id === FAMOUS_PROJECT
  const at = (days: number) => opened + days * DAY
  const before = (days: number) => delivered - days * DAY
  // One group for each block of the best-known project, otherwise one for each part that has
  // blocks. No group is empty, which tallest relies on: the maximum of no floors is -Infinity.
  const groups = isFamous ? blocks.map(block => [block]) : parts.filter(part => part.length)
  // Spreads the groups evenly over the days. From -320 to -230, two groups get just these ends,
  // and four get -320, -290, -260 and -230. The minimum of 1 keeps a single group from dividing
  // zero by zero and puts it on the first day.
  const step = (from: number, to: number, index: number) => at(from + (to - from) * index / Math.max(1, groups.length - 1))
  const tallest = (part: Building[]) => Math.max(...part.map(({ floors }) => floors))
  // The id decides everything, so nothing is drawn at random. Turns 0 and 1 lie three places apart
  // in a list of seven and can't give the same gathering. The count runs from 18 to 48: for id 10,
  // 70 % 31 is 8, which makes 26.
  const gathering = (turn: number, time: number): Event => {
    const [title, text] = gatherings[(id + turn * 3) % gatherings.length] ?? ['', () => '']
    return { kind: '项目活动', title, text: text(id * 7 % 31 + 18), time }
  }
  // A later of 0 marks the first sale, the one whose permit text quotes the licence. The permit is
  // dated seven days before its sale. Blocks may share floor plans, so the ids are made unique
  // before three are taken. An empty part gives no events.
  const sale = (part: Building[], later: number, title: string): Event[] => part.length ? [
    { kind: '证照公示', title: `取得${names(part)}预售许可证`, text: later ? '证照原件与第一批一起放在售楼处大厅。' : `${licence}。原件放在售楼处大厅，也可以在房管局网站核对。`, time: at(later - 7) },
    { kind: '开盘加推', title: `${title}，推出${names(part)}`, text: `一共${part.reduce((sum, block) => sum + block.households, 0)}套，按登记顺序选房，价格与备案价一致。`, planIds: [...new Set(part.flatMap(({ floorplans }) => floorplans))].slice(0, 3), time: at(later) },
  ] : []
  // Rows follow this order, which isn't strictly that of time: the second sale stands before day
  // 150 whatever BETWEEN_PARTS is. Readers that need the latest first have to sort.
  return [
    { kind: '工程进度', title: '动工', text: `${developer}的这个项目一共${blocks.length}栋楼、${households}户，今天打下第一根桩。`, time: at(-420) },
    { kind: '工程进度', title: '地下室完成', text: `${parking}个车位都在地下，出入口靠近小区大门，车不从花园里过。`, time: at(-350) },
    ...groups.map((part, index): Event => ({
      kind: '工程进度',
      title: `${names(part)}出地面`,
      text: (isFamous && part[0] && rising[index]?.(part[0])) || `最高的一栋${tallest(part)}层，预计${Math.ceil(tallest(part) / 5)}个月后封顶。`,
      time: step(-320, -230, index),
    })),
    gathering(0, at(-190)),
    ...groups.map((part, index): Event => ({
      kind: '工程进度',
      title: `${names(part)}封顶`,
      text: (isFamous && part[0] && roofs[index]?.(part[0])) || `第${tallest(part)}层浇筑完成，接下来砌内墙、装窗。`,
      remark: index ? '' : '图文由项目工程部提供',
      time: step(-150, -50, index),
    })),
    {
      kind: '项目活动',
      title: '样板间开放',
      text: `${plansOf(id)[0]?.area ?? ''}平方米的户型，${decoration === '精装' ? '按交付标准装修，活动家具另外标了出来' : '一间清水，一间装修好的，放在一起看'}。`,
      time: at(-40),
    },
    gathering(1, at(-20)),
    ...sale(parts[0], 0, '首次开盘'),
    ...sale(parts[1], BETWEEN_PARTS, '第二次开盘'),
    { kind: '工程进度', title: '外墙脚手架开始拆除', text: '从高往低拆，拆到哪层就能看见哪层的窗。', time: at(150) },
    { kind: '工程进度', title: '园林开始施工', text: `绿地率${greenRate}%，先种大树，再铺草皮。`, time: at(240) },
    { kind: '项目活动', title: '一起种树', text: `种下${((id * 7) % 31) + 18}棵，每棵挂了写着名字的木牌。`, time: at(300) },
    { kind: '工程进度', title: '通水通电', text: `${households}户都试了一次，记录贴在配电箱门后。`, time: before(70) },
    { kind: '证照公示', title: '竣工验收备案完成', text: '备案表在物业服务中心可以查看。', time: before(25) },
    { kind: '项目活动', title: '交房前先陪业主验一遍', text: `${manager}和工程部一起上门，问题当场记，修好再签字。`, time: before(12) },
    ...parts.flatMap((part, index): Event[] =>
      part.length
        ? [
            {
              kind: '工程进度',
              title: `${names(part)}交付`,
              text: index ? '至此全部交付，工程部留两个人在现场维修半年。' : '第一批业主拿到了钥匙，搬家的车可以停到单元门口。',
              time: delivered + index * BETWEEN_PARTS * DAY,
            },
          ]
        : [],
    ),
  ]
}

/**
 * Blocks are joined from the parts, the first part leading, so the lines told block by block
 * follow the order of sale.
 */
const courses = known.map((project): Course => {
  const parts = partsOf(project)
  return { project, parts, blocks: parts.flat() }
})

/** What has happened so far. */
const happened = <T extends { time: number }>(things: T[]) => things.filter(({ time }) => time < Date.now())

/** The dated events of a project. */
export const moments = table(42001, courses.flatMap(course => happened(eventsOf(course)).map(event => ({ projectId: course.project.id, event }))),
  (_, { projectId, event }) => ({ projectId, remark: '', planIds: [] as number[], ...event }))

/** What the sales office announces, so many days from the opening, or from the day on which homes were handed over. */
const announcements: [days: number, text: (course: Course) => string, from?: 'opened' | 'delivered'][] = [
  [-260, ({ project }) => `售楼处定在${project.address}，两个月后开放。`],
  [-200, () => '售楼处开放，每天9:00到18:00，周末不休。'],
  [-185, ({ blocks }) => `沙盘到场，${blocks.length}栋楼的位置和间距都看得清。`],
  [-170, ({ project }) => `${project.manager}进驻，服务标准和收费标准贴在大厅。`],
  [-150, ({ project }) => `户型图公布，${project.areas.from}到${project.areas.to}平方米，共${plansOf(project.id).length}种。`],
  [-130, () => '开始登记意向。登记不收费，也不排号。'],
  [-110, () => '合作银行定了三家，可以在现场做贷款预审，带身份证和收入证明。'],
  [-90, () => '清水样板间开放，没有装修，梁和管道的位置一目了然。'],
  [-70, () => '周六上午请监理讲怎么验房，二楼，不用报名。'],
  [-55, () => '地铁口到售楼处的接驳车开通，每30分钟一班，末班17:30。'],
  [-38, ({ project }) => project.decoration === '精装' ? '装修材料清单公示，样品放在一楼，可以拍照。' : '可选的门窗和管材样品放在一楼，可以拍照。'],
  [-28, () => '选房流程由公证处确认：按登记顺序，不需要找关系。'],
  [-18, ({ project }) => `一房一价表公示，均价${project.price}元/㎡，与备案价格一致。`],
  [-12, () => '到开盘为止，售楼处营业到20:00。'],
  [-3, ({ project }) => `选房通知已经发出，没有收到的请拨${project.phone}。`],
  [1, () => '昨天选房后的剩余房源已经更新，楼层表在现场和线上都能查。'],
  [4, () => '退定金的办法贴在签约室门口，签约前请先看一遍。'],
  [8, () => '周三上午公积金中心来现场办预审，带身份证就行。'],
  [13, () => '这个周末的样板间预约已满，周一到周五还有空。'],
  [17, () => '有客户问能不能先看合同，可以，空白合同在前台，随便拿。'],
  [32, () => '第一批贷款开始放款，进度可以找各自的顾问查。'],
  [60, ({ parts }) => parts[1].length ? '第二批房源剩余不多，高楼层已经选完。' : '剩余房源不多，高楼层已经选完。'],
  [120, () => '业主可以预约进工地，每月第一个周六上午，安全帽由我们准备。'],
  [210, () => '小区门牌的字体投票结束，选了最好认的那一种。'],
  [330, () => '电梯品牌和型号公示，与合同一致。'],
  [5, () => '第一批业主已经收房，剩余房源可以直接上楼看，不用戴安全帽。', 'delivered'],
  [22, ({ parts }) => `售楼处搬到${parts[0][0]?.number ?? 1}号楼一楼，进南门左转。`, 'delivered'],
  [40, () => '现房样板间增加到三套，分别在低、中、高楼层，可以对比采光。', 'delivered'],
  [66, () => '入住率过半，晚上可以来看灯。', 'delivered'],
  [90, ({ project }) => `剩余房源价格更新，均价${project.price}元/㎡，楼层表在现场和线上都能查。`, 'delivered'],
  [118, () => '车位开始租赁登记，每月300元。', 'delivered'],
  [145, () => '楼下的超市开业，营业到22:00。', 'delivered'],
  [172, () => '周六上午有老业主在售楼处喝茶，可以随便问。', 'delivered'],
  [205, () => '地下一层的充电桩增加到六十个。', 'delivered'],
  [238, () => '看房请走东门，南门这几天在换道闸。', 'delivered'],
]

/** Of what was announced, the best-known project still shows everything, and the others the last few. */
export const salesNotes = table(41001, courses.flatMap(({ project, ...course }) => {
  // Days count from the opening unless an entry says delivered. The text stays a function until
  // its time is known to have passed. A project with a price of 0 then loses the lines that quote
  // an average price.
  const said = happened(announcements.map(([days, text, from = 'opened']) => ({ text, time: project[from] + days * DAY })))
    .filter(({ text }) => project.price || !text({ project, ...course }).includes('均价'))
  // Other projects keep every third line, from a place set by their id, and of these the last two
  // to seven. Id 10 keeps places 2, 5, 8 and so on, then at most six of them, as 10 % 6 is 4. Last
  // is meant by place in the list, not by time.
  return (project.id === FAMOUS_PROJECT ? said : said.filter((_, index) => (index + project.id) % 3 === 0).slice(-2 - project.id % 6))
    .map(({ text, time }) => ({ projectId: project.id, text: text({ project, ...course }), time }))
}), (_, note) => note)

/** The days on which the parts of a project come on sale, or are handed over. */
export const datesOf = (project: Project & { id: number }, first: number) =>
  partsOf(project).flatMap((part, index) =>
    part.length ? [{ date: day(first + index * BETWEEN_PARTS * DAY), blocks: part.map(({ number }) => `${number}号楼`).join('、') }] : [],
  )
