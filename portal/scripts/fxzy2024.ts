/*
 * Builds a homecoming campaign whose home page joins coupons, special prices, tours, past deals,
 * shared areas and second-hand homes. Most pieces come from the shared campaign; the deals and
 * shared areas are shaped here by sold and shared. withCode adds the same fixed picture block to
 * each page, while special_house and the claims are passed on as they are.
 */
import { contractDealsOf } from '../city/contractDeals'
import type { Project } from '../city/projects'
import { surveyed, surveyOf } from '../city/sharedAreas'
import { link } from '../links'
import { script } from '../script'
import { campaign } from '../shared/campaign'
import { priceTold } from '../shared/contractPrice'

const festival = campaign({ folder: 'fxzy2024', title: '返乡置业', slogan: '回家过年，顺路把房看了', days: 12 })
/**
 * Taken out of festival because they are used as plain lists and as mapping functions below.
 */
const { projects, coupons, withSpecials, card, tile, tour, house, home } = festival
const fixed = { show: true, bottom: 20, icon: '/static/fxzy2024/fixed_icon.png', img: '/static/fxzy2024/ewm_det.jpg' }
/**
 * Typed by the page it gets, so the page keeps its own fields in the result; fixed is added last
 * and wins over a field of that name.
 */
const withCode = <Reply extends object>(page: Reply) => ({ ...page, fixed })

/** The projects of the day have a coupon and a home at a special price. */
const recommended = () => withSpecials().filter(({ id }) => coupons.some(({ projectId }) => projectId === id)).slice(0, 3)

/** What homes of a project were sold for. A price that the user hasn't paid for shows its first digit. */
const sold = (userId: number) => ({ id, name, thumb }: Project) => {
  // The home page passes only projects with more than one deal. With none, Math.min and Math.max
  // would give Infinity and -Infinity, and pricetext would show them.
  const deals = contractDealsOf(id)
  // Prices are texts, so parseInt takes their leading number before they are compared: '8650' and
  // '9120' give 8650-9120.
  const prices = deals.map(({ price }) => parseInt(price))
  const url = `/pagesH/index/house_deal_list?hid=${id}`
  return {
    url, thumb, hname: name, pricetext: `${Math.min(...prices)}-${Math.max(...prices)}`, btn: `${deals.length}条成交`,
    list: deals.slice(0, 2).map(deal => {
      const { check, btn } = priceTold(userId, deal)
      // The pattern replaces each digit that follows another digit, so '8650' becomes '8***' and a
      // text after the number stays readable. The area is the last word of home.
      return { url, area: deal.home.split(' ').at(-1), price: check ? deal.price : deal.price.replace(/(?<=\d)\d/g, '*'), btn, deal_time: deal.signed }
    }),
  }
}

/** How much of a project's homes is shared with the neighbours. */
function shared({ id, name, thumb }: Project) {
  // The list shows one home from each of the first two buildings, while ldcount counts all of
  // them. A building without a surveyed home adds no row, since slice then gives flatMap an empty
  // list.
  const buildings = surveyed(id)
  return {
    url: `/pagesH/index/house_pool_list?hid=${id}`, thumb, hname: name, ldcount: buildings.length, btn: '查公摊',
    list: buildings.slice(0, 2).flatMap(building => surveyOf(building).slice(0, 1).map(home => ({
      url: link.areas(building), area: home.area, pool: `${home.shared}㎡`, btn: '看详情', fanghao: `${building.number}号楼${home.room}`,
    }))),
  }
}

export default script({
  read: {
    // Each section is cut to a few rows, with the full lists behind their own links. Deals and
    // shared areas are filtered before the cut, so projects without data don't use up the two
    // places.
    home: ask => withCode({
      ...festival.head('home'),
      ...festival.lasts(),
      usergetlist: festival.notices(),
      news: festival.news().slice(0, 4),
      newsmore: '/pagesD/index/news_index',
      todayrecomend: recommended().map(project => ({
        ...house(project),
        id: project.id,
        salecard: coupons.filter(({ projectId }) => projectId === project.id).map(({ id, title, amount }) => ({ id, title, desc: `抵${amount}元` })),
        specialtext: tile(project).text,
        specialurl: tile(project).url,
      })),
      salecard: coupons.slice(0, 3).map(card),
      ...festival.chips,
      speciallist: withSpecials().slice(0, 6).map(tile),
      vrlist: festival.tours.slice(0, 6).map(tour),
      housedeal: projects.filter(({ id }) => contractDealsOf(id).length > 1).slice(0, 2).map(sold(ask.number('uid'))),
      housedealurl: '/pagesH/index/house_deal_index',
      housepool: projects.filter(({ id }) => surveyed(id).length > 0).slice(0, 2).map(shared),
      housepoolurl: '/pagesH/index/house_pool_index',
      usedhouse: festival.homes().slice(0, 3).map(home(ask)),
    }),
    special: () => withCode(festival.tilesPage()),
    special_house: festival.special_house,
    // The pages of units, cards and tours depend on the request, so they take ask; the tiles page
    // doesn't.
    special_list: ask => withCode(festival.unitsPage(ask)),
    card_list: ask => withCode(festival.cardsPage(ask)),
    vr_list: ask => withCode(festival.toursPage(ask)),
  },
  write: festival.claims,
})
