/*
 * Serves the reads and claims of a campaign whose projects come from the shared campaign helper.
 * Floor plans on sale in those projects are gathered once at load. Home and units_list both narrow
 * that list through ofKind and shape its rows with plan, so a preview and its full list agree.
 */
import { city } from '../city'
import { link } from '../links'
import { script, type Ask } from '../script'
import { campaign } from '../shared/campaign'

/** The last day of it. */
const festival = campaign({ folder: 'fxzy2025', title: '2025返乡置业', slogan: '最后一天，今晚截止', days: 0 })
/**
 * The position is the room type, as units_list takes its title from kinds[type]; the order has to
 * match the numbers that ofKind compares.
 */
const kinds = ['全部户型', '一室户型', '二室户型', '三室户型', '四室户型', '五室及以上']

const taking = new Set(festival.projects.map(({ id }) => id))
const plans = city.floorplans.where(({ projectId, saleState }) => saleState === 1 && taking.has(projectId))
/** Those with so many rooms; 0 is all, and 5 stands for more. */
const ofKind = (type: number) => plans.filter(({ rooms }) => !type || Math.min(5, rooms) === type)

const plan = ({ id, projectId, small, name, layout, area, buildings }: typeof plans[number]) => {
  const project = city.projects.must(projectId)
  return {
    url: link.floorplan(id), thumb: small, hname: project.name, units: layout, areas: `${name} 建面${area}㎡`, price: project.price || '',
    roofs: city.buildings.some(buildings).slice(0, 3).map(({ number }) => `${number}号楼`).join('、'),
  }
}

function units_list(ask: Ask) {
  // Clamped so that kinds[type] has an entry: 9 becomes 5 and -2 becomes 0, which stands for all
  // plans.
  const type = Math.min(5, Math.max(0, ask.number('type')))
  return { ...festival.head(`units_list?type=${type}`, kinds[type]), ...ask.page(ofKind(type), plan) }
}

export default script({
  read: {
    home: ask => ({
      ...festival.homePage(),
      unitsgroup: [2, 3, 4].map(type => ({
        img: `/static/fxzy2025/units_${type}.png`,
        data: ofKind(type).slice(0, 4).map(plan),
        more: `/pagesI/fxzy2025/units_list?type=${type}`,
      })),
      usedhouse: festival.homes().slice(0, 3).map(festival.home(ask)),
      usedhouse_more: '/pagesC/index/esf_index',
    }),
    special: festival.tilesPage,
    special_house: festival.special_house,
    special_list: festival.unitsPage,
    card_list: festival.cardsPage,
    units_list,
  },
  write: festival.claims,
})
