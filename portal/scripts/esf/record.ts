/*
 * Answers for the page of one home for sale: the full record, its price history, a year of prices
 * and a poster. In details, shownBy settles the sale and who shows it, basics gives what every
 * home has, and rich adds the rest unless the sale is bare. The parts are objects spread into one,
 * so a later part replaces fields of the same name; jointly therefore has to come last, as it puts
 * another house and seller over those of basics.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { homeFilms, homePhotosOf, panoramas, photoKinds } from '../../city/homeForms'
import { floorText } from '../../city/homeFacts'
import { isKept } from '../../city/library'
import { isBareSale, isByAgent, isOffered } from '../../city/listings'
import { offeredFilms } from '../../city/media'
import { instalment, rateOf, rates, rounded, taxesOf } from '../../city/money'
import { districtOf } from '../../city/places'
import { byHits } from '../../city/table'
import { day, minute } from '../../city/time'
import { offeredSales } from '../../city/tops'
import { link, share } from '../../links'
import { joined, photo } from '../../photo'
import { roomsOnPlan } from '../../pictures/kit/homes'
import { feedSale, priceText, saleMarks } from '../../rows'
import type { Ask } from '../../script'
import { asTyped } from '../../server/html'
import { optionName } from '../../shared/homeOptions'
import { builtIn, saleTold } from '../../shared/saleTold'
import { pricesOf } from '../../city/priceChanges'
import { AGENT } from '../../city/users'
import { albumCards } from './estate/album'
import { dealsNear, estateBlock, priceYear, schoolsOf, similar } from './listing/estate'
import { helpers, invitation, publisher } from './listing/publisher'
import { saleOf, type Home } from './listing/saleOf'

const kinds: Record<string, string> = { video: '视频', vr: 'VR', photo: '图片', units: '户型' }

/** Its publisher may have named one on another site. */
function panoramaOf({ id }: Home) {
  const own = panoramas.rows.find(({ homeId }) => homeId === id)
  // Only a link that leads elsewhere opens in the webview, encoded so that its own ? and & stay
  // inside the url parameter. With a local link or none, the home's own VR page is used.
  return own && !own.link.startsWith('/')
    ? { thumb: own.url, url: `/pagesA/index/webview_normal?title=全景VR&url=${encodeURIComponent(own.link)}` }
    : { thumb: photo('room', `${id}-1`, { w: 1280, h: 960 }), url: `/pagesB/index/house_vr_detail?id=${id}&type=usedhouse` }
}

/** What a home has to show, its floor plan last. */
function album(sale: Home) {
  const outside = [photoKinds.estate, photoKinds.around].flatMap(kind => homePhotosOf(sale, kind).map(({ url }) => url))
  // A bare sale shows one picture; for others slice ends at undefined, which keeps them all. The
  // home's own photos go before those of the estate and its surroundings.
  const pictures = [...sale.photos, ...outside].slice(0, isBareSale(sale) ? 1 : undefined).map(big => ({ type: 'photo', thumb: big, big }))
  const films = homeFilms.where(({ homeId }) => homeId === sale.id).sort((a, b) => a.slot - b.slot)
  const items = isBareSale(sale) ? pictures : [
    ...films.map(({ thumb, url }) => ({ type: 'video', thumb, url })),
    ...sale.has.vr ? [{ type: 'vr', ...panoramaOf(sale), needlogin: 1 }] : [],
    ...pictures,
    ...sale.has.units ? [{ type: 'units', thumb: sale.floorplan, big: sale.floorplan }] : [],
  ]
  // A Set keeps the order of first appearance, so the buttons follow the album: films, VR, photos,
  // floor plan. With a single type there is nothing to switch between and no buttons are sent.
  const types = [...new Set(items.map(({ type }) => type))]
  return { photoAlbum: items, focusBtn: types.length > 1 ? types.map(type => ({ type, name: kinds[type] })) : [] }
}

