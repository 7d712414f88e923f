/*
 * Answers the requests of the 双11 campaign: its home page, boxes to open, group buys, second-hand
 * homes and the lottery. Shared campaign code supplies page heads, projects, homes and claims, and
 * the helpers here rename its fields to the spelling that these pages read. Group buys live in a
 * table of this module that is filled on loading; joining one keeps a lead and raises the count in
 * its row. The lottery operations are borrowed from another script, some of them with fields laid
 * over.
 */
import { city } from '../city'
import { collectings } from '../city/jizi'
import { prizes } from '../city/prizes'
import type { Project } from '../city/projects'
import { Table } from '../city/table'
import { DAY, second } from '../city/time'
import { link, share } from '../links'
import { photo } from '../photo'
import { areaText, distText } from '../rows/projects'
import { done, refused, script, type Ask } from '../script'
import { campaign } from '../shared/campaign'
import { keepLead } from '../shared/lead'
import { sentBefore } from '../shared/sentBefore'
import { orderLook } from './esf/orders'
import { doPrize, lottery_mywin, lottery_prize, lottery_winhis, shareLottery } from './jifen/lottery'

const festival = campaign({ folder: '1111', title: '双11好房节', slogan: '一年一度，好房一起抢', days: 10 })
/**
 * Read once on loading. The order of projects matters below: it decides which get a group buy,
 * which name stands by a gift and what comes out of a box.
 */
const { projects, at } = festival
/** Its header is clear, so the words of its pictures begin below it. */
const head = (page: string, heading = '双11好房节') => ({
  ...festival.head(page, heading),
  topimg: [photo('tool', 'redPacket', { w: 750, h: 400, text: `${heading} 一年一度，好房一起抢` })],
})

const house = (project: Project) => {
  // The four fields are taken out of the rest so that they go out under their new names only.
  const { houseurl, saletext, salestate, disttext, ...rest } = festival.house(project)
  return { ...rest, url: houseurl, saleText: saletext, saleState: salestate, distText: disttext, areaText: `${areaText(project)}㎡`, button: '立即报名' }
}

/** Group buys: one ends today, one is over, one has no end. */
const groups = new Table<{ projectId: number; title: string; text: string; days: number | undefined; joined: number }>(1)
// Title, days and count are matched by position, so the three lists must stay as long as the
// slice. Days count from today: 0 ends tonight, -2 ended two days ago, and undefined means no end,
// which is why it alone has no fallback.
projects.slice(0, 6).forEach(({ id, name }, index) =>
  groups.add({
    projectId: id,
    title: ['总价立减8000元', '送全屋空调', '送两年物业费', '成团享98折', '送精装厨房', '送地下车位优惠券'][index] ?? '',
    days: [9, 0, 5, -2, undefined, 14][index],
    joined: [36, 12, 0, 58, 7, 21][index] ?? 0,
    text: `${name}专为双11好房节推出的团购，满10人成团。报名后由专属顾问联系，签约时与楼盘当期优惠同享。`,
  }),
)
/**
 * Reckoned anew from the current day on each call, so a group with 5 days left still has 5
 * tomorrow. The time is set to the last second of that day. The test is for undefined because 0 is
 * a real value here.
 */
const endOf = ({ days }: typeof groups.rows[number]) => days === undefined ? '' : second(new Date(Date.now() + days * DAY).setHours(23, 59, 59, 0))
/**
 * A group without an end counts as 1 day and so stays open, as does one with 0; only negative days
 * close it. tuan_info and saveTuanGou repeat this test and must agree with it, or a button would
 * promise what the server refuses.
 */
const group = (row: typeof groups.rows[number]) => {
  const { name, thumb } = city.projects.must(row.projectId)
  return { url: `${at('group_detail')}?id=${row.id}`, thumb, hname: name, title: row.title, end_time: endOf(row), btn: (row.days ?? 1) < 0 ? '已结束' : '立即参团' }
}

/**
 * The name labels a tab, val is what the client sends back as type, and fits picks the homes. The
 * kinds overlap: a home of 79㎡ near a school is in two of them. 80㎡ is no longer small, and large
 * begins at three rooms.
 */
