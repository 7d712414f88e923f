/*
 * Builds the tabbed lists at the foot of the home page. The tabs go out empty with the page's
 * header, and each tab's val is the name of the operation in feeds that fills it. Those operations
 * hand a list and a row builder to ask.page, which makes the answer. The recommendations differ:
 * they are mixed from several tables into finished cards first and paged afterwards.
 */
import { city } from '../../city'
import { offeredFilms } from '../../city/media'
import { byHits } from '../../city/table'
import { offeredRents, offeredSales, offeredShops } from '../../city/tops'
import { link } from '../../links'
import { photo } from '../../photo'
import { articleItem, author, czItem, feedHouse, feedSale, feedVideo, houseCard, listingCard, shopItem, userContent } from '../../rows'
import type { Operation } from '../../script'

/**
 * A page_max of 0 spreads nothing, so the 推荐 tab goes out without that key while the other tabs
 * carry 3.
 */
const tab = (name: string, val: string, moreurl: string, page_max = 0) =>
  ({ name, val, page: 1, total_page: 1, ...page_max && { page_max }, list: [], loading: 0, moreurl })

/**
 * val must stay equal to a key of feeds, such as houseList; a renamed operation needs the same
 * change here.
 */
export const feedTabs = [
  tab('推荐', 'recomList', ''),
  tab('新房', 'houseList', '/pagesA/index/house_index', 3),
  tab('二手房', 'esfList', '/pagesC/index/esf_index', 3),
  tab('租房', 'czList', '/pagesC/index/cz_index', 3),
  tab('商铺', 'shopList', '/pagesH/index/shop_cz_index', 3),
  tab('视频', 'videoList', '/pagesD/index/video_index', 3),
  tab('头条', 'articleList', '/pagesD/index/news_index', 3),
]

/** Each row of the feed has a key that no other row has. */
const keyed = <T extends { id: number }, R extends object>(kind: string, row: (item: T) => R) =>
  (item: T) => ({ ikey: `${kind}${item.id}`, ...row(item) })

export const feeds: Record<string, Operation> = {
  // The rows are finished cards with their own ikey, so the row builder returns them unchanged.
  recomList: ask => ask.page(recommendations(), card => card, 12),
  houseList: ask => ask.page(city.projects.rows, keyed('house', project => feedHouse(project, ask.number('uid')))),
  esfList: ask => ask.page(offeredSales(), keyed('esf', feedSale)),
  czList: ask => ask.page(offeredRents(), keyed('cz', czItem)),
  shopList: ask => ask.page(offeredShops(), keyed('shop', shopItem)),
  videoList: ask => ask.page(city.videos.rows, keyed('video', feedVideo)),
  articleList: ask => ask.page(city.articles.rows, keyed('article', articleItem)),
}

/** The recommendations mix the kinds, so that every screen shows something of the whole city. */
function recommendations() {
  // Takes comments on projects whose under is empty; objectId is then a project's id, as the
  // card's link and picture need.
  const comments = city.comments.where(comment => comment.about === 'house' && !comment.under)
  const sales = offeredSales()
  const rents = offeredRents()
  const rounds = Array.from({ length: 10 }, (_, round) => round)
  // A round gives at most ten cards from the tables, in a fixed order of kinds. Projects advance
  // by three but two are taken: round 0 shows indexes 0 and 1, round 1 shows 3 and 4. A slice past
  // the end of a table is empty, so a short table just makes later rounds smaller. In a film's
  // card, thumb and author come after the sale's fields in order to replace them.
  return rounds.flatMap(round => [
    ...city.projects.rows.slice(round * 3, round * 3 + 2).map(project => card('newhouse', project.id, link.project(project.id), houseCard(project))),
    ...sales.slice(round * 2, round * 2 + 2).map(sale => card('usedhouse', sale.id, link.sale(sale.id), listingCard(sale))),
    ...city.posts.rows.slice(round * 2, round * 2 + 2).map(post => card('user_content', post.id, link.post(post.id), userContent(post))),
    ...city.articles.rows.slice(round, round + 1).map(article => card('article', article.id, link.article(article.id), {
      thumb: article.thumb, tags: article.kind, title: article.title, headimg: '/static/img/logoc.png', nickname: article.author,
    })),
    ...rents.slice(round, round + 1).map(rent => card('renthouse', rent.id, link.rent(rent.id), listingCard(rent))),
    ...offeredFilms().slice(round, round + 1).map(video => card('usedhouse_video', video.id, link.sale(video.saleId), {
      ...listingCard(city.sales.must(video.saleId)), thumb: video.thumb, ...author(video.userId),
    })),
    ...round === 0 ? [ranking()] : [],
    ...round === 1 ? [advertisement(), guide()] : [],
    ...comments.slice(round, round + 1).map(comment => card('comment', comment.id, link.project(comment.objectId), {
      thumb: city.projects.must(comment.objectId).thumb, tags: '点评', title: comment.text, ...author(comment.userId),
    })),
  ])
}

/**
 * Ids repeat between tables, so the type goes in front: project 5 becomes newhouse5 and article 5
 * becomes article5.
 */
const card = (type: string, id: number | string, url: string, data: object) => ({ ikey: `${type}${id}`, type, url, data })

const advertisement = () => ({
  ...card('ads', 1, '/pagesA/index/house_activity', { img: photo('banner', 31, { w: 340, h: 420, text: '看房专车 免费接送' }), tags: '广告' }),
  open_type: 'navigate',
  app2wx: false,
})

const guide = () => card('normal', 1, '/pagesI/fdjsq/index', {
  thumb: photo('news', 'guide', { w: 600, h: 450 }), tags: '工具', title: '月供多少才不累？三分钟算清楚', desc: '房贷计算器',
})

function ranking() {
  // sort works in place, so the rows are copied first; without the copy, the ranking would reorder
  // the table that the other lists read.
  const hot = [...city.projects.rows].sort(byHits).slice(0, 3)
  const url = '/pagesA/index/house_hot_list'
  return card('rank', 1, url, {
    icon: '/static/img/used_icon/phb.png',
    name: '楼盘热榜',
    desc: '大家都在看',
    url,
    data: hot.map((project, index) => ({ ...houseCard(project), num: index + 1 })),
  })
}
