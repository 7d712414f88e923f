import { city } from '../city'
import { repliesTo, type Comment } from '../city/talk'
import { ago } from '../city/time'
import { RESIDENT, professions } from '../city/users'
import { homeOf, link } from '../links'
import { postOf } from '../shared/posts'
import { badgeOf } from './people'

type Row = Comment & { id: number }

/** The word under which a comment or a reply is liked. */
export const likeOf = ({ about, under }: Comment) => `${about}_comment${under ? '_reply' : ''}`

const opened = Date.now()
const likes = (row: Row) => city.likes.count(likeOf(row), row.id, row.time > opened ? 0 : row.id * 7 % 23)

/** What a comment and a reply under it have in common. */
function remark(row: Row) {
  const author = city.users.must(row.userId)
  const to = city.users.get(row.toUserId)
  return {
    id: row.id,
    uid: author.id,
    user_group: author.group,
    nickname: author.nickname,
    headimg: author.headimg,
    usertag: professions[author.group] ?? '',
    spectag: author.id === postOf(row.objectId)?.userId ? '作者' : '',
    url: homeOf(author),
    chaturl: author.group === RESIDENT ? '' : link.chat(author.id),
    content: row.text,
    photos: row.photos,
    pub_date: ago(row.time),
    comment_id: row.under,
    reply_nickname: to?.nickname ?? '',
  }
}

const badge = (row: Row) => badgeOf(city.users.must(row.userId))

/** A reply as most scripts send it. */
export const replyItem = (row: Row) => ({ ...remark(row), rz_img: badge(row), supportCount: likes(row) })

/** A comment with its first replies as most scripts send it. */
export function commentItem(row: Row) {
  const replies = repliesTo(row.id)
  return { ...replyItem(row), replyCount: replies.length, reply: replies.slice(0, 3).map(replyItem) }
}

/** The discover pages have names of their own. */
export const findReply = (row: Row) => ({ ...remark(row), rzimg: badge(row), supports: likes(row) })

export function findComment(row: Row) {
  const replies = repliesTo(row.id)
  return { ...findReply(row), replycount: replies.length, reply: replies.slice(0, 3).map(findReply) }
}
