/*
 * Assembles the main reply for a project's page. detail2026 resolves the project, puts the gallery
 * at the top level and everything else under info, where basics applies to every project and the
 * other groups only to one that isn't bare. Those groups are spread after basics, so they can
 * replace its defaults. Consultants, coupons, nearby sales and claims are looked up on each
 * request, and their absence switches a block to another text, an empty value or a false flag.
 */
import { city } from '../../city'
import { claimedToday } from '../../city/activity'
import { plansOf } from '../../city/floorplans'
import { specialsLeft } from '../../city/offers'
import { consultantsOf } from '../../city/people'
import { districtOf, plateOf } from '../../city/places'
import { isBare, saleStates, type Project } from '../../city/projects'
import { commentsOn } from '../../city/talk'
import { DAY, day } from '../../city/time'
import { RESIDENT, inGroup } from '../../city/users'
import { link, share } from '../../links'
import { photo } from '../../photo'
import { author, badgeOf, hotPlace } from '../../rows'
import { envelope } from '../../shared/envelope'
import { task } from '../../shared/points'
import { projectFooter } from '../../shared/projectFooter'
import { albumList, media, sitePlan } from '../../shared/projectPictures'
import type { Ask } from '../../script'
import { page, projectOf, signedUpFor } from './facts'
import { allNear, homesNear } from './market'
import { opinions } from './opinions'

/**
 * The button's text, the form's type and its message travel together. Callers spread this first
 * and add their own keys after it, so a key repeated later would win.
 */
const lead = (button: string, dataobjtype: string, dataobjmsg: string) => ({ button, datatype: 'dy', dataobjtype, dataobjmsg })
/**
 * The two callers take positions 1 to 4 and 5 to 8 of the group, so no resident appears in both
 * rows of faces. A short group just gives fewer.
 */
const faces = (from: number, count: number) => inGroup(RESIDENT).slice(from, from + count).map(({ headimg }) => ({ headimg }))

/** A chat where there is somebody to answer, else a sign-up. */
const contact = (project: Project, text: string, dataobjtype: string, sendtext: string) => ({
  show: consultantsOf(project.id).length > 0,
  text,
  sendtext,
  ...lead(text, dataobjtype, text),
})

/**
 * Each type that media returns needs a name here, otherwise its button has none.
 */
const kinds: Record<string, string> = { live: '直播', hp: '航拍', vr: 'VR', video: '视频', album: '图片' }
/**
 * Types without an entry, such as album, get an empty ico in the gallery.
 */
const marks: Record<string, string> = { hp: 'hp_ico', vr: 'vr_ico', video: 'play_ico' }

function gallery(project: Project) {
  const items = media(project)
  // A Set keeps the order of first appearance, so the buttons follow the order of the pictures.
  const types = [...new Set(items.map(({ type }) => type))]
  // The buttons are switched on only from two types up, as a single one would leave nothing to
  // choose.
  return {
    photo_list: items.map(item => ({
      ...item,
      ico: marks[item.type] ? `/static/img/${marks[item.type]}.png` : '',
      text: '直播中',
      time: '',
      more: page('house_video', project),
    })),
    focus_btn: types.map(type => ({ type, name: kinds[type] })),
    focus_btn_show: types.length > 1,
    albums_list: albumList(project),
  }
}

/** Menus that lead to a project's other pages. */
const menu = (project: Project, entries: Record<string, [icon: string, to: string]>) =>
  Object.entries(entries).map(([name, [icon, to]]) => ({ name, img: `/static/img/${icon}.png`, url: page(to, project) }))