const kinds = [
  { name: '急售好房', val: 'urgent', fits: (sale: Sale) => sale.urgent }, { name: '小户型', val: 'small', fits: (sale: Sale) => sale.area < 80 },
  { name: '三室以上', val: 'large', fits: (sale: Sale) => sale.rooms > 2 }, { name: '近学校', val: 'school', fits: (sale: Sale) => sale.tags.includes('近学校') },
]
type Sale = ReturnType<typeof festival.homes>[number]
/**
 * Takes the request first, because festival.home needs it, and returns the function that shapes
 * single rows.
 */
const sale = (ask: Ask) => (row: Sale) => {
  const { username, ...rest } = festival.home(ask)(row)
  return { ...rest, distText: distText(row), nickname: username, chatbtn: '在线咨询' }
}
/**
 * Without a kind every home passes, so an unknown or absent type lists them all.
 */
const salesOf = (kind: typeof kinds[number] | undefined) => festival.homes().filter(kind?.fits ?? (() => true))

/**
 * Gifts are prizes with a worth that cost no points. The index counts after that filter, so the
 * first gift goes with the first project; once projects run out the name is empty.
 */
const gifts = () =>
  prizes
    .where(({ worth, points }) => worth && !points)
    .map(({ name, thumb }, index) => ({ url: at('lottery'), thumb, name: name.replace('\n', ''), hname: projects[index]?.name ?? '' }))
/**
 * An entry has either a url to another page or, with an empty url, a mao in its place.
 */
const menu = (name: string, img: string, url: string, mao = '') => ({ name, img: `/static/${img}`, url, mao })

const game = collectings.must(2)

