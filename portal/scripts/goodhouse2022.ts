/*
 * Serves a campaign of coupons, special offers and articles, with most page parts taken from the
 * shared campaign helper. Coupons are sorted into kinds by their titles, and card adds whether the
 * asking user holds an open claim on them. Project tiles, filter chips and articles are each
 * shaped by one helper, which home and the fuller lists share. The chips and the order of the
 * articles are fixed at load.
 */
import { city } from '../city'
import { isOf, isOpen } from '../city/claims'
import type { Project } from '../city/projects'
import { link } from '../links'
import { photo } from '../photo'
import { script, type Ask } from '../script'
import { campaign } from '../shared/campaign'

const festival = campaign({ folder: 'goodhouse', title: '好房节', slogan: '真房源、真优惠，逐套核验', days: 6 })
const { coupons, specials, head, lasts } = festival

/** Kinds of coupons, by a word of their title. */
const kinds = [{ value: '1', name: '购房券', word: /购房|团购/ }, { value: '2', name: '家电礼包', word: /家电/ }, { value: '3', name: '物业费', word: /物业/ }]
/**
 * An empty value lets every coupon through, while a value that no kind has lets none through.
 * Kinds are tested one at a time, so a title with words of two kinds shows under both.
 */
const ofKind = (value: string) => coupons.filter(({ title }) => !value || kinds.find(kind => kind.value === value)?.word.test(title))

/**
 * Takes the ask first and returns the mapper for coupons. Without a user nothing counts as taken.
 */
const card = ({ user }: Ask) => (coupon: typeof coupons[number]) => {
  const taken = city.claims.rows.some(claim => user && isOf(user)(claim) && claim.kind === 'card' && claim.offerId === coupon.id && isOpen(claim))
  const inWords = /物业/.test(coupon.title)
  return {
    ...festival.card(coupon),
    cardtype: inWords ? 2 : 1,
    mtext: inWords ? '免一年物业费' : coupon.amount,
    typename: coupon.title,
    btn: taken ? '已领' : '领取',
    checked: taken,
  }
}

const tile = (project: Project) => ({ ...festival.tile(project), havevr: project.has.vr })
/**
 * The campaign's chips carry val, while these pages are given value.
 */
const values = (chips: { name: string; val: number }[]) => chips.map(({ name, val }) => ({ name, value: val }))
const chips = { zonetype: values(festival.chips.zonetype), pricetype: values(festival.chips.pricetype) }

/** What is new at the projects, and then in the city. */
const articles = [
  ...city.articles.where(({ projectId }) => city.projects.get(projectId) !== undefined),
  ...city.articles.where(({ projectId }) => !city.projects.get(projectId)),
]
/**
 * The project may be unknown; then its name and link stay empty and the article is still listed.
 */
const article = ({ id, title, thumb, author, projectId }: typeof city.articles.rows[number]) => {
  const project = city.projects.get(projectId)
  return { url: link.article(id), title, thumb, nickname: author, hname: project?.name ?? '', houseurl: project ? link.project(project.id) : '' }
}

export default script({
  read: {
    home: ask => ({
      ...festival.homePage(),
      activity: {
        show: true,
        titimg: '/static/img/goodhouse/tit01.png',
        url: '/pagesA/index/house_activity',
        title: '免费专车看房',
        desc: '周末出发',
        thumb: photo('banner', 8, { w: 480, h: 240, text: '专车看房' }),
        butimg: photo('popup', 3, { w: 200, h: 200, text: '去报名' }),
      },
      salecard: kinds.map(({ name, value }, index) => ({ name, checked: !index, data: ofKind(value).slice(0, 3).map(card(ask)) })),
      ...chips,
      speciallist: festival.withSpecials().slice(0, 6).map(tile),
      articlelist: articles.slice(0, 4).map(article),
    }),
    // The added first entry has an empty value, which is why it is the one checked; sent back as
    // ctype, it makes card_list show all coupons.
    card_info: () => ({
      ...head('coupon', '优惠券'),
      cate: [{ name: '全部', value: '' }, ...kinds].map(({ name, value }) => ({ name, value, checked: !value })),
    }),
    card_list: ask => ask.page(ofKind(ask.text('ctype')), card(ask)),
    special: () => ({ ...head('special', '特价房'), ...chips, speciallist: festival.withSpecials().map(tile) }),
    // With a source the slice end is undefined, which keeps the whole list; without one the answer
    // stops at six tiles.
    special_house: ask =>
      festival
        .narrowed(ask)
        .map(tile)
        .slice(0, ask.text('source') ? undefined : 6),
    // Takes just the head of the units page and adds the fields of lasts; the rows come from
    // special_list.
    special_info: ask => {
      const { title, topimg, share, hname, total } = festival.unitsPage(ask)
      return { title, topimg, share, hname, total, ...lasts() }
    },
    // must expects the floor plan of each special on the page to exist.
    special_list: ask =>
      ask.page(
        specials.filter(({ projectId }) => projectId === ask.number('hid')),
        special => ({ ...festival.unit(special), havevr: city.floorplans.must(special.floorplanId).vr }),
      ),
    article_info: () => head('article', '楼市资讯'),
    article_list: ask => ask.page(articles, article),
  },
  write: festival.claims,
})
