/*
 * Ranks the campaign's projects on several boards and serves them with a list of tours. Each board
 * holds its own order and, where needed, a test of what fits; ranked applies both at every
 * request, so new likes and comments move the places. Home shows the top three of each board, and
 * the rank reads show one board chosen by stype.
 */
import type { Project } from '../city/projects'
import { city } from '../city'
import { share } from '../links'
import { script, type Ask } from '../script'
import { campaign } from '../shared/campaign'

const hub = campaign({ folder: 'haofang', title: '7月挑好房', slogan: '全城好房，榜上见', days: -1 })

/**
 * Equal likes are settled by hits. The price boards leave out projects whose price is 0, which
 * would otherwise lead the cheapest-first board.
 */
const boards: { name: string; value: string; order: (a: Project, b: Project) => number; fits?: (project: Project) => boolean }[] = [
  { name: '人气榜', value: 'hot', order: (a, b) => city.likes.count('house', b.id) - city.likes.count('house', a.id) || b.hits - a.hits },
  { name: '刚需榜', value: 'first', order: (a, b) => a.price - b.price, fits: ({ price }) => price > 0 },
  { name: '改善榜', value: 'better', order: (a, b) => b.price - a.price, fits: ({ price }) => price > 0 },
  { name: '热议榜', value: 'talk', order: (a, b) => talk(b) - talk(a) },
]
/**
 * The boards above name it before it is defined; that works because their orders run no earlier
 * than the first request.
 */
const talk = ({ id }: Project) => city.comments.where(({ about, objectId }) => about === 'house' && objectId === id).length
/**
 * filter makes a new array, so the sort leaves hub.projects in its own order. A board without fits
 * takes every project.
 */
const ranked = ({ order, fits = () => true }: typeof boards[number]) => hub.projects.filter(fits).sort(order)

const row = (project: Project, index: number) => {
  const { houseurl, saletext, salestate, disttext, areatext, ...rest } = hub.house(project)
  return {
    ...rest, url: houseurl, saleText: saletext, saleState: salestate, distText: disttext, areaText: areatext, num: index + 1,
    udata: { datatype: 'haofang', dataobjtype: 'house', dataobjval: project.id, dataobjmsg: `预约参观${project.name}`, button: '预约看房' },
  }
}

/**
 * A missing or unknown stype falls back to the first board.
 */
const boardOf = (ask: Ask) => boards.find(({ value }) => value === ask.text('stype')) ?? boards[0]!

export default script({
  read: {
    home: () => {
      // The head holds a list of images, while this page gets the first one alone.
      const { topimg: [topimg], ...head } = hub.head('home')
      return {
        ...head, topimg,
        recomend_text: hub.projects.slice(0, 8).map(({ name, tags }) => `${name}：${tags.slice(0, 2).join('、')}`),
        vrlist: hub.tours.slice(0, 6).map(hub.tour),
        rankhouse: boards.map(board => ({ titimg: '', name: board.name, value: board.value, list: ranked(board).slice(0, 3).map(row) })),
      }
    },
    // Comparing objects works for checked because boardOf returns an entry of boards itself.
    rank_house_base: ask => {
      const { topimg: [topImg], title } = hub.head('rank_list', '挑好房榜单')
      return {
        title,
        topImg,
        rankType: boards.map(board => ({
          name: board.name,
          value: board.value,
          titimg: '',
          checked: board === boardOf(ask),
          share: share(`${hub.at('rank_list')}?stype=${board.value}`, `挑好房${board.name}`, '全城好房，榜上见'),
        })),
      }
    },
    rank_house_list: ask => ask.page(ranked(boardOf(ask)), row),
    vr_list: hub.toursPage,
  },
})