/** What every home has. */
const basics = (sale: Home, uid: number) => {
  const estate = estateOf(sale)
  return {
    id: sale.id,
    status: sale.status,
    title: sale.title,
    price: sale.price,
    mprice: sale.unitPrice,
    unitsShi: sale.rooms,
    unitsTing: sale.halls,
    unitsWei: sale.baths,
    area: sale.area,
    floorDesc: floorText(sale),
    total_floor: sale.floors,
    hface: sale.facing,
    hid: estate.id,
    hname: estate.name,
    district_name: districtOf(sale),
    refresh: minute(sale.refreshed),
    haveCollect: city.collects.has(uid, '3', sale.id),
    house: estateBlock(sale, uid),
    ...album(sale),
    ...publisher(sale, uid),
    share: share(link.sale(sale.id), `${sale.title}，${priceText(sale)}`, `${estate.name} ${sale.area}㎡ ${sale.facing}向`, sale.thumb),
  }
}

/** Reference payments: three tenths down, twenty years. */
function payments({ price }: Home) {
  // Prices count in 万, hence the factor of 10000 for the loan. A price of 333 gives 99.9, rounded
  // up to 100 down, and a loan of 2330000.
  const shoufu = Math.ceil(price * 0.3)
  // The table holds percentages and the client gets fractions, so 3 goes out as 0.03. Rows are
  // taken by position, which makes the order of the first four matter.
  const [lilv1, lilv2, lilv3, lilv4] = rates.commercial.map(([, rate]) => rate / 100)
  return {
    shoufu,
    yuegong: instalment((price - shoufu) * 10000, rateOf('commercial', 20), 20),
    lilv1,
    lilv2,
    lilv3,
    lilv4,
    calculatorDesc: '计算结果仅供参考，实际利率以银行审批为准。',
  }
}

/** What its publisher tells of it. */
function description(sale: Home) {
  const told = saleTold(sale)
  // Each of the four names becomes a field such as hxmd_text, and a text that was not written
  // becomes an empty string. For pro_age parseInt keeps the leading number of the option's name,
  // so a name like 70年 would give 70.
  return {
    ...Object.fromEntries(['hxmd', 'yzxt', 'xqpt', 'fwjs'].map(name => [`${name}_text`, asTyped(String(told[name] ?? ''))])),
    build_time: builtIn(sale),
    proType: optionName('htype', Number(told.htype)),
    pro_age: parseInt(optionName('proage', Number(told.proage)), 10),
  }
}

/**
 * Passages and entrance halls are on the plan but not in the list. Areas are rounded to one
 * decimal, 12.34 to 12.3. Without a floor plan the result is an empty object.
 */
const floorPlan = (sale: Home) =>
  sale.has.units
    ? {
        thumb: sale.floorplan,
        area: sale.area,
        list: roomsOnPlan(sale.floorplan)
          .filter(({ name }) => !['过道', '玄关'].includes(name))
          .map(({ name, area, windows }) => ({
            quyu: name,
            mianji: Math.round(area * 10) / 10,
            fangwei: windows.length ? `朝${windows.join('')}` : '',
            chuanghu: windows.length ? '有窗' : '无窗',
          })),
      }
    : {}

function taxes(sale: Home) {
  const { deed, added, income } = taxesOf(sale)
  // An income rate of 0 is taken to mean that the seller pays neither tax. With an income rate,
  // added tax is judged by itself and may still be waived, so there are three wordings for the
  // seller.
  const seller = income.rate
    ? `这套房持有${sale.held}年，${added.rate ? `增值税按${added.rate}%计算约${added.money}万元` : '免征增值税'}，个人所得税按${income.rate}%计算约${income.money}万元。`
    : '这套房满五年且为业主唯一住房，免征增值税和个人所得税。'
  return `${seller}\n买方首套住房，契税按${deed.rate}%计算约${deed.money}万元。`
}

const listed = (sale: Home) => {
  // labels and unitstext are taken out so that they can go out as label and units, without the row
  // carrying both names.
  const { labels, unitstext, ...row } = feedSale(sale)
  return { ...row, id: sale.id, label: labels, units: unitstext }
}

function others(sale: Home) {
  // The home is left out here once for all three lists, so none of them offers it again.
  const open = offeredSales().filter(({ id }) => id !== sale.id)
  // sameHouse goes by price alone, in whatever estate: beside a home at 200, those at 193 and 207
  // count and one at 192 does not. Only a cheaper one gets a tip, here for the 7 saved, and a home
  // without a price gets none although 0 is lower. agentHouse goes by the userId on the sale,
  // which shownBy may have replaced.
  return {
    sameHouseOther: open
      .filter(({ estateId }) => estateId === sale.estateId)
      .slice(0, 6)
      .map(listed),
    sameHouse: open
      .filter(({ price }) => Math.abs(price - sale.price) < 8)
      .slice(0, 6)
      .map(home => ({ ...listed(home), price_tip: home.price && home.price < sale.price ? `便宜${rounded(sale.price - home.price)}万` : '' })),
    agentHouse: open
      .filter(({ userId }) => userId === sale.userId)
      .slice(0, 6)
      .map(listed),
  }
}

