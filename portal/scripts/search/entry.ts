import { city } from '../../city'
import { districtOf } from '../../city/places'
import type { Project } from '../../city/projects'
import { link } from '../../links'
import { photo } from '../../photo'
import type { Ask } from '../../script'

const results = '/pages/index/search_result'

/** What can be searched for, and the page that shows what was found. */
const entries = [
  { name: '新房', value: 1, searchUrl: results },
  { name: '二手房', value: 2, searchUrl: `${results}?stype=esf` },
  { name: '视频', value: 3, searchUrl: `${results}?stype=sp` },
  { name: '资讯', value: 4, searchUrl: `${results}?stype=zx` },
  { name: '问答', value: 5, searchUrl: `${results}?stype=wd` },
]

const byHits = <T extends { hits: number }>(rows: T[]) => [...rows].sort((a, b) => b.hits - a.hits)

const houseRank = (name: string, url: string, rows: Project[]) =>
  ({ name, url, data: rows.slice(0, 8).map((project, index) => ({ url: link.project(project.id), num: index + 1, title: project.name })) })

const saleRank = (name: string, url: string, rows: typeof city.sales.rows) => ({
  name,
  url,
  data: rows.slice(0, 8).map((sale, index) => ({
    url: link.sale(sale.id), num: index + 1, title: city.estates.must(sale.estateId).name,
    units: sale.layout, area: sale.area, price: sale.price, mprice: index % 4 === 3 ? '' : sale.unitPrice,
  })),
})

const ranks: Record<number, () => object[]> = {
  1: () => [
    houseRank('人气榜', '/pagesA/index/house_hot_list?tab=0', byHits(city.projects.rows)),
    houseRank('热搜榜', '/pagesA/index/house_hot_list?tab=1', byHits(city.projects.where(({ saleState }) => saleState === 1)).slice(2)),
    houseRank('热评榜', '/pagesA/index/house_hot_list?tab=2', city.projects.where(({ has }) => has.review)),
  ],
  2: () => [
    saleRank('热门二手房', '/pagesC/index/esf_index', byHits(city.sales.rows)),
    saleRank('急售好房', '/pagesC/index/esf_index', city.sales.where(({ urgent }) => urgent)),
  ],
}

const hotWords = ['江景房', '学区房', '地铁口 三居', '现房', '低密度', '东湖新区', '南北通透', '满五唯一']

/** The search page of one kind. */
export function entry(ask: Ask) {
  const current = entries.find(({ value }) => value === ask.number('stype', 1))
  const recommended = current?.value === 2
    ? city.sales.where(({ exclusive }) => exclusive).slice(0, 5).map(sale => ({
        url: link.sale(sale.id), thumb: sale.thumb, title: sale.title, tags: '独家', desc: `${sale.layout} ${sale.area}㎡ ${sale.price}万`,
      }))
    : city.projects.where(({ saleState, has }) => saleState === 1 && has.vr).slice(0, 5).map(project => ({
        url: link.project(project.id), thumb: project.thumb, title: project.name, tags: project.tags[0] ?? '', desc: `${districtOf(project)} ${project.price}元/㎡`,
      }))

  return {
    status: 'success',
    searchUrl: current?.searchUrl ?? results,
    adSlide: current?.value === 1 ? [{ img: photo('banner', 41, { w: 690, h: 130, text: '新房团购进行中' }), tags: '广告', url: '/pagesA/index/house_activity', open_type: 'navigate', app2wx: false }] : [],
    filterGroup: entries.map(({ name, value }) => ({ name, value, checked: value === current?.value })),
    hotSearchKeys: hotWords.map(skeys => ({ skeys, url: `${results}?keys=${skeys}` })),
    rankList: ranks[current?.value ?? 0]?.() ?? [],
    bottomTit: '精彩推荐',
    bottomSlide: recommended,
    share: { title: '找房先搜一搜', desc: '新房、二手房、资讯一次找到', img: '/static/img/logoc2025.png', url: '/share/pages/index/search', wxapp: 1 },
  }
}
