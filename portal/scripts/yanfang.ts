/*
 * Offers free home inspections: a landing page, a list of past cases with their details, and a
 * form for booking. The cases are made up once, when the module loads, from delivered projects and
 * their floor plans, and stay fixed after that. Bookings live in a table that starts with six rows
 * and grows with yanfang_sign, so the next yanfang_home already shows the new one. List and detail
 * both go through row, which keeps them in agreement.
 */
import { city } from '../city'
import { masked } from '../city/customers'
import { Table } from '../city/table'
import { ago, day, daysAgo } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { badgeOf } from '../rows/people'
import { done, refused, script, type Ask } from '../script'
import { isPhone, keepLead } from '../shared/lead'

/** What inspections find, and the picture that shows it. */
const findings = [
  ['墙地面', '客厅东墙有三处空鼓，最大的约20×15厘米，已圈出，等施工方铲掉重做。'],
  ['门窗', '主卧窗框与墙体之间有一道细缝，下雨会渗水，需要重新打胶。'],
  ['水电', '次卧床头的插座零火线接反，已贴标记，改好之前不要使用。'],
  ['防水', '卫生间闭水四十八小时，楼下顶面没有水印，防水合格。'],
  ['入户门', '入户门下沿刮地，合页需要调整，门框右侧有一处磕碰。'],
  ['尺寸', '室内净高2.81米，各房间开间、进深与合同附图一致。'],
  ['墙地面', '餐厅墙面阴角偏差6毫米，超出标准，开发商答应七天内修平。'],
  ['水电', '厨房水压正常，配电箱里有一路漏电保护跳得慢，当场更换。'],
  ['门窗', '阳台推拉门的密封条短了一截，关上后还能听见风声。'],
] as const

/**
 * Worked out at load, so a project that gets the tag later brings no cases until a restart.
 */
const delivered = city.projects.where(({ tags }) => tags.includes('现房'))

/** Homes that their buyers have had inspected before they took them over, the newest first. */
const cases = Array.from({ length: 24 }, (_, index) => {
  // Projects take turns, and the plan moves on once all have had one. With 5 delivered projects,
  // index 7 takes project 7 % 5 = 2 and plan 1, provided the project has more than one plan.
  const project = delivered[index % delivered.length]!
  // Plans without buildings are left out: the building is picked by index modulo their number, and
  // modulo 0 gives NaN.
  const plans = city.floorplans.where(({ projectId, buildings }) => projectId === project.id && buildings.length > 0)
  const plan = plans[Math.floor(index / delivered.length) % plans.length]!
  const building = city.buildings.must(plan.buildings[index % plan.buildings.length]!)
  // Some homes have hardly a fault.
  const found = index % 6 === 4 ? [findings[5]] : [0, 2, 4].map(step => findings[(index * 2 + step) % findings.length]!)
  // The id is given before sorting, so it doesn't tell the place in the list. Inspections lie 1,
  // 3, 5 up to 47 days back, but never before the project was delivered. As for the findings,
  // index 1 gets numbers 2, 4 and 6, while index 4 gets number 5 alone.
  return { id: index + 1, project, plan, roof: `${building.number}栋`, time: Math.max(project.delivered, daysAgo(index * 2 + 1)), found }
}).sort((a, b) => b.time - a.time)

type Case = typeof cases[number]

const caseUrl = ({ id }: Case) => `/pagesI/index/yanfang_anli_detail?id=${id}`
const thumbOf = ({ id, project }: Case) => photo('facade', `${project.id}-${id}`, { w: 690, h: 430 })
const row = (one: Case) => ({ url: caseUrl(one), thumb: thumbOf(one), hname: one.project.name, roof: one.roof, units: one.plan.layout, area: one.plan.area })
const sample = (one: Case) => ({ url: caseUrl(one), thumb: thumbOf(one), hname: one.project.name, ld: `${one.roof} ${one.plan.layout}` })

/** Who has booked an inspection. */
const bookings = new Table<{ userId: number; phone: string; time: number }>(196501)
for (const [index, userId] of [8, 22, 13, 7, 16, 10].entries()) {
  // Added from the oldest, five days ago, to the newest, so that the order of adding is also the
  // order of time.
  bookings.add({ userId, phone: city.users.must(userId).phone, time: daysAgo(5 - index, 9 + index * 2) })
}

/**
 * Built anew for each answer, so changes to a user's name or picture show at once. An agent for
 * whom no plate is found is said to cover the whole city.
 */