/** Chats that stand beside the facts they are about. */
const chats = (sale: Home) => {
  // This ask builds a question with its chat link and is not the request. The names of the link
  // differ below: hotAsk has url, chatAsk has chaturl, and calculatorChat is the bare link.
  const ask = (text: string) => ({ text, chaturl: link.chatAbout(sale, text) })
  return {
    chattext: '咨询经纪人，获取更多房源信息',
    latestPriceChat: ask('咨询底价'),
    storeyChat: ask('咨询楼层'),
    taxationChat: { ...ask('咨询详细税费'), more: '服务收费标准', moreurl: '/pagesC/index/esf_buy_path?type=8' },
    schoolChat: ask('咨询周边学校情况'),
    tradeChat: ask('咨询小区近期成交情况'),
    trafficChat: ask('咨询交通'),
    aroundChat: ask('咨询周边'),
    hotAsk: { title: '热门咨询', data: ['税费大概多少？', '周末能看房吗？', '业主为什么卖房？'].map(title => ({ title, url: link.chatAbout(sale, title) })) },
    chatAsk: { data: ['最低多少钱能卖？', '什么时候方便看房？', '贷款能贷多少？'].map(title => ({ title, chaturl: link.chatAbout(sale, title) })) },
    calculatorChat: link.chatAbout(sale, '我想了解房贷'),
  }
}

function media(sale: Home) {
  // A film belongs here if the sale it shows lies in the same estate, so films of this very home
  // count as well.
  const films = offeredFilms().filter(({ saleId }) => city.sales.must(saleId).estateId === sale.estateId).slice(0, 5)
  return {
    houseVideo: films.map(({ id, thumb, title, userId }) => ({
      url: `/pagesC/index/esf_video_detail?id=${id}`,
      thumb,
      title,
      headimg: city.users.must(userId).headimg,
      nickname: city.users.must(userId).nickname,
    })),
    photoList: albumCards(estateOf(sale)),
  }
}

/** Its place in the ranking of those that are seen most. */
function rankOf(sale: Home) {
  // findIndex gives -1 for a home that is not among those offered; adding 1 makes that 0, which
  // fails the check below just as a place after 50 does.
  const place = offeredSales().sort(byHits).findIndex(({ id }) => id === sale.id) + 1
  return place && place <= 50 ? { name: `Norvale热门二手房榜 第${place}名`, url: '/pagesC/index/esf_rank?type=hot' } : {}
}

const rich = (sale: Home, uid: number) => ({
  show_id: true,
  is_hot: sale.hits > 900,
  recommend_labels: saleMarks(sale),
  labels_first: sale.has.vr ? 'VR看房' : '',
  labels: sale.tags,
  topLabels: isOffered(sale) && sale.id % 3 === 0 ? { icon: photo('medal', 3, { w: 72, h: 72, text: '真' }), text: ['房源已核验', '价格真实', '在售'] } : {},
  hdec: sale.decoration,
  htype: estateOf(sale).kind,
  bankinfo: rankOf(sale),
  school_tips: '学区以教育部门当年公布为准，购房前请向学校核实。',
  taxesInfo: { show: sale.price > 0, desc: taxes(sale), calculator_url: '/pagesI/fdjsq/index' },
  unitsJieXi: floorPlan(sale),
  house_deal_price: dealsNear(sale),
  // Nobody is invited to consult themselves.
  agent_invite: uid === sale.userId ? {} : invitation(sale),
  ...payments(sale),
  ...description(sale),
  ...chats(sale),
  ...helpers(sale, uid),
  ...similar(sale),
  ...media(sale),
  ...others(sale),
})

/**
 * A home that is no longer offered can still have a page, since saleOf also lets status 2 through.
 * For an offered one nothing is added.
 */
const offMarket = (sale: Home) => isOffered(sale) ? {} : { statustext: sale.sold ? '该房源已成交' : '该房源已下架', statusbotbtn: '查看同小区房源', statusboturl: `/pagesC/index/esf_index?hid=${sale.estateId}&hname=${estateOf(sale).name}`, allow_order: false }

