/*
 * Serves the list of events and the pages of four that take sign-ups. A sign-up is kept as a lead
 * in city.leads whose about holds the event's act, and signedUp reads the leads back by that same
 * string. The act therefore has to agree in the write table at the end, in the event's page and in
 * its row of the list. Sites and tour projects are picked once at load, while dates and counts are
 * worked out on each request.
 */
import { city } from '../city'
import { consultantsOf } from '../city/people'
import { day, daysAgo, saturdayAfter } from '../city/time'
import { DESIGNER, TRIAL_AGENT } from '../city/users'
import { link, share } from '../links'
import { photo } from '../photo'
import { done, refused, script, type Ask } from '../script'
import { keepLead } from '../shared/lead'
import { sentBefore } from '../shared/sentBefore'
import { entered } from './61'

const at = (page: string) => `/pagesD/index/${page}`
/**
 * Events differ by motif and words; h is 350 unless a page asks for a taller or flatter picture.
 */
const banner = (motif: string, words: string, h = 350) => photo('tool', motif, { w: 750, h, text: words })

/** Whoever signs up is told by the family name and the ends of the number. */
const masked = (name: string, phone: string) => ({ username: `${name.slice(0, 1)}**`, phone: `${phone.slice(0, 3)}****${phone.slice(-4)}` })
/**
 * Sign-ups that fill the list while an event has few of its own.
 */
const before = [['赵', '13900000021'], ['林', '15800000034'], ['何', '18600000017'], ['周', '13800000052'], ['谢', '15000000046']] as const

/** What an event shows of those who have signed up, the newest first. */
function signedUp(act: string, start: number) {
  // The count and the names are separate: start is a base figure to which real leads are added,
  // while the list is cut to eight. With two leads all five fillers still show, making seven; with
  // six leads only two fillers fit; from eight on there are none.
  const own = city.leads.where(({ about }) => about === act)
  return {
    bmCount: start + own.length,
    baoming: [...own.map(({ name, phone }) => masked(name, phone)), ...before.map(([name, phone]) => masked(name, phone))].slice(0, 8),
  }
}

/**
 * One handler serves all four events, since the act in the request both selects the write and
 * becomes the lead's about.
 */
const signUp = (ask: Ask) => {
  const about = ask.text('act')
  const phone = ask.text('phone')
  // A phone can join several events but each only once, as about is compared too. A repeated
  // request is exempt, or it would be refused because of the lead it left the first time.
  if (!sentBefore(ask, city.leads.rows) && city.leads.rows.some(lead => lead.about === about && lead.phone === phone)) return refused('您已经报过名了')
  // Empty parts are dropped before joining, so a form with only one of the two fields leaves no
  // stray space.
  keepLead(ask, { about, objectId: 0, phone, text: [ask.text('loupan'), ask.text('num')].filter(Boolean).join(' ') })
  return done('报名成功')
}

/**
 * Skips the first four projects on sale and takes up to eight. The first half is this week's tour,
 * the second half the last one's; with fewer on sale the lists just get shorter.
 */
const tours = city.projects.where(({ saleState }) => saleState === 1).slice(4, 12)
const [thisTime, lastTime] = [tours.slice(0, 4), tours.slice(4)]
/** Only what has been handed over unfinished is being done up. */
const site = city.projects.rows.find(({ delivered, decoration }) => delivered < Date.now() && decoration === '毛坯')!
/**
 * daysAgo counts backwards, so the minus sign gives a day ahead.
 */
const next = (days: number) => day(daysAgo(-days))

/**
 * A function and not a constant, so that dates and counts are fresh on each request. The base
 * figures must equal those on the events' own pages: with two leads, both the list and the tour
 * page say 355. Where showuser is 0 the usercount is left empty, and rows with acstatus 2 carry
 * the label of an ended event.
 */
