/*
 * Prepares what a user has published for a personal page: posts, live streams and answers, each as
 * a count and as a list by pages, and a card that leads there. The lists take the user id as an
 * argument and may show anybody's page, while hiding a post is tied to whoever asks. Views
 * reported by the client raise the same counter that the list of posts shows.
 */
import { city } from '../city'
import { ago, day } from '../city/time'
import { link } from '../links'
import { joined, photo } from '../photo'
import { done, refused, type Ask } from '../script'
import { postOf, postPage, postsBy } from './posts'

/** What somebody's own page lists. */

const by = (userId: number) => (row: { userId: number }) => row.userId === userId

/**
 * Counts from the same sources as the lists below, so that a number on the page agrees with what
 * opens behind it.
 */
export const countsOf = (userId: number) => ({
  posts: postsBy(userId).length,
  lives: city.lives.where(by(userId)).length,
  answers: city.answers.where(by(userId)).length,
})

/**
 * A single photo is shown itself instead of the thumb. The number of views appears only above 100:
 * a post with 100 keeps it hidden, one with 101 shows it.
 */
export const postsOf = (ask: Ask, userId: number) => ask.page(postsBy(userId), post => ({
  id: post.id,
  type: post.kind === 'video' ? 4 : 1,
  title: post.title,
  labels: post.tag,
  photos: post.photos,
  photoCount: post.photos.length,
  thumb: post.photos.length === 1 ? post.photos[0] : post.thumb,
  video: post.kind === 'video' ? link.post(post.id) : '',
  url: postPage(post),
  pub_date: ago(post.time),
  hits: post.plays,
  hits_show: post.plays > 100,
  supportCount: city.likes.count('user_content', post.id),
}))

/**
 * The latest start comes first. Comments are matched by kind and id together, since the id alone
 * doesn't say what kind of thing was commented on.
 */
export const livesOf = (ask: Ask, userId: number) => ask.page(city.lives.where(by(userId)).sort((a, b) => b.start - a.start), live => ({
  id: live.id,
  url: link.live(live.id),
  title: live.title,
  thumb: live.thumb,
  pub_date: day(live.start),
  commentCount: city.comments.where(({ about, objectId }) => about === 'user_live' && objectId === live.id).length,
  supportCount: city.likes.count('user_live', live.id),
}))

export const answersOf = (ask: Ask, userId: number) => ask.page(city.answers.where(by(userId)).sort((a, b) => b.time - a.time), ({ askId, text, time }) => ({
  url: link.ask(askId),
  asktitle: city.asks.must(askId).text,
  content: text,
  pub_date: day(time),
}))

/** A card with a code that leads to somebody's page. */
export const cardOf = (ask: Ask, page: string, userId: number, firm: string) => {
  const { nickname, signature } = city.users.must(userId)
  // Empty parts get a substitute, so the card has a line for firm and signature in any case; the
  // address of the page is the last part of the text.
  return photo('personcard', userId, { w: 750, h: 900, text: joined([nickname, firm || 'Norvale居民', signature || '看看我发布的动态和回答', `${ask.origin}/#${page}`]) })
}

/**
 * Only the author may hide a post. One that is already gone passes the check, so a repeated
 * request gets the same answer as the first.
 */
export function hideContent(ask: Ask) {
  const id = ask.number('id')
  const post = postOf(id)
  // Whoever got no answer hides it again.
  if (post && post.userId !== ask.member.id) return refused('只能隐藏自己发布的动态')
  // Clears the id from both tables without asking which one holds it.
  city.posts.remove(id)
  city.remarks.remove(id)
  return done('已隐藏')
}

/**
 * Adds one view to each of the posts found in the city's table, whoever asks.
 */
export function setViewHits(ask: Ask) {
  city.posts.some(ask.numbers('ids')).forEach(post => post.plays++)
  return done()
}
