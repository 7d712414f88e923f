/*
 * Supplies further blocks of a project's page: voice messages, news, deals, explained films and a
 * year of prices. The blocks are independent of one another and read through the city tables and
 * the shared helpers. Where a block has nothing to show, it answers with empty lists instead of
 * failing.
 */
import { city } from '../../city'
import { contractDealsOf } from '../../city/contractDeals'
import { dealsIn } from '../../city/deals'
import { isBare } from '../../city/projects'
import { surveyed, surveyOf } from '../../city/sharedAreas'
import { link } from '../../links'
import { newsItem } from '../../rows'
import type { Ask } from '../../script'
import { average, cityPrices, lastMonths, yearTo } from '../../shared/cityPrices'
import { voiceItem, voicesOf } from '../house_audio'
import { projectOf } from './facts'

export const detail_audio = (ask: Ask) => voicesOf(projectOf(ask).id).slice(0, 3).map(voiceItem)

/** The newest articles that name the project. */
export function detail_news(ask: Ask) {
  const project = projectOf(ask)
  return city.articles.where(({ projectId }) => projectId === project.id).slice(0, 6).map(newsItem)
}

/** What was paid here and in the estates around, and how much of the homes is shared. */
export function house_dealpool(ask: Ask) {
  const project = projectOf(ask)
  // A project without a price gets no deals at all, not even those of the estates around it.
  if (isBare(project) || !project.price) return []
  const prices = `/pagesH/index/house_deal_list?hid=${project.id}`
  // Deals without a building are dropped before the cut, so they don't use up one of the four
  // places. field2 is the last word of home, whatever comes before it.
  const sold = contractDealsOf(project.id).filter(({ building }) => building).slice(0, 4).map(({ building, home, signed }) => ({
    url: prices,
    field1: building,
    text1: '成交楼栋',
    field2: home.split(' ').at(-1),
    text2: '户型面积',
    button: '查看单价',
    desc: `${signed}签约`,
  }))
  // One home stands for each building. slice with flatMap, unlike an index, lets a building with
  // an empty survey disappear. The rate is inner by area: 78㎡ of 100㎡ gives 78%.
  const buildings = surveyed(project.id).slice(0, 4).flatMap(building => surveyOf(building).slice(0, 1).map(({ area, inner, shared }) => ({
    url: link.areas(building),
    field1: `${shared}㎡`,
    text1: '公摊面积',
    field2: `${Math.round(inner / area * 100)}%`,
    text2: '得房率',
    button: '查每一户',
    desc: `${building.number}号楼 ${area}㎡`,
  })))
  const around = city.estates.where(({ plateId }) => plateId === project.plateId).flatMap(({ id, name }) => {
    const deals = dealsIn(id)
    // Estates without deals give an empty array, which flatMap removes; this also keeps average
    // from being called with an empty list. The cut to four comes afterwards, so that quiet
    // estates take no place.
    return deals.length ? {
      url: link.estate(id),
      field1: `${average(deals.map(({ unitPrice }) => unitPrice))}`,
      text1: '成交均价',
      field2: `${deals.length}套`,
      text2: '近一年成交',
      button: '查看小区',
      desc: name,
    } : []
  }).slice(0, 4)
  // A tab whose list is empty is left out, so the page may get anything from none to three.
  return [
    { title: '成交价', more: '全部', url: prices, list: sold },
    { title: '查公摊', more: '全部', url: `/pagesH/index/house_pool_list?hid=${project.id}`, list: buildings },
    { title: '周边成交', more: '更多', url: '/pagesC/index/esf_deal_index', list: around },
  ].filter(({ list }) => list.length)
}

const tours = [
  { title: '区位配套', tags: '必看', step: [['交通', '地铁口出发，步行到小区南门的全过程'], ['商业', '楼下的超市、菜市场和餐饮有哪些'], ['学校', '对口学校离小区多远，接送方不方便']] },
  { title: '样板间', tags: '', step: [['客厅', '沙发怎么摆最合适，插座够不够'], ['厨房', '冰箱和洗碗机放在哪里'], ['主卧', '床和衣柜之间还剩多宽']] },
  { title: '园林实景', tags: '', step: [['入口', '人车分流，访客从东门进'], ['花园', '慢跑道一圈三百二十米']] },
]

/** Films in which the project is explained step by step. */
export function detail_video_explain(ask: Ask) {
  const project = projectOf(ask)
  // The project's own videos come before users' posts and so take the first tours.
  const films = [
    ...city.videos.where(({ projectId }) => projectId === project.id).map(({ id, thumb }) => ({ thumb, url: link.video(id) })),
    ...city.posts.where(({ projectId, kind }) => projectId === project.id && kind === 'video').map(({ id, thumb }) => ({ thumb, url: link.post(id) })),
  ]
  // Tour and film are paired by index, and the slice keeps a tour from appearing without a film:
  // one film gives only 区位配套, five films still give three tours.
  return tours.slice(0, films.length).map(({ step, ...tour }, index) => ({
    ...tour,
    ...films[index],
    step: step.map(([title, desc]) => ({ title, desc })),
    btn: '想看更多细节',
    chaturl: '',
    udata: { datatype: 'dy', dataobjtype: 'video_ask', dataobjmsg: `咨询${tour.title}视频` },
  }))
}

/** What a square metre cost in the last twelve months, here and in the city. */
export function detail_price(ask: Ask) {
  const project = projectOf(ask)
  if (isBare(project) || !project.price) return { month: [], local: [], all: [] }
  // This local name hides the imported city until the end of the function, so the tables cannot be
  // reached below this line.
  const city = cityPrices.new()
  // local starts from the city's figures with the price replaced by the project's own; the spread
  // must come first, or the city's price would win.
  return { month: lastMonths(), local: yearTo({ ...city, price: project.price }, project.id), all: yearTo(city) }
}
