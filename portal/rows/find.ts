/*
 * Builds the cards of the discover pages: `card` supplies key, author and likes for each kind, and
 * the functions here add link, title and details. The `objtype` must be the word that likes are
 * stored under, or the count would belong to something else.
 */
import { city } from '../city'
import { estateOf } from '../city/estates'
import type { Rent, Sale } from '../city/listings'
import { placeOf, type Post, type Video } from '../city/media'
import type { Article } from '../city/news'
import { TRIAL_RESIDENT } from '../city/users'
import { link } from '../links'
import { postPage } from '../shared/posts'
import { author } from './stories'

/** A card of the discover pages; what it is about is also what a like of it names. */
const card = (objtype: string, { id, userId }: { id: number; userId: number }) => ({
  ikey: `${objtype}${id}`,
  objtype,
  objval: id,
  ...author(userId),
  supports_show: true,
  supports: city.likes.count(objtype, id),
})

export const findPost = (post: Post) => ({
  ...card('user_content', post),
  url: postPage(post),
  title: post.title,
  thumb: post.thumb,
  ctype: post.kind,
  hname: placeOf(post),
  tags: post.plays > 16000 ? '精选' : '',
})

/**
 * Takes the type first and returns the function for rows, so the result can be handed to `map`;
 * the type also picks the link.
 */
export const findListing = (objtype: 'usedhouse' | 'renthouse') => (row: Sale | Rent) => ({
  ...card(objtype, row),
  url: objtype === 'usedhouse' ? link.sale(row.id) : link.rent(row.id),
  title: row.title,
  photo: row.thumb,
  cell: estateOf(row).name,
  price: row.price || '',
  unitstext: row.layout,
  area: row.area,
})

/**
 * The card needs a user, so the trial resident is lent to it; picture and name are then
 * overwritten, which works only because they come after the spread.
 */
export const findArticle = (article: Article) => ({
  ...card('article', { ...article, userId: TRIAL_RESIDENT }),
  url: link.article(article.id),
  title: article.title,
  thumb: article.thumb,
  desc: article.projectId ? city.projects.must(article.projectId).name : '',
  tags: article.kind,
  headimg: '/static/img/logoc.png',
  nickname: article.author,
})

export const findVideo = (video: Video) => ({
  ...card('article_video', video),
  url: link.video(video.id),
  title: video.title,
  thumb: video.thumb,
  hname: city.projects.must(video.projectId).name,
})