const rows = () => [
  {
    url: at('kanfangtuan'),
    thumb: banner('bus', '周末看房团 专车接送 一天看四盘'),
    acstatus: 1,
    title: '周末看房团',
    stitle: '专车接送，一天看四个楼盘',
    descs: `发车时间：${day(saturdayAfter())} 09:00`,
    showuser: 1,
    usercount: String(signedUp('kanfangtuanbm', 353).bmCount),
    btnname: '我要报名',
  },
  {
    url: at('free_design'),
    thumb: banner('sofa', '免费设计 三套方案随您挑'),
    acstatus: 1,
    title: '免费设计',
    stitle: '新家什么样，先看看再装',
    descs: '',
    showuser: 1,
    usercount: String(signedUp('freedesignbm', 1286).bmCount),
    btnname: '免费领取',
  },
  {
    url: at('kangongdi'),
    thumb: banner('crane', '看工地学装修 水电墙地现场讲'),
    acstatus: 1,
    title: '看工地，学装修',
    stitle: '',
    descs: `集合时间：${next(6)} 14:00`,
    showuser: 1,
    usercount: String(signedUp('kangongdibm', 97).bmCount),
    btnname: '我要报名',
  },
  {
    url: at('zhicaihui'),
    thumb: banner('handshake', '建材直采会 厂家直供 没有中间商'),
    acstatus: 1,
    title: '建材直采会',
    stitle: '瓷砖、洁具、门窗、灯具一次配齐',
    descs: '诺城会展中心2号馆',
    showuser: 0,
    usercount: '',
    btnname: '去看看',
  },
  {
    url: '/pagesI/jizi/home?id=2',
    thumb: banner('gift', '集字送好礼 每天都能抽'),
    acstatus: 1,
    title: '集字送好礼',
    stitle: '集齐一套字，到售楼处领奖',
    descs: '',
    showuser: 0,
    usercount: '',
    btnname: '去集字',
  },
  {
    url: '/pagesI/1111/home',
    thumb: banner('calendar', '双11好房节 拆盲盒 抽大奖'),
    acstatus: 1,
    title: '双11好房节',
    stitle: '拆盲盒，抢特价，抽大奖',
    descs: '',
    showuser: 0,
    usercount: '',
    btnname: '去看看',
  },
  {
    url: '/pagesE/activity/svideo/home',
    thumb: banner('phone', '短视频大赛 为喜欢的楼盘点赞'),
    acstatus: 1,
    title: '短视频大赛',
    stitle: '看视频点赞，还有红包',
    descs: '',
    showuser: 0,
    usercount: '',
    btnname: '去点赞',
  },
  {
    url: '/pagesE/activity/61/home',
    thumb: banner('house', '小小讲房人 带你看我家'),
    acstatus: 1,
    title: '六一少儿风采大赛',
    stitle: '小朋友讲自己的家',
    descs: '',
    showuser: 1,
    usercount: String(entered()),
    btnname: '去投票',
  },
  {
    url: '/pagesE/activity/gfj/home',
    thumb: banner('key', '购房节 抽奖领券抢特价房'),
    acstatus: 1,
    title: '7月购房节',
    stitle: '',
    descs: '',
    showuser: 0,
    usercount: '',
    btnname: '去看看',
  },
  {
    url: '/pagesI/jizi/home?id=3',
    thumb: banner('savings', '集字活动 感谢参与'),
    acstatus: 2,
    title: '集字送好礼第一期',
    stitle: '奖品已全部送出',
    descs: '',
    showuser: 1,
    usercount: '2041',
    btnname: '已结束',
  },
  {
    url: '/pagesI/newyear2022/home',
    thumb: banner('redPacket', '新年置业 红包不停'),
    acstatus: 2,
    title: '新年置业节',
    stitle: '',
    descs: '',
    showuser: 1,
    usercount: '3618',
    btnname: '已结束',
  },
]

