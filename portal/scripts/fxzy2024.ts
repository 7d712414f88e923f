import { script } from '../script'
import { campaign } from '../shared/campaign'

const festival = campaign({ folder: 'fxzy2024', title: '返乡置业', slogan: '回家过年，顺路把房看了', days: 12 })
const { projects, coupons, specials, card, tile, tour, house, home } = festival
const fixed = { show: true, bottom: 20, icon: '/static/fxzy2024/fixed_icon.png', img: '/static/fxzy2024/ewm_det.jpg' }
const withCode = <Reply extends object>(page: Reply) => ({ ...page, fixed })

/** The projects of the day have a coupon and a home at a special price. */
const recommended = projects.filter(({ id }) => coupons.some(({ projectId }) => projectId === id) && specials.some(({ projectId }) => projectId === id)).slice(0, 3)

export default script({
  read: {
    home: ask => withCode({
      ...festival.head('home'),
      ...festival.lasts(),
      usergetlist: festival.notices(),
      news: festival.news().slice(0, 4),
      newsmore: '/pagesD/index/news_index',
      todayrecomend: recommended.map(project => ({
        ...house(project),
        id: project.id,
        salecard: coupons.filter(({ projectId }) => projectId === project.id).map(({ id, title, amount }) => ({ id, title, desc: `抵${amount}元` })),
        specialtext: tile(project).text,
        specialurl: tile(project).url,
      })),
      salecard: coupons.slice(0, 3).map(card),
      ...festival.chips,
      speciallist: festival.withSpecials.slice(0, 6).map(tile),
      vrlist: festival.tours.slice(0, 6).map(tour),
      housedeal: [],
      housedealurl: '/pagesH/index/house_deal_index',
      housepool: [],
      housepoolurl: '/pagesH/index/house_pool_index',
      usedhouse: festival.homes().slice(0, 3).map(home(ask)),
    }),
    special: () => withCode(festival.tilesPage()),
    special_house: festival.special_house,
    special_list: ask => withCode(festival.unitsPage(ask)),
    card_list: ask => withCode(festival.cardsPage(ask)),
    vr_list: ask => withCode(festival.toursPage(ask)),
  },
  write: festival.claims,
})
