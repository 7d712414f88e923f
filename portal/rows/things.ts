/*
 * Turns ids of one kind into rows of one shape, so that a list can hold many kinds side by side.
 * The kind picks a maker from a table, and the maker looks up the records and fills in link,
 * picture, title and a line of description. A kind that the table doesn't hold gives an empty
 * list.
 */
import { city } from '../city'
import { isDeleted, type Rent, type Sale } from '../city/listings'
import { listingOf } from '../city/offering'
import type { Table } from '../city/table'
import { ago, minute } from '../city/time'
import { link } from '../links'
import { own } from '../script'
import { postOf, postPage, topicPage } from '../shared/posts'
import { priceText, rentText, shopPriceText } from './listings'
import { distText } from './projects'
import { liveTexts } from './stories'

/**
 * Every maker returns this shape; a new kind has to fit its details into desc.
 */
interface Thing {
  url: string
  thumb: string
  title: string
  desc: string
}

/** Of what is gone there is no row. */
const each = <R extends object>(table: Table<R>, row: (record: R & { id: number }) => Thing) => (ids: number[]) => table.some(ids).map(row)
/**
 * 12000 with 元/㎡ gives "12000元/㎡"; 0 gives the text in none.
 */
const price = (number: number, unit: string, none: string) => number ? `${number}${unit}` : none
const projectName = (row: { projectId: number }) => city.projects.must(row.projectId).name

/**
 * The id alone must be enough to find the listing, since usedhouse and shop both filter by this.
 * An unknown id gives undefined, which filter drops like false.
 */
const isThere = (id: number) => {
  const listing = listingOf(id)
  return listing && !isDeleted(listing)
}

/**
 * An id without a post turns into an empty list, which flatMap removes; the others keep their
 * order.
 */
const posts = (ids: number[]) =>
  ids
    .flatMap(id => postOf(id) ?? [])
    .map(post => ({ url: postPage(post), thumb: post.thumb || '/static/img/tz_zp.png', title: post.title, desc: ago(post.time) }))
const projectVideos = each(city.videos, row => ({ url: link.video(row.id), thumb: row.thumb, title: row.title, desc: projectName(row) }))

const articles = each(city.articles, ({ id, thumb, title, author, time }) => ({ url: link.article(id), thumb, title, desc: `${author} ${ago(time)}` }))

/**
 * Sales and rents differ only in link and price text, so these are fixed first and the result
 * serves as the row function of each.
 */
const home = (to: (id: number) => string, priceOf: (row: Sale | Rent) => string) => (row: Sale | Rent) => ({
  url: to(row.id),
  thumb: row.thumb,
  title: row.title,
  desc: `${row.layout} ${row.area}㎡ ${priceOf(row)}`,
})
const [sales, rents] = [each(city.sales, home(link.sale, priceText)), each(city.rents, home(link.rent, rentText))]

/**
 * Where two tables share a kind, the ids are looked up one at a time instead of table by table.
 * That keeps the order asked for: a rent followed by a sale stays that way, while two whole lists
 * joined together would put the sale first.
 */
const makers: Record<string, (ids: number[]) => Thing[]> = {
  house: each(city.projects, row => ({
    url: link.project(row.id),
    thumb: row.thumb,
    title: row.name,
    desc: `${distText(row)} ${price(row.price, '元/㎡', '售价待定')}`,
  })),
  // Homes for sale and for rent have ids apart.
  usedhouse: ids => ids.filter(isThere).flatMap(id => [...sales([id]), ...rents([id])]),
  estate: each(city.estates, ({ id, thumb, name, price: average, districtId }) => ({
    url: link.estate(id),
    thumb,
    title: name,
    desc: `${city.districts.must(districtId).name} ${price(average, '元/㎡', '暂无均价')}`,
  })),
  // A listing can be found and still be marked deleted, so isThere sorts the ids out before the
  // table is read.
  shop: ids =>
    each(city.shops, shop => ({ url: link.shop(shop.kind, shop.id), thumb: shop.thumb, title: shop.title, desc: `${shop.area}㎡ ${shopPriceText(shop)}` }))(
      ids.filter(isThere),
    ),
  units: each(city.floorplans, row => ({
    url: link.floorplan(row.id),
    thumb: row.thumb,
    title: `${projectName(row)} ${row.name}`,
    desc: `${row.layout} ${row.area}㎡`,
  })),
  // A project's videos are collected as articles; both have ids apart.
  article: ids => ids.flatMap(id => [...articles([id]), ...projectVideos([id])]),
  topic: each(city.topics, topic => ({ url: topicPage(topic), thumb: topic.thumb, title: topic.name, desc: topic.descr })),
  live: each(city.lives, ({ id, thumb, title, state, start }) => ({ url: link.live(id), thumb, title, desc: `${liveTexts[state]} ${minute(start)}` })),
  // An answer is shown as its question, with that text and link, so two answers to one question
  // give two rows with the same url.
  answer: ids =>
    city.answers.some(ids).map(({ askId }) => ({ url: link.ask(askId), thumb: '/static/img/tz_wd.png', title: city.asks.must(askId).text, desc: '' })),
  post: posts,
  // A project's videos and those of users have ids apart.
  video: ids => ids.flatMap(id => [...projectVideos([id]), ...posts([id])]),
}

/** Things of one kind as lists show them that hold many kinds. */
export const things = (kind: string, ids: number[]) => own(makers, kind)?.(ids) ?? []