export default script({
  read: {
    // The rows already have the shape the page wants, so they pass through unchanged, six to a
    // page: eleven rows make pages of six and five.
    aclist: ask => ({ ...ask.page(rows(), row => row, 6), share: share(at('act_list'), '看房团、直采会，活动都在这里', '免费参加，名额有限') }),
    // The chat opens with the first designer among the users, or with TRIAL_AGENT when there is
    // none.
    free_design: () => ({
      ...signedUp('freedesignbm', 1286),
      chatbtn: '在线咨询',
      chaturl: link.chat(city.users.where(({ group }) => group === DESIGNER)[0]?.id ?? TRIAL_AGENT),
      phonebtn: '电话咨询',
      phone: '0500-88000088',
      share: share(at('free_design'), '免费设计，三套方案随您挑', '留下户型，设计师一天内回电'),
    }),
    // The date is worked out anew wherever it appears, in the text as in the news. A project
    // without consultants is still said to have one, through the fallback to 1.
    kanfangtuan: () => ({
      ...signedUp('kanfangtuanbm', 353),
      banner: [banner('bus', '周末看房团 专车接送 一天看四盘', 400)],
      desc: `${day(saturdayAfter())}上午九点，诺城体育中心南门发车，一天看四个在售楼盘，午餐和保险由主办方承担。每组家庭最多四人，满二十人成团。`,
      processtit: '',
      process: [
        banner('calendar', '一、报名 留下姓名和电话', 300),
        banner('chat', '二、确认 客服提前一天回电', 300),
        banner('map', '三、看房 专车带您看四个楼盘', 300),
      ],
      news: thisTime.map(project => ({
        date: day(saturdayAfter()),
        title: `本期看房：${project.name}`,
        photo: photo('facade', project.id, { w: 690, h: 388 }),
        content: `${project.name}位于${project.address}，现场有${consultantsOf(project.id).length || 1}位顾问讲解，可以进样板间。`,
      })),
      photos: lastTime.map((project, index) => ({
        photo: photo('sample', `${project.id}-${index}`, { w: 690, h: 430 }),
        title: `上期看房团在${project.name}样板间`,
      })),
      share: share(at('kanfangtuan'), '周末看房团，专车接送', '一天看四个在售楼盘，免费报名'),
    }),
    // Needs a project that is handed over and undecorated, as site is asserted to exist. Photos
    // come in three groups of six, numbered 0 to 17: the last of the third group is 2 * 6 + 5.
    kangongdi: () => ({
      ...signedUp('kangongdibm', 97),
      time: `${next(6)} 14:00`,
      addr: `${site.address} ${site.name}3号楼`,
      photos: [0, 1, 2].map(part => Array.from({ length: 6 }, (_, index) => photo('renovation', part * 6 + index, { w: 400, h: 400 }))),
      desc: '<p>正在装修的新房现场开放，项目经理按工序讲解：</p><p>1、水电走线怎么看横平竖直；</p><p>2、防水要做几遍，闭水试验看什么；</p><p>3、瓷砖空鼓怎么敲出来。</p><p>现场提供安全帽，请穿平底鞋。</p>',
      share: share(at('kangongdi'), '看工地，学装修', '水电、防水、瓷砖，现场讲给您听'),
    }),
    // Numbers its photos from 20 to 25, clear of those on the building-site page. The base of 216
    // stands only here, because this event's row in the list shows no count.
    zhicaihui: () => ({
      ...signedUp('zhicaihuibm', 216),
      photos: Array.from({ length: 6 }, (_, index) => photo('renovation', index + 20, { w: 400, h: 400 })),
      desc: '<p>报名后，客服会在一个工作日内与您确认家里的户型和所需材料。</p><p>活动当天凭手机号签到，领取直采价目表。</p>',
      share: share(at('zhicaihui'), '建材直采会，厂家直供', '瓷砖、洁具、门窗、灯具一次配齐'),
    }),
  },
  write: { freedesignbm: signUp, kanfangtuanbm: signUp, kangongdibm: signUp, zhicaihuibm: signUp },
})
