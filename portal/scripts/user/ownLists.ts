import { commentTotal } from '../../shared/comments'
import { city } from '../../city'
import type { Post } from '../../city/media'
import { answersTo, type Comment, type CommentAbout } from '../../city/talk'
import { ago } from '../../city/time'
import { topicCalled } from '../../city/topics'
import { RESIDENT } from '../../city/users'
import { homeOf, link } from '../../links'
import { photo } from '../../photo'
import { asker, author, badgeOf, liveTexts, things } from '../../rows'
import type { Ask } from '../../script'
import { invitesOf } from '../../shared/invites'
import { postOf, postsBy, topicPage } from '../../shared/posts'

const newest = <R extends { time: number }>(rows: R[]) => rows.sort((a, b) => b.time - a.time)
const all = <T>(row: T) => row

/** Users are collected, too, but have a row of their own. */
const USER = 14
const collectKinds: Record<number, string> = {
  1: 'article',
  2: 'house',
  3: 'usedhouse',
  4: 'usedhouse',
  5: 'estate',
  15: 'post',
  16: 'topic',
  20: 'units',
  22: 'live',
  24: 'shop',
}
/** What has no list of its own: topics stand among the articles, homes for rent, estates and shops among the homes for sale, live rooms among the films. */
const listedTypes: Record<number, number[]> = { 1: [1, 16], 3: [3, 4, 5, 24], 15: [15, 22] }

/** A collection's number holds its type and its object. */
const TYPES = 1e6
export const collectedBy = (number: number) => [Math.floor(number / TYPES), number % TYPES] as const

const person = (id: number) => city.users.some([id]).map(user => {
  const reachable = user.group !== RESIDENT
  return {
    url: homeOf(user),
    thumb: user.headimg,
    name: user.nickname,
    desc: user.signature || '这个人还没有介绍自己',
    rzico: badgeOf(user),
    phone: reachable ? user.phone : '',
    chaturl: reachable ? link.chat(id) : '',
  }
})

function my_collect(ask: Ask) {
  const type = ask.number('type')
  const rowsOf = (coltype: number, id: number) => coltype === USER ? person(id) : things(collectKinds[coltype] ?? '', [id])
  const rows = city.collects.among(ask.number('uid'), listedTypes[type] ?? [type])
    .flatMap(({ kind, id }) => rowsOf(Number(kind), id).map(row => ({ id: Number(kind) * TYPES + id, coltype: Number(kind), ...row })))
  return ask.page(rows, all)
}

/** What the portal saw the user look at, and what only the phone knows of, such as from before the login. */
function my_history({ number, text }: Ask) {
  const kind = text('type')
  const told = text('ids').split(/[,|]/).map(Number).reverse()
  return things(kind, [...new Set([...city.visits.by(number('uid'), kind), ...told])].slice(0, 30))
}

const postItem = (post: Post) => {
  const topic = topicCalled(post.tag)
  return {
    type: post.kind === 'video' ? 4 : 1,
    title: post.title,
    url: link.post(post.id),
    thumb: post.thumb,
    photo_list: post.photos,
    topic: topic ? { name: topic.name, url: topicPage(topic) } : {},
    create_time: ago(post.time),
    commentCount: commentTotal('user_content', post.id),
    supportCount: city.likes.count('user_content', post.id),
  }
}

function my_ask(ask: Ask) {
  const isOwn = ({ userId }: { userId: number }) => userId === ask.number('uid')
  if (ask.number('type') === 2) {
    return ask.page(newest(city.answers.where(isOwn)), ({ askId, text, time }) => {
      const question = city.asks.must(askId)
      return { ask_content: question.text, content: text, pub_date: ago(time), nickname: asker(question).nickname, url: link.ask(askId) }
    })
  }
  return ask.page(newest(city.asks.where(isOwn)), ({ id, text, time, hits }) =>
    ({ id, url: link.ask(id), content: text, pub_date: ago(time), replyCount: answersTo(id).length, hits }))
}

/** What comments are about: the kind of thing, and what users call it. */
const subjects: Record<CommentAbout, [kind: string, name: string]> = {
  house: ['house', '楼盘'],
  units: ['units', '户型'],
  article: ['article', '资讯'],
  article_video: ['video', '视频'],
  ask_reply: ['answer', '问答'],
  esf: ['usedhouse', '二手房'],
  user_content: ['post', '动态'],
  user_live: ['live', '直播'],
}

const commentItem = ({ about, objectId, userId, text, time }: Comment) => {
  const [kind, typename] = subjects[about]
  return things(kind, [objectId]).map(({ url, thumb, title }) => ({
    ...author(userId), pubtime: ago(time), comment: text, url, thumb, typename, obj_title: title,
  }))
}

/** Received is what others say to a user's comments and posts. */
function my_comment(ask: Ask) {
  const uid = ask.number('uid')
  const isReceived = (comment: Comment) => comment.userId !== uid && (
    (comment.toUserId || city.comments.get(comment.under)?.userId) === uid
    || (comment.about === 'user_content' && postOf(comment.objectId)?.userId === uid)
  )
  const rows = city.comments.where(ask.number('type') === 2 ? isReceived : ({ userId }) => userId === uid)
  return ask.page(newest(rows).flatMap(commentItem), all)
}

/** What a user has collected, seen and written, and whom the user has brought. */
export const ownLists = {
  my_collect,
  my_history,
  my_ask,
  my_comment,
  my_active: (ask: Ask) => ask.page(postsBy(ask.number('uid')), postItem),
  my_live: (ask: Ask) => ask.page(city.lives.where(({ userId }) => userId === ask.number('uid')), ({ id, thumb, title, state }) =>
    ({ id, thumb, title, liveCss: state, liveStatusText: liveTexts[state] })),
  share: ({ origin, number }: Ask) => ({
    codeUrl: photo('qr', 'app', { text: `${origin}/?invite_uid=${number('uid')}` }),
    inviteText: '好友扫码打开并注册后，会计入您的邀请',
    inviteTotal: invitesOf(number('uid')).length,
    share: { title: '一起来Veranto找房', desc: '新房、二手房、租房，一个App就够了', img: '/static/img/logoc2025.png', url: `${origin}/?invite_uid=${number('uid')}` },
  }),
}
