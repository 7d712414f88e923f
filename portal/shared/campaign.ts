/*
 * Builds what the scripts of one campaign answer with: rows, whole pages and claims. The projects,
 * coupons and special homes that take part are picked once, when campaign is called, and the
 * functions it returns share those lists, while the homes still left are looked up at each call.
 * Small builders turn a record into a row, and the page functions set a head, and often the end
 * time, around such rows. Claims pass through a check of the end date, so a campaign that is over
 * still shows its pages but refuses claims.
 */
import { city } from '../city'
import { entrust } from '../city/customerPool'
import { estateOf } from '../city/estates'
import { specialsLeft } from '../city/offers'
import { consultantsOf } from '../city/people'
import { saleStates, type Project } from '../city/projects'
import { DAY, day, second } from '../city/time'
import { offeredSales } from '../city/tops'
import { homeOf, link, share } from '../links'
import { photo } from '../photo'
import { collectableSale, seller } from '../rows'
import { chatAbout } from '../rows/people'
import { areaText, distText } from '../rows/projects'
import { done, refused, type Ask, type Operation } from '../script'
import { keepLead } from './lead'
import { take } from './take'

/** A campaign of the portal: what it is called, what its pictures say, and when it ends. */
export interface Plan {
  /**
   * Part of every page address under /pagesI, and also handed to photo for the pictures.
   */
  folder: string
  /**
   * Doubles as the default heading: head gives the tall picture to a page whose heading equals it,
   * so a list page needs a heading of its own to get the lower one.
   */
  title: string
  slogan: string
  /** In how many days it ends: 0 is today, and less is over. */
  days: number
  /** Which projects take part. */
  joins?: (project: Project) => boolean
}

/**
 * Months count from 0 in JavaScript, hence the + 1: 5 March gives 3月5日.
 */
const monthDay = (time: number) => `${new Date(time).getMonth() + 1}月${new Date(time).getDate()}日`

/**
 * The first consultant of the project answers; a project without one gets the common number.
 */
const phoneOf = (project: Project) => {
  const consultant = consultantsOf(project.id)[0]
  return consultant ? city.users.must(consultant.userId).phone : '400-0500-108'
}
export const reach = (project: Project) => ({ chaturl: chatAbout(project), phone: phoneOf(project) })

/** The project that stands behind a game or an envelope, and how to reach it. */
export const projectBehind = (project: Project) => ({
  hid: project.id,
  hname: project.name,
  url: link.project(project.id),
  thumb: project.thumb,
  address: distText(project),
  haddress: project.address,
  lng: project.lng,
  lat: project.lat,
  phone: reach(project).phone,
  price: project.price || '',
  areas: areaText(project),
})