export default script({
  read: {
    // The menu entry 集字 and the jizi block both take their link from game, so they lead to the
    // same page. Without any live room the url, thumb and title of the live block are empty texts.
    home_base: () => ({
      data: {
        ...head('home'),
        goodtit: '今日好房',
        goodhouse: projects.slice(0, 5).map(house),
        menuList: [
          menu('开盲盒', 'img/jqkp.png', at('xiang')),
          menu('抽大奖', 'img/tz_hd.png', at('lottery')),
          menu('惊喜礼', 'my/new_fuli.png', at('lottery_list')),
          menu('集字', 'my/coupon.png', `/pagesI/jizi/home?id=${game.id}`),
          menu('超值团购', 'my/special.png', '', 'editor_list'),
          menu('看直播', 'img/bm_sp.png', '', 'live_section'),
          menu('二手房', 'my/chushou.png', '', 'esf_type'),
          menu('全部团购', 'img/used_icon/phb.png', at('group_list')),
        ],
        calendar: [photo('banner', 81, { w: 702, h: 300, text: '活动日历 开箱、抽奖、团房，天天有好礼' })],
        jizi: {
          name: `集齐“${game.phrase}”，得${game.gift}`,
          thumb: photo('banner', 82, { w: 702, h: 292, text: '集字送好礼 集齐就能兑奖' }),
          url: `/pagesI/jizi/home?id=${game.id}`,
          house: projects[0] && house(projects[0]),
        },
        tuangou: groups.rows.slice(0, 4).map(group),
        prize: gifts(),
        prizemore: at('lottery_list'),
        live: {
          show: true,
          url: city.lives.rows[0] ? link.live(city.lives.rows[0].id) : '',
          thumb: city.lives.rows[0]?.thumb ?? '',
          title: city.lives.rows[0]?.title ?? '',
          desc: '主播带您逛好房，直播间里发红包',
          button: '进直播间',
          codename: '',
          codeurl: '',
          codebtn: '',
        },
      },
    }),
    // Tabs and lists both come from kinds in the same order, so the client can match them by
    // position. Each list holds three homes at most.
    home_esf: ask => ({ data: { tab: kinds.map(({ name }) => ({ name })), list: kinds.map(kind => salesOf(kind).slice(0, 3).map(sale(ask))) } }),
    // The lower bound belongs to a group and the upper one doesn't, so a price of 13000 appears
    // under 改善好房 only. A project without a price has 0 and lands in the first group. Number is
    // needed because the mixed arrays type their bounds as string or number.
    xiang_base: () => ({
      data: {
        ...head('xiang', '好房开箱'),
        rulesbtn: '规则',
        rulestit: '开箱规则',
        rulescont: '<p>1、点击盒子即可开箱，每次里面的楼盘都不一样。</p><p>2、看中哪个楼盘，可直接报名或拨打电话。</p>',
        goodhouse: [
          ['刚需好房', 0, 13000],
          ['改善好房', 13000, 1e9],
        ].map(([name, from, to]) => ({
          name,
          list: projects
            .filter(({ price }) => price >= Number(from) && price < Number(to))
            .slice(0, 8)
            .map(house),
        })),
      },
    }),
    /** Other projects each time. */
    xiang_box: () => {
      // Each call moves on by three, for all users together. The doubled list lets a box run past
      // the end: with 10 projects the fourth call starts at 9 and takes projects 9, 0 and 1, and
      // the fifth starts at 2.
      const from = (boxes++ * 3) % projects.length
      return { data: [...projects, ...projects].slice(from, from + 3).map(house) }
    },
    tuan_base: () => ({ data: { ...head('group_list', '超值团购'), list: groups.rows.map(group) } }),
    tuan_info: ask => {
      // This id is the group's own; the project is found through the row's projectId.
      const row = groups.get(ask.number('id'))
      if (!row) return refused('团购不存在或已下架')
      const { id, name, thumb, price } = city.projects.must(row.projectId)
      const own = house(city.projects.must(id))
      return {
        ...done(''),
        data: {
          pagetitle: '全民团房',
          thumb: photo('facade', id, { w: 750, h: 420 }),
          scount: row.joined,
          end_time: endOf(row),
          title: `${name} ${row.title}`,
          fangyuandesc: '满10人成团，先到先得',
          content: `<p>${row.text}</p>`,
          house: { hid: id, hname: name, url: own.url, thumb, dist: own.distText, price: price || '', phone: own.phone },
          tips: '活动最终解释权归楼盘所有',
          button: (row.days ?? 1) < 0 ? '已结束' : '我要参团',
          isover: (row.days ?? 1) < 0,
          editorInfo: {
            show: true,
            footer: '加小编',
            name: '团房小编',
            code: photo('qr', 'group-editor', { text: 'https://veranto.example/editor' }),
            desc: '扫码加小编，拉您进团购群',
            wxid: 'veranto-1111',
          },
          share: share(`${at('group_detail')}?id=${row.id}`, `${name} ${row.title}`, '一起来组团', thumb),
        },
      }
    },
    esf_base: () => ({ data: { ...head('esf_list', '二手好房'), tab: kinds.map(({ name, val }) => ({ name, val })) } }),
    esf_list: ask => ({ data: ask.page(salesOf(kinds.find(({ val }) => val === ask.text('type'))), sale(ask)) }),
    // The borrowed reply is spread first, so that title, recomendHouse and share here win over
    // fields of the same name.
    lottery_prize: ask => ({
      ...lottery_prize(ask),
      title: '双11抽奖',
      recomendHouse: { title: '', dots: false, autoplay: false, list: [] },
      share: { ...share(at('lottery'), '双11抽奖', '我抽到了好礼，你也来试试'), mini: true, addLottery: true },
    }),
    lottery_winhis,
    lottery_mywin,
    lottery_base: () => ({ ...head('lottery_list', '惊喜礼'), list: gifts() }),
  },
  write: {
    doPrize,
    shareLottery,
    saveOrderLook: orderLook,
    saveOrderHouse: festival.claims.tuangouSave,
    // A missing group and one that is over get the same refusal. Someone has joined when a lead
    // exists with the same group and phone, and is then refused, unless sentBefore recognises the
    // request; that one goes on to keepLead and gets the normal success reply. The count goes up
    // in the callback handed to keepLead, so it is not raised here directly.
    saveTuanGou: ask => {
      const row = groups.get(ask.number('id'))
      if (!row || (row.days ?? 1) < 0) return refused('团购已结束')
      const [about, objectId, phone] = ['group buy', row.id, ask.text('phone')] as const
      const joined = city.leads.rows.some(lead => lead.about === about && lead.objectId === objectId && lead.phone === phone)
      if (joined && !sentBefore(ask, city.leads.rows)) return refused('您已经参团了，成团后会通知您')
      keepLead(ask, { about, objectId, phone }, () => row.joined++)
      return done('参团成功，成团后会通知您')
    },
  },
})

/**
 * Declared below its use, which works because xiang_box runs only when asked, after the module has
 * loaded. The count starts at 0 again with each load.
 */
let boxes = 0