const agents = () => city.agents.rows.slice(0, 4).map(({ userId, plateIds }) => {
  const user = city.users.must(userId)
  return {
    url: link.agent(userId),
    headimg: user.headimg,
    rz_img: badgeOf(user),
    nickname: user.nickname,
    desc: `负责${city.plates.some(plateIds)[0]?.name ?? '全城'}`,
    phone: user.phone,
    chaturl: link.chat(userId),
  }
})
const steps = (...all: [title: string, desc: string][]) => all.map(([title, desc], index) => ({ num: index + 1, title, desc }))

export default script({
  read: {
    yanfang_home: () => ({
      title: '免费验房',
      topImg: [photo('inspection', 1, { w: 750, h: 440, text: '免费验房|工程师上门，问题当场看' })],
      msgList: bookings.rows
        .slice(0, 8)
        .map(({ userId, phone, time }) => ({ headimg: city.users.get(userId)?.headimg ?? '', phone: masked(phone), desc: ` ${ago(time)}预约了验房` })),
      interval: 3000,
      duration: 800,
      brief: '收房前，请工程师带着仪器上门检查一遍：水、电、墙面、门窗、防水，一百多项逐一看过，问题写进报告，帮您和开发商沟通整改。',
      lcList: [
        ['预约报名', 'img/jqkp.png'],
        ['电话确认', 'my/gw.png'],
        ['上门验房', 'img/used_icon/wymf.png'],
        ['出具报告', 'my/rz01.png'],
      ].map(([txt, icon]) => ({ txt, icon: `/static/${icon}` })),
      anliList: cases.slice(0, 5).map(sample),
      xuzhiList: steps(
        ['谁可以报名', '已收到交房通知、尚未装修的新房业主。'],
        ['要准备什么', '购房合同和交房通知书，现场需要通水通电。'],
        ['要多长时间', '100平米左右的房子约需两小时。'],
      ),
      buzhouList: steps(
        ['看资料', '核对竣工验收备案表和房屋测绘面积。'],
        ['量尺寸', '测净高、开间、进深、垂直度和平整度。'],
        ['查水电', '通电测试每个插座，通水检查每处接口。'],
        ['验防水', '卫生间和阳台做闭水试验。'],
        ['写报告', '当场列出问题清单，三天内复核整改。'],
      ),
      button_text: '免费预约验房',
      agents: agents(),
      share: share('/pagesI/index/yanfang_new', '免费验房', '收房前先验一遍', photo('inspection', 0, { w: 300, h: 300, text: '报告' })),
    }),
    yanfang_anli: ask => ({
      title: '验房案例',
      ...ask.page(cases, row),
      agents: agents(),
      share: share('/pagesI/index/yanfang_anli', '验房案例', '看看别人家验出了什么', photo('inspection', 0, { w: 300, h: 300, text: '墙地面' })),
    }),
    yanfang_anli_detail(ask) {
      // The id is searched for, not used as an index, because the list is sorted by time.
      const one = cases.find(({ id }) => id === ask.number('id'))
      if (!one) return refused('案例不存在')
      // The url is split off for the share link; what remains is exactly what the list shows of
      // this case.
      const { url, ...home } = row(one)
      const imgs = one.found.map(([scene], index) => photo('inspection', `${one.id}-${index}`, { w: 690, h: 430, text: scene }))
      // Several findings are numbered from 1, one to a line; a single one stands without a number.
      const result = one.found.map(([, text], index) => (one.found.length > 1 ? `${index + 1}. ${text}` : text)).join('\n')
      return {
        title: '验房案例',
        detail: { ...home, title: '验房结果', yfsj: day(one.time), result, imgs },
        agents: agents(),
        share: share(url, `${home.hname}验房案例`, one.found[0]![1], home.thumb),
      }
    },
  },
  write: { yanfang_sign },
})

/** Without a number nobody could call back: that of the account serves, if there is one. */
function yanfang_sign(ask: Ask) {
  // An empty field must fall back to the account as well, which ?? would not do.
  const phone = ask.text('phone') || (ask.user?.phone ?? '')
  if (!isPhone(phone)) return refused('没有手机号，工程师无法联系您。请登录，或授权本机号码后再预约')
  // No project belongs to an inspection, hence objectId 0. The row is added in a callback, which
  // leaves it to keepLead whether and when that happens. A booking without an account gets userId
  // 0, for which yanfang_home shows an empty picture.
  keepLead(ask, { about: 'inspection', objectId: 0, phone, text: `${ask.text('cell')} ${ask.text('roof')}` }, () =>
    bookings.add({ userId: ask.user?.id ?? 0, phone, time: Date.now() }),
  )
  return done('预约成功，工程师会尽快与您确认时间')
}