/** What the campaigns' scripts have in common: rows, lists and claims of one campaign's projects. */
export function campaign({ folder, title, slogan, days, joins = () => true }: Plan) {
  const projects = city.projects.where(project => project.saleState === 1 && joins(project))
  // Coupons and special homes follow their project, so a campaign that narrows joins narrows these
  // too.
  const taking = new Set(projects.map(({ id }) => id))
  const coupons = city.coupons.where(({ projectId }) => taking.has(projectId))
  const specials = city.specials.where(({ projectId }) => taking.has(projectId))
  // A function and not a list, because a project drops out once its last special home is gone.
  const withSpecials = () => projects.filter(({ id }) => specialsLeft(id).length)
  const at = (page: string) => `/pagesI/${folder}/${page}`

  /** What every page has around it; lists come soon below a lower picture. */
  const head = (page: string, heading = title) => ({
    title: heading,
    topimg: [photo('festival', folder, heading === title ? { w: 750, h: 400, text: `${title}|${slogan}` } : { w: 750, h: 220, text: `${heading}|${title}` })],
    share: share(at(page), heading === title ? title : `${title} ${heading}`, slogan),
  })
  // Ends at the last second of the day in the server's time zone: with days 0 that is tonight,
  // with -1 it was last night and the label says that it is over.
  const lasts = () => ({ timefix: days < 0 ? '活动已结束' : '距活动结束', endtime: second(new Date(Date.now() + days * DAY).setHours(23, 59, 59, 0)) })

  // The check runs before the claim, so after the end neither an offer is taken nor a lead kept.
  const whileOn = (claim: Operation): Operation => ask => days < 0 ? refused('活动已结束，下次再来') : claim(ask)

  // The count shown is of coupons already taken: of 50 with 12 left it says 38.
  const card = (coupon: (typeof coupons)[number]) => {
    const project = city.projects.must(coupon.projectId)
    return {
      id: coupon.id,
      hname: project.name,
      url: link.project(project.id),
      getcount: coupon.total - coupon.left,
      prefix: '¥',
      mtext: coupon.amount,
      lastfix: '',
      time_desc: coupon.title,
      desc: `${monthDay(coupon.until)}前有效`,
    }
  }

  // Needs a project with at least one special home left, as the maximum of an empty list is
  // -Infinity; withSpecials and narrowed give only such projects. With homes cut from 120 to 100
  // and from 90 to 85 it says 2套 最高省20万.
  const tile = (project: Project) => {
    const own = specialsLeft(project.id)
    const saved = Math.max(...own.map(({ before, price }) => before - price))
    return { url: `${at('special_list')}?hid=${project.id}`, thumb: project.thumb, hname: project.name, text: `${own.length}套 最高省${saved}万`, btn: '立即抢购' }
  }

  // Here buyprice is what the buyer pays and price the former one. A home with none left stays in
  // the list, marked as over.
  const unit = (special: (typeof specials)[number]) => ({
    id: special.id, url: link.floorplan(special.floorplanId), thumb: special.thumb, fanghao: special.room, units: special.layout, areas: `建面约${special.area}㎡`,
    buyprice: special.price, price: special.before, danwei: '万', isover: !special.left,
  })

  const house = (project: Project) => ({
    hid: project.id, houseurl: link.project(project.id), thumb: project.thumb, hname: project.name, price: project.price || '',
    saletext: saleStates[project.saleState], salestate: project.saleState, disttext: distText(project), areatext: areaText(project), ...reach(project),
  })

  // Only projects with something to watch come in, which lets tour take a project with neither
  // panorama nor aerial view as one with a video.
  const tours = projects.filter(({ has }) => has.vr || has.aerial || has.video)
  const tour = (project: Project) => {
    // A panorama wins over an aerial view, and that over a video. A project of type 4 without a
    // film in city.videos still gets a link, to the vr tour.
    const type = project.has.vr ? 1 : project.has.aerial ? 2 : 4
    const film = city.videos.rows.find(({ projectId }) => projectId === project.id)
    return {
      ...house(project), type, types: { 1: '样板间全景', 2: '航拍全景', 4: '视频看房' }[type],
      url: type === 4 && film ? link.video(film.id) : link.tour(project.id, type === 2 ? 'hp' : 'vr'),
    }
  }

  // Offers only districts that have a special home left when the campaign is built; the chips
  // aren't reckoned again later.
  const zones = city.districts.rows.filter(({ id }) => withSpecials().some(({ districtId }) => districtId === id))
  // The position in this list plus 1 is the value of the chip, and narrowed subtracts it again, so
  // the order is part of what clients send.
  const prices = [{ name: '1万以下', from: 0, to: 10000 }, { name: '1-1.3万', from: 10000, to: 13000 }, { name: '1.3万以上', from: 13000, to: Infinity }]
  const all = { name: '不限', val: 0 }
  const chips = {
    zonetype: [all, ...zones.map(({ id, name }) => ({ name, val: id }))],
    pricetype: [all, ...prices.map(({ name }, index) => ({ name, val: index + 1 }))],
  }
  const narrowed = (ask: Ask) => {
    // A choice of 0 means no limit: prices[-1] is undefined, and so is a step beyond the list. The
    // lower bound counts and the upper one doesn't, so 13000 belongs to the third step, not the
    // second.
    const [zone, step] = [ask.number('ztype'), prices[ask.number('stype') - 1]]
    return withSpecials().filter(({ districtId, price }) => (!zone || districtId === zone) && (!step || (price >= step.from && price < step.to)))
  }

  /** Who has claimed something lately, as far as the portal knows; their names are told in part. */
  const notices = () => city.claims.rows.slice(0, 12).flatMap(({ userId, kind, offerId }) => {
    // A claim whose user is gone, or whose offer isn't part of this campaign, yields nothing. The
    // twelve rows are cut before that, so fewer notices may come out.
    const user = city.users.get(userId)
    const offer = (kind === 'card' ? coupons : specials).find(({ id }) => id === offerId)
    return user && offer ? { headimg: user.headimg, text: `${user.nickname.slice(0, 1)}**${kind === 'card' ? '领取了' : '抢到了'}${city.projects.must(offer.projectId).name}${kind === 'card' ? '优惠券' : '特价房'}` } : []
  })

  /** Homes for sale with their agents. */
  const homes = () => offeredSales().filter(({ exclusive, urgent }) => exclusive || urgent)
  // Takes the request first and gives back the function for one sale, so that it can be handed to
  // ask.page as a row builder.
  const home = (ask: Ask) => (sale: ReturnType<typeof homes>[number]) => {
    const user = city.users.must(sale.userId)
    return {
      ...collectableSale(sale, ask), address: estateOf(sale).name, ...seller(sale),
      homeurl: homeOf(user), chaturl: link.chatAbout(sale), phone: user.phone,
    }
  }

  const news = () =>
    city.articles.rows.map(({ id, thumb, title, author, time }) => ({ url: link.article(id), thumb, title, nickname: author, pub_date: day(time) }))

  return {
    title,
    projects,
    coupons,
    specials,
    withSpecials,
    tours,
    homes,
    chips,
    at,
    head,
    lasts,
    card,
    tile,
    unit,
    tour,
    house,
    home,
    notices,
    narrowed,
    news,
    /** What most festivals have on their home. */
    homePage: () => ({
      ...head('home'),
      ...lasts(),
      usergetlist: notices(),
      salecard: coupons.slice(0, 3).map(card),
      ...chips,
      speciallist: withSpecials().slice(0, 6).map(tile),
    }),
    /** The special homes of one project, and the project as a heading with how many can still be had. */
    unitsPage(ask: Ask) {
      // The list keeps homes that are sold out, while total counts only those left, so the two may
      // differ.
      const own = specials.filter(({ projectId }) => projectId === ask.number('hid'))
      return {
        ...head(`special_list?hid=${ask.number('hid')}`, '特价房'),
        ...lasts(),
        hname: city.projects.get(ask.number('hid'))?.name ?? '',
        total: specialsLeft(ask.number('hid')).length,
        ...ask.page(own, unit),
      }
    },
    // The path given to head becomes the shared address, so it must name this very page.
    cardsPage: (ask: Ask) => ({ ...head('card_list', '优惠券'), ...ask.page(coupons, card) }),
    tilesPage: () => ({ ...head('special', '特价房'), ...chips, speciallist: withSpecials().map(tile) }),
    toursPage: (ask: Ask) => ({ ...head('vr_list', '3D看楼市'), ...ask.page(tours, tour, 6) }),
    salesPage: (ask: Ask) => ({ ...head('esf_list', '二手好房'), ...ask.page(homes(), home(ask)) }),
    newsPage: (ask: Ask) => ({ ...head('news_list', '楼市资讯'), ...ask.page(news(), row => row) }),
    // Without a source the answer stops at six tiles, as on the home page; with one, slice gets
    // undefined as its end and keeps them all.
    special_house: (ask: Ask) =>
      narrowed(ask)
        .map(tile)
        .slice(0, ask.text('source') ? undefined : 6),
    claims: {
      getCard: whileOn(ask => take(ask, 'card', city.coupons.get(ask.number('card_id')), '领取成功，到访时向置业顾问出示即可')),
      getSpecial: whileOn(ask => take(ask, 'special', city.specials.get(ask.number('special_id')), '抢购成功，请在7天内到售楼处办理')),
      tuangouSave: whileOn(ask => {
        // The project is entrusted in a callback, so that happens only if keepLead calls it; the
        // visitor reads the same thanks either way, unless something throws.
        const [projectId, phone] = [ask.number('hid'), ask.text('phone')]
        keepLead(ask, { about: 'house_tuangou', objectId: projectId, phone }, () => entrust(projectId, phone, '团购报名'))
        return done('报名成功，工作人员会尽快与您联系')
      }),
    },
  }
}

/** Some scripts have another name for the pictures at the top. */
export const asBanner = <Page extends { topimg: string[] }>({ topimg, ...page }: Page) => ({ ...page, banner: topimg })

/** Red envelopes that open with a word. */
export const wordEnvelopes = () => city.projects.where(({ saleState }) => saleState === 1).slice(0, 14).map((project, index) => ({
  url: `/pagesI/enveword/detail?id=${index + 1}`, thumb: project.thumb, hname: project.name, price: `最高${(index % 5 + 2) * 4}.88元`, btn: '抢红包',
}))