/** What every project has. */
const basics = (project: Project, uid: number) => ({
  ...projectFooter(project, uid),
  topmenus: menu(project, {
    楼盘详情: ['tm_01', 'house_info'],
    主力户型: ['tm_02', 'house_units'],
    楼栋详情: ['tm_03', 'house_loudong'],
    楼盘动态: ['tm_04', 'house_sales'],
    最新资讯: ['tm_05', 'house_news'],
  }),
  midmenus: menu(project, {
    楼盘相册: ['bm_xc', 'house_album_detail'],
    楼盘评论: ['bm_pl', 'house_comment'],
    楼盘问答: ['bm_wd', 'house_ask'],
    视频直播: ['bm_sp', 'house_video'],
  }),
  leftBtn: { ...lead('', 'house_tuangou', '报名看房团'), name: '免费专车', desc: '千人团购有力量' },
  haddress: project.address,
  district: districtOf(project),
  plate: plateOf(project),
  lat: project.lat,
  lng: project.lng,
  saleState: project.saleState,
  saleText: saleStates[project.saleState],
  phone: project.phone,
  latestActive: {
    ...lead('', 'yh_notice', '订阅优惠'),
    bartext: '优惠早知道',
    barbtn: '咨询优惠',
    title: '暂无公开优惠',
    desc: '有新优惠时第一时间通知您',
    btn: '通知我',
  },
  topright_btn: '详细信息',
  topright_url: page('house_info', project),
  jifenTask: { ...task(uid, 'view_house', 'house', '浏览楼盘', 2), time: 15 },
  share: share(link.project(project.id), `${project.name}，${districtOf(project)}${plateOf(project)}`, project.intro, project.thumb),
})

/**
 * Keeps the rule that known follows in the fact sheet: aroundPrice is filled only where the
 * project has no price, and a zero price becomes an empty text.
 */
function prices({ price, aroundPrice, areas, kind }: Project) {
  // Two price rows need both a price and this one kind. The second row takes 86 percent, rounded
  // to hundreds: a price of 18500 gives 15910 and is shown as 15900.
  const several = price && kind === '洋房'
  return {
    price: price || '',
    aroundPrice: price ? '' : aroundPrice,
    priceTips: price ? '价格以售楼处公示的一房一价为准' : '',
    priceList: several ? [
      { htypeName: '洋房', priceType: '均价', price, areaSection: `${areas.from}-${areas.to}㎡` },
      { htypeName: '小高层', priceType: '起价', price: Math.round(price * 0.86 / 100) * 100, areaSection: `${areas.from}㎡起` },
    ] : [],
  }
}

function top(project: Project) {
  // Holds all comments, since the page shows the total next to the first five.
  const comments = commentsOn('house', project.id)
  // The ranking block is filled up to and including place 30; below that it is an empty object,
  // not a missing key.
  const rank = hotPlace(project)
  // One lookup serves the count, the lowest price and the chat link, so they agree with each
  // other. The list arrives sorted by byPrice, and the first home supplies the price and the
  // seller. An empty list gives a count of 0 and empty texts.
  const near = homesNear(project)
  // The same product as pro_area in planned: 500 households give 21000. Both have to change
  // together, or the page and the fact sheet would state different areas.
  const floorArea = project.households * 42
  return {
    ...prices(project),
    tags: project.tags,
    hot_heater: project.heating === '集中供暖',
    spe_tag: specialsLeft(project.id).length ? '特价房源' : '',
    albumTotal: albumList(project).reduce((total, { photoCount }) => total + photoCount, 0),
    areaTitle: '户型面积',
    areaText: `${project.areas.from}-${project.areas.to}㎡`,
    units_main: [...new Set(plansOf(project.id).map(({ rooms }) => `${rooms}室`))].join('、'),
    openDate: day(project.opened),
    floor_area_price: {
      name: '占地面积',
      text: `${floorArea}㎡`,
      desc: `<p>项目占地约${floorArea}㎡，容积率${project.plotRatio}，绿化率${project.greenRate}%。</p><p>容积率越低，楼与楼之间越宽敞。</p>`,
      more: '更多信息',
      moreurl: page('house_info', project),
    },
    support_activity: { textprefix: '已有', totalcount: city.likes.count('house', project.id), textsuffix: '人点赞', defaultshow: 20 },
    house_dosupport: true,
    ai_entry: {
      title: `问问AI：${project.name}适合我吗？`,
      headimg: '/static/img/ai_user_head.png',
      desc: ['价格走势', '户型对比', '通勤时间'],
      url: link.assistant(project.id),
      open_type: 'navigate',
      app2wx: 0,
    },
    latest_comment: comments.slice(0, 5).map(({ userId, text }) => ({ ...author(userId), content: text })),
    latest_comment_total: comments.length,
    latest_comment_extext: '条最新点评',
    rankinfo: rank <= 30 ? { fix: 'TOP', name: 'Norvale热门楼盘榜', order: `第${rank}名`, after: '', btn: '查看榜单', url: '/pagesA/index/house_hot_list' } : {},
    used_count: near.length,
    used_url: allNear(project),
    used_jltit: '周边二手房最低',
    used_minprice: near[0]?.price || '',
    used_house_total: near.length,
    used_chaturl: near.length ? link.chat(near[0]?.userId ?? 0) : '',
    topright_used_deal: { text: near.length ? '查成交价' : '', url: '/pagesC/index/esf_deal_index' },
    udata_gongjj: lead('公积金可贷多少', 'gjj_notice', '咨询公积金贷款'),
    topAskEntry: { show: project.id % 2 === 0, btn: '我要提问' },
    editorInfo: {
      show: true,
      name: `${project.name}团购群`,
      btn: '团购群',
      code: photo('qr', project.id, { text: `https://group.example/${project.id}` }),
      wxid: `veranto${project.id}`,
    },
  }
}

