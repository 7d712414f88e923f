import { city } from '../city'
import { estateOf } from '../city/estates'
import { day, daysAgo } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { done, refused, script, type Ask } from '../script'
import { isPhone, keepLead } from '../shared/lead'

/** What inspections have found, each in a home that was just handed over. */
const findings = [
  '客厅东墙有三处空鼓，最大约20×15厘米；阳台门密封条老化，建议更换。其余墙面、地面平整度合格。',
  '卫生间闭水试验48小时无渗漏。主卧窗框与墙体之间有两道细缝，开发商已承诺七天内修补。',
  '厨房排烟道止逆阀装反，当场联系施工方改正。电路漏保测试全部正常。',
  '入户门下沿刮擦地面，合页需要调整。次卧插座有一处零火线接反，已贴标记，不要使用。',
  '顶层露台找坡不足，下雨会积水，建议重做防水后再铺砖。室内净高2.81米，与合同一致。',
  '墙面垂直度、阴阳角全部合格，是今年少见的好房子。仅有玄关地砖一块空鼓。',
]
const cases = Array.from({ length: 24 }, (_, index) => {
  const home = city.sales.rows[index * 5 + 2]!
  return { id: index + 1, home, time: daysAgo(index * 6 + 3), result: findings[index % findings.length]! }
})

const agents = () => city.agents.rows.slice(0, 4).map(({ userId }) => {
  const { nickname, headimg, phone } = city.users.must(userId)
  return { url: link.agent(userId), headimg, rz_img: '', nickname, desc: '验房预约与答疑', phone, chaturl: link.chat(userId) }
})
const row = ({ id, home }: typeof cases[number]) => ({
  url: `/pagesI/index/yanfang_anli_detail?id=${id}`, thumb: photo('room', `inspection${id}`, { w: 690, h: 430 }), hname: estateOf(home).name, roof: `${home.id % 9 + 1}栋`, ld: `${home.id % 9 + 1}栋 ${home.layout}`, units: home.layout, area: home.area,
})
const steps = (...all: [title: string, desc: string][]) => all.map(([title, desc], index) => ({ num: index + 1, title, desc }))

export default script({
  read: {
    yanfang_home: () => ({
      title: '免费验房',
      topImg: [photo('banner', 31, { w: 750, h: 380, text: '免费验房 工程师上门，问题当场看' })],
      msgList: city.users.rows.slice(10, 20).map(({ headimg, phone }, index) => ({ headimg, phone: `${phone.slice(0, 3)}****${phone.slice(-4)}`, desc: `${index + 2}分钟前预约了验房` })),
      interval: 3000,
      duration: 800,
      brief: '收房前，请工程师带着专业仪器上门检查一遍。水、电、墙面、门窗、防水五大类一百多项，出具书面报告，帮您和开发商沟通整改。',
      lcList: [['预约报名', 'img/jqkp.png'], ['电话确认', 'my/gw.png'], ['上门验房', 'img/used_icon/wymf.png'], ['出具报告', 'my/rz01.png']].map(([txt, icon]) => ({ txt, icon: `/static/${icon}` })),
      anliList: cases.slice(0, 5).map(row),
      xuzhiList: steps(['谁可以报名', '已收到交房通知、尚未装修的新房业主。'], ['要准备什么', '购房合同和交房通知书，现场需要通水通电。'], ['要多长时间', '100平米左右的房子约需两小时。']),
      buzhouList: steps(['看资料', '核对竣工验收备案表和房屋测绘面积。'], ['量尺寸', '测净高、开间、进深、垂直度和平整度。'], ['查水电', '通电测试每个插座，通水检查每处接口。'], ['验防水', '卫生间和阳台做闭水试验。'], ['写报告', '当场列出问题清单，三天内复核整改。']),
      button_text: '免费预约验房',
      agents: agents(),
      share: share('/pagesI/index/yanfang_new', '免费验房', '收房前先验一遍'),
    }),
    yanfang_anli: ask => ({ title: '验房案例', ...ask.page(cases, row), agents: agents(), share: share('/pagesI/index/yanfang_anli', '验房案例', '看看别人家验出了什么') }),
    yanfang_anli_detail: (ask) => {
      const found = cases.find(({ id }) => id === ask.number('id'))
      if (!found) return refused('案例不存在')
      const { url, thumb, hname, roof, units, area } = row(found)
      const imgs = [1, 2, 3].map(part => photo('room', `inspection${found.id}-${part}`, { w: 690, h: 518 }))
      return { title: '验房案例', detail: { thumb, hname, roof, title: '验房结果', yfsj: day(found.time), units, area, result: found.result, imgs }, agents: agents(), share: share(url, `${hname}验房案例`, found.result.slice(0, 30), thumb) }
    },
  },
  write: { yanfang_sign },
})

/** Without a number nobody could call back: that of the account serves, if there is one. */
function yanfang_sign(ask: Ask) {
  const phone = ask.text('phone') || (ask.user?.phone ?? '')
  if (!isPhone(phone)) return refused('请留下手机号，工程师会与您确认时间')
  keepLead(ask, { about: 'inspection', objectId: 0, phone, text: `${ask.text('cell')} ${ask.text('roof')}` })
  return done('预约成功，工程师会尽快与您确认时间')
}
