/*
 * Builds the search page for one tab. The number in stype picks an entry, and that choice steers
 * the rest: the result page, the banner, the rankings and what is recommended at the bottom. A
 * number outside the table still gives a page, with no tab checked, no banner, no rankings and
 * projects as recommendations.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { districtOf } from '../../city/places'
import { byHits } from '../../city/table'
import { offeredSales } from '../../city/tops'
import { link, share } from '../../links'
import { banner, priceText } from '../../rows'
import type { Ask } from '../../script'
import { ranked } from '../../shared/hotLists'

/**
 * The stype codes appended to this path must be keys of kinds in './kinds', since result_list
 * looks them up there.
 */
const results = '/pages/index/search_result'

/** What can be searched for, and the page that shows what was found. */
const entries = [
  { name: '新房', value: 1, searchUrl: results },
  { name: '二手房', value: 2, searchUrl: `${results}?stype=esf` },
  { name: '视频', value: 3, searchUrl: `${results}?stype=sp` },
  { name: '资讯', value: 4, searchUrl: `${results}?stype=zx` },
  { name: '问答', value: 5, searchUrl: `${results}?stype=wd` },
]

/**
 * tab goes into the link and list selects the ranking, so the two have to be changed together.
 */
const houseRank = (name: string, tab: number, list: Parameters<typeof ranked>[0]) => ({
  name,
  url: `/pagesA/index/house_hot_list?tab=${tab}`,
  data: ranked(list).slice(0, 8).map(({ project }, index) => ({ url: link.project(project.id), num: index + 1, title: project.name })),
})

/**
 * sort works in place, so the array passed in is reordered. The unit price is left empty at index
 * 3 and 7, which are places 4 and 8.
 */
const saleRank = (name: string, type: string, rows: typeof city.sales.rows) => ({
  name,
  url: `/pagesC/index/esf_rank?type=${type}`,
  data: rows.sort(byHits).slice(0, 8).map((sale, index) => ({
    url: link.sale(sale.id), num: index + 1, title: estateOf(sale).name,
    units: sale.layout, area: sale.area, price: sale.price, mprice: index % 4 === 3 ? '' : sale.unitPrice,
  })),
})

/**
 * Functions rather than finished lists, so a request computes the rankings of its own tab and sees
 * the current data. Tabs 3 to 5 have none.
 */
const ranks: Record<number, () => object[]> = {
  1: () => [
    houseRank('人气榜', 0, 'seen'),
    houseRank('热搜榜', 1, 'searched'),
    houseRank('热评榜', 2, 'discussed'),
  ],
  2: () => [
    saleRank('热门二手房', 'hot', offeredSales()),
    saleRank('急售好房', 'urgent', offeredSales().filter(({ urgent }) => urgent)),
  ],
}

const hotWords = ['江景房', '学区房', '地铁口 三居', '现房', '低密度', '东湖新区', '南北通透', '满五唯一']

/** The search page of one kind. */
export function entry(ask: Ask) {
  const current = entries.find(({ value }) => value === ask.number('stype', 1))
  // Tab 2 recommends exclusive sales. The other tabs, also those for videos, articles and
  // questions, get projects with saleState 1 that have a VR view.
  const recommended =
    current?.value === 2
      ? offeredSales()
          .filter(({ exclusive }) => exclusive)
          .slice(0, 5)
          .map(sale => ({
            url: link.sale(sale.id),
            thumb: sale.thumb,
            title: sale.title,
            tags: '独家',
            desc: `${sale.layout} ${sale.area}㎡ ${priceText(sale)}`,
          }))
      : city.projects
          .where(({ saleState, has }) => saleState === 1 && has.vr)
          .slice(0, 5)
          .map(project => ({
            url: link.project(project.id),
            thumb: project.thumb,
            title: project.name,
            tags: project.tags[0] ?? '',
            desc: `${districtOf(project)} ${project.price}元/㎡`,
          }))

  // Without a matching entry the key for ranks becomes 0, which has no rankings, so rankList is
  // empty.
  return {
    status: 'success',
    searchUrl: current?.searchUrl ?? results,
    adSlide: current?.value === 1 ? [banner(41, '新房团购进行中', '/pagesA/index/house_activity', 130)] : [],
    filterGroup: entries.map(({ name, value }) => ({ name, value, checked: value === current?.value })),
    hotSearchKeys: hotWords.map(skeys => ({ skeys, url: `${results}?keys=${skeys}` })),
    rankList: ranks[current?.value ?? 0]?.() ?? [],
    bottomTit: '精彩推荐',
    bottomSlide: recommended,
    share: { ...share('/pages/index/search', '找房先搜一搜', '新房、二手房、资讯一次找到'), wxapp: 1 },
  }
}