function offers(project: Project) {
  // Takes the first coupon for this project. When there is none, topActivity falls back to the
  // invitation to register and latestActive to a general title, so neither block goes missing.
  const coupon = city.coupons.rows.find(({ projectId }) => projectId === project.id)
  // Only the first question gets the hot tag, because index 0 is the falsy one in the test further
  // down.
  const asks = ['哪个户型采光最好？', '公摊面积有多少？', '得房率怎么样？']
  // The latestActive here replaces the one in basics when detail2026 merges them. Sign-up figures
  // start from the id: project 101 begins at 37 for the group buy and 69 for the trip, plus the
  // distinct phones among its leads. The date of the notes lies 20 days before the opening, or
  // before now if the opening is still to come, so it is never in the future.
  return {
    rightFixActivity: {
      show: project.id % 10 === 1,
      icon: photo('popup', project.id, { w: 160, h: 160, text: '看房有礼' }),
      url: page('house_kft', project),
      open_type: 'navigate',
      app2wx: 0,
    },
    topActivity: {
      show: true,
      ...(coupon
        ? { title: '限时优惠', desc: `${coupon.title}最高省${coupon.amount}元`, btn: '去看看', url: '/pagesA/index/house_activity' }
        : { title: '全民经纪人', desc: '推荐亲友买房，成交有奖', btn: '去注册', url: `/pagesF/qmjjr/register?hid=${project.id}&channel=house_detail` }),
      open_type: 'navigate',
      app2wx: 0,
    },
    latestActive: {
      ...lead('', 'yh_notice', '领取优惠'),
      bartext: '近7天有32人咨询',
      barbtn: '咨询优惠',
      title: coupon ? `团购价每平方米再减${coupon.amount / 100}元` : '到访即可申请内部优惠',
      desc: '由Veranto与开发商共同确认',
      btn: '领取优惠',
    },
    activeEntry: {
      img: photo('topic', project.id, { w: 240, h: 240 }),
      title: '特惠团',
      desc: '每周三更新，先到先得',
      btn: '去参团',
      url: '/pagesA/index/house_activity',
    },
    udata_activity: {
      ...lead('我要报名', 'house_tuangou', '报名团购'),
      show: true,
      title: '团购报名',
      desc: '满20人开团，享开发商额外折扣',
      user_imgs: faces(1, 4),
      user_count: signedUpFor(project, 'house_tuangou', (project.id % 40) + 16),
      tags: '限时',
      dataobjid: project.id,
    },
    udata_kanfang: {
      title: '免费看房专车',
      desc: '一对一接送，当天可看2至3个楼盘',
      user_imgs: faces(5, 4),
      user_count: signedUpFor(project, 'house_kft', (project.id % 70) + 38),
      badge: '免费',
      button: '去预约',
      url: page('house_kft', project),
    },
    units_askchat: asks.map((title, index) => ({ title, tags: index ? '' : '热门', url: link.assistant(project.id, title) })),
    dongtaiChat: contact(project, '咨询最新动态', 'dt_ask', `${project.name}最近有什么新消息？`),
    loudong_list: [
      {
        name: '平面图',
        checked: true,
        tips: '点击查看每栋楼的楼层和在售情况',
        value: 'loud_img',
        img: '',
        url: page('house_loudong', project),
        open_type: 'navigate',
        app2wx: 0,
      },
      ...(project.has.buildings3d
        ? [
            {
              name: '3D楼栋',
              checked: false,
              tips: '转动楼栋，看楼间距和朝向',
              value: '3d',
              img: photo('aerial', `${project.id}-1`, { w: 700, h: 440 }),
              url: link.tour(project.id, '3dld'),
              open_type: 'navigate',
              app2wx: 0,
            },
          ]
        : []),
    ],
    ...sitePlan(project),
    loudongChat: contact(project, '咨询楼栋详情', 'ld_ask', `${project.name}哪栋楼的位置最好？`),
    udata_salehouse: {
      ...lead('在售房源表', 'ask_salehouse', '获取房源表'),
      title: '在售房源表',
      desc: '每一间的楼层、面积和价格，由置业顾问发给您',
      cancel: '暂不需要',
      confirm: '发给我',
      sdesc: '您的号码只用于本次服务',
    },
    house_notes: {
      thumb: photo('sample', `${project.id}-2`, { w: 480, h: 360 }),
      tags: '实探',
      text: `编辑实地走访${project.name}：从地铁口到样板间，优点和遗憾都写在这里`,
      btn: '看笔记',
      date: day(Math.min(project.opened, Date.now()) - 20 * DAY),
      url: page('house_notes', project),
    },
  }
}

