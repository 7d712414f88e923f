/*
 * Builds the middle section of the home page in one answer: news, price trends, special offers,
 * live rooms, wanted projects and subjects. Most parts filter a city table, cut it to a few rows
 * and map those to the fields the page reads. Special offers and project news share one base
 * shape, item, and replace some of its fields.
 */
import { city } from '../../city'
import { districtOf } from '../../city/places'
import { saleStates, type Project } from '../../city/projects'
import { subjects } from '../../city/subjects'
import { byHits } from '../../city/table'
import { link } from '../../links'
import { photo } from '../../photo'
import { badges, houseCard, newsOf, stripLive, stripVideo } from '../../rows'
import type { Ask } from '../../script'
import { cityPrices } from '../../shared/cityPrices'

/**
 * Starts a page at each index divisible by size: five rows in pages of 2 give 2, 2 and 1. No rows
 * give no pages.
 */
const inPages = <T>(rows: T[], size: number) =>
  rows.flatMap((_, index) => index % size ? [] : [rows.slice(index, index + size)])

/** News, prices, live rooms and the most wanted projects. */
export const middle = ({ user }: Ask) => {
  const { articles, projects, specials, estates, lives } = city
  // Sorted once and then split: the first three become large cards, the next six go into
  // hotHouseSwi as pages of two, so no project stands in both.
  const hot = projects.where(project => project.saleState === 1).sort(byHits)
  // A visitor who isn't signed in is looked up in collects as user 0. Empty tables leave their
  // lists empty, as slice and map accept that.
  return {
    status: 'success',
    latestNews: articles.rows.slice(0, 6).map(({ id, thumb, title }) => ({ url: link.article(id), thumb, title })),
    specialHouses: [
      { titimg: photo('banner', 21, { w: 690, h: 90, text: '本周特价房' }), data: specials.where(({ left }) => left > 0).slice(0, 3).map(special) },
      { titimg: photo('banner', 22, { w: 690, h: 90, text: '最新动态' }), data: projects.where(project => newsOf(project) !== '').slice(3, 6).map(news) },
    ],
    newHouseTrend: cityPrices.new(),
    usedHouseTrend: cityPrices.used(),
    houseMonthPrice: {
      url: '/pagesC/index/esf_deal_index',
      title: '小区均价榜',
      desc: '本月涨跌一眼看清',
      data: estates.where(({ price }) => price > 0).slice(0, 3).map(({ id, name, price }) => ({ url: link.estate(id), hname: name, desc: `${price}元/㎡` })),
    },
    videoliveMore: '/pagesA/index/live_index',
    videoliveLatest: [...lives.rows.slice(0, 3).map(stripLive), ...city.videos.rows.slice(0, 3).map(stripVideo)],
    hotHouseOne: hot.slice(0, 3).map(project => ({
      ...houseCard(project),
      ...badges(project),
      hid: project.id,
      user_collect: city.collects.has(user?.id ?? 0, 2, project.id),
    })),
    hotHouseSwi: inPages(hot.slice(3, 9).map(houseCard), 2),
    subjectMore: '/pagesA/index/house_subject',
    subjectList: subjects.slice(0, 4).map(({ name, value, fits }, index) => ({
      url: `/pagesA/index/house_subject?subject=${value}`,
      img: photo('topic', index + 1, { w: 300, h: 200, text: name }),
      title: name,
      desc: `${projects.where(fits).length}个楼盘`,
      icon: '',
    })),
  }
}

/**
 * A price of 0 becomes an empty text, so the page doesn't show it as a real price. special and
 * news overwrite the blank sdesc and dongtai.
 */
const item = (project: Project) => ({
  url: link.project(project.id),
  thumb: project.thumb,
  sdesc: '',
  saletext: saleStates[project.saleState],
  salestate: project.saleState,
  hname: project.name,
  price: project.price || '',
  danwei: '元/㎡',
  desc: project.tags.join(' '),
  disttext: districtOf(project),
  dongtai: { name: '', desc: '' },
})

/**
 * The offer's own price replaces the project's, and the unit must change with it: a total in 万
 * instead of 元/㎡.
 */
const special = ({ projectId, price, layout, area }: typeof city.specials.rows[number]) =>
  ({ ...item(city.projects.must(projectId)), type: 'price', sdesc: '特价', price, danwei: '万', desc: `${layout} ${area}㎡` })

const news = (project: Project) => ({ ...item(project), type: 'dongtai', dongtai: { name: '动态', desc: newsOf(project) } })