/** The home as agents show it who sell it together: the one whom the buyer knows stands for both, and its schools are only named. */
function jointly(sale: Home, partnerId: number) {
  // uid 0 asks on behalf of no particular user, so what the viewer has collected does not enter
  // here.
  const { schools, ...house } = { schools: schoolsOf(sale.estateId), ...estateBlock(sale, 0) }
  // school becomes a plain list of names in place of the levels from estateBlock. A partner who is
  // unknown or no agent leaves the seller as is, because spreading false adds nothing.
  return {
    house: { ...house, schooltit: '对口学校', school: schools.map(({ name }) => name) },
    ...(city.users.get(partnerId)?.group === AGENT && publisher({ ...sale, userId: partnerId }, 0)),
  }
}

/** An agent who has collected a colleague's home passes it on in his or her own name. */
function shownBy(ask: Ask) {
  const [sale, proxyId] = [saleOf(ask), ask.number('proxy_uid')]
  // The copy leaves the stored sale untouched, while publisher, invitation and helpers, which read
  // userId from what they are given, all follow the colleague.
  return isKept(proxyId, sale) ? { ...sale, userId: proxyId } : sale
}

export function details(ask: Ask) {
  const sale = shownBy(ask)
  const uid = ask.number('uid')
  const loveHouse = offeredSales().filter(({ districtId, id }) => districtId === sale.districtId && id !== sale.id).slice(0, 8).map(listed)
  // Bare sales miss only the rich part; the notice for homes off the market and the other homes of
  // the district go to them too.
  const data = { ...basics(sale, uid), ...isBareSale(sale) ? {} : rich(sale, uid), ...offMarket(sale), loveHouse }
  return { data: ask.text('lm_uid') ? { ...data, ...jointly(sale, ask.number('lm_uid')) } : data }
}

export const house_detail_price = (ask: Ask) => ({ data: priceYear(ask.number('hid')) })

/** What has happened to a listing, newest first. */
export function detail_pricehis(ask: Ask) {
  const sale = saleOf(ask)
  // The empty history has the same shape as a full one, so the client needs no special case.
  if (isBareSale(sale)) return { data: { list: [], total: 0 } }
  const changes = pricesOf(sale)
  // The changes are read as newest first, so the last one holds the first price in its from: after
  // 300 to 290 and then 290 to 280 this is 300. Without changes the present price was also the
  // first.
  const first = changes.at(-1)?.from ?? sale.price
  // The order comes from how the list is put together, not from sorting by date: the end of the
  // listing if there was one, the last update, the price changes, then the first offer. iscurrent
  // marks whatever stands first.
  const list = [
    ...(sale.sold
      ? [{ title: '已成交', desc: '', pub_date: day(sale.sold) }]
      : isOffered(sale)
        ? []
        : [{ title: '房源下架', desc: '', pub_date: day(sale.refreshed) }]),
    { title: `${isByAgent(sale) ? '经纪人' : '业主'}更新了房源`, desc: '', pub_date: day(sale.refreshed) },
    ...changes.map(({ from, to, time }) => ({
      title: `${from > to ? '降价' : '涨价'}${rounded(Math.abs(from - to))}万`,
      desc: `报价由${from}万调整为${to}万`,
      pub_date: day(time),
    })),
    { title: '房源上架', desc: first ? `首次报价${first}万` : '价格面议', pub_date: day(sale.created) },
  ]
  return { data: { list: list.map((event, index) => ({ ...event, iscurrent: index === 0 })), total: list.length } }
}

export const esf_detail_poster = (ask: Ask) => {
  const sale = saleOf(ask)
  // The picture shows the sale itself, but its link names the person from shownBy, so a
  // colleague's poster leads buyers to that colleague.
  const address = link.saleBy(sale, shownBy(ask).userId)
  const own = sale.photos.find(url => url.startsWith('/uploads/')) ?? ''
  // The text is made of lines in a fixed order, and a missing price or photo is given as an empty
  // string instead of being left out.
  return {
    data: photo('salecard', sale.id, {
      w: 750,
      h: 1200,
      text: joined([
        sale.title,
        sale.price ? `${sale.price}万` : '',
        `${sale.layout} ${sale.area}㎡ ${estateOf(sale).name}`,
        `${ask.origin}/#${address}`,
        '',
        own,
      ]),
    }),
  }
}