function prompts(project: Project, uid: number) {
  // Undefined for a project without consultants, which turns chatAsk off and leaves
  // consultant_invite undefined.
  const [consultant] = consultantsOf(project.id)
  // The guard keeps the lookup from running without a consultant. Below, user && passes the same
  // undefined on.
  const user = consultant && city.users.must(consultant.userId)
  // Only ids with remainder 2, such as 102 or 107, can open the envelope. A visitor without a uid
  // has no claim to look up and sees it open; a member who has claimed for this project today
  // doesn't. The redEnves block is sent either way, with open telling the difference.
  const hasEnvelope = project.id % 5 === 2 && !(uid && claimedToday(uid, `house ${project.id}`))
  return {
    chatAsk: { show: Boolean(consultant), data: ['现在有什么优惠？', '首付最低多少？', '什么时候交房？'].map(title => ({ title, text: `${project.name}${title}` })) },
    authorize_gethouse: {
      ...lead('发给我', 'authorize_gethouse', '获取楼盘资料'),
      top: photo('banner', project.id, { w: 600, h: 220, text: '资料免费带走' }),
      list: [
        { img: '/static/img/tm_02.png', title: '全部户型图', desc: '含面积和报价' },
        { img: '/static/img/tm_03.png', title: '楼栋分布图', desc: '看清楼间距' },
        { img: '/static/img/tm_04.png', title: '最新优惠', desc: '只发给报名的人' },
      ],
    },
    consultant_invite: user && {
      showdelay: 10,
      showtime: 10,
      realname: user.nickname,
      company: project.developer,
      headimg: user.headimg,
      rzimg: badgeOf(user),
      title: '您好，我是本楼盘的置业顾问',
      desc: '价格、户型、贷款，都可以直接问我',
      button: '在线咨询',
      chaturl: link.chat(user.id, project.id),
    },
    redEnves: {
      open: hasEnvelope,
      second: 15,
      ...envelope('浏览领红包', project.thumb, project.name, '感谢您的关注'),
    },
  }
}

/** Everything that a project's page shows at once; what its other sections need is asked apart. */
export function detail2026(ask: Ask) {
  const project = projectOf(ask)
  const uid = ask.number('uid')
  // A bare project skips all four groups, so their keys are absent from info and their lookups
  // don't run. For the others the order of the spreads decides which value stays when two groups
  // use one key.
  const known = isBare(project) ? {} : { ...top(project), ...offers(project), ...prompts(project, uid), ...opinions(project) }
  // The gallery stays outside info and is sent for a bare project too. The menus in basics keep
  // the order in which they are written, and the test relies on it by expecting the comments page
  // as the second entry of midmenus.
  return { ...gallery(project), info: { ...basics(project, uid), ...known } }
}
